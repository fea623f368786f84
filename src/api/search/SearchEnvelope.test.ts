/*
 * Compares finished searches and single conditions with the JSON that is to go out. The fixtures
 * below are expected sections, written by hand and not built with the functions under test, except
 * for `score`, which is an input. Both tests pass their results through `sent` first, so the
 * comparison is between plain JSON values.
 */
import { afterEach, expect, test, vi } from 'vitest';
import {
  basicCondition, customFieldDateCondition, messageCondition, resourceCondition, subscriptionDateCondition, subscriptionMethodCondition,
  subscriptionPeriodCondition,
} from './conditions';
import { allConditions, defaultSearch, unsubscribedSearch } from './SearchEnvelope';

// The conditions test stops the clock; without this its date would carry over into later tests.
afterEach(() => void vi.useRealTimers());
/**
 * A round trip through JSON drops the keys whose value is undefined, such as the `scope` that
 * `basicCondition` leaves unset, and keeps those that are null.
 */
const sent = (value: unknown) => JSON.parse(JSON.stringify(value));

const common = {
  campaignIdsList: ['L1', 'L2'], subscriberCycle: ['receiving_autoresponder', 'not_receiving_autoresponder'], subscriptionDate: 'all_time', customDate: null,
};
const score = basicCondition({ conditionType: 'score', operator: 'numeric_gt', value: 10 });
const everybody = { ...common, logicOperator: 'and', conditions: [] };
const scored = { ...common, logicOperator: 'and', conditions: [{ conditionType: 'score', operator: 'numeric_gt', value: 10 }] };
/**
 * A search text becomes two conditions joined by 'or', e-mail first: either of them may hold
 * 'ann'. The order counts, as arrays are compared item by item.
 */
const ann = {
  ...common, logicOperator: 'or', conditions: ['email', 'name'].map((conditionType) =>
    ({ conditionType, operatorType: 'string_operator', operator: 'contains', value: 'ann' })),
};

// Each row holds a search, its subscriber type and its sections in order. With neither text nor
// conditions `defaultSearch` gives one section, while `allConditions` gives two, the empty ones
// included.
test.each([
  [defaultSearch({ campaignIds: ['L1', 'L2'], searchText: '' }), 'subscribed', [everybody]],
  [defaultSearch({ campaignIds: ['L1', 'L2'], searchText: 'ann', conditions: [score] }), 'subscribed', [ann, scored]],
  [allConditions({ campaignIds: ['L1', 'L2'], searchText: 'ann', conditions: [score] }), 'subscribed', [scored, ann]],
  [allConditions({ campaignIds: ['L1', 'L2'], searchText: '', conditions: [] }), 'subscribed', [everybody, everybody]],
  [unsubscribedSearch(['L1', 'L2'], 'removed'), 'removed', [everybody]],
])('search %#', (search, type, section) => {
  expect(sent(search)).toEqual({ searchContactId: null, name: null, subscribersType: [type], sectionLogicOperator: 'and', section });
});

/**
 * Months count from 0, so 4 is May.
 */
const may = { from: new Date(2024, 4, 1), to: new Date(2024, 4, 31) };
const date = { conditionType: 'subscription_date', operatorType: 'date_operator' };

test('conditions are written as the service takes them', () => {
  // Of the periods below only lastYear depends on the clock: from June 2024 it spans 2023-01-01 to
  // 2023-12-31. last7Days goes out by its name.
  vi.useFakeTimers({ now: new Date(2024, 5, 15) });
  const never = { operatorType: 'complex_message_operator', operator: 'newsletter', scope: 'm', dateOperator: 'never' };
  // Pairs of a condition and what it becomes in JSON; a new kind of condition needs just one more
  // pair.
  const cases = [
    [subscriptionDateCondition({ operator: 'date_from', from: may.from }), { ...date, operator: 'date_from', value: '2024-05-01' }],
    [customFieldDateCondition('f', { operator: 'custom', ...may }), { ...date, conditionType: 'custom', scope: 'f', operator: 'custom', value: '2024-05-01/2024-05-31' }],
    [subscriptionPeriodCondition('last7Days'), { ...date, operator: 'specific_date', value: 'last_7_days' }],
    [subscriptionPeriodCondition('lastYear'), { ...date, operator: 'custom', value: '2023-01-01/2023-12-31' }],
    [subscriptionMethodCondition('import'), { conditionType: 'subscription_method', method: 'import', value: 'all' }],
    [subscriptionMethodCondition('webform'), { conditionType: 'subscription_method', method: 'webform', webformType: 'webformsv2', value: 'all' }],
    [resourceCondition('popup', 'p'), { conditionType: 'subscription_method', method: 'webform', webformType: 'popups', value: 'p' }],
    [messageCondition('all', 'newsletter', 'm'), { conditionType: 'sent', operatorType: 'message_operator', operator: 'newsletter', value: 'm' }],
    [messageCondition('clicked', 'newsletter', 'm'), { conditionType: 'clicked', operatorType: 'message_operator', operator: 'newsletter', scope: 'm', clickTrackId: 'all' }],
    [messageCondition('notOpened', 'newsletter', 'm'), { conditionType: 'not_opened', ...never }],
    [messageCondition('notClicked', 'newsletter', 'm'), { conditionType: 'not_clicked', ...never, clickTrackId: 'all' }],
  ];
  expect(sent(cases.map(([condition]) => condition))).toEqual(cases.map(([, expected]) => expected));
});
