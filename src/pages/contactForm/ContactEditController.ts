/*
 * Edits a stored contact and sends what differs, taking care not to overwrite what others wrote
 * since the page opened. Saving first reads the contact anew and compares through the seen texts,
 * then puts the user's changes on top of that fresh state. If nothing has changed, it goes back
 * without a request.
 */
import type { ContactDetails } from '../../api/models/Contact';
import { type ContactEdit, hasContactChanged } from '../../api/models/ContactEdit';
import { QmApi } from '../../api/QmApi';
import { allowed } from '../../global/account/ACLController';
import { contactChanges } from '../../global/changes';
import { SeenTexts } from '../../global/data/SeenTexts';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { type Controller, find, observed } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';
import { ContactFormController, type FormPart } from './ContactFormController';
import { CustomFieldAnswers, customFieldTexts } from './CustomFieldAnswers';
import { explain, saveContact } from './saveContact';

/**
 * A missing score reads "0", the same text that an emptied score field comes to mean, and a
 * missing day reads as empty.
 */
const textsOf = ({ name, dayOfCycle = '', scoring = 0 }: ContactDetails) => ({ name, dayOfCycle, scoring: String(scoring) });

/** What others may have written. The score and the day go on by themselves: who types one means it. */
function writtenTexts(contact: ContactDetails) {
  const { dayOfCycle: _day, scoring: _score, ...texts } = textsOf(contact);
  return { ...texts, ...customFieldTexts(contact.customFieldValues) };
}

export class ContactEditController extends ContactFormController<'name' | 'dayOfCycle' | 'scoring'> implements Controller {
  /**
   * Both are passed as functions since this line runs before the constructor has set the contact
   * and the seen texts.
   */
  readonly customFields = observed(new CustomFieldAnswers(() => this.contact.customFieldValues, (id) => this.seen.isInDoubt(id)));
  private readonly contact: ContactDetails;
  protected override readonly seen: SeenTexts;

  constructor(contact: ContactDetails, routeKey: string) {
    super(routeKey);
    this.contact = contact;
    this.seen = new SeenTexts(writtenTexts(contact));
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
      if (this.hasInput) {
        const now = await this.seen.toReplace(() => this.texts, this.load, writtenTexts);
        // Without a contact to replace nothing is sent, and the page stays open.
        if (!now) return;
        // What was put back is none any more where a colleague has written.
        if (this.hasInput) await saveContact(now.contactId, () => this.send(now));
      }
      goBack(this.routeKey);
    } catch (error) {
      // The explanation is awaited first, so whether the page still shows is checked only once it
      // is there.
      this.fail(error, await explain(error, this.contact.contactId, strings.editContactErrorSnackBarMessage));
    }
  }

  protected stored() {
    return textsOf(this.contact);
  }

  protected get parts(): FormPart[] {
    return [this, this.customFields];
  }

  /** What others have changed meanwhile shows on the pages below too. */
  private async load(): Promise<ContactDetails> {
    const now = await find(QmApi).contacts.get(this.contact.contactId);
    contactChanges.changed(now);
    return now;
  }

  private send({ contactId, customFieldValues }: ContactDetails): Promise<ContactDetails> {
    const { edit } = this;
    // The edit only tells whether a custom field has changed; the set is built on the fresh
    // values. With A=1 and B=2 at opening, A set to 3 here and B to 5 elsewhere, A=3 and B=5 go
    // out.
    const changes = { ...edit, customFields: edit.customFields && this.customFields.on(customFieldValues) };
    return this.seen.answerTo(this.texts, find(QmApi).contacts.update(contactId, changes));
  }

  private get texts(): Record<string, string> {
    return { ...this.changes, ...this.customFields.texts };
  }

  private get edit(): ContactEdit {
    const { dayOfCycle, ...changes } = this.changes;
    // An emptied day goes out as the text "null", "7" stays "7", and an untouched day stays
    // undefined.
    return { ...changes, dayOfCycle: dayOfCycle === '' ? 'null' : dayOfCycle, customFields: this.customFields.changes };
  }
}
