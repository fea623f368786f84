/*
 * Sets up an account's sample contact lists and lets other code look them up or refer to them. A
 * row of samples, picked by the kind of the account's person, goes through newList for the common
 * defaults and is then overlaid with its own title, logo and date. The row's number of contacts is
 * not used here and leaves through sampleSizes. usesOfLists starts empty and is filled by the
 * modules that own such things, so a summary can count them only once those are loaded.
 */
import type { Context } from 'hono';
import { type Account, part } from '../account.ts';
import { asked, Collection, separated } from '../collection.ts';
import { iso } from '../dates.ts';
import type { Env } from '../env.ts';

export interface ListRef {
  campaignId: string;
  name: string;
}

/** A contact list, which the service calls a campaign. */
export interface ContactList extends ListRef {
  /**
   * Text, 'true' or 'false'. Both are truthy, so compare it with the word.
   */
  isDefault: string;
  languageCode: string;
  createdOn: string;
  profile: { industryTagId: string | null; description: string; logo: string; logoLinkUrl: string; title: string };
  postal: Record<'city' | 'companyName' | 'country' | 'design' | 'state' | 'street' | 'zipCode' | 'addPostalToMessages', string | null>;
  optinTypes: Record<'api' | 'webform' | 'email' | 'import', 'single' | 'double'>;
  subscriptionNotifications: { status: 'enabled' | 'disabled'; recipients: { fromFieldId: string }[] };
}

interface Sample {
  id: string;
  name: string;
  title: string;
  /** Days since it was set up. */
  age: number;
  /** Contacts that have ever been on it. */
  contacts: number;
  /** A path of the service's pictures. */
  logo?: string;
}

/**
 * Order and ids matter: the first row becomes the default list, and the sample newsletters pick
 * their lists by id. The enterprise cities are computed: Bergen (i = 0) is L3 with age 300 and 12
 * contacts, Tallinn (i = 8) is L11 with age 140 and 84 contacts.
 */
const samples: Record<Account['person']['kind'], Sample[]> = {
  shop: [
    { id: 'L1', name: 'Garden letter', title: 'The weekly letter for people who grow things', age: 730, contacts: 2600, logo: '/pictures/monstera/letter.svg' },
    { id: 'L2', name: 'Shop customers', title: 'Everyone who has bought from us', age: 700, contacts: 1650 },
    { id: 'L3', name: 'Workshop guests', title: 'Pottery and planting evenings', age: 520, contacts: 620 },
    { id: 'L4', name: 'Plant care course', title: 'Twelve mails for a greener home', age: 300, contacts: 480 },
    { id: 'L5', name: 'Wholesale partners', title: 'Florists, cafés and concept stores', age: 610, contacts: 95 },
    { id: 'L6', name: 'Press and friends', title: 'News before everybody else', age: 200, contacts: 34 },
  ],
  empty: [{ id: 'L1', name: 'My first list', title: '', age: 0, contacts: 0 }],
  trial: [
    { id: 'L1', name: 'Neighbours', title: 'What grows along the canal', age: 25, contacts: 96 },
    { id: 'L2', name: 'Seed swap', title: 'Everyone who brings an envelope', age: 19, contacts: 62 },
  ],
  enterprise: [
    { id: 'L1', name: 'Northlight news', title: 'Monthly news of the group', age: 730, contacts: 640 },
    { id: 'L2', name: 'Investors', title: 'Quarterly figures', age: 400, contacts: 80 },
    ...['Bergen', 'Gothenburg', 'Hamburg', 'Helsinki', 'Lisbon', 'Oslo', 'Porto', 'Rotterdam', 'Tallinn'].map((city, i) => (
      { id: `L${i + 3}`, name: `Friends of ${city}`, title: `What happens at our house in ${city}`, age: 300 - i * 20, contacts: 12 + i * 9 })),
  ],
};

/** How many contacts each list of the sample is made with, and since when. */
export const sampleSizes = (account: Account) => samples[account.person.kind];

/**
 * One object shared by the lists that newList makes. Replace a list's profile with a new object,
 * as the spread in lists does; writing into this one would alter the others too.
 */
export const emptyProfile: ContactList['profile'] = { industryTagId: null, description: '', logo: '', logoLinkUrl: '', title: '' };

/**
 * Only builds the object; putting it into the collection is up to the caller.
 */
export function newList(account: Account, campaignId: string, name: string): ContactList {
  return {
    campaignId, name, isDefault: 'false', languageCode: 'EN', createdOn: iso(new Date()),
    profile: emptyProfile,
    postal: {
      city: 'Bristol', companyName: account.person.company, country: 'United Kingdom', design: null, state: null, street: '14 Canal Street',
      zipCode: 'BS1 6QF', addPostalToMessages: 'true',
    },
    optinTypes: { api: 'single', webform: 'single', email: 'single', import: 'single' },
    subscriptionNotifications: { status: 'disabled', recipients: [] },
  };
}

/**
 * Only the row at index 0 is the default and has notifications enabled, sent to F1; the others
 * keep what newList gave them.
 */
export const lists = part((account) => new Collection('campaignId', sampleSizes(account).map(({ id, name, title, age, logo = '' }, i) => {
  const list = newList(account, id, name);
  // Going back age days and then to local midnight dates a list of age 0 to the start of today.
  const created = account.ago(age);
  created.setHours(0, 0, 0, 0);
  return {
    ...list,
    isDefault: String(i === 0),
    createdOn: iso(created),
    profile: { ...list.profile, title, description: title, logo },
    subscriptionNotifications: i ? list.subscriptionNotifications : { status: 'enabled' as const, recipients: [{ fromFieldId: 'F1' }] },
  };
})));

/** The lists that a statistics call names, or all when it names none. */
export function askedLists(c: Context<Env>): readonly ContactList[] {
  // Ids that match no list are passed over, so a call naming only unknown ids gets an empty
  // result, not all lists. The order is that of the collection, not of the request.
  const ids = separated(asked(c).filters.campaignId);
  return ids.length ? lists(c).items.filter(({ campaignId }) => ids.includes(campaignId)) : lists(c).items;
}

/** The short form in which other things name their list, always by its present name. */
export function listRef(account: Account, campaignId: string): ListRef {
  // The ref keeps the list object and reads its name at each access, so a rename on that object
  // shows in refs handed out earlier. Copying a ref with a spread would freeze the name.
  const list = lists(account).get(campaignId);
  return { campaignId, get name() { return list.name; } };
}

/** Things that belong to lists. Their groups add themselves, and the lists' summaries count them: `usesOfLists.totalNewsletters = newsletters`. */
export const usesOfLists: Partial<Record<
  'totalNewsletters' | 'totalLandingPages' | 'totalWebforms' | 'totalTriggers',
  (account: Account) => { items: readonly { campaign: ListRef }[] }
>> = {};
