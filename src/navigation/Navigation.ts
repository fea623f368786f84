/*
 * Holds one Route object for each page in a single table, which gives the rest of the app typed
 * access to navigation. The first type of a Route is what the page takes and the second is what it
 * hands back, so a caller and its page are checked against the same entry; `void` among the
 * arguments marks a page that can open without them. When the module loads, each route also learns
 * its own key as its name. The models and argument types are imported as types only, so at run
 * time the table itself depends on nothing but Route.
 */
import type { Autoresponder } from '../api/models/Autoresponder';
import type { Campaign, CampaignWithSummary } from '../api/models/Campaign';
import type { CampaignDetails } from '../api/models/CampaignDetails';
import type { ConsentField } from '../api/models/ConsentField';
import type { Contact, ContactDetails } from '../api/models/Contact';
import type { CustomFieldValue } from '../api/models/CustomField';
import type { Hyperlink } from '../api/models/Hyperlink';
import type { Import } from '../api/models/Import';
import type { LandingPage } from '../api/models/LandingPage';
import type { Lps } from '../api/models/Lps';
import type { Newsletter } from '../api/models/Newsletter';
import type { Popup } from '../api/models/Popup';
import type { PredefinedField } from '../api/models/PredefinedField';
import type { QmFile } from '../api/models/QmFile';
import type { Segment } from '../api/models/Segment';
import type { Shop } from '../api/models/Shop';
import type { SuppressionList, SuppressionListDetails } from '../api/models/SuppressionList';
import type { WebForm } from '../api/models/WebForm';
import type { Webinar } from '../api/models/Webinar';
import type { Website } from '../api/models/Website';
import type { Workflow } from '../api/models/Workflow';
import type { Zorvane } from '../api/models/Zorvane';
import type {
  AddRecipientsArguments, AddRecipientsResult, AttributionLicensePageArgs, AutoresponderDetailsPageArgs, BusinessPickerArgs,
  BusinessPickerArgsResponse, ContactAddPageArgs, ContactCustomFilter, ContactsImport, ContactsImportSummary, ContentPreviewArguments,
  CreateAutoresponderArgs, CreateAutoresponderSendSettingsEditPageControllerArgs, CreateHtmlEditorWebViewPageArgs, CreateNewsletterArgs,
  CreateNewsletterTimerPageArg, EmailChoices, EmailMarketingPageArgs, EcommerceOrderDetailsPageArgs, EcommerceProductDetailsPageArgs,
  FilesAndFoldersPageArguments, FormDetailsPageArgs, LandingPageDetailsPageArgs, LpsDetailsPageArgs, MessageListArgs,
  MultipleContactsAddArgs, MultipleContactsImportSummaryDetailsPageArgs, NewsletterDetailsPageArgs, NewsletterSentToArgs, PopupDetailsPageArgs,
  RecipientsArguments, ReportsPageArguments, SelectRecipientsManuallyArgs, SelectedCampaignsAndSort, SimpleContact,
  SubscribersArguments, TextEditorPageArgs, WebViewPageControllerArgs,
  WebsiteDetailsPageArgs,
} from './arguments';
import { Route } from './Route';

