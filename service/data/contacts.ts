/*
 * Invents the contacts of an account: for each list it draws people, decides how and when they
 * came, and derives from that their state, scores, tags and fields. The draws come one after
 * another from a single random source of the account, so an added, dropped or moved draw changes
 * the values that follow it. Ids are given at the end, once the contacts of the lists are merged
 * and sorted. The rules for an email address and for who counted as a subscriber at a moment stand
 * here too, for use elsewhere.
 */
import { type Account, held } from '../account.ts';
import { day, iso } from '../dates.ts';
import type { Random } from '../random.ts';
import { customFields, type FieldValue } from './customFields.ts';
import { type ListRef, listRef, sampleSizes } from './lists.ts';
import { companies, type Place, places } from './names.ts';
import { type Source, sources } from './sources.ts';
import { tags, type TagRef } from './tags.ts';

/**
 * `removed` and `undelivered` come with a `deletedOn` and a reason. `unconfirmed` has neither, yet
 * never counts as subscribed.
 */
export type State = 'subscribed' | 'removed' | 'unconfirmed' | 'undelivered';
export type Reason = 'api' | 'automation' | 'blacklisted' | 'bounce' | 'cleaner' | 'complaint' | 'support' | 'unsubscribe' | 'user';
export type Origin = 'import' | 'email' | 'www' | 'panel' | 'sale' | 'api' | 'iphone' | 'landing_page' | 'webinar' | 'copy';

/** One person on one list; on another list the same person is another contact. */
export interface Contact {
  contactId: string;
  name: string;
  email: string;
  campaign: ListRef;
  state: State;
  createdOn: string;
  changedOn: string;
  /** Since when the contact no longer counts, and why. */
  deletedOn?: string;
  reason?: Reason;
  origin: Origin;
  source?: Source;
  /**
   * Whole days since joining, as text; the sample gives it only to subscribers of less than 120
   * days.
   */
  dayOfCycle: string | null;
  scoring: number | null;
  engagementScore: number | null;
  /** How likely the person is to open a message, from 0 to 1. */
  interest: number;
  timeZone: string;
  ipAddress: string;
  geolocation?: Record<'latitude' | 'longitude' | 'continentCode' | 'countryCode' | 'region' | 'postalCode' | 'dmaCode' | 'city', string>;
  tags: TagRef[];
  customFieldValues: FieldValue[];
}

interface Person {
  name: string;
  email: string;
  place: Place;
  city: Place['cities'][number];
  interest: number;
}

const mailHosts = ['sunmail.example', 'inbox.example', 'postbox.example', 'letters.example', 'webmail.example'];
/**
 * Keyed by the index of the place, which `newPerson` turns back from text into a number.
 */
const placeWeights = Object.fromEntries(places.map(({ weight }, i) => [i, weight]));
/**
 * NFD splits a letter from its accent, and the accent then falls to the filter. "ł" has no such
 * split and would vanish altogether, so it is replaced first: "Żółć" becomes "zolc".
 */
const plain = (text: string) => text.normalize('NFD').replaceAll('ł', 'l').replaceAll('Ł', 'L').replace(/[^A-Za-z]/g, '').toLowerCase();

function newPerson(random: Random, taken: Set<string>): Person {
  const place = places[Number(random.weighted(placeWeights))]!;
  const first = random.pick(place.firstNames);
  const last = random.pick(place.lastNames);
  const base = `${plain(first)}${random.pick(['.', '_', ''])}${plain(last)}`;
  const host = random.pick(mailHosts);
  let email = `${base}@${host}`;
  // When the address is taken, a number from 60 to 99 is appended and counted up until it is free.
  // The number is drawn even if it is not needed, so a clash does not shift the later draws.
  for (let n = random.int(60, 99); taken.has(email); n++) email = `${base}${n}@${host}`;
  taken.add(email);
  return { name: random.chance(0.93) ? `${first} ${last}` : first, email, place, city: random.pick(place.cities), interest: random.next() };
}

/**
 * Weights that add up to 100, so they read as percentages. `bounce` is absent because it belongs
 * to `undelivered` alone.
 */
const reasons = { unsubscribe: 62, user: 9, cleaner: 9, complaint: 4, automation: 6, api: 4, blacklisted: 4, support: 2 };
/**
 * Also out of 100, but of those who were not imported; `makeContacts` settles imports beforehand.
 */
