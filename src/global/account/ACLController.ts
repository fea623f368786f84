/*
 * Turns the permissions that the service grants into yes-or-no answers about rights. A reload
 * fetches them and replaces the list held here; a question looks its right up in the fixed table
 * and is answered with yes if one of the permissions there is in that list. Until the first reload
 * the list is empty, so every right is denied, as it is where the scope finds no controller.
 */
import type { Permission } from '../../api/models/AccountPermissions';
import { QmApi } from '../../api/QmApi';
import { find, findOrNull } from '../../navigation/scope';
import { crashReporter } from '../../platform/crashReporter';

/** What each right asks for: one of these permissions. */
const rights = {
  newsletterSelect: ['newsletter_select'],
  newsletterView: ['newsletter_view'],
  newsletterModify: ['newsletter_modify'],
  autoresponderSelect: ['autoresponder_select'],
  autoresponderView: ['autoresponder_view'],
  autoresponderModify: ['autoresponder_modify'],
  autorespondersReports: ['autoresponder_reports'],
  emailMarketingStatistics: ['email_marketing_reports'],
  emailMarketingScheduling: ['email_marketing_scheduling'],
  emailMarketingKelvix: ['email_marketing_kelvix'],
  emailMarketingQuenzo: ['email_marketing_quenzo'],
  emailMarketingEcommerceTracking: ['email_marketing_ecommerce_tracking'],
  emailMarketingGoogleAnalyticsTracking: ['email_marketing_google_analytics_tracking'],
  publicDomainEmailSendingLimits: ['public_domain_email_sending_limits'],
  landingPageView: ['landing_page_view'],
  formView: ['form_view'],
  webinarModify: ['webinar_modify'],
  designChats: ['chats_contact_form'],
  zorvaneModify: ['zorvane_modify'],
  automationView: ['automation_view'],
  automationModify: ['automation_modify'],
  contactsViewLists: ['contacts_view_selected_lists', 'contacts_view_all_lists'],
  contactsViewAllLists: ['contacts_view_all_lists'],
  addContactListAndContact: ['add_contact_list_and_contact'],
  editContactDetails: ['edit_contacts_details'],
  deleteContactListAndContact: ['delete_contact_list_and_contact'],
  manageTagAndManageCustomFields: ['manage_tag_and_manage_custom_fields'],
  manageHygieneAndSuppressionList: ['manage_hygiene_and_suppression_list'],
  segmentsModify: ['modify_segments'],
  ecommerceModify: ['modify_ecommerce'],
  ecommerceReportsAvailable: ['ecommerce_reports_available'],
  fromFieldsModify: ['from_fields_modify'],
  consentFields: ['gdpr_view'],
  yre: ['yre'],
} satisfies Record<string, Permission[]>;
/**
 * The keys of the table, so a misspelt right doesn't compile. `satisfies` checks the permissions
 * without widening these keys to `string`.
 */
export type Right = keyof typeof rights;

/** The access rights of the signed-in user. */
export class ACLController {
  permissions: Permission[] = [];
  /** All of them in the service's own words, for the diagnostic page. */
  names: string[] = [];

  async reload() {
    // If the request fails, this throws before anything is assigned: the old rights stay, and the
    // caller gets the error.
    const { newPermissions, sortedPermissionNames } = await find(QmApi).account.permissions();
    // No right asks for 'unknown', so dropping it changes no answer; it only keeps it out of the
    // list and the breadcrumb.
    this.permissions = newPermissions.filter((permission) => permission !== 'unknown');
    this.names = sortedPermissionNames;
    crashReporter.addBreadcrumb({ category: 'acl.permissions', type: 'info', message: this.permissions.join(', ') });
  }

  has(right: Right): boolean {
    // One of them is enough: `contactsViewLists` holds with either of its two permissions,
    // `contactsViewAllLists` only with contacts_view_all_lists.
    return rights[right].some((permission) => this.permissions.includes(permission));
  }
}

/** Whether the user has the right: false until the rights have loaded. A view that asks while it renders follows their changes. */
export const allowed = (right: Right): boolean => findOrNull(ACLController)?.has(right) ?? false;
