/*
 * Checks and saves a new sender address, then tells the user to verify it. A restricted domain is
 * refused before the request is made. After a success the new address is announced through
 * fromFieldChanges, and the page closes once the dialog is done. After a failure the form stays
 * open, and the refusal is shown at the fields if possible or else in a snack bar.
 */
import { hasStatus } from '../../api/ApiException';
import { type ContactApiError, contactApiError } from '../../api/models/ContactApiError';
import { QmApi } from '../../api/QmApi';
import { isEmail } from '../../format/email';
import { fromFieldChanges } from '../../global/changes';
import { FormController } from '../../global/data/FormController';
import { askToConfirm, showSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { RemoteConfigController } from '../../global/settings/RemoteConfigController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { goBack, isShown } from '../../navigation/stack';

type Field = 'name' | 'email';

/** What stands against a domain, by the service's code. */
const domainRefusals = {
  40002: 'restrictedDomainName', 40003: 'restrictedDomainNameFreeAccount', 40004: 'restrictedDomainIp', 40005: 'restrictedDomainDmarcPolicy',
  40006: 'restrictedDkimAuthenticationDomain', 40007: 'invalidDmsConfiguration',
} as const;
const isDomainRefusal = (code: number): code is keyof typeof domainRefusals => code in domainRefusals;

/** Long enough to read what has to be done. */
const tell = (text: string) => showSnackBar(text, 'error', 5000);

export class FromFieldsAddController extends FormController<Field> {
  private readonly routeKey: string;

  constructor(routeKey: string) {
    super();
    this.routeKey = routeKey;
  }

  /**
   * The stored values are empty, so both fields have to be among the changes before there is
   * anything to save.
   */
  get canSave(): boolean {
    const { name, email } = this.changes;
    return name !== undefined && email !== undefined && this.isValid;
  }

  async save() {
    const { name = '', email = '' } = this.changes;
    const domain = email.slice(email.lastIndexOf('@') + 1);
    if (find(RemoteConfigController).fromFieldRestrictedDomains().includes(domain)) return tell(strings.restrictedDomainName(domain));
    try {
      const added = await find(QmApi).fromFields.create(email, name);
      find(AnalyticsController).logEvent('from_field_added');
      // Announced before the dialog, so lists that follow the changes are already up to date while
      // the user reads.
      fromFieldChanges.accepted(added);
    } catch (error) {
      find(ErrorController).captureException(error);
      this.showRefusal(error, domain);
      return;
    }
    await askToConfirm({ title: strings.verifyEmailAddressTitle, message: strings.verifyEmailAddressDescription, yes: strings.gotIt });
    goBack(this.routeKey);
  }

  protected stored() {
    return { name: '', email: '' };
  }

  protected problem(field: Field, text: string) {
    if (text === '') return strings.fieldRequired;
    // A name of 2 to 64 characters passes; 1 or 65 is refused. Undefined means that nothing is
    // wrong.
    if (field === 'name') return text.length < 2 || text.length > 64 ? strings.incorrectValue : undefined;
    if (text.length > 128) return strings.incorrectValue;
    return isEmail(text) ? undefined : strings.invalidEmailAddress;
  }

  private showRefusal(error: unknown, domain: string) {
    if (fromFieldChanges.alreadyExists(error)) return tell(strings.emailAddressAlreadyAdded);
    // Errors other than a 400 become a refusal without code or fields. Nothing can then be marked,
    // and refusalText falls through to its general message.
    const refusal = hasStatus(error, 400) ? contactApiError(error.errorBody) : { context: [] };
    // The page may have been left during the request, so its fields are marked only while it is
    // shown.
    if (!isShown(this.routeKey) || !this.mark(refusal)) tell(refusalText(refusal, domain));
  }

  /** Marks the fields that are refused; false when none of the form is. */
  private mark({ code, context }: ContactApiError): boolean {
    if (context.length === 0) return code === 1002 && this.refuse('email', strings.invalidEmailAddress);
    // With filter every named field is marked; some would stop at the first one that is.
    return context.filter(({ fieldName }) => this.refuse(fieldName)).length > 0;
  }
}

/**
 * Fields named here could not be marked, so the general text is used. Otherwise a known domain
 * code picks its own text: 40004 gives restrictedDomainIp with the domain. For other codes the
 * service's message is used if it isn't empty.
 */
function refusalText({ code = 0, message, context }: ContactApiError, domain: string): string {
  if (context.length > 0) return strings.addEmailAddressErrorSnackBarMessage;
  return isDomainRefusal(code) ? strings[domainRefusals[code]](domain) : message || strings.addEmailAddressErrorSnackBarMessage;
}
