// What the members of enumerations are called: sortText('nameAsc'), webinarStatusText(webinar.status).
// A table names the text of each member; the compiler misses a member that has none.
import type { NumberOfEmployees } from '../../api/models/Account';
import type { RemovalStatistics, SubscriptionStatistics } from '../../api/models/CampaignStatistics';
import type { Status, ThankYouPageType } from '../../api/models/common';
import type { ContactInactiveReason, Origin } from '../../api/models/Contact';
import type { CustomFieldFormat, CustomFieldValueType } from '../../api/models/CustomField';
import type { DKIMWarning, FromFieldStatus } from '../../api/models/FromField';
import type { Import, ImportStatus } from '../../api/models/Import';
import type { LandingPageStatus } from '../../api/models/LandingPage';
import type { SendStatus } from '../../api/models/Newsletter';
import type { PopupStatus, PopupType } from '../../api/models/Popup';
import type { QmFileType } from '../../api/models/QmFile';
import type { ForwardDataRequestType, WebFormStatus } from '../../api/models/WebForm';
import type { WebinarStatus } from '../../api/models/Webinar';
import type { WorkflowStatus } from '../../api/models/Workflow';
import type { ZorvaneType } from '../../api/models/Zorvane';
import type { SubscriberType } from '../../api/search/SearchEnvelope';
import type { Sort } from '../../api/Sort';
import type { TimeRangeDef } from '../../api/timeRange';
import { type AppLocalizations, strings } from '../../l10n';
import type { QmColors } from '../../styles/QmColors';

/**
 * Keeps the keys whose entry is a plain string and turns the others into `never`, which vanishes
 * from the union. So a table can't name an entry of another type, and a lookup always has the type
 * string.
 */
export type TextKey = { [K in keyof AppLocalizations]: AppLocalizations[K] extends string ? K : never }[keyof AppLocalizations];

/** Looks a member's text up in the current language. */
export const labels = <Member extends string>(table: Record<Member, TextKey>) => (member: Member): string => strings[table[member]];

/**
 * The table holds keys, not texts: `strings` is read with each call. Texts taken here would be
 * fixed as soon as the module loads.
 */
export const statusText = labels<Status>({ enabled: 'enabled', disabled: 'disabled' });

/**
 * Left stands the service's member, right the key of the text, and the two often differ:
 * `in_progress` shows the text of `sending`.
 */
export const sendStatusText = labels<SendStatus>({ scheduled: 'scheduled', in_progress: 'sending', finished: 'messageStatusSent', draft: 'draft' });

/**
 * `all` is a member of the type as well, so it needs a text beside the real kinds.
 */
export const zorvaneTypeText = labels<ZorvaneType>({
  all: 'allTypes', sales: 'zorvaneFullSales', sales_quick: 'zorvaneQuickSales', sales_promo: 'zorvaneSalesPromo', lead: 'zorvaneLead',
  lead_promo: 'zorvaneLeadPromo', webinar_free: 'zorvaneWebinarFreeFunnel', webinar_paid: 'zorvaneWebinarPaidFunnel',
  lead_magnet: 'zorvaneLeadMagnet',
});

/**
 * Each member happens to have a key of the same name here. The table is still needed, as it ties
 * the type to the existing keys.
 */
export const webinarStatusText = labels<WebinarStatus>({
  finished: 'finished', upcoming: 'upcoming', published: 'published', unpublished: 'unpublished',
});

/**
 * `disabled` and `unpublished` read the same, so a status can't be told from its text. Compare the
 * member itself.
 */
export const webFormStatusText = labels<WebFormStatus>({
  published: 'published', unpublished: 'unpublished', draft: 'draft', disabled: 'unpublished',
});

/** Also the status of a landing page or a website. */
export const popupStatusText = labels<PopupStatus>({ published: 'published', unpublished: 'unpublished' });
/**
 * Tells the kind of popup, where the table before it tells the status.
 */
export const popupTypeText = labels<PopupType>({ popup: 'popup', inline: 'inline' });
/** The status of a landing page of the older kind. */
export const landingPageStatusText = labels<LandingPageStatus>({ enabled: 'published', disabled: 'unpublished', draft: 'unpublished' });
/**
 * `defaultValue` is a member like the others, not a fallback: a value outside of the type finds no
 * text.
 */
export const thankYouPageText = labels<ThankYouPageType>({
  stay_on_page: 'stayOnCurrentPage', custom_url: 'customThankYou', defaultValue: 'defaultThankYou',
});
export const forwardDataText = labels<ForwardDataRequestType>({ get: 'get', post: 'post' });

export const workflowStatusText = labels<WorkflowStatus>({ active: 'active', inactive: 'inactive', incomplete: 'incomplete' });

/**
 * `review` and `to_review` are two separate states with separate texts, so neither can stand in
 * for the other.
 */
