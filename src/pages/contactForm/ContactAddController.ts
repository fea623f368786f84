/*
 * Collects a new contact from three parts: its own texts, the subscription to a list and the
 * custom field answers. When the page opens, it takes over a name and email that came with the
 * arguments and starts loading the autoresponders and custom field definitions. The parts are
 * merged into one edit, which serves both to tell whether there is input and as the request
 * itself. Saving needs the permission as well as valid parts.
 */
import { type ContactEdit, hasContactChanged } from '../../api/models/ContactEdit';
import { QmApi } from '../../api/QmApi';
import { contactChanges } from '../../global/changes';
import { showSuccessSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import type { ContactAddPageArgs } from '../../navigation/arguments';
import { type Controller, find, observed } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';
import { ContactFormController, type FormPart } from './ContactFormController';
import { CustomFieldAnswers } from './CustomFieldAnswers';
import { NewSubscription } from './NewSubscription';

export class ContactAddController extends ContactFormController<'name' | 'email' | 'scoring'> implements Controller {
  readonly subscription = observed(new NewSubscription());
  readonly customFields = observed(new CustomFieldAnswers());
  hasPermission = false;
  private readonly args: ContactAddPageArgs;

  constructor(args: ContactAddPageArgs, routeKey: string) {
    super(routeKey);
    this.args = args;
  }

  onInit() {
    const { contact } = this.args;
    if (contact) {
      this.field('name').text.set(contact.name);
      this.field('email').text.set(contact.email);
    }
    void this.subscription.autoresponders.run();
    void this.customFields.definitions.run();
  }

  /** With the permission the user is done: what is still missing shows. */
  setPermission(hasPermission: boolean) {
    this.hasPermission = hasPermission;
    if (hasPermission) this.check('name', 'email');
  }

  override get canSave(): boolean {
    return this.hasPermission && super.canSave;
  }

  /** The form comes with a list, so that choosing another one is no input. */
  get hasInput(): boolean {
    return hasContactChanged({ ...this.edit, campaign: undefined });
  }

  async save() {
    find(AnalyticsController).logEvent('contact_added', { method: this.args.source });
    try {
      await find(QmApi).contacts.create(this.edit);
    } catch (error) {
      // A failure ends here, so the form stays open with what was typed.
      this.fail(error, contactChanges.alreadyExists(error) ? strings.emailAlreadyOnList : strings.addContactErrorSnackBarMessage);
      return;
    }
    contactChanges.lookAnew();
    goBack(this.routeKey);
    showSuccessSnackBar(strings.contactQueued);
  }

  protected stored() {
    return { name: '', email: '', scoring: '' };
  }

  protected get parts(): FormPart[] {
    // The order matters: a refused name is offered to each part in turn until one takes it, so a
    // custom field called "email" is asked only after the form's own field.
    return [this, this.subscription, this.customFields];
  }

  private get edit(): ContactEdit {
    // Without an autoresponder the day is undefined, while one on day 0 gives "0". The custom
    // fields stay undefined until one has changed.
    return { ...this.changes, ...this.subscription.edit, customFields: this.customFields.changes };
  }
}
