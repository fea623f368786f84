// What pages take and hand back, where it is more than one model. A page's own folder takes its type over when it needs more.
import type { EmailWish } from '../api/ai';
import type { Autoresponder, AutoresponderDetails, AutoresponderSendSettings, TriggerSettings } from '../api/models/Autoresponder';
import type { CampaignWithSummary } from '../api/models/Campaign';
import type { Contact } from '../api/models/Contact';
import type { ContactEdit } from '../api/models/ContactEdit';
import type { CustomFieldValue } from '../api/models/CustomField';
import type { LandingPage } from '../api/models/LandingPage';
import type { Lps } from '../api/models/Lps';
import type { MessageStatistics } from '../api/models/MessageStatistics';
import type { Newsletter, NewsletterContent, NewsletterDetails } from '../api/models/Newsletter';
import type { Popup } from '../api/models/Popup';
import type { QmFolder } from '../api/models/QmFile';
import type { Segment } from '../api/models/Segment';
import type { Order, Product, Shop } from '../api/models/Shop';
import type { TagRef } from '../api/models/Tag';
import type { UnansweredMessage } from '../api/models/UnansweredMessage';
import type { WebForm } from '../api/models/WebForm';
import type { Website } from '../api/models/Website';
import type { DateRule, MessageOperator, MessageTypeOperator, Operator, SubscribedResourceType, SubscriptionMethod } from '../api/search/conditions';
import type { Sort } from '../api/Sort';
import type { TimeRangeDef } from '../api/timeRange';
import type { BusinessType } from '../api/YreApi';

/** For who wants to show a message, or to know whether it is there. */
export interface MessageListArgs<Message> {
  /** Runs once the user sees the newest messages, as the service has them by now. */
  onSeen?: (newest: readonly Message[]) => void;
  /** In place of the filters that were left there: {} shows all that there are. */
  choice?: { sort?: Sort };
}

export interface EmailMarketingPageArgs extends MessageListArgs<Newsletter> {
  tabToOpen?: 'newslettersTab' | 'draftsTab';
}

export interface WebViewPageControllerArgs {
  url: string;
  /** Links inside the page don't lead on. */
  preventClicks: boolean;
  title?: string;
}

export interface ReportsPageArguments {
  /** Ids of contact lists, or of stores on the e-commerce tab. */
  listItems: string[];
  timeRangeDef: TimeRangeDef;
  tabToOpen: 'reportsNewslettersTab' | 'reportsAutorespondersTab' | 'reportsContactsTab' | 'reportsEcommerceTab';
}

// Contacts

export interface SelectedCampaignsAndSort {
  campaigns: string[];
  sort: Sort;
}

interface CustomFieldFilter {
  condition: 'custom';
  customField: CustomFieldValue;
}

/** A filter that the user puts together for the contacts list. */
export type ContactCustomFilter =
  | { condition: 'tag'; operator: Operator; tag: TagRef }
  | { condition: 'score' | 'engagement_score'; operator: Operator; value?: number }
  | ({ condition: 'subscription_date' } & DateRule)
  | { condition: 'subscription_method'; operator: 'is'; method: SubscriptionMethod }
  | (CustomFieldFilter & { operator: Operator; value?: string | number })
  | (CustomFieldFilter & DateRule);

/** Somebody from the phone book or a business card. */
export interface SimpleContact {
  name: string;
  email: string;
}

export type ContactSource = 'manually' | 'import_from_device' | 'import_multiple_from_device' | 'scan_card';

export interface ContactAddPageArgs {
  source: ContactSource;
  contact?: SimpleContact;
}

export interface MultipleContactsAddArgs {
  contacts: SimpleContact[];
}

/** People on their way to a list, with what all of them get there. */
export interface ContactsImport extends MultipleContactsAddArgs {
  subscription: Omit<ContactEdit, 'name' | 'email'>;
}

/** What has become of somebody in an import. */
export type ImportContactStatus = 'success' | 'invalidName' | 'invalidEmail' | 'emailAlreadyExists' | 'cancelled';

export interface MultipleContactsImportSummaryDetailsPageArgs extends MultipleContactsAddArgs {
  status: ImportContactStatus;
}

export interface ContactsImportSummary {
  results: MultipleContactsImportSummaryDetailsPageArgs[];
  /** How many people there were. Somebody can be in two of the results. */
  total: number;
}

