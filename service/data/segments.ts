/*
 * Gives each account the same six saved searches, each stored as the full envelope that
 * searchContacts takes. The samples hold only a name and conditions; the rest of the envelope is
 * the same for all.
 */
import { held } from '../account.ts';
import { iso } from '../dates.ts';
import type { Condition, Envelope } from './search.ts';

/** A saved contact search. */
export interface Segment {
  searchContactId: string;
  name: string;
  createdOn: string;
  search: Envelope;
}

/**
 * Conditions after a name must all hold. The ids in them, such as T1 or U9, have to exist among
 * the tags and custom fields. `is_not` also passes a contact with no value for the field.
 */
const samples: [name: string, ...conditions: Condition[]][] = [
  ['VIP customers', { conditionType: 'tag', operator: 'exists', value: 'T1' }],
  ['Keen readers', { conditionType: 'engagement_score', operator: 'numeric_gt_eq', value: 4 }],
  ['Gone quiet', { conditionType: 'engagement_score', operator: 'numeric_lt_eq', value: 1 }],
  ['New this month', { conditionType: 'subscription_date', operatorType: 'date_operator', operator: 'specific_date', value: 'this_month' }],
  ['Bought five times or more', { conditionType: 'custom', scope: 'U9', operatorType: 'numeric_operator', operator: 'numeric_gt_eq', value: 5 }],
  ['Fern lovers abroad',
    { conditionType: 'custom', scope: 'U5', operatorType: 'string_operator_list', operator: 'is', value: 'Fern' },
    { conditionType: 'custom', scope: 'U4', operatorType: 'string_operator_list', operator: 'is_not', value: 'United Kingdom' }],
];

/**
 * Ids and dates follow from the position: the first is S1, made 400 days ago, the sixth is S6,
 * made 125 days ago. A new sample belongs at the end, or the later ids shift.
 */
export const segments = held('searchContactId', (account) => samples.map(([name, ...conditions], i): Segment => ({
  searchContactId: `S${i + 1}`, name, createdOn: iso(account.ago(400 - i * 55)),
  search: {
    subscribersType: ['subscribed'], sectionLogicOperator: 'and', section: [{ campaignIdsList: [], logicOperator: 'and', conditions }],
  },
})));
