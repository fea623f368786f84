/*
 * Describes a visit as a valibot schema and infers the static types from it, so the check while
 * reading and the type can't drift apart.
 */
import * as v from 'valibot';
import { integer, text } from '../../api/reading';

export const RecentActivityType = v.picklist([
  'newsletter', 'draft', 'automationMessage', 'autoresponder', 'landingPage', 'newLandingPage', 'website', 'form', 'popup',
  'automationCycle', 'contactDetail', 'listStatistics', 'webinar', 'zorvaneDetail',
]);
export type RecentActivityType = v.InferOutput<typeof RecentActivityType>;

/** A visit to the details page of something. */
export const RecentActivityItem = v.object({
  itemId: text,
  activityType: RecentActivityType,
  timestamp: v.pipe(integer, v.transform((ms) => new Date(ms))),
});
/**
 * The type after parsing: timestamp is a Date here, while the schema takes integer milliseconds.
 */
export type RecentActivityItem = v.InferOutput<typeof RecentActivityItem>;
