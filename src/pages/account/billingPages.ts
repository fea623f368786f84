/*
 * Turns billing into two lists of titles and values, first the plan and then the payment, without
 * drawing anything. Values that are missing still keep their line, so both pages have the same
 * lines for each account.
 */
import type { AccountBilling } from '../../api/models/AccountBilling';
import { toMonthYearNumberFormat } from '../../format/dates';
import { getLocalizedAmount } from '../../format/money';
import { capitalized, orNotAvailable } from '../../format/texts';
import { strings } from '../../l10n';
import type { ValueProps } from '../../widgets/boxes/detailBoxes';

/** What a paid account is told of its plan, and of how it pays. */
export function billingPages(billing: AccountBilling): ValueProps[][] {
  const { paymentPlan, listSize, subscriptionPrice, currencyCode = '', paymentMethod, creditCard, accountBalance, renewalDate } = billing;
  // The card needs both parts: '**42' with March 2028 gives '**42 (3/2028)', but without the date
  // the number is dropped too and the line reads n/a.
  const card = creditCard?.number && creditCard.expirationDate && `${creditCard.number} (${toMonthYearNumberFormat(creditCard.expirationDate)})`;
  // An amount of 0 is shown, as €0.00, and only an undefined one is n/a. The payment method is
  // split at underscores: 'credit_card' becomes 'Credit Card'.
  return [
    [
      { title: strings.currentPlan, value: paymentPlan },
      { title: strings.listSize, value: orNotAvailable(listSize && strings.upToNContacts(listSize)) },
      { title: strings.paymentPlan, value: paymentPlan },
      { title: strings.subscriptionPrice, value: getLocalizedAmount(currencyCode, subscriptionPrice) },
    ],
    [
      { title: strings.paymentMethod, value: paymentMethod.split('_').map(capitalized).join(' ') },
      { title: strings.cardInfo, value: orNotAvailable(card) },
      { title: strings.balance, value: getLocalizedAmount(currencyCode, accountBalance) },
      { title: strings.renewalDate, value: orNotAvailable(renewalDate) },
    ],
  ];
}
