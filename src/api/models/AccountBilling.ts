import * as v from 'valibot';
import { date, decimal, optional, text, textForm } from '../reading';

const paymentMethods = [
  'outside_system', 'inside_system', 'credit_card', 'platnosci_pl', 'direct_debit', 'paypal', 'yandex', 'alipay',
  'alipay_mobile', 'boleto', 'ideal', 'qiwi', 'sofort', 'webmoney', 'unknown',
] as const;

const emptyAsNone = v.pipe(v.literal(''), v.transform(() => undefined));

/** What can't be read as a number counts as absent. */
const amount = v.fallback(v.optional(decimal), undefined);

export const AccountBilling = v.object({
  /** How many contacts the plan allows. */
  listSize: textForm,
  paymentPlan: text,
  subscriptionPrice: amount,
  accountBalance: amount,
  price: textForm,
  /** Shown as the service writes it. */
  renewalDate: optional(text),
  currencyCode: optional(text),
  paymentMethod: v.fallback(v.picklist(paymentMethods), 'unknown'),
  creditCard: optional(v.object({
    number: v.pipe(text, v.transform((number) => number || undefined)),
    expirationDate: v.lazy((value): v.GenericSchema<unknown, Date | undefined> => (value === '' ? emptyAsNone : date)),
  })),
});
export type AccountBilling = v.InferOutput<typeof AccountBilling>;
