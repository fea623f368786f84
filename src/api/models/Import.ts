/*
 * Models one contact import with its progress and its counts of processed and failed entries, the
 * status coming from a closed list.
 */
import * as v from 'valibot';
import { date, integer, optional, text } from '../reading';
import { CampaignRef } from './Campaign';

export const ImportStatus = v.picklist(['uploaded', 'review', 'approved', 'rejected', 'finished', 'canceled', 'to_review']);
export type ImportStatus = v.InferOutput<typeof ImportStatus>;

/**
 * A missing or null counter reads as 0, but the statistics objects that hold the counters must be
 * present.
 */
const counter = v.nullish(integer, 0);

/** An upload of contacts into a list. */
export const Import = v.object({
  importId: text,
  campaign: CampaignRef,
  createdOn: date,
  finishedOn: optional(date),
  status: ImportStatus,
  statistics: v.object({ uploaded: counter, invalid: counter, updated: counter, addedToList: counter }),
  errorStatistics: v.object({
    syntaxErrors: counter, alreadyInQueue: counter, invalidDomains: counter, blacklist: counter, policyFailures: counter, mismatchedCriteria: counter,
  }),
});
export type Import = v.InferOutput<typeof Import>;
