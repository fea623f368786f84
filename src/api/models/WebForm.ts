/*
 * Reads sign-up forms at two depths: `WebForm` is the plain entry, and `WebFormDetails` spreads
 * the same entries and adds variants and settings. A field added to `WebForm` is therefore
 * required of the details too.
 */
import * as v from 'valibot';
import { count, date, decimal, flag, optional, text, texts } from '../reading';
import { CampaignRef } from './Campaign';
import { OptIn, ThankYouPageType } from './common';

/**
 * A picklist refuses any other value, so a status missing here makes the reading of the whole form
 * fail.
 */
export const WebFormStatus = v.picklist(['published', 'unpublished', 'draft', 'disabled']);
export type WebFormStatus = v.InferOutput<typeof WebFormStatus>;

/** The subscription rate is a fraction. */
const WebFormStatistics = v.object({ visitors: count, uniqueVisitors: count, subscribed: count, subscriptionRate: decimal });

/** A sign-up form. */
export const WebForm = v.object({
  formId: text, name: text, scriptUrl: text, campaign: CampaignRef, createdOn: date, status: WebFormStatus, hasVariants: flag,
  statistics: WebFormStatistics,
});
export type WebForm = v.InferOutput<typeof WebForm>;

/**
 * Each variant has statistics of its own, in the same shape as those of the form.
 */
const WebFormVariant = v.object({ variantName: text, variant: count, winner: flag, statistics: WebFormStatistics });

export const ForwardDataRequestType = v.picklist(['get', 'post']);
export type ForwardDataRequestType = v.InferOutput<typeof ForwardDataRequestType>;

/** What happens after a sign-up. */
export const WebFormSettings = v.object({
  optin: OptIn, thankYouType: ThankYouPageType, alreadySubscribedType: ThankYouPageType, thankYouUrl: optional(text),
  alreadySubscribedUrl: optional(text), forwardDataRequestType: optional(ForwardDataRequestType),
  trackingCustomField: optional(v.object({ customFieldId: text, name: text, values: texts })),
  trackingCustomFieldValue: optional(text),
});
/**
 * The two page types come out as one of three values, since `ThankYouPageType` maps unknown texts
 * to `defaultValue`. The addresses are optional whatever the page type is, so check them before
 * use.
 */
export type WebFormSettings = v.InferOutput<typeof WebFormSettings>;

export const WebFormDetails = v.object({ ...WebForm.entries, variants: v.array(WebFormVariant), settings: WebFormSettings });
export type WebFormDetails = v.InferOutput<typeof WebFormDetails>;
