/*
 * Manages contact lists and answers statistics about them. The list routes check a name before
 * they store anything; the statistics routes pick lists and days from the query, gather contacts
 * and hand them to a counting function. Those functions return objects keyed by list or country,
 * but an empty array when there is nothing to report, and callers have to expect both shapes.
 */
import type { Context } from 'hono';
import type { Account } from '../account.ts';
import { asked, askedStep } from '../collection.ts';
import type { Contact } from '../data/contacts.ts';
import { counted, listSizes } from '../data/growth.ts';
import { askedLists, type ContactList, emptyProfile, lists, newList, usesOfLists } from '../data/lists.ts';
import { bounds, wholeDays } from '../dates.ts';
import type { Api, Env } from '../env.ts';
import { ServiceError } from '../ServiceError.ts';

type Changes = Partial<Pick<ContactList, 'name' | 'isDefault' | 'optinTypes' | 'subscriptionNotifications'>> & {
  profile?: Partial<ContactList['profile']>;
  postal?: Partial<ContactList['postal']>;
};

/**
 * Names are compared without regard to case. `own` is the id of the list being renamed, which may
 * keep its name or change just its capitals; a new list has no id to pass yet.
 */
function checkName(account: Account, name = '', own?: string) {
  if (!name.trim()) throw new ServiceError(400, 1000, 'A list needs a name', [{ fieldName: 'name' }]);
  const taken = lists(account).items.some((list) => list.campaignId !== own && list.name.toLowerCase() === name.toLowerCase());
  if (taken) throw new ServiceError(409, 1008, 'There is another list with this name', [{ fieldName: 'name' }]);
}

function summary(account: Account, chosen: readonly ContactList[]) {
  const entries = chosen.map((list) => {
    // A kind of use that has no entry in usesOfLists counts as 0.
    const uses = (name: keyof typeof usesOfLists) =>
      usesOfLists[name]?.(account).items.filter(({ campaign }) => campaign.campaignId === list.campaignId).length ?? 0;
    return [list.campaignId, {
      totalSubscribers: counted(account, [list]).filter((contact) => !contact.deletedOn).length, totalNewsletters: uses('totalNewsletters'),
      totalLandingPages: uses('totalLandingPages'), totalWebforms: uses('totalWebforms'), totalTriggers: uses('totalTriggers'),
    }] as const;
  }).filter(([, counters]) => Object.values(counters).some((count) => count > 0));
  // Removed contacts are not part of totalSubscribers, so a list with nothing but removed contacts
  // and no uses disappears too.
  return entries.length ? Object.fromEntries(entries) : [];
}

/** For each list how many contacts each name stands for: `{ L1: { total: { unsubscribe: 12 } } }`. */
function countByList(found: Contact[], namesOf: (contact: Contact) => string[], zero: Record<string, number> = {}) {
  const result: Record<string, { total: Record<string, number> }> = {};
  for (const contact of found) {
    // `zero` is copied for each list; sharing the object would add the counts of all lists
    // together.
    const { total } = result[contact.campaign.campaignId] ??= { total: { ...zero } };
    // A contact counts once under each of its names, and a name that `zero` lacks starts from 0.
    for (const name of namesOf(contact)) total[name] = (total[name] ?? 0) + 1;
  }
  return found.length ? result : [];
}

/**
 * Makes every one of these names appear in a list's total, with 0 where nobody joined that way.
 */
const noSubscriptions = Object.fromEntries([
  'import', 'email', 'www', 'panel', 'leads', 'sale', 'api', 'forward', 'survey', 'mobile', 'copy', 'landing_page', 'webinar', 'summary',
].map((name) => [name, 0]));

/**
 * Contacts without a location are skipped, so the amounts can add up to less than the number of
 * contacts.
 */
function locations(found: Contact[]) {
  const result: Record<string, { amount: number; countryCode: string; continentCode: string }> = {};
  for (const { geolocation } of found) {
    if (!geolocation) continue;
    const { countryCode, continentCode } = geolocation;
    (result[countryCode] ??= { amount: 0, countryCode, continentCode }).amount++;
  }
  return Object.keys(result).length ? result : [];
}

