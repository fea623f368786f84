import { expect, test } from 'vitest';
import type { AccountBilling } from '../../api/models/AccountBilling';
import { fromFieldChanges } from '../../global/changes';
import { startServices } from '../../global/testServices';
import { observed } from '../../navigation/scope';
import { AccountPageController } from './AccountPageController';
import { billingPages } from './billingPages';

const service = startServices();

/**
 * The flags are strings here, 'true' and 'false', as the service's answers carry them.
 */
const sender = (name: string, isDefault = false) => ({
  fromFieldId: name, name, email: `${name}@shop.example`, isActive: 'false', isDefault: String(isDefault), createdOn: '2026-01-01T00:00:00+0000',
  domain: { DKIMWarning: 'ok', hasDMARCWarning: 'false' },
});

test('messages come from the default address, else from the first one; a change elsewhere shows', async () => {
  let senders = [sender('ann'), sender('bob', true)];
  // Calls other than the list of senders get a 500, so the default has to come out while other
  // parts of the same refresh fail.
  service.answer = ({ call }) =>
    call === 'GET /v3/from-fields' ? { body: senders, headers: { currentpage: '1', totalcount: '2', totalpages: '1' } } : { status: 500 };
  const page = observed(new AccountPageController());
  const [stop] = page.onInit();
  await expect.poll(() => page.defaultSender?.name).toBe('bob');
  senders = [sender('ann'), sender('bob')];
  // No sender is named carl: the controller ignores which one changed and loads the whole list
  // again. Now nobody is marked, so the first one, ann, is expected.
  fromFieldChanges.deleted('carl');
  await expect.poll(() => page.defaultSender?.name).toBe('ann');
  stop?.();
});

/**
 * Months count from 0 in a Date, so 2 is March and the card shows as 3/2028.
 */
const paid: AccountBilling = {
  paymentPlan: 'Plus', listSize: '1000', subscriptionPrice: 49.5, accountBalance: 0, price: undefined, renewalDate: '2027-01-31', currencyCode: 'EUR',
  paymentMethod: 'credit_card', creditCard: { number: '**42', expirationDate: new Date(2028, 2, 1) },
};

test.each<[Partial<AccountBilling>, string]>([
  [{}, 'Plus, Up to 1000 contacts, Plus, €49.50 | Credit Card, **42 (3/2028), €0.00, 2027-01-31'],
  [
    { subscriptionPrice: undefined, accountBalance: undefined, renewalDate: '', paymentMethod: 'direct_debit', creditCard: undefined },
    'Plus, Up to 1000 contacts, Plus, n/a | Direct Debit, n/a, n/a, n/a',
  ],
  [
    { creditCard: { number: '**42', expirationDate: undefined }, paymentMethod: 'unknown', currencyCode: undefined },
    'Plus, Up to 1000 contacts, Plus, 49.50 | Unknown, n/a, 0.00, 2027-01-31',
  ],
])('billing with %o', (change, shown) => {
  expect(billingPages({ ...paid, ...change }).map((values) => values.map(({ value }) => value).join(', ')).join(' | ')).toBe(shown);
});
