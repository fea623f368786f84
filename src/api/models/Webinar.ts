/*
 * Reads webinars together with references to the lists and newsletters tied to them. The
 * references come from the schemas of those models, so a change there also changes what is
 * accepted here.
 */
import * as v from 'valibot';
import { date, integer, listOf, text } from '../reading';
import { CampaignRef } from './Campaign';
import { NewsletterRef } from './Newsletter';

/**
 * Covers both the timing of a webinar and its publication in one value, so a webinar has just one
 * of these at a time.
 */
export const WebinarStatus = v.picklist(['finished', 'upcoming', 'published', 'unpublished']);
export type WebinarStatus = v.InferOutput<typeof WebinarStatus>;

export const WebinarType = v.picklist(['live', 'on_demand']);
export type WebinarType = v.InferOutput<typeof WebinarType>;

/** A webinar, with the lists that its registrants join and the newsletters that invite to it. */
export const Webinar = v.object({
  webinarId: text, name: text, webinarUrl: text, status: WebinarStatus, startsOn: date, createdOn: date,
  statistics: v.object({ registrants: integer, visitors: integer, attendees: integer }), campaigns: listOf(CampaignRef),
  newsletters: listOf(NewsletterRef), type: WebinarType,
});
export type Webinar = v.InferOutput<typeof Webinar>;