const origins = { www: 46, landing_page: 17, sale: 14, panel: 5, api: 7, email: 3, webinar: 5, iphone: 2, copy: 1 };

/**
 * Only forms and landing pages have a source; for other origins the result is `undefined`. The
 * power pulls draws towards the front: with ten sources, a draw of 0.5 becomes about 0.31 and
 * picks the fourth.
 */
function sourceOf(origin: Origin, random: Random): Source | undefined {
  const kind = origin === 'www' ? random.weighted({ webform: 7, popups: 4 })
    : origin === 'landing_page' ? random.weighted({ lps: 7, landing_page: 3 }) : undefined;
  // The first of each kind is the busiest.
  return kind && { kind, id: sources[kind][Math.floor(random.next() ** 1.7 * sources[kind].length)]! };
}

function state(random: Random, age: number): State {
  // In the first two days nobody has left or bounced yet.
  if (age < 2) return random.chance(0.06) ? 'unconfirmed' : 'subscribed';
  return random.weighted({ subscribed: 88, removed: 7, undelivered: 2, unconfirmed: 3 });
}

/** Fields that few contacts have. Their chance is a source of its own, so that all other values stay as they are. */
const rareFields: Record<string, (random: Random, account: Account) => string[]> = {
  // May come out empty, and then the contact does not have the field.
  delivery_days: (random) => ['Monday', 'Wednesday', 'Friday', 'Saturday'].filter(() => random.chance(0.5)),
  gender: (random) => [random.weighted({ Female: 5, Male: 4, Other: 1, 'Prefer not to say': 1 })],
  last_workshop: (random, account) => [`${day(account.ago(random.int(3, 300)))} 18:30:00`],
  pays_in: (random) => [random.weighted({ GBP: 6, EUR: 3, USD: 1, PLN: 1 })],
  till_address: (random) => [`198.51.100.${random.int(1, 254)}`],
};

function fieldValues(account: Account, { email, place, city }: Person, random: Random, customer: boolean): FieldValue[] {
  const own = account.random(`fields of ${email}`);
  const value: Record<string, () => string[]> = {
    country: () => [place.country],
    city: () => [city[0]],
    phone: () => [place.phone + String(random.int(0, 99_999)).padStart(5, '0')],
    company: () => [random.pick(companies)],
    // Days stop at 28, so the date exists in any month.
    birthdate: () => [`${random.int(1950, 2004)}-${String(random.int(1, 12)).padStart(2, '0')}-${String(random.int(1, 28)).padStart(2, '0')}`],
    // Between 1 and 14, mostly low: a draw of 0.5 gives 1 + floor(1.75) = 2.
    orders: () => [String(1 + Math.floor(random.next() ** 3 * 14))],
  };
  const rate: Record<string, number> = { country: 0.85, city: 0.6, phone: 0.35, company: 0.08, birthdate: 0.3, orders: customer ? 0.9 : 0.1 };
  // Rare fields draw from `own` and leave `random` untouched. A field known to neither table is
  // answered from its offered values four times in ten, or not at all when it offers none.
  const answer = (name: string, offered: string[]) => {
    const rare = rareFields[name];
    if (rare) return own.chance(0.12) ? rare(own, account) : [];
    if (!random.chance(rate[name] ?? (offered.length ? 0.4 : 0))) return [];
    return value[name]?.() ?? [random.pick(offered)];
  };
  // Unanswered fields are dropped, so a missing entry, not an empty list, means that there is no
  // value.
  return customFields(account).items.map(({ customFieldId, name, valueType, format, hidden, values }) =>
    ({ customFieldId, name, valueType, format, hidden, values: answer(name, values) })).filter(({ values }) => values.length > 0);
}

/** When somebody came to a list that is so many days old: ever more people find it, most of them in the afternoon. */
function arrival(account: Account, age: number, random: Random): number {
  // For a list 100 days old, a draw of 0.5 gives 34 days ago, so about half of the people came in
  // the last third of its life.
  const date = account.ago(Math.floor(age * (1 - random.next() ** 0.62)));
  date.setHours(Math.floor((random.next() + random.next() + random.next()) * 8), random.int(0, 59), random.int(0, 59));
  // A late hour drawn for today could lie ahead of the present; this holds it at least two minutes
  // back.
  return Math.min(date.getTime(), account.now.getTime() - random.int(2, 200) * 60_000);
}

