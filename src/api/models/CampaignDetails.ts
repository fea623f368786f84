import * as v from 'valibot';
import { flag, optional, text } from '../reading';
import { Campaign } from './Campaign';
import { OptIn, Status } from './common';

export const Profile = v.object({ industryTagId: optional(text), description: text, logo: text, logoLinkUrl: text, title: text });
export type Profile = v.InferOutput<typeof Profile>;

/** How contacts confirm their subscription, for each way in. */
export const OptInTypes = v.object({ api: OptIn, webform: OptIn, email: OptIn, import: OptIn });
export type OptInTypes = v.InferOutput<typeof OptInTypes>;

/** The sender addresses that hear of each new subscriber. */
export const SubscriptionNotifications = v.object({ status: Status, recipients: v.array(v.object({ fromFieldId: text })) });
export type SubscriptionNotifications = v.InferOutput<typeof SubscriptionNotifications>;

const line = v.nullish(text, '');
/** The owner's address, which the service can add to messages. */
export const Postal = v.object({
  city: line, companyName: line, country: line, design: line, state: line, street: line, zipCode: line, addPostalToMessages: flag,
});
export type Postal = v.InferOutput<typeof Postal>;

/** A list with all its settings. */
export const CampaignDetails = v.object({
  ...Campaign.entries, profile: Profile, postal: Postal, optinTypes: OptInTypes, subscriptionNotifications: SubscriptionNotifications,
});
export type CampaignDetails = v.InferOutput<typeof CampaignDetails>;

export const postalAddress = ({ companyName, street, city, state, zipCode, country }: Postal) =>
  [companyName, street, city, state, zipCode, country].filter(Boolean).join(', ');

/** The service replaces the profile as a whole; empty texts are left out of it. */
export const profileBody = ({ industryTagId, ...texts }: Profile) => ({
  industryTagId: industryTagId ?? null,
  ...Object.fromEntries(Object.entries(texts).filter(([, value]) => value !== '')),
});

/** Texts and flags as the service takes them: an empty text as null, the switch as a text. */
export const postalBody = ({ addPostalToMessages, ...texts }: Postal) => ({
  ...Object.fromEntries(Object.entries(texts).map(([key, value]) => [key, value || null])),
  addPostalToMessages: String(addPostalToMessages),
});
