import * as v from 'valibot';
import { date, flag, optional, text } from '../reading';

const dkimWarnings = ['not_recommended', 'at_risk', 'can_not_be_used', 'not_authenticated', 'ok'] as const;
/** What stands against mailing from an address, as its domain is set up. */
export type DKIMWarning = (typeof dkimWarnings)[number];

/** An address that messages can be sent from. */
export const FromField = v.object({
  fromFieldId: text,
  email: text,
  name: text,
  /** Whether its owner has confirmed it. */
  isActive: flag,
  isDefault: flag,
  createdOn: date,
  /** What the service sends from in its place. */
  rewrittenEmail: optional(text),
  domain: v.object({ DKIMWarning: v.fallback(v.picklist(dkimWarnings), 'ok'), hasDMARCWarning: flag }),
});
export type FromField = v.InferOutput<typeof FromField>;

export type FromFieldStatus = 'defaultEmail' | 'confirmedEmail' | 'unconfirmedEmail';

export function fromFieldStatus({ isDefault, isActive }: FromField): FromFieldStatus {
  if (isDefault) return 'defaultEmail';
  return isActive ? 'confirmedEmail' : 'unconfirmedEmail';
}
