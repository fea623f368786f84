/*
 * Sample custom fields, built from one fixed table and dressed with an id, a creation date and a
 * hidden flag for the account at hand. The callback passed to held takes only the dates from the
 * account, so names, types and choices are alike for everyone. Ids and dates both follow from a
 * row's position, which makes the order of the table part of the data.
 */
import { held } from '../account.ts';
import { iso } from '../dates.ts';

export interface CustomField {
  customFieldId: string;
  name: string;
  valueType: 'string' | 'number' | 'date' | 'datetime' | 'country' | 'currency' | 'phone' | 'gender' | 'ip' | 'url';
  format: 'text' | 'textarea' | 'radio' | 'checkbox' | 'single_select' | 'multi_select';
  /**
   * A flag kept as the text 'true' or 'false', so a plain truth test would take 'false' for true.
   */
  hidden: string;
  /** What can be chosen. */
  values: string[];
}
export type FieldValue = CustomField;

/**
 * The row number gives the id: birthdate is U1 and till_address U16. A row put in the middle
 * renumbers all that follow and shifts their dates, so new ones belong at the end. The fourth
 * entry is left out where nothing can be chosen.
 */
const samples: [name: string, valueType: CustomField['valueType'], format: CustomField['format'], values?: string[]][] = [
  ['birthdate', 'date', 'text'],
  ['city', 'string', 'text'],
  ['company', 'string', 'text'],
  ['country', 'country', 'single_select', ['Australia', 'France', 'Germany', 'Ireland', 'Poland', 'United Kingdom', 'United States']],
  ['favourite_plant', 'string', 'single_select', ['Fern', 'Monstera', 'Succulent', 'Herbs', 'Roses', 'Olive tree']],
  ['garden', 'string', 'radio', ['Balcony', 'Courtyard', 'Garden', 'Windowsill']],
  ['interests', 'string', 'checkbox', ['Pottery', 'Houseplants', 'Vegetables', 'Workshops', 'Gifts']],
  ['notes', 'string', 'textarea'],
  ['orders', 'number', 'text'],
  ['phone', 'phone', 'text'],
  ['website', 'url', 'text'],
  ['delivery_days', 'string', 'multi_select', ['Monday', 'Wednesday', 'Friday', 'Saturday']],
  ['gender', 'gender', 'single_select', ['Female', 'Male', 'Other', 'Prefer not to say']],
  ['last_workshop', 'datetime', 'text'],
  ['pays_in', 'currency', 'single_select', ['EUR', 'GBP', 'PLN', 'USD']],
  ['till_address', 'ip', 'text'],
];

/**
 * Rows without choices get an empty array, so values can be looped over without a check. The
 * argument to ago falls by 20 a row, from 710 for U1 to 410 for U16, and would drop below zero
 * from the 37th row on. Each result also has a createdOn, which CustomField doesn't declare. Only
 * till_address is hidden.
 */
export const customFields = held('customFieldId', (account) => samples.map(([name, valueType, format, values = []], i) => ({
  customFieldId: `U${i + 1}`, name, valueType, format, values, hidden: String(name === 'till_address'), createdOn: iso(account.ago(710 - i * 20)),
})));