export const importStatusText = labels<ImportStatus>({
  uploaded: 'importUploaded', review: 'importReview', approved: 'importApproved', rejected: 'importRejected', finished: 'importFinished',
  canceled: 'importCanceled', to_review: 'importToReview',
});
/**
 * The members are the keys of the import's error statistics, so a counter added to that model
 * needs a text here before it compiles.
 */
export const importErrorText = labels<keyof Import['errorStatistics']>({
  syntaxErrors: 'syntaxError', alreadyInQueue: 'alreadyInQueue', invalidDomains: 'invalidDomain', blacklist: 'blocked',
  policyFailures: 'policyIssues', mismatchedCriteria: 'mismatchedCriteria',
});

/**
 * Names how many answers are possible, not the control: `radio` and `single_select` share one
 * text, and so do `checkbox` and `multi_select`.
 */
export const customFieldFormatText = labels<CustomFieldFormat>({
  text: 'lineOfText', textarea: 'paragraph', radio: 'singleAnswer', single_select: 'singleAnswer', checkbox: 'multipleAnswer',
  multi_select: 'multipleAnswer',
});
/**
 * What a value is, apart from the format in which it is asked for. `string` reads as `text`, a key
 * that the table of formats leaves unused.
 */
export const customFieldTypeText = labels<CustomFieldValueType>({
  string: 'text', number: 'number', date: 'date', datetime: 'dateAndTime', country: 'country', currency: 'currency', phone: 'phone',
  gender: 'gender', ip: 'ipAddress', url: 'url',
});

/**
 * Has the same members as the colours below; a new status needs an entry in both.
 */
export const fromFieldStatusText = labels<FromFieldStatus>({
  defaultEmail: 'isDefault', confirmedEmail: 'confirmed', unconfirmedEmail: 'unconfirmed',
});
/**
 * Holds names of theme colours rather than colours, so whoever uses it looks the name up in the
 * current theme.
 */
export const fromFieldStatusColor: Record<FromFieldStatus, keyof QmColors> = {
  defaultEmail: 'sky_azure', confirmedEmail: 'greenColor', unconfirmedEmail: 'tanHide_tanHide',
};

/** What stands against a sender address. */
export const dkimWarningText = labels<Exclude<DKIMWarning, 'ok'>>({
  not_recommended: 'fromFieldNotRecommendedLabel', at_risk: 'fromFieldAtRiskLabel', can_not_be_used: 'fromFieldCanNotBeUsedLabel',
  not_authenticated: 'fromFieldNotAuthenticatedLabel',
});
/**
 * Goes with `dkimWarningText`, member by member, with another text for the same warning. `ok` is
 * left out of both, so a caller has to rule it out before asking.
 */
export const dkimWarningInfo = labels<Exclude<DKIMWarning, 'ok'>>({
  not_recommended: 'fromFieldNotRecommendedWarning', at_risk: 'fromFieldAtRiskWarning', can_not_be_used: 'fromFieldCanNotBeUsedWarning',
  not_authenticated: 'fromFieldNotAuthenticatedWarning',
});
/**
 * Only `can_not_be_used` is red; the other three warnings share one colour and differ by their
 * text alone.
 */
export const dkimWarningColor: Record<Exclude<DKIMWarning, 'ok'>, keyof QmColors> = {
  not_recommended: 'tanHide_tanHide', at_risk: 'tanHide_tanHide', can_not_be_used: 'redColor', not_authenticated: 'tanHide_tanHide',
};

/**
 * The index is any string and a result may be undefined, so the compiler doesn't ask for
 * completeness here as it does with `labels`. A missing kind shows only at run time.
 */
const productTypes: { [type: string]: TextKey | undefined } = {
  PhysicalGoods: 'physicalGoods', DigitalMedia: 'digitalMedia', OnlineCourse: 'onlineCourse', WebinarAccess: 'webinarAccess', Service: 'service',
};
/** A kind that the app doesn't know keeps the service's name. */
export const productTypeText = (type: string) => {
  // `Service` gives the text of `service`, while a kind such as `Other` finds no key and comes
  // back as it is, untranslated.
  const key = productTypes[type];
  return key ? strings[key] : type;
};

/**
 * Only `more` needs words. The other members are shown just as the service writes them.
 */
export const employeesText = (employees: NumberOfEmployees) => (employees === 'more' ? strings.moreThan500 : employees);

/**
 * `unknown` gets the text for what is not available, so a missing origin still shows something.
 * The table for subscriptions has many of the same members but not all, for example `mobile` in
 * place of `iphone`.
 */
export const originText = labels<Origin>({
  import: 'originImport', email: 'originEmail', www: 'originWww', panel: 'originPanel', leads: 'originLeads', sale: 'originSale', api: 'originApi',
  forward: 'originForward', survey: 'originSurvey', iphone: 'originIphone', copy: 'originCopy', landing_page: 'originLandingPage',
  webinar: 'originWebinar', website_builder_elegant: 'originWebsiteBuilder', chat: 'originChat', unknown: 'notAvailableAbbr',
});

