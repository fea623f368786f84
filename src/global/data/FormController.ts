// The base of forms that fill in or change texts. Only what the user changes is checked and sent; all else stays as the service
// has it. In the page:
//   <QmTextField {...c.field('city')} label={strings.city} />
import { strings } from '../../l10n';
import type { SeenTexts } from './SeenTexts';

export abstract class FormController<Field extends string> {
  private readonly typed = new Map<Field, string>();
  /** What the service says against fields, until the user changes them. */
  private readonly refused = new Map<string, string>();
  /** Where others can change the texts too. */
  protected readonly seen?: SeenTexts;

  protected abstract stored(): Record<Field, string>;
  /** What is wrong with a text, blanks around it left out. */
  protected abstract problem(field: Field, text: string): string | undefined;

  /** What a typed text stands for. */
  protected meant(_field: Field, text: string): string {
    return text.trim();
  }

  field(name: Field): { text: { value: string; set: (text: string) => void }; error?: string } {
    const text = this.typed.get(name);
    const problem = text === undefined ? undefined : this.problem(name, this.meant(name, text));
    return {
      text: { value: text ?? this.stored()[name], set: (typed) => this.type(name, typed) },
      error: this.refused.get(name) ?? problem,
    };
  }

  get isValid(): boolean {
    return this.refused.size === 0 && [...this.typed].every(([name, text]) => this.problem(name, this.meant(name, text)) === undefined);
  }

  get isChanged(): boolean {
    return Object.keys(this.changes).length > 0;
  }

  /** The texts that are others than the stored ones; where these are in doubt, also what was put back. */
  get changes(): Partial<Record<Field, string>> {
    const stored = this.stored();
    const meant = [...this.typed].map(([name, text]) => [name, this.meant(name, text)] as const);
    return Object.fromEntries(meant.filter(([name, text]) => this.seen?.isInDoubt(name) || text !== stored[name])) as Partial<Record<Field, string>>;
  }

  /** Marks a field that the service has refused; false when the form has none of that name. */
  refuse(name: string, reason = strings.incorrectValue): boolean {
    if (!Object.hasOwn(this.stored(), name)) return false;
    this.refused.set(name, reason);
    return true;
  }

  /** Shows what is wrong with fields that the user hasn't touched. */
  protected check(...names: Field[]) {
    for (const name of names) if (!this.typed.has(name)) this.typed.set(name, this.stored()[name]);
  }

  private type(name: Field, text: string) {
    this.typed.set(name, text);
    this.refused.delete(name);
  }
}