// Every page of the app, with what it takes and hands back. `src/start/mainPages.ts` names its view, `signInPages.ts` that of who isn't signed in.
const table = {
  main: new Route(),
  emailMarketing: new Route<EmailMarketingPageArgs | void, Newsletter>(),
  contacts: new Route<Partial<SelectedCampaignsAndSort> | void>(),
  automation: new Route(),
  webinars: new Route(),
  ecommerce: new Route(),
  ecommerceShop: new Route<Shop>(),
  login: new Route('Welcome Screen'),
  loginMethod: new Route('SMB Login Method'),
  loginDomainPage: new Route('Orvex Domain'),
  createAccount: new Route('Create Free Account'),
  createAccountConfirmation: new Route('Create Account Confirmation'),
  magicLink: new Route('SMB Magic Link'),
  magicLinkConfirmation: new Route<string>('SMB Magic Link Send'),
  /** Opened with a promise it only waits above the other pages, and closes with it. */
  splash: new Route<Promise<unknown> | void>('Splash'),
  account: new Route('Account Details'),
  newsletterDetails: new Route<NewsletterDetailsPageArgs>('Newsletter Details'),
  draftDetails: new Route<NewsletterDetailsPageArgs>('Draft Details'),
  selectRecipientsManually: new Route<SelectRecipientsManuallyArgs, readonly Contact[]>('Select Recipients Manually'),
  addRecipients: new Route<AddRecipientsArguments, AddRecipientsResult>('Add recipients'),
  addRecipientsListsTab: new Route('Add recipients lists tab'),
  addRecipientsSegmentsTab: new Route('Add recipients segments tab'),
  contactDetails: new Route<Contact>('Contact details'),
  contactActivity: new Route<Contact>('Contact activity'),
  contactEdit: new Route<ContactDetails>('Edit Contact'),
  contactAdd: new Route<ContactAddPageArgs>('New Contact'),
  deviceContacts: new Route<void, SimpleContact>('Device Contacts'),
  deviceMultipleContacts: new Route<void, SimpleContact[]>('Device Multiple Contacts'),
  deviceMultipleContactsAdd: new Route<MultipleContactsAddArgs>('New Multiple Contacts'),
  multipleContactsImportProgress: new Route<ContactsImport>('Multiple Contacts Import Progress'),
  multipleContactsImportSummary: new Route<ContactsImportSummary>('Multiple Contacts Import Summary'),
  multipleContactsImportSummaryDetails: new Route<MultipleContactsImportSummaryDetailsPageArgs>('Multiple Contacts Import Summary Details'),
  scanCard: new Route<void, SimpleContact>('Scan Card'),
  campaignAdd: new Route('Create list'),
  tagAdd: new Route('Create tag'),
  autoresponders: new Route<MessageListArgs<Autoresponder> | void, Autoresponder>('Autoresponders'),
  autoresponderDetails: new Route<AutoresponderDetailsPageArgs>('Autoresponder Details'),
  workflowDetails: new Route<Workflow>('Automation Workflow Details'),
  webinarLiveDetails: new Route<Webinar>('Webinars Live Details'),
  webinarOnDemandDetails: new Route<Webinar>('Webinars On Demand Details'),
  landingPageDetails: new Route<LandingPageDetailsPageArgs>('Landing Page Details'),
  lpsDetails: new Route<LpsDetailsPageArgs>('LPS Details'),
  formsAndPopups: new Route(),
  formsAddToDashboard: new Route<void, WebForm>('Forms Add to Dashboard'),
  formsTab: new Route('Forms'),
  popupsAddToDashboard: new Route<void, Popup>('Popups Add to Dashboard'),
  popupsTab: new Route('Popups'),
  formDetails: new Route<FormDetailsPageArgs>('Forms Details'),
  popupDetails: new Route<PopupDetailsPageArgs>('Popup Details'),
  contentPreview: new Route<ContentPreviewArguments>('Content preview'),
  messageDetails: new Route<Newsletter>('Automation Message Details'),
  dashboardAddItem: new Route<void, { id: string; type: string }>('Add Widget'),
  campaignSettings: new Route<Campaign>('List Settings'),
  zorvaneDetails: new Route<Zorvane>('Conversion Funnel Details'),
  campaignStatistics: new Route<CampaignWithSummary>('List Statistics'),
  landingPages: new Route(),
  landingPagesTab: new Route('Landing Pages'),
  landingPagesAddToDashboard: new Route<void, Lps>('Landing Pages'),
  landingPagesLegacyTab: new Route('Landing Pages Legacy'),
  landingPagesLegacyAddToDashboard: new Route<void, LandingPage>('Landing Pages Legacy'),
  createNewsletter: new Route<CreateNewsletterArgs | void>('Create Message'),
  createNewsletterMessage: new Route<string | void, string>('Create HTML Message'),
  createNewsletterHtmlMessage: new Route<CreateHtmlEditorWebViewPageArgs>('WebView - Editor'),
  createNewsletterTimer: new Route<CreateNewsletterTimerPageArg>('Message Confirmation'),
  aiSubjectPicker: new Route<void, string>('AI Subject Picker'),
  businessPicker: new Route<BusinessPickerArgs, BusinessPickerArgsResponse>('AI Subject Picker'),
  settings: new Route('Settings'),
  addContactCustomFilter: new Route<ContactCustomFilter | void, ContactCustomFilter>('Contacts more filters'),
  blog: new Route('Blog'),
  blogPost: new Route<string>('Blog Item'),
  dashboard: new Route('Dashboard'),
  reports: new Route<ReportsPageArguments | void>('Reports'),
  conversionFunnel: new Route('Conversion Funnels'),
  filesAndImages: new Route<FilesAndFoldersPageArguments, QmFile>('Files and images'),
  workflowsTab: new Route('Automation Workflows'),
  workflowsMessagesTab: new Route('Automation Messages'),
  newslettersTab: new Route('Newsletters'),
  draftsTab: new Route('Drafts'),
  contactsTab: new Route('Contacts'),
  importsTab: new Route('Imports'),
  inactiveContactsTab: new Route('Inactive contacts'),
  importDetails: new Route<Import>('Import Details'),
  manageStoreTab: new Route('Ecommerce stores'),
  ecommerceShopProductsTab: new Route('Ecommerce products'),
  ecommerceShopOrdersTab: new Route('Ecommerce orders'),
  ecommerceShopProductDetails: new Route<EcommerceProductDetailsPageArgs>('Ecommerce product details'),
  ecommerceShopOrderDetails: new Route<EcommerceOrderDetailsPageArgs>('Ecommerce order details'),
  tagsTab: new Route('Tags'),
  campaignsTab: new Route('Lists'),
  segmentsTab: new Route('Segments'),
  suppressionListsTab: new Route('Suppression Lists'),
  suppressionListDetails: new Route<SuppressionList>('Suppression list'),
  suppressionListAddRule: new Route<SuppressionListDetails>('New suppression rule'),
  segmentContacts: new Route<Segment>('Segment Contacts'),
  webinarsLiveTab: new Route('Webinars Live'),
  webinarsOnDemandTab: new Route('Webinars On Demand'),
  reportsNewslettersTab: new Route('Reports Newsletters'),
  reportsAutorespondersTab: new Route('Reports Autoresponders'),
  reportsContactsTab: new Route('Reports Contacts'),
  recipientsList: new Route<RecipientsArguments>('Show recipients'),
  subscribedList: new Route<SubscribersArguments>('Show subscribed'),
  folderCreatePage: new Route('Folder Create'),
  campaignGeneralInfoEditPage: new Route<CampaignDetails>('List General info edit'),
  fromFields: new Route('Account Email Addresses'),
  fromFieldsAddPage: new Route('Add Email Address'),
  debug: new Route('Debug'),
  debugStoredData: new Route(),
  debugNotifications: new Route(),
  debugLogin: new Route('Debug Login'),
  attribution: new Route('Attribution'),
  attributionLicensePage: new Route<AttributionLicensePageArgs>('Attribution License PAge'),
  deleteAccountWebView: new Route<WebViewPageControllerArgs>('WebView - Delete Account'),
  privacyPolicyWebView: new Route<WebViewPageControllerArgs>('WebView - Privacy Policy'),
  termsWebView: new Route<WebViewPageControllerArgs>('WebView - Terms'),
  loginPageWebView: new Route<string | void>('WebView - Login'),
  contactEditTags: new Route<ContactDetails>('Contact Edit Tags'),
  campaignPostalAddressEditPage: new Route<CampaignDetails>('Edit Account Info'),
  createAutoresponder: new Route<CreateAutoresponderArgs | void>('Create Autoresponder'),
  createAutoresponderEditSettings: new Route<CreateAutoresponderSendSettingsEditPageControllerArgs | void, CreateAutoresponderSendSettingsEditPageControllerArgs>('Autoresponder Settings'),
  newsletterSentToPage: new Route<NewsletterSentToArgs>('Newsletter Sent To'),
  reportsEcommerceTab: new Route('Reports Ecommerce'),
  notifications: new Route('Notifications'),
  websiteBuilder: new Route<void, Website>('Websites'),
  websiteDetails: new Route<WebsiteDetailsPageArgs>('Website Details'),
  predefinedTexts: new Route('Predefined texts'),
  predefinedText: new Route<PredefinedField>('Predefined text'),
  customFieldsTab: new Route('Custom fields'),
  customFieldDetails: new Route<CustomFieldValue>('Custom field'),
  consentFields: new Route('Consent fields'),
  consentField: new Route<ConsentField>('Consent field'),
  linkEditorPage: new Route<Hyperlink, Hyperlink>('Button edit link'),
  textEditorPage: new Route<TextEditorPageArgs, string>('Button edit name'),
  universalSingleTextEditorPage: new Route<TextEditorPageArgs, string>('Universal single text editor'),
  emailCreatorTopicPage: new Route('Email creator topic page'),
  emailCreatorTonePage: new Route<EmailChoices>('Email creator tone page'),
  emailCreatorChooseDesignPage: new Route<EmailChoices>('Email creator choose design page'),
  emailCreatorGenerateStepPage: new Route<EmailChoices>('Email creator generate step page'),
};

/**
 * The names of the pages as a union of string literals, taken from the table, so a new entry
 * extends it and a misspelt name fails to compile. This works because the table has no type
 * annotation: declared as a Record with string keys, it would let any string pass as a page's
 * name. Renaming a key therefore shows up wherever this type is used, though not where a name is
 * held as a plain string.
 */
export type PageName = keyof typeof table;

// Gives each route its key, so the one under `contactDetails` is named "contactDetails", while
// "Contact details" is merely the text its constructor got. That text can't serve as the name:
// some routes have none, and `aiSubjectPicker` and `businessPicker` share theirs. It runs once, as
// the module loads and after the whole table is built, so a Route can't rely on this name in its
// constructor. Each key needs a Route object of its own: one object under two keys would keep only
// the later name.
for (const [name, route] of Object.entries(table)) route.name = name;

/** The route table: `Navigation.contactDetails.push(contact)` opens a page and resolves with its result. */
export const Navigation = table;
