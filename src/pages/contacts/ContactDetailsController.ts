import type { Contact, ContactDetails } from '../../api/models/Contact';
import { QmApi } from '../../api/QmApi';
import { contactChanges, tagChanges } from '../../global/changes';
import { confirmDeletion } from '../../global/data/deletion';
import { load } from '../../global/data/load';
import { RecentActivityController } from '../../global/home/RecentActivityController';
import { strings } from '../../l10n';
import { type Controller, find } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';
import { onForeground } from '../../platform/foreground';

const listName = ({ campaign }: Contact) => campaign?.name ?? '';

/** One contact: at once as the page before knows it, then with all that the service tells. */
export class ContactDetailsController implements Controller {
  private known: Contact;
  private readonly routeKey: string;
  readonly loading = load(() => find(QmApi).contacts.get(this.known.contactId));
  readonly latestActivity = load(async () => {
    const { contactId, createdOn } = this.known;
    return (await find(QmApi).contacts.activities(contactId, { range: { from: createdOn }, perPage: 1 })).data[0];
  });
  private readonly sameAddress = load(async () => (await find(QmApi).contacts.byEmail(this.known.email)).data);
  private stopKeeping?: () => void;

  constructor(contact: Contact, routeKey: string) {
    this.known = contact;
    this.routeKey = routeKey;
  }

  onInit() {
    this.show(this.known);
    return [
      () => this.stopKeeping?.(),
      tagChanges.follow((change) => change.kind === 'deleted' && this.dropTag(change.id)),
      // A form begins with what is here, and others may have changed it meanwhile.
      onForeground(() => this.parts.forEach((part) => void part.renew())),
    ];
  }

  onReady() {
    find(RecentActivityController).addNewActivity(this.known.contactId, 'contactDetail');
  }

  /** All that the service tells of the contact, once it is there and until it is gone. A form must not begin with what may be wrong. */
  get details(): ContactDetails | undefined {
    return this.loading.isInDoubt ? undefined : this.latest;
  }

  get contact(): Contact {
    return this.latest ?? this.known;
  }

  /** The same person on other lists, by the names of these. */
  get others(): Contact[] {
    const others = (this.sameAddress.value ?? []).filter(({ campaign }) => campaign?.campaignId !== this.contact.campaign?.campaignId);
    return others.sort((one, other) => (listName(one) < listName(other) ? -1 : 1));
  }

  show(contact: Contact) {
    this.known = contact;
    this.stopKeeping?.();
    this.stopKeeping = contactChanges.keepOne(this.loading, contact);
    for (const part of this.parts) void part.run();
  }

  async refresh() {
    await Promise.all(this.parts.map((part) => part.refresh()));
  }

  async delete() {
    const { contactId } = this.known;
    const deleted = await confirmDeletion({
      kind: 'contact', id: contactId, title: strings.deleteContactTitle, message: strings.deleteContactInfo, failed: strings.deleteContactError,
      run: () => find(QmApi).contacts.delete(contactId),
    });
    if (!deleted) return;
    contactChanges.deleted(contactId);
    goBack(this.routeKey);
  }

  private get latest(): ContactDetails | undefined {
    const { value } = this.loading;
    return value?.contactId === this.known.contactId ? value : undefined;
  }

  private get parts() {
    return [this.loading, this.latestActivity, this.sameAddress];
  }

  private dropTag(id: string) {
    const { details } = this;
    if (details) this.loading.set({ ...details, tags: details.tags.filter(({ tagId }) => tagId !== id) });
  }
}
