/*
 * Describes the popups and inline forms that the service returns, and derives the static types
 * from the same schemas, so that a changed field changes both. A popup may come without
 * statistics, so callers must handle their absence.
 */
import * as v from 'valibot';
import { date, decimal, integer, optional, text } from '../reading';

export const PopupType = v.picklist(['popup', 'inline']);
export type PopupType = v.InferOutput<typeof PopupType>;

export const PopupStatus = v.picklist(['unpublished', 'published']);
export type PopupStatus = v.InferOutput<typeof PopupStatus>;

/** The click-through rate comes in percent. */
export const PopupStatistics = v.object({
  views: integer, clicks: optional(integer), uniqueVisitors: optional(integer), leads: integer, ctr: decimal,
});
/**
 * Once statistics are there, views, leads and the rate are required, while clicks and unique
 * visitors may be missing.
 */
export type PopupStatistics = v.InferOutput<typeof PopupStatistics>;

export const Popup = v.object({
  popupId: text, name: text, thumbnailUrl: text, createdAt: date, updatedAt: optional(date), type: PopupType, status: PopupStatus,
  statistics: optional(PopupStatistics),
});
export type Popup = v.InferOutput<typeof Popup>;
