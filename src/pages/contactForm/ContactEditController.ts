import type { ContactDetails } from '../../api/models/Contact';
import { type ContactEdit, hasContactChanged } from '../../api/models/ContactEdit';
import { QmApi } from '../../api/QmApi';
import { allowed } from '../../global/account/ACLController';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { type Controller, find, observed } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';
import { ContactFormController, type FormPart } from './ContactFormController';
import { CustomFieldAnswers } from './CustomFieldAnswers';
import { saveContact } from './saveContact';

export class ContactEditController extends ContactFormController<'name' | 'dayOfCycle' | 'scoring'> implements Controller {
  readonly customFields = observed(new CustomFieldAnswers(() => this.contact.customFieldValues, () => this.isInDoubt));
  private readonly contact: ContactDetails;

  constructor(contact: ContactDetails, routeKey: string) {
    super(routeKey);
    this.contact = contact;
  }

  onInit() {
    if (allowed('manageTagAndManageCustomFields')) void this.customFields.definitions.run();
  }

  get hasInput(): boolean {
    return hasContactChanged(this.edit);
  }

  async save() {
    find(AnalyticsController).logEvent('contact_edited');
    try {
      if (this.hasInput) await saveContact(this.contact.contactId, this.send);
      goBack(this.routeKey);
    } catch (error) {
      this.fail(error, strings.editContactErrorSnackBarMessage);
    }
  }

  protected stored() {
    const { name, dayOfCycle = '', scoring = 0 } = this.contact;
    return { name, dayOfCycle, scoring: String(scoring) };
  }

  protected get parts(): FormPart[] {
    return [this, this.customFields];
  }

  private async send(): Promise<ContactDetails> {
    const { edit, contact: { contactId } } = this;
    const { contacts } = find(QmApi);
    const customFields = edit.customFields && this.customFields.on((await contacts.get(contactId)).customFieldValues);
    return this.answerTo(contacts.update(contactId, { ...edit, customFields }));
  }

  private get edit(): ContactEdit {
    const { dayOfCycle, ...changes } = this.changes;
    return { ...changes, dayOfCycle: dayOfCycle === '' ? 'null' : dayOfCycle, customFields: this.customFields.changes };
  }
}
