/*
 * Makes an account's sample newsletters and works out who gets each one, when, and how far its
 * sending has come. make fills the collection; mailing turns a newsletter whose time has come into
 * a Mailing, which is kept per newsletter object so that its recipients stay fixed. sendMetrics
 * computes progress from the clock on each call, with no stored counter of copies sent. Changes
 * should go through changeNewsletter, which drops the remembered results first. Loading the module
 * also registers the newsletters with mailings and usesOfLists.
 */
import { type Account, held } from '../account.ts';
import { iso } from '../dates.ts';
import { hash } from '../random.ts';
import { contacts, subscribedAt } from './contacts.ts';
import { companyNews, gardenLetters, type Letter, offers, workshops } from './letters.ts';
import { type ListRef, listRef, usesOfLists } from './lists.ts';
import { forgetPerformance, letterDesign, type Message } from './messages.ts';
import { type Mailing, mailings } from './responses.ts';
import { searchContacts } from './search.ts';
import { segments } from './segments.ts';

export interface Newsletter extends Message {
  newsletterId: string;
  campaign: ListRef;
  type: 'draft' | 'broadcast' | 'splittest' | 'automation';
  status: 'enabled' | 'disabled';
  /**
   * Without it the newsletter is treated as a draft, whatever its type.
   */
  sendOn?: string;
  /** When the sending was stopped. */
  stoppedOn?: string;
  /** How long the sending takes, in ms. */
  sendingTime: number;
  /**
   * The three selections add up: a contact named by any of them is chosen. The first two fields
   * are 'true' or 'false' as text.
   */
  sendSettings: { quenzo: string; kelvix: string; selectedCampaigns?: string[]; selectedSegments?: string[]; selectedContacts?: string[] };
}

const minute = 60_000;
export const usualSendingTime = 1.5 * minute;

/** Whether a contact is among those that the newsletter was meant for. */
function recipients(account: Account, { sendSettings: { selectedCampaigns = [], selectedSegments = [],
  selectedContacts = [] } }: Newsletter) {
  // Collects contact ids from all three selections, then goes through the contacts once to add
  // those on the chosen lists and drop repeated addresses.
  const chosen = new Set(selectedContacts);
  for (const id of selectedSegments) {
    // An id that finds no segment adds nobody.
    const segment = segments(account).find(id);
    for (const { contactId } of segment ? searchContacts(account, segment.search) : []) chosen.add(contactId);
  }
  const reached = new Set<string>();
  // A person on two of the lists gets one copy.
  for (const { contactId, email, campaign } of contacts(account).items) {
    if (chosen.has(contactId) || selectedCampaigns.includes(campaign.campaignId)) {
      // The first contact with an address, in the order of the collection, keeps the copy. A later
      // one is taken out even if a segment or the user picked it by id. Addresses are compared
      // exactly as written.
      if (reached.has(email)) chosen.delete(contactId);
      else chosen.add(contactId);
      reached.add(email);
    }
  }
  return chosen;
}

/** Who gets it, and when. */
function sending(account: Account, newsletter: Newsletter, sendOn: string): Mailing {
  const { newsletterId, subject, type, stoppedOn, sendingTime, design } = newsletter;
  const start = Date.parse(sendOn);
  // A missing stop date parses to NaN, which becomes Infinity, so nothing is cut off.
  const end = Date.parse(stoppedOn ?? '') || Infinity;
  // Worked out at the first sentAt call and then kept, since going through all contacts for each
  // contact asked about would be slow. Contacts added later do not get in.
  let chosen: Set<string> | undefined;
  return {
    messageId: newsletterId, subject, type: type === 'automation' ? 'automation' : 'newsletter',
    appeal: design ? 0.48 + (hash(newsletterId) % 30) / 100 : 0.6,
    sentAt(contact) {
      chosen ??= recipients(account, newsletter);
      if (!chosen.has(contact.contactId) || !subscribedAt(contact, sendOn)) return undefined;
      // The hash places each contact at a fixed point of the sending, so repeated calls agree. A
      // hash of 0x40000000 is a quarter of the range: with the usual 90,000 ms that contact gets
      // it 22.5 s after the start.
      const at = start + (hash(contact.contactId) / 0x100000000) * sendingTime;
      return at < end ? at : undefined;
    },
  };
}

