/*
 * Checks the rules of a custom filter without any page or controller. One table sends whole
 * filters through both their text and their search condition, so that the two can't drift apart.
 * The other tests go over the operators that each condition offers and over the way a value is
 * asked for. The custom fields they share differ only in type and format, and the expected texts
 * are the English ones.
 */
import { expect, test } from 'vitest';
import type { CustomFieldValue } from '../../api/models/CustomField';
import type { ContactCustomFilter } from '../../navigation/arguments';
import { filterConditions, filterText, operatorsOf, operatorText, searchCondition, valueKind } from './ContactCustomFilter';

/**
 * The id "U1" and the name "plant" are the same for every field, which is why they recur in the
 * expected scopes and chips. Without a second argument the format is undefined, as the row with
 * the url field needs it.
 */
const field = (valueType: CustomFieldValue['valueType'], format?: CustomFieldValue['format']) =>
  ({ customFieldId: 'U1', name: 'plant', valueType, format, values: ['Fern', 'Rose'], hidden: false });
/**
 * Only "single_select" makes a field count as a list. "textarea" and "text" are the two formats
 * whose values are written.
 */
const [text, list, number, date] = [field('string', 'textarea'), field('string', 'single_select'), field('number', 'text'), field('date', 'text')];
/**
 * Months count from zero, so 4 is May. The dates are local midnights, and the table expects the
 * same calendar days, "2024-05-01" and "2024-05-31".
 */
const [first, last] = [new Date(2024, 4, 1), new Date(2024, 4, 31)];
/**
 * The constant type keeps the literals narrow enough for the filter's union. Rows that name
 * another operator put it after the spread, so it replaces "contains".
 */
const custom = { condition: 'custom', operator: 'contains' } as const;
const onField = { conditionType: 'custom', scope: 'U1' };

// Each row is a filter, its chip and its condition. The row with a score of 0 guards against
// dropping a falsy value, and the engagement row shows that 3 is sent as a number though the chip
// says "Neutral".
test.each<[ContactCustomFilter, string, object]>([
  [{ condition: 'tag', operator: 'exists', tag: { tagId: 'T1', name: 'vip' } }, 'vip is assigned', { conditionType: 'tag', operator: 'exists', value: 'T1' }],
  [
    { condition: 'tag', operator: 'not_exists', tag: { tagId: 'T1', name: 'vip' } }, "vip isn't assigned",
    { conditionType: 'tag', operator: 'not_exists', value: 'T1' },
  ],
  [{ condition: 'score', operator: 'numeric_gt', value: 10 }, 'Score > 10', { conditionType: 'score', operator: 'numeric_gt', value: 10 }],
  [{ condition: 'score', operator: 'numeric_lt_eq', value: 0 }, 'Score <= 0', { conditionType: 'score', operator: 'numeric_lt_eq', value: 0 }],
  [{ condition: 'score', operator: 'not_exists' }, "Score isn't assigned", { conditionType: 'score', operator: 'not_exists' }],
  [
    { condition: 'engagement_score', operator: 'numeric_gt', value: 3 }, 'Engagement score > Neutral',
    { conditionType: 'engagement_score', operator: 'numeric_gt', value: 3 },
  ],
  [
    { condition: 'subscription_date', operator: 'date_from', from: first }, 'Subscription date after May 1, 2024',
    { conditionType: 'subscription_date', operatorType: 'date_operator', operator: 'date_from', value: '2024-05-01' },
  ],
  [
    { condition: 'subscription_date', operator: 'custom', from: first, to: last }, 'Subscription date between May 1, 2024 - May 31, 2024',
    { conditionType: 'subscription_date', operatorType: 'date_operator', operator: 'custom', value: '2024-05-01/2024-05-31' },
  ],
  [
    { condition: 'subscription_method', operator: 'is', method: 'webform' }, 'Subscription method: Signup form',
    { conditionType: 'subscription_method', method: 'webform', webformType: 'webformsv2', value: 'all' },
  ],
  [
    { condition: 'custom', customField: date, operator: 'date_to', from: last }, 'plant before May 31, 2024',
    { ...onField, operatorType: 'date_operator', operator: 'date_to', value: '2024-05-31' },
  ],
  [
    { ...custom, customField: number, operator: 'numeric_not_eq', value: 7 }, 'plant != 7',
    { ...onField, operatorType: 'numeric_operator', operator: 'numeric_not_eq', value: 7 },
  ],
  [{ ...custom, customField: text, value: 'New York' }, 'plant contains New York', { ...onField, operatorType: 'string_operator', operator: 'contains', value: 'New York' }],
  [{ ...custom, customField: list, operator: 'is', value: 'Fern' }, 'plant is Fern', { ...onField, operatorType: 'string_operator_list', operator: 'is', value: 'Fern' }],
  [{ ...custom, customField: date, operator: 'assigned' }, 'plant is assigned', { ...onField, operatorType: 'string_operator', operator: 'assigned' }],
  // The service may leave a field's format out.
  [{ ...custom, customField: field('url'), value: 'shop' }, 'plant contains shop', { ...onField, operatorType: 'string_operator', operator: 'contains', value: 'shop' }],
])('%j', (filter, chip, condition) => {
  expect(filterText(filter)).toBe(chip);
  // Compares the condition in its JSON form: a key whose value is undefined is gone after the
  // round trip, as with "assigned", which has no value.
  expect(JSON.parse(JSON.stringify(searchCondition(filter)))).toEqual(condition);
});

/**
 * Gives one joined string per condition, in the order of filterConditions. The field matters for
 * "custom" alone, which is last; that is why the tests below look at the last entry.
 */
const offered = (customField: CustomFieldValue) => filterConditions.map((condition) => operatorsOf(condition, customField).map(operatorText).join(', '));

test('every condition offers its operators in order', () => {
  // The order of numberOperators, written out once because three of the conditions below offer it.
  const numbers = 'is less than, is greater than, is equal to, is other than, is less than or equal to, is greater than or equal to';
  // Score is the one with only the negative check after its numbers, while a custom field gets
  // both checks at its end.
  expect(offered(number)).toEqual([
    "is assigned, isn't assigned", `${numbers}, isn't assigned`, numbers, 'after, before, on', 'is', `${numbers}, is assigned, isn't assigned`,
  ]);
  expect(offered(date).at(-1)).toBe("after, before, on, is assigned, isn't assigned");
  expect(offered(list).at(-1)).toBe(
    "is, is not, contains, doesn't contain, starts with, ends with, doesn't start with, doesn't end with, is assigned, isn't assigned",
  );
});

/**
 * One operator for each case: a match of the whole value, a match of a part, and a check that
 * takes no value.
 */
const kinds = (customField: CustomFieldValue) => (['is', 'contains', 'assigned'] as const).map((operator) => valueKind('custom', operator, customField));

test('a value of a list is chosen only where it has to match as a whole', () => {
  expect(kinds(list)).toEqual(['list', 'text', 'none']);
  // This field has the values "Fern" and "Rose" too, so it is the format and not the presence of
  // values that decides.
  expect(kinds(text)).toEqual(['text', 'text', 'none']);
});
