// The contact search: the body of POST search-contacts/contacts as a test for one contact.
import { parseISO } from 'date-fns/parseISO';
import type { Account } from '../account.ts';
import { bounds, day, type Range } from '../dates.ts';
import { ServiceError } from '../ServiceError.ts';
import { type Contact, contacts, type State } from './contacts.ts';
import { allMailings, response } from './responses.ts';

/**
 * One shape for every kind of condition; conditionTest reads `conditionType` first and then only
 * the fields that this kind uses.
 */
export interface Condition {
  conditionType: string;
  operator?: string;
  operatorType?: string;
  value?: string | number;
  /** The custom field, or the message. */
  scope?: string;
  method?: string;
  webformType?: string;
}

/**
 * Holds its conditions together by its own `logicOperator`, while the envelope joins the sections
 * by `sectionLogicOperator`.
 */
export interface Section {
  campaignIdsList: string[];
  logicOperator: 'and' | 'or';
  subscriberCycle?: string[];
  conditions: Condition[];
}

export interface Envelope {
  subscribersType: State[];
  sectionLogicOperator: 'and' | 'or';
  section: Section[];
}

/**
 * Conditions, sections and messages are all turned into this same form, so they can be combined
 * freely.
 */
type Test = (contact: Contact) => boolean;

/**
 * Makes the error but leaves the throwing to the caller, so that the compiler sees that the code
 * ends there.
 */
const refused = (what: string) =>
  new ServiceError(400, 1000, `The search has an unknown ${what}`, [{ fieldName: 'section', errorDescription: what }]);

/**
 * Both texts arrive in lower case from valueTest, so these comparisons can be exact.
 */
const textTests: Record<string, (text: string, value: string) => boolean> = {
  is: (text, value) => text === value,
  contains: (text, value) => text.includes(value),
  starts: (text, value) => text.startsWith(value),
  ends: (text, value) => text.endsWith(value),
};

/**
 * A value that is not a number becomes NaN, for which each of these fails except `numeric_not_eq`,
 * which holds.
 */
const numberTests: Record<string, (a: number, b: number) => boolean> = {
  numeric_eq: (a, b) => a === b,
  numeric_not_eq: (a, b) => a !== b,
  numeric_lt: (a, b) => a < b,
  numeric_gt: (a, b) => a > b,
  numeric_lt_eq: (a, b) => a <= b,
  numeric_gt_eq: (a, b) => a >= b,
};

/** A test of the values that a contact has for something: none, one or several. */
function valueTest({ operator = '', operatorType, value }: Condition): (values: string[]) => boolean {
  // Presence is settled first, because these operators need no value and apply to any type of
  // field.
  if (operator === 'assigned' || operator === 'exists') return (values) => values.length > 0;
  if (operator === 'not_assigned' || operator === 'not_exists') return (values) => values.length === 0;
  // The bounds are worked out once, when the test is built, and then serve for all contacts.
  if (operatorType === 'date_operator') {
    const [from, to] = bounds(dates(operator, String(value)));
    // A date without a time is a day of the calendar, wherever that is.
    return (values) => values.some((one) => parseISO(one).getTime() >= from && parseISO(one).getTime() <= to);
  }
  const numeric = numberTests[operator];
  // One fitting value is enough. A contact without values fails each of these, `numeric_not_eq`
  // included.
  if (numeric) return (values) => values.some((one) => numeric(Number(one), Number(value)));
  // Negative operators are traced back to their positive one: `is_not` becomes `is`,
  // `not_contains` becomes `contains`.
  const positive = operator === 'is_not' ? 'is' : operator.replace(/^not_/, '');
  const test = textTests[positive];
  // Thrown while the test is built, so an unknown operator is refused even when there is no
  // contact to try it on.
  if (!test) throw refused(`operator ${operator}`);
  const wanted = String(value ?? '').toLowerCase();
  const found = (values: string[]) => values.some((one) => test(one.toLowerCase(), wanted));
  // The negative turns round the whole answer, not that for one value: none of the values may
  // match, and a contact without values passes.
  return positive === operator ? found : (values) => !found(values);
}

/** The days that a date condition names. */
function dates(operator: string, value: string): Range {
  // Only one side is given; `bounds` leaves the other open.
  if (operator === 'date_from') return { from: value };
  if (operator === 'date_to') return { to: value };
  if (operator === 'custom') {
    // "2024-01-01/2024-01-31" gives both days. Without a slash `to` is undefined and the period
    // has no end.
    const [from, to] = value.split('/');
    return { from, to };
  }
  const now = new Date();
  const [year, month, date] = [now.getFullYear(), now.getMonth(), now.getDate()];
  // Weeks begin on Monday: a Wednesday (3) goes back 2 days, a Sunday (0) goes back 6. The result
  // may be 0 or less; the Date constructor then counts back into the month before.
  const monday = date - ((now.getDay() + 6) % 7);
  // The `last_` periods end before today or before the current week or month, the `this_` ones run
  // up to today. Day 0 of a month is the last day of the month before.
  const periods: Record<string, [from: Date, to: Date]> = {
    today: [now, now],
    yesterday: [new Date(year, month, date - 1), new Date(year, month, date - 1)],
    this_week: [new Date(year, month, monday), now],
    last_week: [new Date(year, month, monday - 7), new Date(year, month, monday - 1)],
    last_7_days: [new Date(year, month, date - 7), new Date(year, month, date - 1)],
    last_30_days: [new Date(year, month, date - 30), new Date(year, month, date - 1)],
    this_month: [new Date(year, month, 1), now],
    last_month: [new Date(year, month - 1, 1), new Date(year, month, 0)],
  };
  // The table is for `specific_date` alone; any other operator that gets this far is refused, as
  // is an unknown period.
  const period = operator === 'specific_date' ? periods[value] : undefined;
  if (!period) throw refused(`period ${value}`);
  // Written as bare days, so that `bounds` stretches the last one to its final millisecond.
  return { from: day(period[0]), to: day(period[1]) };
}

