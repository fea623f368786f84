import * as v from 'valibot';
import { boolean, date, integer, optional, text } from '../reading';

export const LpsStatus = v.picklist(['published', 'unpublished']);
export type LpsStatus = v.InferOutput<typeof LpsStatus>;

/** The subscription rate comes in whole percent. */
export const LpsStatistics = v.object({
  visits: optional(integer), leads: optional(integer), pageViews: optional(integer), uniqueVisitors: optional(integer),
  subscriptionRate: optional(integer),
});
export type LpsStatistics = v.InferOutput<typeof LpsStatistics>;

/** A landing page of the current kind. Its address comes without a scheme. */
export const Lps = v.object({
  lpsId: text, domainUrl: text, thumbnailUrl: text, name: text, createdAt: date, updatedAt: date, status: LpsStatus,
  statistics: LpsStatistics, isChatsEnabled: boolean,
});
export type Lps = v.InferOutput<typeof Lps>;

/** The address that visitors open. */
export const clickableDomain = ({ domainUrl }: Lps) => `https://${domainUrl}/`;

const LpsPage = v.object({
  uuid: text, name: text, url: text, redirectUrl: text, createdAt: date, status: v.picklist(['active', 'inactive']),
});

export const LpsDetails = v.object({ ...Lps.entries, pages: v.array(LpsPage) });
export type LpsDetails = v.InferOutput<typeof LpsDetails>;
