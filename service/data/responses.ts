// Who got a message, who opened it and who clicked. The answer is the same each time it is asked for, so the figures of messages,
// the contact search and a contact's activity all count the same people.
import type { Account } from '../account.ts';
import { HOUR } from '../counters.ts';
import { hash } from '../random.ts';
import { type Contact, contacts } from './contacts.ts';

/** A message that has gone out. Groups whose messages can be searched for add a source to `mailings`. */
export interface Mailing {
  messageId: string;
  type: 'newsletter' | 'autoresponder' | 'automation';
  subject: string;
  /** When it went to this contact, in ms; nothing when it didn't. */
  sentAt: (contact: Contact) => number | undefined;
  /** How good it is: the part of the most interested people that opens it. Usually about 0.6, which gives an open rate of 30 %. */
  appeal: number;
}

export const mailings: ((account: Account) => Mailing[])[] = [];

export const allMailings = (account: Account) => mailings.flatMap((source) => source(account));

export interface Response {
  contact: Contact;
  sentAt: number;
  bounced: boolean;
  /** The first time, in ms. */
  openedAt?: number;
  clickedAt?: number;
  /** How often in all. */
  opens: number;
  clicks: number;
}

const chance = (text: string) => hash(text) / 0x100000000;

export function response(mailing: Mailing, contact: Contact, now = Date.now()): Response | undefined {
  const sentAt = mailing.sentAt(contact);
  if (sentAt === undefined || sentAt > now) return undefined;
  const key = mailing.messageId + contact.contactId;
  const luck = chance(key);
  const answer: Response = { contact, sentAt, bounced: luck > 0.994, opens: 0, clicks: 0 };
  const opening = Math.min(0.97, contact.interest * mailing.appeal);
  if (luck >= opening) return answer;
  // Half of the readers open it within three hours, the others ever later.
  const second = chance(`${key}o`);
  const openedAt = sentAt + 60_000 - Math.log2(1 - second) * 3 * HOUR;
  if (openedAt > now) return answer;
  Object.assign(answer, { openedAt, opens: 1 + Math.floor(second * 2.4) });
  const clickedAt = openedAt + 40_000 * (1 + second);
  return luck < opening * 0.18 && clickedAt <= now ? { ...answer, clickedAt, clicks: 1 + Math.floor(second * 1.8) } : answer;
}

/** What everyone who got the message did with it. */
export const responses = (account: Account, mailing: Mailing, now = Date.now()): Response[] =>
  contacts(account).items.flatMap((contact) => response(mailing, contact, now) ?? []);