type Unnumbered = Omit<Contact, 'contactId'>;

function newContact(account: Account, person: Person, campaign: ListRef, origin: Origin, created: number, random: Random): Unnumbered {
  const now = account.now.getTime();
  const days = (now - created) / 86_400_000;
  const becomes = state(random, days);
  const gone = becomes === 'removed' || becomes === 'undelivered';
  // Somewhere between joining and now. For those who are gone it is also the `deletedOn`, which
  // therefore never precedes `createdOn`.
  const changed = iso(new Date(created + (now - created) * random.next()));
  const { name, email, interest, place, city: [city, latitude, longitude] } = person;
  // An interest of 0.5 gives an engagement score of 1 + floor(2.5) = 3, on a scale from 1 to 5,
  // but only after 30 days. Two tags are picked through a set, so picking the same one twice
  // leaves one.
  return {
    name, email, campaign, state: becomes, createdOn: iso(new Date(created)), changedOn: changed,
    deletedOn: gone ? changed : undefined,
    reason: gone ? (becomes === 'undelivered' ? 'bounce' : random.weighted(reasons)) : undefined,
    origin, source: sourceOf(origin, random),
    dayOfCycle: becomes === 'subscribed' && days < 120 ? String(Math.floor(days)) : null,
    scoring: random.chance(0.55) ? Math.round(interest * random.int(5, 160)) : null,
    engagementScore: days < 30 ? null : 1 + Math.floor(interest * 5),
    interest, timeZone: place.timeZone, ipAddress: `203.0.113.${random.int(1, 254)}`,
    geolocation: random.chance(0.9)
      ? { latitude, longitude, continentCode: place.continentCode, countryCode: place.countryCode, region: '', postalCode: '', dmaCode: '', city }
      : undefined,
    tags: random.chance(0.3)
      ? [...new Set([random.pick(tags(account).items), random.pick(tags(account).items)])].map(({ tagId, name: tag }) => ({ tagId, name: tag }))
      : [],
    customFieldValues: fieldValues(account, person, random, campaign.campaignId === 'L2'),
  };
}

function makeContacts(account: Account): Contact[] {
  const random = account.random('contacts');
  const taken = new Set<string>();
  const people: Person[] = [];
  const made = sampleSizes(account).flatMap(({ id, age, contacts: size }) => {
    const campaign = listRef(account, id);
    const here = new Set<Person>();
    // Two uploads: what the shop brought along when the list began, and the harvest of a fair.
    const imports = [account.ago(age, -2), account.ago(Math.floor(age * 0.42), 3)];
    return Array.from({ length: size }, () => {
      // Once more than 500 entries exist, about one in eleven is somebody met before, with the
      // same name, email and interest. If that person is already on this list, a new one steps in,
      // so nobody is on a list twice.
      let person = people.length > 500 && random.chance(0.09) ? random.pick(people) : newPerson(random, taken);
      if (here.has(person)) person = newPerson(random, taken);
      here.add(person);
      // People met again are entered again, which makes them likelier to turn up on further lists.
      people.push(person);
      const origin = random.chance(0.16) ? 'import' : random.weighted(origins);
      // Imported contacts share the time of their upload to within 90 seconds.
      const created = origin === 'import' ? random.pick(imports).getTime() + random.int(0, 90_000) : arrival(account, age, random);
      return newContact(account, person, campaign, origin, created, random);
    });
  });
  // The newest gets the highest number, in base 36: of 40 contacts the first is `C14` and the last
  // `C1`.
  return made.toSorted((a, b) => (a.createdOn < b.createdOn ? 1 : -1))
    .map((contact, i) => ({ contactId: `C${(made.length - i).toString(36)}`, ...contact }));
}

/** Everyone who is or has been on a list, newest first. */
export const contacts = held('contactId', makeContacts);

export const isEmail = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text);

/** Whether the contact counted as a subscriber at a moment, given as the service writes it (`iso`). */
export const subscribedAt = (contact: Contact, moment: string) =>
  contact.state !== 'unconfirmed' && contact.createdOn <= moment && (contact.deletedOn === undefined || contact.deletedOn > moment);
