import { hasStatus } from '../../api/ApiException';
import { contactApiError } from '../../api/models/ContactApiError';
import { isEmail } from '../../format/email';
import { FormController } from '../../global/data/FormController';
import { showErrorSnackBar } from '../../global/overlays';
import { ErrorController } from '../../global/reporting/ErrorController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { isShown } from '../../navigation/stack';
import type { TextKey } from '../../widgets/texts/labels';

type Rule = (text: string) => TextKey | undefined;

const written = (longest: number): Rule => (text) => (text === '' ? 'fieldRequired' : text.length > longest ? 'incorrectValue' : undefined);
const whole = (least: number, most: number): Rule => (text) =>
  (text === '' || (/^-?\d+$/.test(text) && Number(text) >= least && Number(text) <= most) ? undefined : 'incorrectValue');

const rules = {
  name: written(128),
  email: (text) => written(1000)(text) ?? (isEmail(text) ? undefined : 'notAnEmail'),
  dayOfCycle: whole(0, 9999),
  scoring: whole(-100_000_000, 100_000_000),
} satisfies Record<string, Rule>;
type Field = keyof typeof rules;

/** What can be wrong in a form, also by what the service says. */
export interface FormPart {
  readonly isValid: boolean;
  /** Marks the field of that name; false when there is none. */
  refuse: (name: string) => boolean;
}

/** What the forms that add and edit a contact share: their rules, and what follows when the service refuses. */
export abstract class ContactFormController<Own extends Field> extends FormController<Own> {
  protected readonly routeKey: string;

  constructor(routeKey: string) {
    super();
    this.routeKey = routeKey;
  }

  protected abstract get parts(): FormPart[];

  get canSave(): boolean {
    return this.parts.every(({ isValid }) => isValid);
  }

  /** Marks the fields that a refusal names; any other failure is told by the text. */
  protected fail(error: unknown, text: string) {
    find(ErrorController).captureException(error);
    if (!isShown(this.routeKey) || !this.mark(error)) showErrorSnackBar(text);
  }

  protected problem(field: Own, text: string) {
    const problem = rules[field](text);
    return problem && strings[problem];
  }

  /** A name counts as it is typed, and an emptied score is 0. */
  protected override meant(field: Own, text: string) {
    return field === 'name' ? text : text.trim() || (field === 'scoring' ? '0' : '');
  }

  private mark(error: unknown): boolean {
    if (!hasStatus(error, 400)) return false;
    const { code, context } = contactApiError(error.errorBody);
    const names = code === 1002 && context.length === 0 ? ['email'] : context.map(({ fieldName }) => fieldName);
    return names.filter((name) => this.parts.some((part) => part.refuse(name))).length > 0;
  }
}
