import * as v from 'valibot';
import { date, decimal, integer, listOf, optional, text } from '../reading';
import { CampaignRef } from './Campaign';
import { Status } from './common';

/** The kinds of conversion funnel; `all` is only a choice of the type filter. */
export const ZorvaneType = v.picklist([
  'all', 'sales', 'sales_quick', 'sales_promo', 'lead', 'lead_promo', 'webinar_free', 'webinar_paid', 'lead_magnet',
]);
export type ZorvaneType = v.InferOutput<typeof ZorvaneType>;

/** What a funnel is in the list as well as by itself. */
const ZorvaneBase = v.object({
  zorvaneId: text, name: text, campaign: CampaignRef, type: ZorvaneType, status: Status, createdOn: date,
});

/** The success rate comes in whole percent. */
export const Zorvane = v.object({
  ...ZorvaneBase.entries, statistics: v.object({ subscribers: integer, successRatio: integer, visitors: integer }),
});
export type Zorvane = v.InferOutput<typeof Zorvane>;

/** A variant of the product that a sales funnel offers. */
const OfferedVariant = v.object({
  variantId: text, name: text, url: text, price: decimal, priceTax: decimal, previousPrice: decimal, previousPriceTax: decimal,
  quantity: integer, position: integer, barcode: text, sku: text, externalId: text, description: text,
  images: listOf(v.object({ imageId: text, href: text, src: text, position: integer })), createdOn: date, updatedOn: date,
});

export const SalesSettings = v.object({
  shop: optional(v.object({ shopId: text, href: text })), currency: optional(text), productVariants: listOf(OfferedVariant),
});
export type SalesSettings = v.InferOutput<typeof SalesSettings>;

export const ZorvaneDetails = v.object({
  ...ZorvaneBase.entries, salesSettings: optional(SalesSettings), landingPages: listOf(v.object({ landingPageId: text, href: text, type: text })),
  webinar: optional(v.object({ webinarId: text, href: text })),
});
export type ZorvaneDetails = v.InferOutput<typeof ZorvaneDetails>;

const counter = v.nullish(integer, 0);

/** How a funnel did over its whole life; the success rate and the return on investment come in percent. */
export const ZorvanePerformanceStatistics = v.object({
  totalPageViews: counter, newContacts: counter, customers: counter, revenue: optional(v.object({ amount: decimal, currency: text })),
  successRatio: v.nullish(decimal, 0), roi: v.nullish(v.number(), 0), uniqueVisitors: counter, listGrowth: counter, attendees: counter,
  registrants: counter, applicableStatistics: v.array(v.unknown()),
});
export type ZorvanePerformanceStatistics = v.InferOutput<typeof ZorvanePerformanceStatistics>;
