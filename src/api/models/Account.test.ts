/*
 * Pins down how raw answers of the service become the account models. The account cases spread a
 * change over one valid `answer`, pass it through `read` and compare the result, so they cover the
 * schema together with helpers such as `displayName`. Plans and permissions start from small
 * answers of their own.
 */
import { expect, test } from 'vitest';
import { settings } from '../../settings';
import { read } from '../reading';
import { Account, displayName, isFreeTrialAccount, isOrvexAccount } from './Account';
import { AccountBilling } from './AccountBilling';
import { AccountPermissions } from './AccountPermissions';

/**
 * The empty `subUser` stands for the owner, and `cryptoHash` equals the standard edition's, so
 * this account counts as a free trial.
 */
const answer = {
  accountId: 'a1', accountTrackingId: 17, firstName: 'Anna', lastName: 'Owner', email: 'anna@example.com', cryptoHash: settings.standardEdition,
  parents: [], subUser: [], timeZone: { name: 'Europe/Warsaw', offset: '+01:00' }, billing: { isFreeTrial: true }, numberOfEmployees: 250,
  countryCode: { countryCodeId: '175', countryCode: 'PL' }, phone: null,
};

test('an account shows the person who signed in', () => {
  expect(displayName(read(Account, answer))).toBe('Anna Owner');
  expect(displayName(read(Account, { ...answer, subUser: { firstName: 'Ben', lastName: 'Helper', email: 'b@example.com' } }))).toBe('Ben Helper');
  // Takes the key away altogether: an empty array means the owner, but a missing `subUser` must
  // fail with its name in the error.
  const { subUser: _, ...without } = answer;
  expect(() => read(Account, without)).toThrow(/subUser/);
});

test('ids are texts, however they come', () => {
  const numbers = { accountId: 1, accountTrackingId: 17, parents: [{ id: 2, login: 'boss' }], countryCode: { countryCodeId: 175, countryCode: 'PL' } };
  const texts = { accountId: '1', accountTrackingId: '17', parents: [{ id: '2', login: 'boss' }], countryCode: { countryCodeId: '175', countryCode: 'PL' } };
  for (const ids of [numbers, texts]) expect(read(Account, { ...answer, ...ids })).toMatchObject(texts);
});

test('only the standard edition has free trials', () => {
  // `isFreeTrial` stays true here, so only the other hash can turn the trial off.
  const enterprise = read(Account, { ...answer, cryptoHash: 'f'.repeat(32) });
  expect([isOrvexAccount(enterprise), isFreeTrialAccount(enterprise), isFreeTrialAccount(read(Account, answer))]).toEqual([true, false, true]);
});

/**
 * Called without an argument, it still overwrites the 250 of `answer`, with undefined.
 */
const employees = (numberOfEmployees?: unknown) => read(Account, { ...answer, numberOfEmployees }).numberOfEmployees;

test('a value that is new at the service locks nobody out', () => {
  expect([employees(250), employees('more'), employees(10), employees()]).toEqual(['250', 'more', undefined, undefined]);
  expect(read(AccountPermissions, { campaignPermissions: [], newPermissions: ['yre', 'brand_new', 'gdpr_view'] })).toEqual({
    campaignPermissions: [], newPermissions: ['yre', 'unknown', 'gdpr_view'], sortedPermissionNames: ['brand_new', 'gdpr_view', 'yre'],
  });
});

test('a plan may lack its figures, and a card its number', () => {
  // `toEqual` skips keys that are undefined, so the unreadable 'none' and the blank card fields
  // are left out of the expected value.
  const plan = {
    paymentPlan: 'Plus', subscriptionPrice: 'none', accountBalance: '0', price: 49.5, paymentMethod: 'shells', creditCard: { number: '', expirationDate: '' },
  };
  expect(read(AccountBilling, plan)).toEqual({ paymentPlan: 'Plus', accountBalance: 0, price: '49.5', paymentMethod: 'unknown', creditCard: {} });
});