/** Who joined (or left) the lists that a call names, within its days. */
function askedContacts(c: Context<Env>, moment: 'createdOn' | 'deletedOn') {
  // The query's range is called createdOn even when the removals are asked for; `moment` decides
  // which date is held against it.
  const [from, to] = bounds(wholeDays(asked(c).ranges.createdOn ?? {}));
  return counted(c.var.account, askedLists(c)).filter((contact) => {
    // A contact that never left has no deletedOn. The empty text parses to NaN, which fails both
    // comparisons, so the contact drops out. Both bounds are inclusive.
    const time = Date.parse(contact[moment] ?? '');
    return time >= from && time <= to;
  });
}

/** The list with the whole address of its logo. */
const shown = (c: Context<Env>, { profile, ...list }: ContactList) =>
  ({ ...list, profile: { ...profile, logo: profile.logo && new URL(profile.logo, c.req.url).href } });

export function campaignsApi(api: Api) {
  api.get('/campaigns', (c) => lists(c).list(c));
  api.post('/campaigns', async (c) => {
    const { account } = c.var;
    const { name, optinTypes } = await c.req.json<Pick<ContactList, 'name' | 'optinTypes'>>();
    checkName(account, name);
    const list = newList(account, account.newId('L'), name);
    // The opt-in types from the body are laid over those of the new list, so a body that names one
    // of them keeps the defaults of the rest.
    return c.json(lists(c).add({ ...list, optinTypes: { ...list.optinTypes, ...optinTypes } }), 201);
  });
  api.get('/campaigns/:id', (c) => c.json(shown(c, lists(c).get(c.req.param('id')))));
  api.post('/campaigns/:id', async (c) => {
    const id = c.req.param('id');
    const { postal, profile, ...rest } = await c.req.json<Changes>();
    const list = lists(c).get(id);
    // Checked ahead of the changes below, so that a refused name leaves the default list, the
    // postal address and the profile as they were.
    if (rest.name !== undefined) checkName(c.var.account, rest.name, id);
    // First every list loses the mark, this one included; the last change of the route then sets
    // it here with the rest of the body. The other way round no list would be the default. The
    // values are the texts 'true' and 'false'.
    if (rest.isDefault === 'true') for (const { campaignId } of lists(c).items) lists(c).change(campaignId, { isDefault: 'false' });
    // The postal address is merged, so parts that the body doesn't name stay.
    Object.assign(list.postal, postal);
    // Empty texts are left out of a profile, so what is missing has been emptied.
    if (profile) list.profile = { ...emptyProfile, ...profile };
    return c.json(shown(c, lists(c).change(id, rest)));
  });

  api.get('/campaigns/statistics/summary', (c) => c.json(summary(c.var.account, askedLists(c))));
  api.get('/campaigns/statistics/list-size', (c) =>
    c.json(listSizes(c.var.account, askedLists(c), askedStep(c), asked(c).ranges.createdOn ?? {})));
  // Only those who joined in the period and are still there.
  api.get('/campaigns/statistics/locations', (c) => c.json(locations(askedContacts(c, 'createdOn').filter(({ deletedOn }) => !deletedOn))));
  // A removal without a reason counts as 'user', and 'complaint' is reported under the key
  // 'compliant'.
  api.get('/campaigns/statistics/removals', (c) =>
    c.json(countByList(askedContacts(c, 'deletedOn'), ({ reason = 'user' }) => [reason === 'complaint' ? 'compliant' : reason])));
  // A contact from 'iphone' adds 1 to 'mobile' and 1 to 'summary', so 'summary' is the total of
  // all origins.
  api.get('/campaigns/statistics/subscriptions', (c) =>
    c.json(countByList(askedContacts(c, 'createdOn'), ({ origin }) => [origin === 'iphone' ? 'mobile' : origin, 'summary'], noSubscriptions)));
}
