import * as v from 'valibot';
import { count, date, integer, text } from '../reading';

const total = v.pipe(v.literal('total'), v.transform(() => undefined));

/** The size of the chosen lists at one point of a series, and what changed in it. A period's total has no date. */
export const CampaignListSize = v.object({
  totalSubscribers: count, addedSubscribers: count, removedSubscribers: count,
  createdOn: v.lazy((value): v.GenericSchema<unknown, Date | undefined> => (value === 'total' ? total : date)),
});
export type CampaignListSize = v.InferOutput<typeof CampaignListSize>;

/** What stands for a period that the service has no record of. */
export const emptyListSize = (): CampaignListSize => ({ totalSubscribers: 0, addedSubscribers: 0, removedSubscribers: 0, createdOn: new Date() });

export const Location = v.object({ amount: count, countryCode: text, continentCode: text });
export type Location = v.InferOutput<typeof Location>;

const removed = v.nullish(integer, 0);
/** Contacts who left, by reason. The service has written the complaints under either name. */
export const RemovalStatistics = v.pipe(
  v.object({
    api: removed, automation: removed, blacklisted: removed, bounce: removed, cleaner: removed, compliant: removed, complaint: removed,
    support: removed, unsubscribe: removed, user: removed,
  }),
  v.transform(({ compliant, complaint, ...rest }) => ({ ...rest, complaint: complaint || compliant })),
);
export type RemovalStatistics = v.InferOutput<typeof RemovalStatistics>;

/** Contacts who joined, by origin; the summary counts them all. */
export const SubscriptionStatistics = v.object({
  import: integer, email: integer, www: integer, panel: integer, leads: integer, sale: integer, api: integer, forward: integer,
  survey: integer, mobile: integer, copy: integer, landing_page: integer, webinar: integer, summary: integer,
});
export type SubscriptionStatistics = v.InferOutput<typeof SubscriptionStatistics>;

export const noRemovals: RemovalStatistics = {
  api: 0, automation: 0, blacklisted: 0, bounce: 0, cleaner: 0, complaint: 0, support: 0, unsubscribe: 0, user: 0,
};
export const noSubscriptions: SubscriptionStatistics = {
  import: 0, email: 0, www: 0, panel: 0, leads: 0, sale: 0, api: 0, forward: 0, survey: 0, mobile: 0, copy: 0, landing_page: 0, webinar: 0,
  summary: 0,
};
