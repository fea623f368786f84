import * as v from 'valibot';
import { date, integer, listOf, optional, text } from '../reading';
import { CampaignRef } from './Campaign';
import { CustomFieldValue } from './CustomField';
import { TagRef } from './Tag';

const inactiveReasons = ['api', 'automation', 'blacklisted', 'bounce', 'cleaner', 'complaint', 'support', 'unsubscribe', 'user', 'undefined'] as const;
/** Why a contact no longer receives messages. */
export type ContactInactiveReason = (typeof inactiveReasons)[number];

const origins = [
  'import', 'email', 'www', 'panel', 'leads', 'sale', 'api', 'forward', 'survey', 'iphone', 'copy', 'landing_page', 'webinar',
  'website_builder_elegant', 'chat', 'unknown',
] as const;
/** How a contact was added. */
export type Origin = (typeof origins)[number];

/** A person on one list: somebody on three lists is three contacts. */
export const Contact = v.object({
  contactId: text,
  /** One of blanks reads as none. */
  name: v.pipe(v.nullish(text, ''), v.transform((name) => (name.trim() === '' ? '' : name))),
  email: text,
  campaign: optional(CampaignRef),
  /** The day in the list's cycle of autoresponders. */
  dayOfCycle: optional(text),
  createdOn: optional(date),
  reason: optional(v.fallback(v.picklist(inactiveReasons), 'undefined')),
  deletedOn: optional(date),
});
export type Contact = v.InferOutput<typeof Contact>;

const place = optional(text);
const Geolocation = v.object({
  latitude: place, longitude: place, continentCode: place, countryCode: place, region: place, postalCode: place, dmaCode: place, city: place,
});
type Geolocation = v.InferOutput<typeof Geolocation>;

const byName = (a: { name: string }, b: { name: string }) => {
  const [one, other] = [a.name.toLowerCase(), b.name.toLowerCase()];
  return one < other ? -1 : Number(one > other);
};

export const ContactDetails = v.object({
  ...Contact.entries,
  changedOn: optional(date),
  timeZone: text,
  ipAddress: text,
  origin: v.fallback(v.picklist(origins), 'unknown'),
  scoring: optional(integer),
  /** From 1 for unengaged to 5 for highly engaged. */
  engagementScore: optional(integer),
  tags: v.pipe(listOf(TagRef), v.sortItems(byName)),
  customFieldValues: v.pipe(listOf(CustomFieldValue), v.sortItems(byName)),
  geolocation: optional(Geolocation),
});
export type ContactDetails = v.InferOutput<typeof ContactDetails>;

const importantFields = ['phone', 'company', 'country'] as const;

/** The first value of one of the custom fields that a contact's page shows apart from the others. */
export const importantField = (contact: ContactDetails, name: (typeof importantFields)[number]) =>
  contact.customFieldValues.find((field) => field.name === name)?.values[0];

export const lessImportantCustomFields = (contact: ContactDetails) =>
  contact.customFieldValues.filter((field) => !importantFields.some((name) => name === field.name));

/** The city and its country, as far as known. */
export const placeName = ({ city, countryCode }: Geolocation) => [city, countryCode].filter(Boolean).join(', ') || undefined;
