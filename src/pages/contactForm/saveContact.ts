import { isRefusal } from '../../api/ApiException';
import type { ContactDetails } from '../../api/models/Contact';
import { contactChanges } from '../../global/changes';

/** Sends a change of a contact and tells every open page what the contact is now. Fails when the change does. */
export async function saveContact(contactId: string, send: () => Promise<ContactDetails>) {
  try {
    contactChanges.changed(await send());
  } catch (error) {
    // It may have worked all the same.
    if (!isRefusal(error)) contactChanges.lookAnew(contactId);
    throw error;
  }
}