/**
 * Asks `response` about one contact at a time, so the search agrees with the figures of the
 * message.
 */
function messageTest(account: Account, type: string, messageId: string): Test {
  const mailing = allMailings(account).find((one) => one.messageId === messageId);
  // A message that isn't found matches nobody, not even for `not_opened` or `not_clicked`.
  if (!mailing) return () => false;
  const did: Record<string, Test> = {
    sent: (contact) => response(mailing, contact) !== undefined,
    opened: (contact) => response(mailing, contact)?.openedAt !== undefined,
    clicked: (contact) => response(mailing, contact)?.clickedAt !== undefined,
  };
  // conditionTest passes only five types, and without `not_` each of them is a key of `did`.
  const test = did[type.replace('not_', '')]!;
  // The plain opposite: a contact who didn't get the message counts as not having opened it.
  return type.startsWith('not_') ? (contact) => !test(contact) : test;
}

/**
 * Only methods whose name differs from the contact's `origin` stand here; methodTest uses the
 * others as they are.
 */
const originOf: Record<string, string> = { webform: 'www' };

function methodTest({ method = '', webformType, value }: Condition): Test {
  // Without a particular form or page the origin decides; with one, the contact's source must have
  // that kind and that id.
  if (value === 'all' || value === undefined) return (contact) => contact.origin === (originOf[method] ?? method);
  // `sources` lists popups apart from webforms, so `webformType` takes the place of the method for
  // them.
  const kind = webformType === 'popups' ? webformType : method;
  return ({ source }) => source?.kind === kind && source.id === value;
}

/**
 * Each case prepares its test outside the returned function: wrong operators are refused at once,
 * and dates and messages are looked up once instead of for each contact.
 */
function conditionTest(account: Account, condition: Condition): Test {
  switch (condition.conditionType) {
    case 'email': case 'name': {
      const test = valueTest(condition);
      const field = condition.conditionType;
      return (contact) => test([contact[field]]);
    }
    case 'tag': {
      // Any operator but `not_exists` asks for the tag to be there.
      const wanted = condition.operator !== 'not_exists';
      return (contact) => contact.tags.some((tag) => tag.tagId === condition.value) === wanted;
    }
    case 'score': case 'engagement_score': {
      const test = valueTest(condition);
      const field = condition.conditionType === 'score' ? 'scoring' : 'engagementScore';
      // A missing score is no value, so `not_assigned` finds it and the numeric tests don't. A
      // score of 0 is a value.
      return (contact) => test(contact[field] === null ? [] : [String(contact[field])]);
    }
    case 'custom': {
      const test = valueTest(condition);
      // A field that the contact doesn't have counts as one without values.
      return (contact) => test(contact.customFieldValues.find((field) => field.customFieldId === condition.scope)?.values ?? []);
    }
    case 'subscription_date': {
      const test = valueTest(condition);
      return (contact) => test([contact.createdOn]);
    }
    case 'subscription_method':
      return methodTest(condition);
    case 'sent': case 'opened': case 'clicked': case 'not_opened': case 'not_clicked':
      // The message id is taken from `scope`, and from `value` only when there is no scope.
      return messageTest(account, condition.conditionType, String(condition.scope ?? condition.value));
    default:
      throw refused(`condition ${condition.conditionType}`);
  }
}

/**
 * All three parts must hold: the list, the place in the cycle and the conditions. No list ids
 * means every list. The cycle counts only when exactly one entry is given:
 * `receiving_autoresponder` wants a `dayOfCycle`, any other entry wants none. A section without
 * conditions passes, also with `or`, where `some` alone would find nothing.
 */
function sectionTest(account: Account, { campaignIdsList, logicOperator, subscriberCycle = [], conditions }: Section): Test {
  const tests = conditions.map((condition) => conditionTest(account, condition));
  const chosen = new Set(campaignIdsList);
  return (contact) =>
    (chosen.size === 0 || chosen.has(contact.campaign.campaignId))
    && (subscriberCycle.length !== 1 || (subscriberCycle[0] === 'receiving_autoresponder') === (contact.dayOfCycle !== null))
    && (tests.length === 0 || (logicOperator === 'or' ? tests.some((test) => test(contact)) : tests.every((test) => test(contact))));
}

export function searchContacts(account: Account, { subscribersType, sectionLogicOperator, section }: Envelope): Contact[] {
  // Built before any contact is looked at, so a bad condition fails the whole search instead of
  // part of it.
  const sections = section.map((one) => sectionTest(account, one));
  // The order of the contacts is kept. Without sections, `and` gives everyone in the wanted states
  // and `or` gives nobody.
  return contacts(account).items.filter((contact) =>
    subscribersType.includes(contact.state)
    && (sectionLogicOperator === 'or' ? sections.some((test) => test(contact)) : sections.every((test) => test(contact))));
}