/**
 * Keyed by the object, not the id, so an entry goes when its newsletter is no longer in use.
 */
const known = new WeakMap<Newsletter, Mailing>();

/** The newsletter as something that goes to people. A draft goes to nobody, and whom a scheduled one reaches can still change. */
export function mailing(account: Account, newsletter: Newsletter): Mailing | undefined {
  const { type, sendOn } = newsletter;
  // Leaves before anything is remembered, so a scheduled newsletter gets its recipients only once
  // its time has come.
  if (!sendOn || type === 'draft' || Date.parse(sendOn) >= Date.now()) return undefined;
  const made = known.get(newsletter) ?? sending(account, newsletter, sendOn);
  known.set(newsletter, made);
  return made;
}

/**
 * Defaults that add spreads into each newsletter. The flags array is shared between them, so
 * extend it by copying, as the customer offers do.
 */
const usual = { createdOn: '', editor: 'editor_v3', fromField: { fromFieldId: 'F1' }, replyTo: { fromFieldId: 'F1' },
  flags: ['openrate', 'clicktrack'] };

const month = (date: Date) => date.toLocaleString('en-GB', { month: 'long' });

/**
 * The order of the add calls matters: ids come from the number made so far, and so do the ages of
 * drafts and the start of automated ones. A new call in the middle shifts all that follow.
 */
