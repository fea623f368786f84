import * as v from 'valibot';
import { count, intervalStart } from '../reading';

const counters = {
  bounced: count, complaints: count, forwarded: count, goals: count, sent: count, unsubscribed: count,
  totalClicked: count, totalOpened: count, uniqueClicked: count, uniqueGoals: count, uniqueOpened: count,
};

/** How messages did in an interval: one message or many, in all or one point of a chart. */
export const MessageStatistics = v.object({ timeInterval: intervalStart, ...counters });
export type MessageStatistics = v.InferOutput<typeof MessageStatistics>;

/** What stands for a message or a period that the service has no record of. */
export const emptyStatistics = (): MessageStatistics => ({
  timeInterval: new Date(), bounced: 0, complaints: 0, forwarded: 0, goals: 0, sent: 0, unsubscribed: 0,
  totalClicked: 0, totalOpened: 0, uniqueClicked: 0, uniqueGoals: 0, uniqueOpened: 0,
});

const delivered = (s: MessageStatistics) => s.sent - s.bounced;

/**
 * Every rate of a message, as a fraction that isn't finite when there is nothing to divide by.
 * The formats of rates take that as 0: `formatRatio(rates.open(statistics))`.
 */
export const rates = {
  open: (s: MessageStatistics) => s.uniqueOpened / delivered(s),
  click: (s: MessageStatistics) => s.uniqueClicked / delivered(s),
  unsubscribe: (s: MessageStatistics) => s.unsubscribed / delivered(s),
  spamComplain: (s: MessageStatistics) => s.complaints / delivered(s),
  bounce: (s: MessageStatistics) => s.bounced / s.sent,
  delivery: (s: MessageStatistics) => delivered(s) / s.sent,
  clickToOpen: (s: MessageStatistics) => s.uniqueClicked / s.uniqueOpened,
};