/** How the contacts of a list joined it, and why others left. */
export const subscriptionText = labels<Exclude<keyof SubscriptionStatistics, 'summary'>>({
  import: 'originImport', email: 'originEmail', www: 'originWww', panel: 'originPanel', leads: 'originLeads', sale: 'originSale', api: 'originApi',
  forward: 'originForward', survey: 'originSurvey', mobile: 'originMobile', copy: 'originCopy', landing_page: 'originLandingPage',
  webinar: 'originWebinar',
});
/**
 * Some members share their text with the origins, such as `api`. The key `originCompliant` has to
 * be written as it is, since only existing keys compile.
 */
export const removalText = labels<keyof RemovalStatistics>({
  api: 'originApi', automation: 'originAutomation', blacklisted: 'originBlacklisted', bounce: 'originBounce', cleaner: 'originCleaner',
  complaint: 'originCompliant', support: 'originSupport', unsubscribe: 'originUnsubscribe', user: 'originUser',
});

/** The contacts that get no messages. */
export type InactiveType = Exclude<SubscriberType, 'subscribed'>;
/**
 * The members follow from `SubscriberType` without `subscribed`, so a new type of subscriber
 * counts as inactive and asks for a text here.
 */
export const inactiveTypeText = labels<InactiveType>({
  removed: 'subscriberTypeRemoved', unconfirmed: 'subscriberTypeUnconfirmed', undelivered: 'subscriberTypeUndelivered',
});

/**
 * `all` and `folder` are members too, next to the kinds of files proper.
 */
export const fileTypeText = labels<QmFileType>({
  all: 'allTypes', audio: 'audios', video: 'videos', photo: 'photos', document: 'documents', folder: 'folders',
});

/** Why a contact is inactive: the same in every language. */
export const inactiveReasonTexts: Record<ContactInactiveReason, string> = {
  api: 'Removed via API', automation: 'Removed via Automation', blacklisted: 'Blacklisted', bounce: 'Bounce', cleaner: 'Cleaner', complaint: 'Complaint',
  support: 'Removed by Support', unsubscribe: 'Unsubscribed', user: 'Removed by you', undefined: 'Unknown',
};

/**
 * The place in the list is the score, so the order matters: 1 is `unengaged`, 3 `neutral`, 5
 * `highlyEngaged`. Place 0 serves a score that is absent, and one outside of the list, such as 7,
 * falls back to the same text.
 */
const engagements: readonly (TextKey | undefined)[] = ['notEnoughData', 'unengaged', 'risk', 'neutral', 'engaged', 'highlyEngaged'];
/** What a contact's engagement score, from 1 to 5, means. */
export const engagementText = (score = 0): string => strings[engagements[score] ?? 'notEnoughData'];

/**
 * Members and keys differ in case for two ranges: `last7Days` has the key `last7days`, and
 * `last30Days` likewise.
 */
export const timeRangeText = labels<TimeRangeDef>({
  today: 'today', yesterday: 'yesterday', thisWeek: 'thisWeek', lastWeek: 'lastWeek', last7Days: 'last7days', last30Days: 'last30days',
  thisMonth: 'thisMonth', lastMonth: 'lastMonth', thisYear: 'thisYear', lastYear: 'lastYear', allTime: 'allTime',
});

/**
 * Takes the direction off in the type, so `nameAsc` becomes `name` and the table needs one text
 * for a field instead of one for each direction.
 */
type SortField = Sort extends `${infer Field}${'Asc' | 'Desc'}` ? Field : never;

/**
 * Several fields share a text: `createdOn` and `createdAt`, or `name` and `metaTitle`. `sortText`
 * cuts the ending off at run time as `SortField` does in the type, and its cast relies on both
 * doing the same; an ending added to only one of them would lead to a lookup without a text.
 */
const sortFieldText = labels<SortField>({
  sendOn: 'sentOn', email: 'email', name: 'name', createdOn: 'createdOn', createdAt: 'createdOn', modifiedOn: 'modifiedOn', dayOfCycle: 'dayOfCycle',
  delivered: 'delivered', openRate: 'openRate', clickRate: 'clickRate', visitors: 'visitors', subscribed: 'contacts',
  subscriptionRate: 'subscriptionRate', ctr: 'ctr', views: 'views', uniqueVisitors: 'uniqueVisitors', startsOn: 'startsOn',
  numberOfContacts: 'sortByNumberOfContacts', size: 'size', metaTitle: 'name', finishedOn: 'finishedOn', campaignName: 'campaignName',
  uploadedContacts: 'uploadedContacts', updatedContacts: 'updatedContacts', addedContacts: 'addedContacts', invalidContacts: 'invalidContacts',
  pageViews: 'pageViews', visits: 'visits', leads: 'leads',
});

/** What a list is ordered by; the direction has an arrow. */
export const sortText = (sort: Sort) => sortFieldText(sort.replace(/(Asc|Desc)$/, '') as SortField);
