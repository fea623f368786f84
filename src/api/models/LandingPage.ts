/*
 * Reads landing pages and works out the address to open and the totals over a page's variants.
 * `clickableFixedDomain` prefers the account's own domain from `fixedUserDomain` and falls back to
 * `fixedDomain` when that gives undefined. The details extend the plain page with variants, so the
 * totals need details, while the address helpers accept either.
 */
import * as v from 'valibot';
import { boolean, count, date, flag, optional, text, yesFlag } from '../reading';
import { CampaignRef } from './Campaign';
import { OptIn, ThankYouPageType } from './common';

export const LandingPageStatus = v.picklist(['enabled', 'disabled', 'draft']);
export type LandingPageStatus = v.InferOutput<typeof LandingPageStatus>;

/**
 * Only 'active' lets `fixedUserDomain` give an address; with 'inactive', 'waiting' or no status
 * the page keeps the service's host.
 */
const UserDomainStatus = v.picklist(['active', 'inactive', 'waiting']);

/** A landing page of the older kind. */
export const LandingPage = v.object({
  landingPageId: text, metaTitle: text, domain: text, subdomain: text, userDomain: text, userDomainPath: text, campaign: CampaignRef,
  createdOn: date, updatedOn: optional(date), status: LandingPageStatus, testAB: flag, userDomainStatus: optional(UserDomainStatus),
});
export type LandingPage = v.InferOutput<typeof LandingPage>;

/** The page's host on the service's domain. */
export const fixedDomain = ({ subdomain, domain }: LandingPage) => `${subdomain}.${domain}`;

/** Host and path on the account's own domain, once that works. */
export const fixedUserDomain = ({ userDomainStatus, userDomain, userDomainPath }: LandingPage) =>
  userDomainStatus === 'active' && userDomain !== ''
    ? `${userDomain}${userDomainPath.startsWith('/') ? '' : '/'}${userDomainPath}`
    : undefined;

/** The address that visitors open. */
export const clickableFixedDomain = (page: LandingPage) => `https://${fixedUserDomain(page) ?? fixedDomain(page)}`;

/**
 * `visitors` and `uniqueVisitors` are separate counts; the total below uses the first.
 */
const LandingPageVariant = v.object({
  variantId: text, variant: count, visitors: count, uniqueVisitors: count, subscribed: count, winner: boolean,
});

export const LandingPageDetails = v.object({
  ...LandingPage.entries, variants: v.array(LandingPageVariant), optin: OptIn, metaDescription: optional(text), metaNoindex: yesFlag,
  thankYouPageType: ThankYouPageType, thankYouPageUrl: text,
});
export type LandingPageDetails = v.InferOutput<typeof LandingPageDetails>;

/**
 * Variants with 30 and 12 visitors give 42; without variants the sum stays at its start, 0.
 */
export const totalVisitors = ({ variants }: LandingPageDetails) => variants.reduce((sum, one) => sum + one.visitors, 0);
export const totalContacts = ({ variants }: LandingPageDetails) => variants.reduce((sum, one) => sum + one.subscribed, 0);
