/*
 * Holds the answers from which a contact filter is put together and derives from them what to ask
 * next. The answers come in a fixed order: condition, custom field where needed, operator, value.
 * Choosing one sets a field, and the levels, the current level and the choices are computed anew
 * from the fields. The last answer comes from a list, from written text or from dates, and each
 * way ends in closing the page with the finished filter.
 */
import { reaction } from 'mobx';
import type { CustomFieldValue } from '../../api/models/CustomField';
import { QmApi } from '../../api/QmApi';
import { type DateRule, type Operator, subscriptionMethods } from '../../api/search/conditions';
import { load } from '../../global/data/load';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import type { ContactCustomFilter } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { type Controller, find } from '../../navigation/scope';
import { engagementText } from '../../widgets/texts/labels';
import {
  conditionText, type FilterCondition, filterConditions, methodText, operatorsOf, operatorText, valueKind,
} from './ContactCustomFilter';

/**
 * The page needs only the label and the action; whether the action stores an answer or finishes
 * the filter is settled when the choice is made.
 */
interface Choice {
  label: string;
  choose: () => void;
}

/** A filter that is being put together: each answer leads to the next level, the last one closes the page with the filter. */
export class ContactFilterController implements Controller {
  condition?: FilterCondition;
  customField?: CustomFieldValue;
  operator?: Operator;
  from?: Date;
  to?: Date;
  readonly tags = load(() => find(QmApi).tags.all());
  readonly customFields = load(() => find(QmApi).customFields.all());
  /**
   * Kept to recognise the original operator in chooseOperator; the answers themselves are copied
   * to the fields above.
   */
  private readonly edited?: ContactCustomFilter;

  constructor(edited?: ContactCustomFilter | void) {
    if (!edited) return;
    this.edited = edited;
    this.condition = edited.condition;
    // Decides where editing starts. "Score > 10" keeps its operator and opens at the value, while
    // a score that isn't assigned has no value and opens at the rule. A custom field always opens
    // at the rule, with its field and any dates already filled in.
    if (edited.condition === 'custom') this.customField = edited.customField;
    else if (valueKind(edited.condition, edited.operator) !== 'none') this.operator = edited.operator;
    if ('from' in edited) this.from = edited.from;
    if ('to' in edited) this.to = edited.to;
  }

  onInit() {
    // Loads the tags or fields when a condition first needs them, and not again once they have a
    // value. Firing immediately covers an edited filter, whose condition is set before any change
    // happens. The returned disposer ends the reaction with the controller.
    return [reaction(() => this.options, (options) => options && !options.value && void options.run(), { fireImmediately: true })];
  }

  /** What the condition needs from the service. */
  get options() {
    if (this.condition === 'tag') return this.tags;
    return this.condition === 'custom' ? this.customFields : undefined;
  }

  /** The questions, each with its answer. */
  get levels() {
    const { condition, customField, operator } = this;
    // A custom field adds a question, so the rule is level 1 or 2 depending on the condition. The
    // last level never has a subtitle, which guarantees that "level" finds one.
    return [
      { title: strings.chooseCondition, subtitle: condition && conditionText(condition) },
      ...(condition === 'custom' ? [{ title: strings.selectCustomField, subtitle: customField?.name }] : []),
      { title: strings.setRule, subtitle: operator && operatorText(operator) },
      { title: strings.setXValue, subtitle: undefined },
    ];
  }

  /** The first one that has no answer. */
  get level() {
    // With score and "is greater than" the first two levels are answered and the result is 2; with
    // "custom" and no field yet it is 1.
    return this.levels.findIndex(({ subtitle }) => subtitle === undefined);
  }

  /** How the value is given, once it is its turn. */
  get kind() {
    return this.condition && this.operator && valueKind(this.condition, this.operator, this.customField);
  }