function make(account: Account): Newsletter[] {
  const made: Newsletter[] = [];
  const brand = account.person.company;
  const add = (list: string, letter: Letter, name: string, sendOn?: Date, more: Partial<Newsletter> = {}) => {
    const newsletterId = `M${made.length + 1}`;
    // Written 26 hours before it goes out: one sent on Sunday at 9:00 dates from Saturday at 7:00,
    // barring a clock change. Drafts are spread over the last nine days instead.
    const written = new Date((sendOn ?? account.ago(made.length % 9, 3)).getTime() - (sendOn ? 26 * 60 * minute : 0));
    // The creation date is capped at the account's now, as one scheduled days ahead would
    // otherwise be written in the future. The extra fields come last and replace whole values, so
    // a caller that passes sendSettings must repeat selectedCampaigns.
    made.push({
      ...usual, newsletterId, name, subject: letter.subject, campaign: listRef(account, list), type: sendOn ? 'broadcast' : 'draft',
      status: 'enabled',
      sendOn: sendOn && iso(sendOn), createdOn: iso(new Date(Math.min(written.getTime(), account.now.getTime()))),
      sendingTime: usualSendingTime,
      sendSettings: { quenzo: 'false', kelvix: 'false', selectedCampaigns: [list] }, design: letterDesign(newsletterId, brand, letter),
      ...more,
    });
  };
  const on = (days: number, hour: number, weekday?: number) => {
    const date = account.ago(days);
    // Steps back to the nearest such weekday, or stays if it is that day already. From a Wednesday
    // (3) to Sunday (0) it is (3 - 0 + 7) % 7 = 3 days. Sunday being 0 is why the test is against
    // undefined.
    if (weekday !== undefined) date.setDate(date.getDate() - ((date.getDay() - weekday + 7) % 7));
    date.setHours(hour, 0, 0, 0);
    return date;
  };
  if (account.person.kind === 'enterprise') {
    for (let i = 8; i > 0; i--) add('L1', companyNews[i % companyNews.length]!, `Northlight news, ${month(on(i * 30, 10))}`,
      on(i * 30, 10));
    add('L1', companyNews[2]!, 'Ideas for next month');
    // Added from oldest to newest, so reversing puts the latest first.
    return made.toReversed();
  }
  if (account.person.kind === 'trial') {
    const [first, second, third, fourth] = gardenLetters[account.now.getMonth()]!;
    add('L1', first!, 'Our first letter', on(16, 10));
    add('L2', second!, 'Before the swap', on(9, 10));
    // Together they are more than the trial lets out in a day.
    add('L1', third!, 'Neighbours, this week', account.ago(0, 4));
    add('L2', fourth!, 'After the swap', account.ago(0, 2));
    add('L1', first!, 'Ideas for next month');
    return made.toReversed();
  }

  for (let week = 42; week > 0; week--) {
    // Week 1 is the last Sunday before today, and week 42 the one at or before 288 days ago.
    const sunday = on((week - 1) * 7 + 1, 9, 0);
    // Days 1 to 7 take the month's first letter, 8 to 14 the second, 15 to 21 the third. A fifth
    // Sunday, from the 29th, would give 4 and is held at 3.
    const letter = gardenLetters[sunday.getMonth()]![Math.min(3, Math.floor((sunday.getDate() - 1) / 7))]!;
    // True for weeks 5, 22 and 39.
    const test = week % 17 === 5;
    add('L1', letter, `Garden letter, ${sunday.getDate()} ${month(sunday)}${test ? ' (two subjects)' : ''}`, sunday, {
      ...(test && { type: 'splittest' }), sendSettings: { quenzo: String(week % 6 === 0), kelvix: String(week % 6 === 3),
        selectedCampaigns: ['L1'] },
    });
  }
  for (let i = 10; i > 0; i--) {
    const first = on(i * 30 - 12, 17);
    add('L2', offers[first.getMonth()]!, `Customer offer, ${month(first)}`, first, { flags: [...usual.flags, 'ecommerce_tracking'] });
    // Odd rounds only, which makes five invitations; the one below comes at i = 10, 6 and 2.
    if (i % 2) add('L3', workshops[(i >> 1) % workshops.length]!, `Workshop invitation, ${month(on(i * 30 - 4, 12))}`, on(i * 30 - 4, 12));
    if (i % 4 === 2) add('L5', offers[8]!, `Wholesale list, ${month(on(i * 30, 8))}`, on(i * 30, 8));
  }
  add('L3', workshops[1]!, 'Workshop: last places', on(-3, 12),
    { sendSettings: { quenzo: 'false', kelvix: 'true', selectedCampaigns: ['L3', 'L6'] } });
  // Stepping back from a week ahead lands one to seven days after today, so it never repeats a
  // Sunday of the loop above.
  const next = on(-7, 9, 0);
  add('L1', gardenLetters[next.getMonth()]![3]!, `Garden letter, ${next.getDate()} ${month(next)}`, next,
    { sendSettings: { quenzo: 'true', kelvix: 'false', selectedCampaigns: ['L1'] } });
  // Started 35 minutes before the account's now and takes 60, so it is still going out. The
  // remainder turns December's 12 into January's 0.
  add('L2', offers[(account.now.getMonth() + 1) % 12]!, 'Early birds: customer offer', new Date(account.now.getTime() - 35 * minute),
    { sendingTime: 60 * minute });

  add('L1', gardenLetters[5]![3]!, 'Midsummer evening (ideas)');
  add('L2', offers[7]!, 'Thank-you for regulars');
  add('L5', offers[9]!, 'Wholesale: big pots');
  add('L3', workshops[3]!, 'Cuttings class, second date');
  add('L6', workshops[0]!, 'Press visit at the kiln', undefined, { editor: 'custom' });

  // Workflows send theirs to one person after the other, all year round.
  const automated = (list: string, letter: Letter, name: string, segment: string) =>
    add(list, letter, name, account.ago(230 - made.length), {
    type: 'automation', sendingTime: 400 * 24 * 60 * minute,
    sendSettings: { quenzo: 'false', kelvix: 'false', selectedSegments: [segment] },
  });
  // By now 68 newsletters exist, so this one is M69 and started 230 - 68 = 162 days ago; each
  // following one started a day later.
  automated('L2', offers[7]!, 'After the fifth order', 'S5');
  automated('L2', workshops[3]!, 'For our best customers', 'S1');
  automated('L1', gardenLetters[9]![2]!, 'Keen readers: which window?', 'S2');
  automated('L1', gardenLetters[1]![2]!, 'Gone quiet: win back', 'S3');

  // Takes the last 14 in the collection's order, or all if there are fewer. Contacts are needed
  // here, so building them must not ask for the newsletters.
  const firstGuests = contacts(account).items.filter(({ campaign }) => campaign.campaignId === 'L3').slice(-14);
  add('L3', workshops[2]!, 'To our first guests', on(66, 11),
    { sendSettings: { quenzo: 'false', kelvix: 'false', selectedContacts: firstGuests.map(({ contactId }) => contactId) } });
  add('L5', offers[2]!, 'New prices: partners and best customers', on(80, 8),
    { sendSettings: { quenzo: 'false', kelvix: 'false', selectedCampaigns: ['L5'], selectedSegments: ['S1'] } });
  // The undefined design overrides the one add makes; otherwise the design would be shown in place
  // of the plain text.
  add('L6', workshops[0]!, 'Directions to the kiln', undefined, {
    editor: 'custom', design: undefined, content: { plain: 'Dear friends,\n\nthe kiln is behind the greenhouse: follow the path < 100 m, then ring.\n\nSee you there' },
  });
  // Dates in one ISO format sort correctly as text. Newest come first, so ids do not follow the
  // order of the list.
  return made.toSorted((a, b) => (a.createdOn < b.createdOn ? 1 : -1));
}

