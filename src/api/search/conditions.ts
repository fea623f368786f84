// The conditions of a contact search, each as the service takes it.
import { apiDateFormat } from '../apiDates';
import { dateBounds, timeRange, type TimeRangeDef } from '../timeRange';

export type SearchCondition = Readonly<Record<string, string | number | undefined>>;

type ConditionType = 'email' | 'name' | 'tag' | 'score' | 'engagement_score' | 'custom' | 'subscription_date' | 'subscription_method';
type OperatorType = 'string_operator' | 'string_operator_list' | 'numeric_operator' | 'date_operator';
type DateOperator = 'date_from' | 'date_to' | 'custom';
export type Operator =
  | 'is' | 'is_not' | 'contains' | 'not_contains' | 'starts' | 'ends' | 'not_starts' | 'not_ends'
  | 'numeric_eq' | 'numeric_not_eq' | 'numeric_lt' | 'numeric_gt' | 'numeric_lt_eq' | 'numeric_gt_eq'
  | DateOperator | 'assigned' | 'not_assigned' | 'exists' | 'not_exists';

interface BasicCondition {
  conditionType: ConditionType;
  /** The custom field's identifier, for conditions on one. */
  scope?: string;
  operatorType?: OperatorType;
  operator: Operator;
  value?: string | number;
}

/** A condition on a property of the contact or on a custom field. */
export const basicCondition = ({ conditionType, scope, operatorType, operator, value }: BasicCondition): SearchCondition =>
  ({ conditionType, scope, operatorType, operator, value });

/** One date bounds a condition from below or above; `custom` takes the days from one to the other. */
export type DateRule = { operator: 'date_from' | 'date_to'; from: Date } | { operator: 'custom'; from: Date; to: Date };

const dateValue = (rule: DateRule) => (rule.operator === 'custom' ? `${apiDateFormat(rule.from)}/${apiDateFormat(rule.to)}` : apiDateFormat(rule.from));

export const subscriptionDateCondition = (rule: DateRule) =>
  basicCondition({ conditionType: 'subscription_date', operatorType: 'date_operator', operator: rule.operator, value: dateValue(rule) });
export const customFieldDateCondition = (customFieldId: string, rule: DateRule) =>
  basicCondition({ conditionType: 'custom', scope: customFieldId, operatorType: 'date_operator', operator: rule.operator, value: dateValue(rule) });

const periodNames = {
  today: 'today', yesterday: 'yesterday', thisWeek: 'this_week', lastWeek: 'last_week', last7Days: 'last_7_days', last30Days: 'last_30_days',
  thisMonth: 'this_month', lastMonth: 'last_month',
} as const;

/** Contacts who joined within a period. The service knows no years by name. */
export function subscriptionPeriodCondition(def: Exclude<TimeRangeDef, 'allTime'>): SearchCondition {
  const subscribed = { conditionType: 'subscription_date', operatorType: 'date_operator' };
  if (def !== 'thisYear' && def !== 'lastYear') return { ...subscribed, operator: 'specific_date', value: periodNames[def] };
  const { from, to } = dateBounds(timeRange(def));
  return { ...subscribed, operator: 'custom', value: `${from}/${to}` };
}

export const subscriptionMethods = ['webform', 'import', 'landing_page', 'api', 'panel', 'webinar'] as const;
export type SubscriptionMethod = (typeof subscriptionMethods)[number];

export const subscriptionMethodCondition = (method: SubscriptionMethod): SearchCondition =>
  ({ conditionType: 'subscription_method', method, webformType: method === 'webform' ? 'webformsv2' : undefined, value: 'all' });

const resources = {
  /** A landing page of the older kind. */
  landingPage: { method: 'landing_page' },
  newLandingPage: { method: 'lps' },
  webForm: { method: 'webform', webformType: 'webformsv2' },
  popup: { method: 'webform', webformType: 'popups' },
};
export type SubscribedResourceType = keyof typeof resources;

/** Contacts who joined through one form, popup or landing page. */
export const resourceCondition = (resourceType: SubscribedResourceType, resourceId: string): SearchCondition =>
  ({ conditionType: 'subscription_method', ...resources[resourceType], value: resourceId });

export const messageOperators = ['all', 'opened', 'clicked', 'notOpened', 'notClicked'] as const;
/** The recipients of a message, by what they did with it. */
export type MessageOperator = (typeof messageOperators)[number];
export type MessageTypeOperator = 'newsletter' | 'autoresponder' | 'automation';

export function messageCondition(group: MessageOperator, operator: MessageTypeOperator, messageId: string): SearchCondition {
  const done = { operatorType: 'message_operator', operator };
  const never = { operatorType: 'complex_message_operator', operator, scope: messageId, dateOperator: 'never' };
  switch (group) {
    case 'all': return { conditionType: 'sent', ...done, value: messageId };
    case 'opened': return { conditionType: 'opened', ...done, value: messageId };
    case 'clicked': return { conditionType: 'clicked', ...done, scope: messageId, clickTrackId: 'all' };
    case 'notOpened': return { conditionType: 'not_opened', ...never };
    case 'notClicked': return { conditionType: 'not_clicked', ...never, clickTrackId: 'all' };
  }
}
