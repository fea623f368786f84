// A filter that the user puts together for the contacts list: which rules and values it can have, its text and its search condition.
import type { CustomFieldValue } from '../../api/models/CustomField';
import {
  basicCondition, customFieldDateCondition, type Operator, type SearchCondition, subscriptionDateCondition,
  type SubscriptionMethod, subscriptionMethodCondition,
} from '../../api/search/conditions';
import { toLongDateFormat } from '../../format/dates';
import { strings } from '../../l10n';
import type { ContactCustomFilter } from '../../navigation/arguments';
import { engagementText, labels } from '../../widgets/texts/labels';

/**
 * The order is the one in which the conditions are offered. FilterCondition is derived from this
 * array, so a new entry also needs its operators in the record below before the types agree.
 */
export const filterConditions = ['tag', 'score', 'engagement_score', 'subscription_date', 'subscription_method', 'custom'] as const;
export type FilterCondition = (typeof filterConditions)[number];

const numberOperators = ['numeric_lt', 'numeric_gt', 'numeric_eq', 'numeric_not_eq', 'numeric_lt_eq', 'numeric_gt_eq'] as const;
/**
 * "custom" is here an operator for a span of days with both ends, not the condition of the same
 * name.
 */
const dateOperators = ['date_from', 'date_to', 'custom'] as const;
const textOperators = ['is', 'is_not', 'contains', 'not_contains', 'starts', 'ends', 'not_starts', 'not_ends'] as const;

/**
 * Custom fields are excluded because their operators depend on the type of the field; operatorsOf
 * puts those together. Score can be checked for being absent but not for being present.
 */
const operators: Record<Exclude<FilterCondition, 'custom'>, readonly Operator[]> = {
  tag: ['exists', 'not_exists'],
  score: [...numberOperators, 'not_exists'],
  engagement_score: numberOperators,
  subscription_date: dateOperators,
  subscription_method: ['is'],
};

/**
 * Sorts the value types into three kinds. Both date types become "date", and whatever isn't a
 * number or a date, such as "url", is handled as text.
 */
const fieldKind = ({ valueType }: CustomFieldValue) => {
  if (valueType === 'number') return 'number';
  return valueType === 'date' || valueType === 'datetime' ? 'date' : 'text';
};

/** The operators of a condition, in the order in which they are offered. */
export function operatorsOf(condition: FilterCondition, customField?: CustomFieldValue): readonly Operator[] {
  if (condition !== 'custom') return operators[condition];
  // Before a field is chosen there is no type to derive rules from.
  if (!customField) return [];
  // Picks the operators by the kind of field and adds the two checks that every field has. A date
  // field thus gets three and two, five in all.
  return [...{ number: numberOperators, date: dateOperators, text: textOperators }[fieldKind(customField)], 'assigned', 'not_assigned'];
}

/** Whether the field's values are chosen from a list rather than written. */
const hasList = ({ format }: CustomFieldValue) => format !== undefined && format !== 'text' && format !== 'textarea';

/** How the value of a filter is given; "none" where the operator says it all. */
export function valueKind(condition: FilterCondition, operator: Operator, customField?: CustomFieldValue): 'none' | 'list' | 'number' | 'date' | 'text' {
  switch (condition) {
    case 'score': return operator === 'not_exists' ? 'none' : 'number';
    case 'subscription_date': return 'date';
    case 'custom': {
      // The two checks need no value, whatever the type of the field.
      if (!customField || operator === 'assigned' || operator === 'not_assigned') return 'none';
      const kind = fieldKind(customField);
      // A list helps only where the whole value has to match: "is" on a single_select gives
      // "list", while "contains" on the same field gives "text", since a part of a value needn't
      // be an entry. Number and date fields keep their kind whatever their format.
      return kind === 'text' && hasList(customField) && (operator === 'is' || operator === 'is_not') ? 'list' : kind;
    }
    // Tags, engagement scores and subscription methods. A tag is chosen even for "not_exists",
    // because the filter has to say which tag is meant.
    default: return 'list';
  }
}

