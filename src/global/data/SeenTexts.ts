// What the user of a form knows of its texts, which others can change as well. In the form's controller:
//   private readonly seen = new SeenTexts(this.textsOf(this.list));
//   const now = await this.seen.toReplace(this.changes, get, this.textsOf);
//   if (now) …                                                              undefined: the user goes on editing
import { strings } from '../../l10n';
import { ask } from '../overlays';

/** By the name of their field. */
type Texts = Readonly<Record<string, string>>;

export class SeenTexts {
  /** What the user has read, each with what they didn't want to put in its place. */
  private readonly known = new Map<string, string | undefined>();

  constructor(opened: Texts) {
    this.learn(opened);
  }

  /** What the changes apply to, as it is now. Asks first where they take the place of something that others have written meanwhile. */
  async toReplace<T>(changes: Partial<Texts>, get: () => Promise<T>, textsOf: (now: T) => Texts): Promise<T | undefined> {
    // An earlier save may have got there without an answer.
    this.learn(changes);
    const now = await get();
    const others = Object.entries(textsOf(now)).filter(([name, text]) => name in changes && text !== '' && !this.mayReplace(name, text, changes[name]));
    if (others.length === 0) return now;
    const message = strings.replaceOthersText(others.map(([, text]) => text).join('\n'));
    const replaces = await ask({ title: strings.unsavedChanges, message });
    this.learn(Object.fromEntries(others), replaces ? {} : changes);
    return replaces ? this.toReplace(changes, get, textsOf) : undefined;
  }

  private mayReplace(name: string, text: string, own?: string) {
    const one = String([name, text]);
    return this.known.has(one) && this.known.get(one) !== own;
  }

  private learn(texts: Partial<Texts>, refused: Partial<Texts> = {}) {
    for (const [name, text] of Object.entries(texts)) this.known.set(String([name, text]), refused[name]);
  }
}
