import { isRefusal } from '../../api/ApiException';
import type { ContactDetails } from '../../api/models/Contact';
import { QmApi } from '../../api/QmApi';
import { contactChanges } from '../../global/changes';
import { find } from '../../navigation/scope';

/** Sends a change of a contact and tells every open page what the contact is now, also when the answer was lost. Fails when the change does. */
export async function saveContact(contactId: string, send: () => Promise<ContactDetails>) {
  try {
    contactChanges.changed(await send());
  } catch (error) {
    if (!isRefusal(error)) void find(QmApi).contacts.get(contactId).then((now) => contactChanges.changed(now), () => {});
    throw error;
  }
}
