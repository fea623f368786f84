import * as v from 'valibot';
import { settings } from '../../settings';
import { boolean, id, optional, text } from '../reading';

const SubUser = v.object({ firstName: text, lastName: text, email: text });
const noSubUser = v.pipe(v.array(v.unknown()), v.transform(() => undefined));

/** The service sends a number for all but the last one. */
const employeeBands = ['50', '250', '500', 'more'] as const;
export type NumberOfEmployees = (typeof employeeBands)[number];

export const Account = v.object({
  accountId: id,
  accountTrackingId: id,
  firstName: text,
  lastName: text,
  email: text,
  phone: optional(text),
  companyName: optional(text),
  state: optional(text),
  city: optional(text),
  street: optional(text),
  zipCode: optional(text),
  timeFormat: optional(text),
  /** Marks the account's edition. */
  cryptoHash: text,
  parents: v.array(v.object({ id, login: text })),
  /** The person who signed in, unless it is the owner: then the service sends an empty array. */
  subUser: v.lazy((value): v.GenericSchema<unknown, v.InferOutput<typeof SubUser> | undefined> => (Array.isArray(value) ? noSubUser : SubUser)),
  timeZone: v.object({ name: text, offset: text }),
  billing: v.object({ isFreeTrial: boolean }),
  /** A band that the app doesn't know reads as none: it must not lock the user out. */
  numberOfEmployees: v.pipe(v.nullish(v.unknown()), v.transform((value) => employeeBands.find((band) => band === String(value)))),
  countryCode: v.object({ countryCodeId: id, countryCode: text }),
});
export type Account = v.InferOutput<typeof Account>;

/** The names and address of the person who signed in. */
export const signedInPerson = (account: Account) => account.subUser ?? account;

export const displayName = (account: Account) => {
  const { firstName, lastName } = signedInPerson(account);
  return `${firstName} ${lastName}`.trim();
};

export const isOrvexAccount = (account: Account) => account.cryptoHash !== settings.standardEdition;
export const isFreeTrialAccount = (account: Account) => !isOrvexAccount(account) && account.billing.isFreeTrial;
