// What the user of a form knows of its texts, which others can change as well. In the form's controller:
//   protected override readonly seen = new SeenTexts(this.textsOf(this.list));
//   const now = await this.seen.toReplace(() => this.changes, get, this.textsOf);
//   if (now) await this.seen.answerTo(this.changes, api.update(…));            undefined: the user goes on editing
import { observable } from 'mobx';
import { isRefusal } from '../../api/ApiException';
import { strings } from '../../l10n';
import { ask } from '../overlays';

/** By the name of their field. */
type Texts = Readonly<Record<string, string>>;

export class SeenTexts {
  /** What the user has opened the form with, or sent. */
  private readonly own = new Set<string>();
  /** What others have written, each with what the user didn't want to put in its place. */
  private readonly others = new Map<string, string | undefined>();
  private readonly unanswered = observable.set<string>();

  constructor(opened: Texts) {
    this.learn(opened);
  }

  /** Whether nobody knows what the service has in a field, since a save was neither answered nor refused. */
  isInDoubt(name: string): boolean {
    return this.unanswered.has(name);
  }

  /** Waits for the answer to a save of these changes. */
  async answerTo<T>(changes: Partial<Texts>, save: Promise<T>): Promise<T> {
    this.learn(changes);
    try {
      return await save;
    } catch (error) {
      if (!isRefusal(error)) for (const name of Object.keys(changes)) this.unanswered.add(name);
      throw error;
    }
  }

  /** What the changes apply to, as it is now. Asks first where they take the place of something that others have written meanwhile. */
  async toReplace<T>(changes: () => Partial<Texts>, get: () => Promise<T>, textsOf: (now: T) => Texts): Promise<T | undefined> {
    const now = await get();
    const texts = Object.entries(textsOf(now));
    // There the user's text was replaced, or has never come.
    for (const [name, text] of texts) if (!this.own.has(String([name, text]))) this.unanswered.delete(name);
    const wanted = changes();
    const others = texts.filter(([name, text]) => name in wanted && text !== '' && text !== wanted[name] && !this.mayReplace(name, text, wanted[name]));
    if (others.length === 0) return now;
    const message = strings.replaceOthersText(others.map(([, text]) => text).join('\n'));
    const replaces = await ask({ title: strings.unsavedChanges, message });
    for (const [name, text] of others) this.others.set(String([name, text]), replaces ? undefined : wanted[name]);
    return replaces ? this.toReplace(changes, get, textsOf) : undefined;
  }

  private mayReplace(name: string, text: string, wanted?: string) {
    const one = String([name, text]);
    return this.own.has(one) || (this.others.has(one) && this.others.get(one) !== wanted);
  }

  private learn(texts: Partial<Texts>) {
    for (const one of Object.entries(texts)) this.own.add(String(one));
  }
}
