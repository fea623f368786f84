import type { Paging } from './listCalls';
import { Contact, ContactDetails } from './models/Contact';
import { ContactActivity } from './models/ContactActivity';
import { contactBody, type ContactEdit } from './models/ContactEdit';
import type { TagRef } from './models/Tag';
import { path, type RestClient } from './RestClient';
import type { SearchEnvelope } from './search/SearchEnvelope';
import { timeBounds, type TimeRange } from './timeRange';

export const contactsApi = (client: RestClient) => ({
  /** The service may be asked for certain fields only. */
  search: (search: SearchEnvelope, { fields, ...paging }: Paging & { fields?: string[] }) =>
    client.list(Contact, 'search-contacts/contacts', paging, { body: search, params: fields && { fields: fields.join(',') } }),
  /** Everywhere an address is listed: one contact for each list. */
  byEmail: (email: string) => client.list(Contact, 'contacts', { perPage: 1000, query: { email } }),
  get: (contactId: string) => client.get(ContactDetails, path`contacts/${contactId}`),
  activities: (contactId: string, { range, ...paging }: Paging & { range?: Partial<TimeRange> }) =>
    client.list(ContactActivity, path`contacts/${contactId}/activities`, { ...paging, query: { createdOn: timeBounds(range) } }),

  /** The service doesn't tell the new contact. A refusal's body reads with `contactApiError`. */
  create: (contact: ContactEdit) => client.command('contacts/', contactBody(contact)),
  update: (contactId: string, changes: ContactEdit) => client.post(ContactDetails, path`contacts/${contactId}`, contactBody(changes)),
  /** Gives the contact these tags in place of those it has. */
  updateTags: (contactId: string, tags: TagRef[]) =>
    client.post(ContactDetails, path`contacts/${contactId}`, { tags: tags.map(({ tagId }) => ({ tagId })) }),
  delete: (contactId: string) => client.delete(path`contacts/${contactId}`),
});
