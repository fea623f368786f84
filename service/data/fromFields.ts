/*
 * Works out which sender addresses an account has from the person who owns it, and checks messages
 * against them. The addresses are built from the login's host, so a shop with its own domain gets
 * several and everybody else just one. checkSenders asks fromFields for the same account's
 * collection and searches it by id, so an id counts only within its account.
 */
import { type Account, part } from '../account.ts';
import { Collection } from '../collection.ts';
import { iso } from '../dates.ts';
import { invalid } from '../ServiceError.ts';

/** A sender address. */
export interface FromField {
  fromFieldId: string;
  email: string;
  name: string;
  /**
   * This and isDefault are the texts 'true' and 'false', to be compared as strings.
   */
  isActive: string;
  isDefault: string;
  createdOn: string;
  rewrittenEmail?: string | null;
  domain: { DKIMWarning: 'not_recommended' | 'at_risk' | 'can_not_be_used' | 'not_authenticated' | 'ok'; hasDMARCWarning: string };
}

type Sample = [email: string, name: string, state: 'default' | 'active' | 'new', warning: FromField['domain']['DKIMWarning'], rewritten?: string];

export const fromFields = part((account) => {
  const { login, firstName, lastName, company, kind } = account.person;
  // A login without an @ has no second part, and then the fallback host is used.
  const host = login.split('@')[1] ?? 'fernandclay.example';
  // Whoever signs in with an address at sunmail.example has no other, and nothing can be sent from one that is free for everybody.
  const isFree = host === 'sunmail.example';
  // On a free host the rewritten address keeps the part before the @ and changes the host. With an
  // own host the name includes the company, or is the first name alone if there is none.
  const own: Sample = isFree
    ? [login, firstName, 'default', 'can_not_be_used', `${login.split('@')[0]}@senders.quillmere.example`]
    : [login, company ? `${firstName} from ${company}` : firstName, 'default', 'ok'];
  // The own address comes first in both cases, so F1 is the default and no other row has that
  // state.
  const samples: Sample[] = kind !== 'shop' || isFree ? [own] : [
    own,
    [`hello@${host}`, company, 'active', 'ok'],
    [`workshops@${host}`, `${company} Workshops`, 'active', 'not_authenticated'],
    ['olivia.marsh@sunmail.example', `${firstName} ${lastName}`, 'active', 'can_not_be_used', 'olivia.marsh@senders.quillmere.example'],
    [`press@${host}`, 'Press desk', 'new', 'at_risk'],
  ];
  // Only a 'new' row is inactive, here the press desk. The dates run 720, 570, 420, 270 and 120
  // back; a sixth row would come to -30, which Math.max lifts to 0 so that it isn't in the future.
  return new Collection('fromFieldId', samples.map(([email, name, state, warning, rewritten], i): FromField => ({
    fromFieldId: `F${i + 1}`, email, name, isActive: String(state !== 'new'), isDefault: String(state === 'default'),
    createdOn: iso(account.ago(Math.max(0, 720 - i * 150))), rewrittenEmail: rewritten ?? null,
    domain: { DKIMWarning: warning, hasDMARCWarning: String(warning === 'at_risk') },
  })));
});

/** Refuses a message from an address that the account doesn't have, or whose answers would go to one. */
export function checkSenders(account: Account, message: Partial<Record<'fromField' | 'replyTo', { fromFieldId: string }>>) {
  // fromField is checked before replyTo, so if both are unknown the error names fromField.
  for (const name of ['fromField', 'replyTo'] as const) {
    // Both are optional: a message that leaves one out passes for that name.
    const sender = message[name];
    if (sender && !fromFields(account).find(sender.fromFieldId)) throw invalid(name, 'There is no such from field');
  }
}
