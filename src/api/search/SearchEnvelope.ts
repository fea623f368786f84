// The body of a contact search: sections that all have to fit, each with its lists and its conditions.
import { basicCondition, type SearchCondition } from './conditions';

const subscriberTypes = ['subscribed', 'undelivered', 'removed', 'unconfirmed'] as const;
export type SubscriberType = (typeof subscriberTypes)[number];

/** Empty lists of conditions fit every contact. */
const section = (campaignIdsList: string[], conditions: SearchCondition[] = [], logicOperator: 'and' | 'or' = 'and') => ({
  campaignIdsList,
  logicOperator,
  subscriberCycle: ['receiving_autoresponder', 'not_receiving_autoresponder'],
  subscriptionDate: 'all_time',
  customDate: null,
  conditions,
});

const envelope = (subscriberType: SubscriberType, sections: ReturnType<typeof section>[]) => ({
  searchContactId: null, name: null, subscribersType: [subscriberType], sectionLogicOperator: 'and', section: sections,
});
export type SearchEnvelope = ReturnType<typeof envelope>;

const contains = (conditionType: 'email' | 'name', value: string) =>
  basicCondition({ conditionType, operatorType: 'string_operator', operator: 'contains', value });
const nameOrEmail = (campaignIds: string[], text: string) =>
  text === '' ? section(campaignIds) : section(campaignIds, [contains('email', text), contains('name', text)], 'or');

interface Search {
  campaignIds: string[];
  searchText: string;
  conditions?: SearchCondition[];
}

/** Subscribers by a text in their name or address, and by conditions when there are any. */
export const defaultSearch = ({ campaignIds, searchText, conditions = [] }: Search): SearchEnvelope =>
  envelope('subscribed', [nameOrEmail(campaignIds, searchText), ...(conditions.length > 0 ? [section(campaignIds, conditions)] : [])]);

/** The same with the conditions first, for searches that are about them. */
export const allConditions = ({ campaignIds, searchText, conditions }: Required<Search>): SearchEnvelope =>
  envelope('subscribed', [section(campaignIds, conditions), nameOrEmail(campaignIds, searchText)]);

/** Contacts that don't receive messages, by their state. */
export const unsubscribedSearch = (campaignIds: string[], subscriberType: SubscriberType): SearchEnvelope =>
  envelope(subscriberType, [section(campaignIds)]);