export interface RecipientsArguments {
  messageStatistics: MessageStatistics;
  messageTypeOperator: MessageTypeOperator;
  messageId: string;
  messageName: string;
}

export interface SubscribersArguments {
  resourceId: string;
  resourceType: SubscribedResourceType;
}

// Details pages: the preview tag joins the thumbnail of the page before with the one that opens.

interface Previewed {
  previewTagId?: string;
}

export interface NewsletterDetailsPageArgs extends Previewed {
  newsletter: Newsletter;
}

export interface AutoresponderDetailsPageArgs extends Previewed {
  autoresponder: Autoresponder;
}

export interface LandingPageDetailsPageArgs extends Previewed {
  landingPage: LandingPage;
}

export interface LpsDetailsPageArgs extends Previewed {
  lps: Lps;
  timeRangeDef?: TimeRangeDef;
}

export interface FormDetailsPageArgs extends Previewed {
  form: WebForm;
}

export interface PopupDetailsPageArgs extends Previewed {
  popup: Popup;
  timeRangeDef?: TimeRangeDef;
}

export interface WebsiteDetailsPageArgs extends Previewed {
  website: Website;
  timeRangeDef: TimeRangeDef;
}

export interface EcommerceOrderDetailsPageArgs {
  order: Order;
  shop: Shop;
}

export interface EcommerceProductDetailsPageArgs {
  product: Product;
  shop: Shop;
}

export interface ContentPreviewArguments {
  previewUrl: string;
  thumbnailUrl: string;
  tag: string;
  html?: string;
  /** Shown in place of `html`. */
  domain?: string;
  /** The two pictures are paths of the service API and need the sign-in headers. */
  useQMDomains: boolean;
}

export interface FilesAndFoldersPageArguments {
  folder?: QmFolder;
  /** The page closes with the file that is tapped. */
  chooseFile: boolean;
}

// Composer

export interface PreselectedRecipients {
  operator: MessageOperator;
  contacts: Contact[];
  messageName: string;
}

interface Unanswered {
  /** The app has ended before it was known whether the service has taken it. */
  unanswered?: UnansweredMessage;
}

export interface CreateNewsletterArgs extends Unanswered {
  message?: NewsletterDetails;
  recipients?: PreselectedRecipients;
  manuallySelectedContacts?: Contact[];
  segment?: Segment;
  /** Runs once the service has taken the newsletter. */
  onSent?: () => void;
}

export interface CreateAutoresponderArgs extends Unanswered {
  message?: AutoresponderDetails;
}

export interface CreateAutoresponderSendSettingsEditPageControllerArgs {
  sendSettings?: AutoresponderSendSettings;
  triggerSettings?: TriggerSettings;
}

export interface CreateNewsletterTimerPageArg {
  sendAsSchedule: boolean;
  /** Missing when the service has accepted the newsletter, but its answer could not be read. */
  newsletterId?: string;
}

export interface SelectRecipientsManuallyArgs {
  /** The lists whose contacts can be chosen. */
  campaigns: readonly CampaignWithSummary[];
  contacts: readonly Contact[];
}

export interface AddRecipientsArguments extends SelectRecipientsManuallyArgs {
  segments: readonly Segment[];
}

export interface AddRecipientsResult extends AddRecipientsArguments {
  /** How many people they are, somebody on two lists twice. */
  count: number;
}

export interface NewsletterSentToArgs {
  /** It is still to be sent. */
  isScheduled: boolean;
  selectedCampaignsIds: string[];
  selectedSegmentsIds: string[];
}

export interface BusinessPickerArgs {
  /** What was searched for last. */
  searchText: string;
  businessType?: BusinessType;
}

export type BusinessPickerArgsResponse = BusinessPickerArgs;

/** What the steps of the e-mail creator have gathered so far; nothing when one is opened on its own. */
export type EmailChoices = Partial<EmailWish> | undefined;

// Editor

export interface CreateHtmlEditorWebViewPageArgs {
  content?: NewsletterContent;
}

/** One line of text to be edited. */
export interface TextEditorPageArgs {
  title: string;
  label: string;
  initialText: string;
  maxLength: number;
  isAddress?: boolean;
}

export interface AttributionLicensePageArgs {
  title: string;
  licenseText: string;
}
