/*
 * Answers what the app asks about the signed-in account: profile, rights, billing and sending
 * limits, and what each phone may be told. The account calls only read, and build their answers
 * from the account anew each time. The consents are the one state kept here, a map from push token
 * to a set of names. A phone has to register through the notification call first; until then the
 * calls that read or change its consents end in `notFound`.
 */
import { permissions } from '../../src/api/models/permissions.ts';
import { settings } from '../../src/settings.ts';
import { type Account, part } from '../account.ts';
import { gained } from '../counters.ts';
import { performance } from '../data/messages.ts';
import { allMailings } from '../data/responses.ts';
import { iso, two } from '../dates.ts';
import type { Api } from '../env.ts';
import { notFound } from '../ServiceError.ts';

const contactData = { phone: '+441174960123', state: 'Avon', city: 'Bristol', street: '14 Canal Street', zipCode: 'BS1 6QF' };
/**
 * Has the same keys as `contactData`, so an empty account still sends every field, as null.
 */
const nothingYet = { phone: null, state: null, city: null, street: null, zipCode: null };

function extended({ person, now, isFreeTrial, empty }: Account) {
  // Where a person has an owner, the owner's details fill the top level and these go into
  // `subUser`. Otherwise they stand at the top and `subUser` is an empty list.
  const own = { firstName: person.firstName, lastName: person.lastName, email: person.login };
  // JavaScript counts the minutes from local time to UTC, hence the minus: two hours ahead of UTC
  // comes as -120 and turns into 120. The sign is written apart and the hours are taken from the
  // absolute value, as rounding -3.5 down would give 4 hours instead of 3 and 30 minutes.
  const offset = -now.getTimezoneOffset();
  const enterprise = person.kind === 'enterprise';
  return {
    accountId: `A-${person.owner?.email ?? person.login}`, accountTrackingId: 4_100_200 + person.kind.length,
    ...(person.owner ?? own), subUser: person.owner ? own : [],
    parents: person.parents ?? [],
    cryptoHash: enterprise ? 'fedcba9876543210fedcba9876543210' : settings.standardEdition,
    companyName: person.company, ...(empty ? nothingYet : contactData), numberOfEmployees: empty ? null : enterprise ? 'more' : '50',
    countryCode: { countryCodeId: '235', countryCode: 'GB' }, timeFormat: '24h',
    timeZone: {
      name: Intl.DateTimeFormat().resolvedOptions().timeZone,
      offset: `${offset < 0 ? '-' : '+'}${two(Math.floor(Math.abs(offset) / 60))}:${two(Math.abs(offset) % 60)}`,
    },
    billing: { isFreeTrial },
  };
}

function billing(account: Account) {
  if (account.isFreeTrial) {
    return {
      paymentPlan: 'Free trial', listSize: 500, subscriptionPrice: 0, accountBalance: 0, price: 0, renewalDate: null, currencyCode: 'GBP',
      paymentMethod: 'outside_system', creditCard: null,
    };
  }
  return {
    paymentPlan: 'Marketing Automation', listSize: 10_000, subscriptionPrice: 79, accountBalance: 12.5, price: 79,
    renewalDate: iso(account.ago(-17)).slice(0, 10), currencyCode: 'GBP', paymentMethod: 'credit_card',
    creditCard: { number: '**** **** **** 4242', expirationDate: iso(account.ago(-500)) },
  };
}

function sentWithin(account: Account, seconds: number): number {
  // Read once, so that all mailings are measured over the same span. The seconds become
  // milliseconds below; without mailings the sum is 0.
  const now = Date.now();
  return allMailings(account).reduce((sum, one) => sum + gained(performance(account, one).counters.sent, now - seconds * 1000, now), 0);
}

/**
 * The names that a phone is told about. Others can be stored, but the answer leaves them out.
 */
const consents = ['send_message_stats', 'daily_subscription_stats', 'marketing'];
/** What each registered phone may be told, by its push token. */
const phones = part(() => new Map<string, Set<string>>());

interface Consent {
  permission: string;
  action: 'add' | 'delete';
}

export function accountApi(api: Api) {
  api.get('/accounts/extended', (c) => c.json(extended(c.var.account)));
  api.get('/accounts/permissions', (c) => {
    // A person without a list of rights has every known one.
    const { rights = permissions.filter((name) => name !== 'unknown') } = c.var.account.person;
    return c.json({ campaignPermissions: [], newPermissions: rights });
  });
  api.get('/accounts/billing', (c) => c.json(billing(c.var.account)));
  api.get('/accounts/legal', (c) => {
    const { origin } = new URL(c.req.url);
    return c.json({ privacyPolicy: `${origin}/privacy`, tos: `${origin}/terms` });
  });
  api.get('/accounts/sending-limits', (c) => {
    const { account } = c.var;
    // The spans are one day and 30 days, in seconds.
    const limits: [seconds: number, limit: number][] =
      account.isFreeTrial ? [[86_400, 100], [2_592_000, 1000]] : [[86_400, 50_000], [2_592_000, 250_000]];
    // Never reports more than the limit: 120 sent against a limit of 100 show as 100.
    return c.json(limits.map(([timeFrame, limit]) => ({ timeFrame, limit, used: Math.min(limit, sentWithin(account, timeFrame)) })));
  });

  api.post('/mobile/:token/notification', async (c) => {
    const { permission } = await c.req.json<Consent>();
    // Registering again replaces the set, so consents added since then are gone and just this one
    // remains.
    phones(c).set(c.req.param('token'), new Set([permission]));
    return c.body(null, 204);
  });
  api.delete('/mobile/:token/notification', (c) => {
    // `delete` gives false for a token that isn't there, so a second sign-off fails.
    if (!phones(c).delete(c.req.param('token'))) throw notFound();
    return c.body(null, 204);
  });
  api.get('/mobile/:token/permissions', (c) => {
    const granted = phones(c).get(c.req.param('token'));
    if (!granted) throw notFound();
    return c.json(Object.fromEntries(consents.map((name) => [name, granted.has(name)])));
  });
  api.post('/mobile/:token/permissions', async (c) => {
    const { permission, action } = await c.req.json<Consent>();
    const granted = phones(c).get(c.req.param('token'));
    if (!granted) throw notFound();
    // Whatever isn't `add` takes the consent away. Repeating either action changes nothing, as it
    // is a set.
    if (action === 'add') granted.add(permission);
    else granted.delete(permission);
    return c.body(null, 204);
  });
}
