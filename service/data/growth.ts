// How the lists grow and shrink, counted from their contacts.
import type { Account } from '../account.ts';
import { gained, occurred } from '../counters.ts';
import { bounds, type Range, slots, type Step } from '../dates.ts';
import { type Contact, contacts } from './contacts.ts';
import { lists } from './lists.ts';

/** The contacts that count or have counted on these lists, or on all when none is given. */
export function counted(account: Account, campaignIds: readonly string[]): Contact[] {
  const chosen = new Set(campaignIds);
  return contacts(account).items.filter((contact) =>
    contact.state !== 'unconfirmed' && (chosen.size === 0 || chosen.has(contact.campaign.campaignId)));
}

export function listSizes(account: Account, campaignIds: string[], groupBy: string, range: Range) {
  const own = lists(account).items.filter((list) => !campaignIds.length || campaignIds.includes(list.campaignId));
  const oldest = new Date(Math.min(Date.now(), ...own.map((list) => Date.parse(list.createdOn))));
  const [from, to] = bounds(range);
  const groups = groupBy === 'total'
    ? [{ start: Number.isFinite(from) ? new Date(from) : oldest, end: new Date(Number.isFinite(to) ? to : Date.now() + 1000), name: 'total' }]
    : slots(groupBy as Step, range, oldest);
  const those = counted(account, campaignIds);
  const added = occurred(those.map((contact) => Date.parse(contact.createdOn)));
  const removed = occurred(those.flatMap((contact) => (contact.deletedOn ? Date.parse(contact.deletedOn) : [])));
  return groups.map(({ start, end, name }) => ({
    totalSubscribers: added(end.getTime()) - removed(end.getTime()),
    addedSubscribers: gained(added, start.getTime(), end.getTime(), Infinity),
    removedSubscribers: gained(removed, start.getTime(), end.getTime(), Infinity),
    createdOn: name,
  }));
}
