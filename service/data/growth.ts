// How the lists grow and shrink, counted from their contacts.
import type { Account } from '../account.ts';
import { bounds, iso, type Range, slots, type Step } from '../dates.ts';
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
  const contactsThere = counted(account, campaignIds);
  const added = contactsThere.map((contact) => contact.createdOn).toSorted();
  const removed = contactsThere.flatMap((contact) => contact.deletedOn ?? []).toSorted();
  return groups.map(({ start, end, name }) => {
    const came = before(added, iso(end));
    const left = before(removed, iso(end));
    return {
      totalSubscribers: came - left, addedSubscribers: came - before(added, iso(start)), removedSubscribers: left - before(removed, iso(start)),
      createdOn: name,
    };
  });
}

/** How many of the sorted texts come before one. */
function before(texts: string[], limit: string): number {
  let low = 0;
  let high = texts.length;
  while (low < high) {
    const middle = (low + high) >> 1;
    if (texts[middle]! < limit) low = middle + 1;
    else high = middle;
  }
  return low;
}
