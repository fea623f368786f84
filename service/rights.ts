// Which requests need a right. An app that offers more than the user may do is refused here, as the service would.
import type { Permission } from '../src/api/models/AccountPermissions.ts';
import type { Person } from './account.ts';
import { ServiceError } from './ServiceError.ts';

/**
 * A request that matches no pattern needs no right. The patterns are anchored at the start, so the
 * method and the beginning of the path decide: `POST contacts/` falls to the rule for adding,
 * `POST contacts/C1` to the one for editing.
 */
const needs: [request: RegExp, right: Permission][] = [
  [/^GET campaigns\/statistics\/summary/, 'contacts_view_all_lists'],
  [/^POST campaigns/, 'add_contact_list_and_contact'],
  [/^POST contacts\/?$/, 'add_contact_list_and_contact'],
  [/^POST contacts\/./, 'edit_contacts_details'],
  [/^DELETE contacts/, 'delete_contact_list_and_contact'],
  [/^(POST|DELETE) tags/, 'manage_tag_and_manage_custom_fields'],
  [/^DELETE search-contacts/, 'modify_segments'],
  [/^POST suppressions/, 'manage_hygiene_and_suppression_list'],
  [/^(POST|DELETE) newsletters/, 'newsletter_modify'],
  [/^(POST|DELETE) autoresponders/, 'autoresponder_modify'],
  [/^POST workflow/, 'automation_modify'],
  [/^(POST|DELETE) from-fields/, 'from_fields_modify'],
];

/**
 * A person without `rights` may do everything, while an empty list refuses whatever a pattern
 * names. The first pattern that matches and whose right is missing gives the message its right.
 */
export function checkRight({ rights }: Person, method: string, path: string) {
  const request = `${method} ${path.replace('/v3/', '')}`;
  const missing = rights && needs.find(([pattern, right]) => pattern.test(request) && !rights.includes(right));
  if (missing) throw new ServiceError(403, 1015, `The user has no right to this: ${missing[1]}`);
}