/** The filter as the search takes it. */
export function searchCondition(filter: ContactCustomFilter): SearchCondition {
  switch (filter.condition) {
    case 'tag': return basicCondition({ conditionType: 'tag', operator: filter.operator, value: filter.tag.tagId });
    case 'subscription_date': return subscriptionDateCondition(filter);
    case 'subscription_method': return subscriptionMethodCondition(filter.method);
    case 'custom': {
      const { customField } = filter;
      // Only rules with dates have "from". A date field with "assigned" has none and goes on to
      // the general case below.
      if ('from' in filter) return customFieldDateCondition(customField.customFieldId, filter);
      const { operator, value } = filter;
      // The type follows from the value first and from the field's format second: 7 gives
      // numeric_operator, "Fern" on a single_select gives string_operator_list, and "assigned" on
      // a plain date field, whose value is undefined, gives string_operator.
      const operatorType = typeof value === 'number' ? 'numeric_operator' : hasList(customField) ? 'string_operator_list' : 'string_operator';
      return basicCondition({ conditionType: 'custom', scope: customField.customFieldId, operatorType, operator, value });
    }
    // Score and engagement score. With "not_exists" the value is undefined.
    default: return basicCondition({ conditionType: filter.condition, operator: filter.operator, value: filter.value });
  }
}

export const conditionText = labels<FilterCondition>({
  tag: 'tag', score: 'score', engagement_score: 'engagementScore', subscription_date: 'subscriptionDate', subscription_method: 'subscriptionMethod',
  custom: 'customField',
});

/**
 * The pairs exists/assigned and not_exists/not_assigned share their texts: tags and scores use the
 * first of each pair, custom fields the second.
 */
export const operatorText = labels<Operator>({
  exists: 'isAssigned', assigned: 'isAssigned', not_exists: 'isntAssigned', not_assigned: 'isntAssigned', is: 'isIs', is_not: 'isNot',
  contains: 'contains', not_contains: 'doesNotContain', starts: 'startsWith', ends: 'endsWith', not_starts: 'doesNotStartWith', not_ends: 'doesNotEndWith',
  numeric_gt: 'isGreaterThan', numeric_lt: 'isLessThan', numeric_eq: 'isEqualTo', numeric_not_eq: 'isOtherThan', numeric_lt_eq: 'isLessThanOrEqualTo',
  numeric_gt_eq: 'isGreaterThanOrEqualTo', date_from: 'after', date_to: 'before', custom: 'on',
});

export const methodText = labels<SubscriptionMethod>({
  webform: 'subscriptionMethodWebform', import: 'subscriptionMethodImport', landing_page: 'landingPage', api: 'originApi', panel: 'originPanel', webinar: 'originWebinar',
});

/**
 * Partial on purpose of its type: an operator that is missing here is written in words by
 * filterText.
 */
const signs: { [O in Operator]?: string } = {
  numeric_gt: '>', numeric_lt: '<', numeric_eq: '=', numeric_not_eq: '!=', numeric_lt_eq: '<=', numeric_gt_eq: '>=',
};

/** What the filter's chip says. */
export function filterText(filter: ContactCustomFilter): string {
  // Tags and methods are dealt with first, as their texts don't follow the pattern of subject,
  // operator and value used below.
  if (filter.condition === 'tag') return (filter.operator === 'exists' ? strings.tagIsAssigned : strings.tagIsntAssigned)(filter.tag.name);
  if (filter.condition === 'subscription_method') return `${strings.subscriptionMethod}: ${methodText(filter.method)}`;
  const subject = filter.condition === 'custom' ? filter.customField.name : conditionText(filter.condition);
  if ('from' in filter) {
    const from = toLongDateFormat(filter.from);
    // A span has its own wording, "between May 1, 2024 - May 31, 2024", and doesn't use the
    // operator's text. The check also narrows the type, so that "to" is known to exist.
    if (filter.operator === 'custom') return `${subject} ${strings.betweenDates({ from, to: toLongDateFormat(filter.to) })}`;
    return `${subject} ${operatorText(filter.operator)} ${from}`;
  }
  const value = filter.condition === 'engagement_score' ? engagementText(filter.value) : filter.value;
  // Drops a part only if it is undefined, not if it is falsy. A value of 0 stays, as in "Score <=
  // 0", while "not_exists" has no value and ends after the operator.
  return [subject, signs[filter.operator] ?? operatorText(filter.operator), value].filter((part) => part !== undefined).join(' ');
}
