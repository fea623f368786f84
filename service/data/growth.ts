// How the lists grow and shrink, counted from their contacts.
import type { Account } from '../account.ts';
import { gained, occurred } from '../counters.ts';
import { oldest, type Range, slots, type Step } from '../dates.ts';
import { type Contact, contacts } from './contacts.ts';
import type { ContactList } from './lists.ts';

/** The contacts that count or have counted on these lists. */
export function counted(account: Account, lists: readonly ContactList[]): Contact[] {
  // A set, so that each contact needs one lookup however many lists are asked for.
  const chosen = new Set(lists.map(({ campaignId }) => campaignId));
  // Contacts that have since been removed are kept, because listSizes needs their createdOn and
  // deletedOn for the past. With no lists the result is empty.
  return contacts(account).items.filter(({ state, campaign }) => state !== 'unconfirmed' && chosen.has(campaign.campaignId));
}

export function listSizes(account: Account, lists: readonly ContactList[], step: Step, range: Range) {
  // Added and removed are counted from this same group, so a contact taken off the total was also
  // added to it.
  const those = counted(account, lists);
  const added = occurred(those.map((contact) => Date.parse(contact.createdOn)));
  // The empty array makes flatMap drop contacts that were never deleted, so no invalid time gets
  // in.
  const removed = occurred(those.flatMap((contact) => (contact.deletedOn ? Date.parse(contact.deletedOn) : [])));
  // The total takes both counts at the end of a slot: 10 added and 3 removed by then make 7.
  return slots(step, range, oldest(lists.map(({ createdOn }) => createdOn))).map(({ start, end, name }) => ({
    totalSubscribers: added(end.getTime()) - removed(end.getTime()),
    addedSubscribers: gained(added, start.getTime(), end.getTime(), Infinity),
    removedSubscribers: gained(removed, start.getTime(), end.getTime(), Infinity),
    createdOn: name,
  }));
}
