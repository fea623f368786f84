import * as v from 'valibot';
import { boolean, date, integer, text } from '../reading';

export const WebsiteStatus = v.picklist(['published', 'unpublished']);
export type WebsiteStatus = v.InferOutput<typeof WebsiteStatus>;

export const WebsiteStatistics = v.object({ pageViews: integer, visits: integer, uniqueVisitors: integer });
export type WebsiteStatistics = v.InferOutput<typeof WebsiteStatistics>;

/** A site of the website builder. Its address comes without a scheme. */
export const Website = v.object({
  websiteId: text, name: text, domainUrl: text, thumbnailUrl: text, status: WebsiteStatus, isChatsEnabled: boolean, createdAt: date,
  updatedAt: date, statistics: WebsiteStatistics,
});
export type Website = v.InferOutput<typeof Website>;

/** The address that visitors open. */
export const clickableFixedDomain = ({ domainUrl }: Website) => `https://${domainUrl}`;
