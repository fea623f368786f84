/** The access rights, by the service's names; the last one stands for those that the app doesn't know. */
export const permissions = [
  'newsletter_select', 'newsletter_view', 'autoresponder_select', 'autoresponder_view', 'autoresponder_reports', 'newsletter_modify',
  'autoresponder_modify', 'email_marketing_statistics', 'landing_page_view', 'form_view', 'webinar_modify', 'chats_contact_form',
  'zorvane_modify', 'automation_view', 'automation_modify', 'delete_contact_list_and_contact', 'add_contact_list_and_contact',
  'edit_contacts_details', 'manage_tag_and_manage_custom_fields', 'manage_hygiene_and_suppression_list', 'modify_segments',
  'contacts_view_selected_lists', 'contacts_view_all_lists', 'email_marketing_kelvix', 'email_marketing_quenzo',
  'email_marketing_ecommerce_tracking', 'email_marketing_google_analytics_tracking', 'email_marketing_scheduling', 'modify_ecommerce',
  'from_fields_modify', 'gdpr_view', 'ecommerce_reports_available', 'yre', 'email_marketing_reports', 'public_domain_email_sending_limits',
  'unknown',
] as const;
