import { Contact, ContactField } from 'expo-contacts';

/** An entry of the phone's own address book. */
export interface PhoneBookEntry {
  id: string;
  name: string;
  /** The first is the main one. */
  emails: string[];
}

/** Everybody in the phone book. The user must have allowed it. */
export async function readPhoneBook(): Promise<PhoneBookEntry[]> {
  const entries = await Contact.getAllDetails([ContactField.FULL_NAME, ContactField.EMAILS]);
  return entries.map(({ id, fullName, emails }) => ({
    id, name: fullName?.trim() ?? '', emails: emails.flatMap(({ address }) => address?.trim() || []),
  }));
}
