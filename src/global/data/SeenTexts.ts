// What the user of a form knows of its texts, which others can change as well. In the form's controller:
//   private readonly seen = new SeenTexts(this.textsOf(this.list));
//   const now = await this.seen.toReplace(this.changes, get, this.textsOf);
//   if (now) …                                                              undefined: the user goes on editing
import { strings } from '../../l10n';
import { ask } from '../overlays';

/** By the name of their field. */
type Texts = Readonly<Record<string, string>>;

export class SeenTexts {
  private readonly known = new Set<string>();

  constructor(opened: Texts) {
    this.learn(opened);
  }

  /** What the changes apply to, as it is now. Asks first where they take the place of something that others have written meanwhile. */
  async toReplace<T>(changes: Partial<Texts>, get: () => Promise<T>, textsOf: (now: T) => Texts): Promise<T | undefined> {
    // An earlier save may have got there without an answer.
    this.learn(changes);
    const now = await get();
    const others = Object.entries(textsOf(now)).filter((one) => one[0] in changes && one[1] !== '' && !this.known.has(String(one)));
    if (others.length === 0) return now;
    this.learn(Object.fromEntries(others));
    const message = strings.replaceOthersText(others.map(([, text]) => text).join('\n'));
    return (await ask({ title: strings.unsavedChanges, message })) ? this.toReplace(changes, get, textsOf) : undefined;
  }

  private learn(texts: Partial<Texts>) {
    for (const one of Object.entries(texts)) this.known.add(String(one));
  }
}