  /** The answers to choose from. There are none while they load, and where the value is to be written. */
  get choices(): Choice[] | undefined {
    // The checks follow the order of the questions, and each relies on the ones before it having
    // returned if their answer is missing.
    const { condition, customField, operator } = this;
    if (!condition) return filterConditions.map((one) => ({ label: conditionText(one), choose: () => this.chooseCondition(one) }));
    if (condition === 'custom' && !customField) {
      return this.customFields.value?.data.map((field) => ({ label: field.name, choose: () => this.chooseCustomField(field) }));
    }
    if (!operator) return operatorsOf(condition, customField).map((one) => ({ label: operatorText(one), choose: () => this.chooseOperator(one) }));
    // Numbers, texts and dates have no choices; the page shows an input for them instead.
    if (this.kind !== 'list') return undefined;
    // A choice at the last level carries a complete filter and applies it straight away.
    const value = (label: string, filter: ContactCustomFilter) => ({ label, choose: () => this.apply(filter) });
    switch (condition) {
      case 'tag': return this.tags.value?.data.map(({ tagId, name }) => value(name, { condition, operator, tag: { tagId, name } }));
      case 'engagement_score': return [1, 2, 3, 4, 5].map((score) => value(engagementText(score), { condition, operator, value: score }));
      case 'subscription_method': return subscriptionMethods.map((method) => value(methodText(method), { condition, operator: 'is', method }));
      // Only a custom field gets here, since the other conditions with lists are handled above.
      default: return customField?.values.map((one) => value(one, { condition: 'custom', customField, operator, value: one }));
    }
  }

  /** Takes back the answer of a level and all after it. */
  back(level: number) {
    const custom = this.condition === 'custom';
    // This condition has a single rule, set along with it, so there is nothing to take back except
    // the condition itself.
    if (this.condition === 'subscription_method' && level > 0) return;
    if (level === 0) this.condition = undefined;
    // For a custom field, level 1 clears the field and the operator, level 2 just the operator.
    // For the other conditions level 1 is already the rule.
    if (level === 0 || (custom && level === 1)) this.customField = undefined;
    this.operator = undefined;
    this.clearDates();
  }

  /** What has been written, as the filter's value; nothing while it can't be one. */
  valueOf(text: string): string | number | undefined {
    // Blank text becomes undefined, so it can't be applied.
    if (this.kind !== 'number') return text.trim() || undefined;
    // Whole numbers with an optional minus: "-5" gives -5, while "1.5", "-" and an empty text give
    // undefined.
    return /^-?\d+$/.test(text) ? Number(text) : undefined;
  }

  applyText(text: string) {
    const { condition, customField, operator } = this;
    const value = this.valueOf(text);
    if (value === undefined || !operator) return;
    // A custom field takes text or a number, as its kind demands; the score below accepts numbers
    // only.
    if (customField) this.apply({ condition: 'custom', customField, operator, value });
    else if (condition === 'score' && typeof value === 'number') this.apply({ condition, operator, value });
  }

  /** The chosen dates, when they are complete. */
  get dates(): DateRule | undefined {
    const { operator, from, to } = this;
    if (!from) return undefined;
    // A span is complete only with both ends. The other date rules need just "from", and a "to"
    // that may be set is left out of them.
    if (operator === 'custom') return to && { operator, from, to };
    return operator === 'date_from' || operator === 'date_to' ? { operator, from } : undefined;
  }

  setDay(end: 'from' | 'to', day: Date) {
    this[end] = day;
  }

  applyDates() {
    const { customField, dates } = this;
    if (dates) this.apply(customField ? { condition: 'custom', customField, ...dates } : { condition: 'subscription_date', ...dates });
  }

  private chooseCondition(condition: FilterCondition) {
    this.condition = condition;
    // Answers the rule at once, so that the methods to choose from come next.
    if (condition === 'subscription_method') this.operator = 'is';
  }

  private chooseCustomField(customField: CustomFieldValue) {
    this.customField = customField;
  }

  private chooseOperator(operator: Operator) {
    const { condition, customField } = this;
    // Dates of the edited filter survive only if its own operator is chosen again, because "from"
    // means something else under another rule.
    if (operator !== this.edited?.operator) this.clearDates();
    // An operator without a value completes the filter. Without a custom field that can only be
    // the score's "not_exists", as the remaining conditions always ask for a value.
    if (condition && valueKind(condition, operator, customField) !== 'none') this.operator = operator;
    else if (customField) this.close({ condition: 'custom', customField, operator });
    else this.close({ condition: 'score', operator });
  }

  private clearDates() {
    this.from = undefined;
    this.to = undefined;
  }

  private apply(filter: ContactCustomFilter) {
    // The event gets readable words: "engagement_score" is logged as "engagement score".
    const condition = filter.condition === 'custom' ? 'custom field' : filter.condition.replaceAll('_', ' ');
    find(AnalyticsController).logEvent('filter_applied', { condition });
    this.close(filter);
  }

  private close(filter: ContactCustomFilter) {
    Navigation.addContactCustomFilter.back(filter);
  }
}
