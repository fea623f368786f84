// What newsletters and autoresponders have in common: their content, and how they did, counted from their recipients.
import type { Context } from 'hono';
import { type Account, part } from '../account.ts';
import { asked, askedStep, paged } from '../collection.ts';
import { type Counter, DAY, gained, occurred } from '../counters.ts';
import { iso, slots } from '../dates.ts';
import type { Env } from '../env.ts';
import { type Design, escape, footerLinks, markup, miniature, siteOf } from '../pictures/design.ts';
import { textMessage } from '../pictures/textMessage.ts';
import { hash } from '../random.ts';
import { invalid } from '../ServiceError.ts';
import { contacts } from './contacts.ts';
import type { Letter } from './letters.ts';
import { type Mailing, responses } from './responses.ts';

export interface Message {
  name: string;
  subject: string;
  createdOn: string;
  editor?: string;
  fromField: { fromFieldId: string };
  replyTo: { fromFieldId: string };
  flags: string[];
  /** Messages of the sample are designs; what a user writes is HTML or plain text. */
  design?: Design;
  content?: { html?: string | null; plain?: string | null };
}

function links({ design, content }: Message, brand: string) {
  if (!design && !content?.html && !content?.plain) return [];
  const buttons = design?.blocks.flatMap((block) => ('button' in block ? [{ name: block.button, url: block.link ?? siteOf(brand) }] : [])) ?? [];
  const written = (content?.html ?? '').matchAll(/<a\b[^>]*href="(https?:[^"]+)"[^>]*>([^<]*)/gi);
  return [...buttons, ...[...written].map(([, url = '', name]) => ({ name: name || url, url })), ...footerLinks(brand)];
}

const slug = (text: string) => text.toLowerCase().replace(/[^a-z0-9]+/g, '-').replace(/^-|-$/g, '');

export const letterDesign = (seed: string, brand: string, { subject, text, things, button }: Letter): Design => ({
  seed, brand, frame: 'mail',
  blocks: [{ picture: things }, { title: subject }, { text }, { button, link: `${siteOf(brand)}/${slug(button)}` }],
});

export const messagePicture = ({ design, content }: Message) =>
  (design ? miniature(design) : textMessage(content?.html || escape(content?.plain ?? '').replaceAll('\n', '<br>')));

const figures = [
  'sent', 'bounced', 'complaints', 'forwarded', 'goals', 'unsubscribed',
  'totalClicked', 'totalOpened', 'uniqueClicked', 'uniqueGoals', 'uniqueOpened',
] as const;

interface Performance {
  counters: Record<(typeof figures)[number], Counter>;
  /** The clicks, as time and a number by which they are dealt out to the links. */
  clicks: [time: number, which: number][];
  /** How many contacts there were. */
  among: number;
}

const remembered = part(() => new Map<string, Performance>());

/** Those who left in the week after a message left because of it. */
const farewell = 7 * DAY;

export function performance(account: Account, mailing: Mailing): Performance {
  const among = contacts(account).items.length;
  const known = remembered(account).get(mailing.messageId);
  // Of what there is only autoresponders go to new contacts.
  if (known && (known.among === among || mailing.type !== 'autoresponder')) return known;
  const all = responses(account, mailing, Infinity);
  const clicks = all.flatMap(({ contact, clickedAt, clicks: times }) =>
    (clickedAt === undefined ? [] : Array.from({ length: times }, (_, i): [number, number] => [clickedAt, hash(contact.contactId + i)])));
  const opened = all.flatMap(({ openedAt }) => openedAt ?? []);
  const clicked = all.flatMap(({ clickedAt }) => clickedAt ?? []);
  const left = (reason: string) => all.flatMap(({ contact, sentAt }) => {
    const gone = contact.reason === reason ? Date.parse(contact.deletedOn ?? '') : NaN;
    return gone > sentAt && gone < sentAt + farewell ? gone : [];
  });
  const goals = occurred(clicked.filter((time) => Math.floor(time) % 9 === 0));
  const made: Performance = {
    clicks, among,
    counters: {
      sent: occurred(all.map(({ sentAt }) => sentAt)),
      bounced: occurred(all.flatMap(({ bounced, sentAt }) => (bounced ? sentAt : []))),
      uniqueOpened: occurred(opened),
      totalOpened: occurred(all.flatMap(({ openedAt, opens }) =>
        (openedAt === undefined ? [] : Array.from({ length: opens }, () => openedAt)))),
      uniqueClicked: occurred(clicked),
      totalClicked: occurred(clicks.map(([time]) => time)),
      uniqueGoals: goals, goals,
      forwarded: occurred(opened.filter((time) => Math.floor(time) % 211 === 0)),
      unsubscribed: occurred(left('unsubscribe')), complaints: occurred(left('complaint')),
    },
  };
  remembered(account).set(mailing.messageId, made);
  return made;
}

/** To be called when other people get the message, or get it at another time. */
export const forgetPerformance = (account: Account, messageId: string) => remembered(account).delete(messageId);

/** How often each link was clicked; together as often as the statistics say. */
export function clickTracks(account: Account, message: Message, mailing?: Mailing) {
  const tracks = links(message, account.person.company).map((link, i) => ({ clickTrackId: `K${i + 1}`, ...link, amount: 0 }));
  if (tracks.length === 0) return tracks;
  const now = Date.now();
  for (const [time, which] of mailing ? performance(account, mailing).clicks : []) {
    // Most people take the first link.
    if (time < now) tracks[Math.floor((which / 0x100000000) ** 2.2 * tracks.length)]!.amount++;
  }
  return tracks;
}

export const contentOf = ({ design, content }: Message, origin: string) =>
  (design ? { html: markup(design, origin), plain: null } : { html: content?.html ?? null, plain: content?.plain ?? null });

/** The answer of a statistics call: one record for every step of the grouping. `since` is where a series without bounds starts. */
export function messageSeries(c: Context<Env>, mailings: Mailing[], since: Date) {
  const all = mailings.map((mailing) => performance(c.var.account, mailing).counters);
  const now = Date.now();
  return paged(c, slots(askedStep(c), asked(c).ranges.createdOn ?? {}, since).map(({ start, end }) => {
    const figure = (name: keyof Performance['counters']) =>
      all.reduce((sum, counters) => sum + gained(counters[name], start.getTime(), end.getTime(), now), 0);
    return { timeInterval: `${iso(start)}/${iso(end)}`, ...Object.fromEntries(figures.map((name) => [name, figure(name)])) };
  }));
}

/** Refuses a body without one of its texts, naming the first that is missing. */
export function required(body: object, ...names: string[]) {
  const missing = names.find((name) => !String((body as Record<string, unknown>)[name] ?? '').trim());
  if (missing) throw invalid(missing, 'This value should not be blank');
}
