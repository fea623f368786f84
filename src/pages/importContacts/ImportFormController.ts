/*
 * Collects what a group of chosen contacts will share, their subscription and custom field values,
 * and starts the import with it. Sending becomes possible once permission is confirmed and the
 * custom fields are valid. The import itself then runs on the progress page, which takes this
 * page's place.
 */
import { ask } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import type { SimpleContact } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { type Controller, find, observed } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';
import { CustomFieldAnswers } from '../contactForm/CustomFieldAnswers';
import { NewSubscription } from '../contactForm/NewSubscription';

/** Where the people go who were selected in the phone book, and what all of them get there. */
export class ImportFormController implements Controller {
  readonly subscription = observed(new NewSubscription());
  readonly customFields = observed(new CustomFieldAnswers());
  hasPermission = false;
  private readonly contacts: SimpleContact[];
  private readonly routeKey: string;

  constructor(contacts: SimpleContact[], routeKey: string) {
    this.contacts = contacts;
    this.routeKey = routeKey;
  }

  /**
   * Both requests start side by side and aren't awaited, so the form can be shown before either
   * has finished.
   */
  onInit() {
    void this.subscription.autoresponders.run();
    void this.customFields.definitions.run();
  }

  /**
   * The permission starts as false, so it takes a deliberate tick before anything can be sent.
   */
  get canImport(): boolean {
    return this.hasPermission && this.customFields.isValid;
  }

  /**
   * Replaces the form's route, so going back can't return to it and send the same people twice.
   * The logged number is that of the selected contacts, before it is known how many will be added.
   */
  async import() {
    const { contacts, subscription, customFields } = this;
    find(AnalyticsController).logEvent('contact_added', { method: 'import_multiple_from_device', number_of_contacts: contacts.length });
    await Navigation.multipleContactsImportProgress.replace({ contacts, subscription: { ...subscription.edit, customFields: customFields.changes } });
  }

  /** The selection would be lost. */
  async leave() {
    const leaves = await ask({ title: strings.cancelImport, message: strings.youHaveUnsavedChanges, yes: strings.cancel, no: strings.noCancel });
    // A question closed without an answer counts like a no: the form stays open.
    if (leaves) goBack(this.routeKey);
  }
}