export const newsletters = held('newsletterId', make);

/**
 * Filled only once the start has passed; until then the total is counted afresh at each call.
 */
const total = new WeakMap<Newsletter, number>();

/** How far the sending is at this moment. */
export function sendMetrics(account: Account, newsletter: Newsletter) {
  const { type, sendOn, stoppedOn, sendingTime } = newsletter;
  if (type === 'draft' || !sendOn) return { status: 'draft', sent: 0, total: 0 };
  const now = Date.now();
  const start = Date.parse(sendOn);
  // Uses a copy without the stop date, so the total still includes those whom a stopped sending
  // did not reach.
  const { sentAt } = sending(account, { ...newsletter, stoppedOn: undefined }, sendOn);
  // A contact who gets nothing counts as Infinity, and Infinity < Infinity is false, so even
  // count(Infinity) leaves such contacts out.
  const count = (until: number) => contacts(account).items.filter((contact) => (sentAt(contact) ?? Infinity) < until).length;
  // Who was on the lists then no longer changes once the sending has begun.
  const all = total.get(newsletter) ?? count(Infinity);
  if (start > now) return { status: 'scheduled', sent: 0, total: all };
  total.set(newsletter, all);
  // The earlier of now and the stop, or now when there is no stop.
  const end = Math.min(now, Date.parse(stoppedOn ?? '') || now);
  const sent = end > start + sendingTime ? all : count(end);
  // An automation has no fixed audience to complete, so its total is what has gone out so far.
  if (type === 'automation') return { status: 'finished', sent, total: sent };
  // A stopped sending is finished even though sent stays below total.
  return { status: sent < all && !stoppedOn ? 'in_progress' : 'finished', sent, total: all };
}

export function changeNewsletter(account: Account, newsletterId: string, changes: Partial<Newsletter>) {
  forgetPerformance(account, newsletterId);
  // Both must go before the change: performance counts from the Mailing, so clearing its figures
  // alone would rebuild them from the old recipients and times.
  known.delete(newsletters(account).get(newsletterId));
  return newsletters(account).change(newsletterId, changes);
}

// The empty array makes flatMap drop drafts and scheduled newsletters, for which mailing gives
// undefined.
mailings.push((account) => newsletters(account).items.flatMap((newsletter) => mailing(account, newsletter) ?? []));
// Counts broadcasts only, including scheduled ones; drafts, split tests and automations are left
// out.
usesOfLists.totalNewsletters = (account) => ({ items: newsletters(account).items.filter(({ type }) => type === 'broadcast') });
