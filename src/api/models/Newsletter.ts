import * as v from 'valibot';
import { count, date, flag, listOf, optional, text } from '../reading';
import { CampaignRef } from './Campaign';
import { Status } from './common';
import { ClickTrack, MessageContent } from './Message';

export const NewsletterType = v.picklist(['draft', 'broadcast', 'splittest', 'automation']);
export type NewsletterType = v.InferOutput<typeof NewsletterType>;

export const SendStatus = v.picklist(['scheduled', 'in_progress', 'finished', 'draft']);
export type SendStatus = v.InferOutput<typeof SendStatus>;

/** How far the sending is. */
export const SendMetrics = v.object({ status: SendStatus, sent: count, total: count });
export type SendMetrics = v.InferOutput<typeof SendMetrics>;

/** Who receives a newsletter, and whether in the recipient's time zone (quenzo) or at the recipient's best time (kelvix). */
export const SendSettings = v.object({
  quenzo: flag, kelvix: flag, selectedCampaigns: listOf(text), selectedSegments: listOf(text), selectedContacts: listOf(text),
});
export type SendSettings = v.InferOutput<typeof SendSettings>;

export const Newsletter = v.object({
  newsletterId: text, name: text, subject: text, editor: v.nullish(text, ''), campaign: CampaignRef, sendOn: optional(date),
  createdOn: date, type: NewsletterType, sendMetrics: SendMetrics, sendSettings: SendSettings, status: Status,
});
export type Newsletter = v.InferOutput<typeof Newsletter>;

const address = v.object({ fromFieldId: optional(text) });

export const NewsletterDetails = v.object({
  ...Newsletter.entries, clickTracks: v.array(ClickTrack), content: MessageContent, fromField: address, replyTo: optional(address),
  flags: v.array(text),
});
export type NewsletterDetails = v.InferOutput<typeof NewsletterDetails>;

/** The editor's own document of a message, as JSON text. */
export const NewsletterContent = v.object({ newsletterId: text, jsonContent: optional(text) });
export type NewsletterContent = v.InferOutput<typeof NewsletterContent>;

/** How other resources name a newsletter. */
export const NewsletterRef = v.object({ newsletterId: text });
export type NewsletterRef = v.InferOutput<typeof NewsletterRef>;
