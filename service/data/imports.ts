/*
 * Makes up an account's import history so that it agrees with its contacts. Contacts that came by
 * import are grouped by list and day, and each group becomes one finished import whose addedToList
 * is the size of the group. Six more, one for each other status, are added from a small table, and
 * the whole is sorted by date.
 */
import { held } from '../account.ts';
import { iso } from '../dates.ts';
import { contacts } from './contacts.ts';
import { type ListRef, listRef } from './lists.ts';

export interface Import {
  importId: string;
  campaign: ListRef;
  createdOn: string;
  /**
   * Missing while an import is still under way or waiting.
   */
  finishedOn?: string;
  status: 'uploaded' | 'review' | 'approved' | 'rejected' | 'finished' | 'canceled' | 'to_review';
  statistics: Partial<Record<'uploaded' | 'invalid' | 'updated' | 'addedToList', number>>;
  errorStatistics: Partial<Record<
    'syntaxErrors' | 'alreadyInQueue' | 'invalidDomains' | 'blacklist' | 'policyFailures' | 'mismatchedCriteria', number
  >>;
}

/** The finished ones brought the contacts whose origin is an import. */
export const imports = held('importId', (account) => {
  const random = account.random('imports');
  const arrived = new Map<string, { campaign: ListRef; first: string; last: string; count: number }>();
  for (const { origin, campaign, createdOn } of contacts(account).items) {
    if (origin !== 'import') continue;
    // The first ten characters of an ISO time are its day. Contacts for one list on one day fall
    // into one import, and another list on the same day gets its own.
    const key = `${campaign.campaignId} ${createdOn.slice(0, 10)}`;
    // The first contact met sets both ends, and each later one is older, so only first moves back.
    // With contacts in another order the two times would be wrong.
    const group = arrived.get(key);
    // Contacts come newest first.
    if (group) Object.assign(group, { first: createdOn, count: group.count + 1 });
    else arrived.set(key, { campaign, first: createdOn, last: createdOn, count: 1 });
  }
  // A Map keeps the order of insertion, so I10 is the group with the newest contact. Numbers below
  // 10 are left to the table of other statuses, which uses I1 to I6.
  const finished = [...arrived.values()].map(({ campaign, first, last, count }, i): Import => {
    const errors = {
      syntaxErrors: random.int(0, 6), alreadyInQueue: random.int(0, 3), invalidDomains: random.int(0, 5), blacklist: random.int(0, 2),
    };
    // The figures must add up: 20 contacts with 3 updated and 4 errors give 27 uploaded.
    const invalid = Object.values(errors).reduce((sum, n) => sum + n, 0);
    const updated = random.int(0, Math.ceil(count / 8));
    return {
      importId: `I${i + 10}`, campaign, createdOn: first, finishedOn: last, status: 'finished',
      statistics: { uploaded: count + updated + invalid, invalid, updated, addedToList: count }, errorStatistics: errors,
    };
  });
  // The order matters as well as the ages: the position gives the id and the size, so to_review is
  // I1 with 40 rows and rejected is I3 with 234.
  const ages = { to_review: 0, review: 31, rejected: 62, canceled: 93, approved: 2, uploaded: 1 };
  // Only rejected and canceled ones have an end. A rejected import counts its whole upload as
  // policy failures, 234 of 234.
  const others = Object.entries(ages).map(([status, days], i): Import => ({
    importId: `I${i + 1}`, campaign: listRef(account, 'L2'), createdOn: iso(account.ago(days, 5 + i)), status: status as keyof typeof ages,
    finishedOn: status === 'rejected' || status === 'canceled' ? iso(account.ago(days, 4)) : undefined,
    statistics: { uploaded: 40 + i * 97 }, errorStatistics: status === 'rejected' ? { policyFailures: 40 + i * 97 } : {},
  }));
  // ISO times in one format sort as text just as they do by time, so no parsing is needed.
  return [...others, ...finished].toSorted((a, b) => (a.createdOn < b.createdOn ? 1 : -1));
});
