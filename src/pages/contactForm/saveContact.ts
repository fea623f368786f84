import { hasStatus, isRefusal } from '../../api/ApiException';
import type { ContactDetails } from '../../api/models/Contact';
import { QmApi } from '../../api/QmApi';
import { contactChanges } from '../../global/changes';
import { tellIfDeleted } from '../../global/data/tellIfDeleted';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';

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

/** What to tell the user of a failed change: trying again doesn't help where a colleague has deleted the contact. */
export async function explain(error: unknown, contactId: string, failed: string): Promise<string> {
  const isGone = await tellIfDeleted(error, contactId, find(QmApi).contacts.get, contactChanges);
  if (hasStatus(error, 404)) contactChanges.lookAnew(contactId);
  return isGone ? strings.contactIsGone : failed;
}
