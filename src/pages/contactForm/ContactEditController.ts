import type { ContactDetails } from '../../api/models/Contact';
import { type ContactEdit, hasContactChanged } from '../../api/models/ContactEdit';
import { QmApi } from '../../api/QmApi';
import { allowed } from '../../global/account/ACLController';
import { contactChanges } from '../../global/changes';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { type Controller, find, observed } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';
import { ContactFormController, type FormPart } from './ContactFormController';
import { CustomFieldAnswers } from './CustomFieldAnswers';

export class ContactEditController extends ContactFormController<'name' | 'dayOfCycle' | 'scoring'> implements Controller {
  /** As the service answered last: an earlier change may still be on its way when the form opens. */
  contact: ContactDetails;
  readonly customFields = observed(new CustomFieldAnswers(() => this.contact.customFieldValues));

  constructor(contact: ContactDetails, routeKey: string) {
    super(routeKey);
    this.contact = contact;
  }

  onInit() {
    if (allowed('manageTagAndManageCustomFields')) void this.customFields.definitions.run();
    return [contactChanges.followOne(() => this.contact.contactId, (now) => (this.contact = now))];
  }

  get hasInput(): boolean {
    return hasContactChanged(this.edit);
  }

  async save() {
    find(AnalyticsController).logEvent('contact_edited');
    try {
      if (this.hasInput) contactChanges.changed(await find(QmApi).contacts.update(this.contact.contactId, this.edit));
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

  private get edit(): ContactEdit {
    const { dayOfCycle, ...changes } = this.changes;
    return { ...changes, dayOfCycle: dayOfCycle === '' ? 'null' : dayOfCycle, customFields: this.customFields.changes };
  }
}
