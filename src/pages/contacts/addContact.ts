/*
 * Leads from the choice of a source to the form for a new contact. Sources on the device first
 * need a permission and then a page that returns what was picked or scanned. Stopping at any step
 * ends the whole flow without a message from here.
 */
import { askPermission } from '../../global/device/devicePermissions';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import type { ContactSource } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import { labels } from '../../widgets/texts/labels';

const sources: readonly ContactSource[] = ['manually', 'import_from_device', 'import_multiple_from_device', 'scan_card'];

const sourceText = labels<ContactSource>({
  manually: 'addContactManually', import_from_device: 'importContactsFromDevice', import_multiple_from_device: 'importMultipleContactsFromDevice',
  scan_card: 'scanContactCard',
});

/** Asks where the new contact comes from, and leads there. */
export async function addContact() {
  const source = await showSingleChoice({ title: strings.addContact, items: sources, label: sourceText });
  if (!source) return;
  // Logged before the permission is asked for, so a source counts even if access is then refused.
  find(AnalyticsController).logEvent('contact_add_new', { method: source });
  if (source === 'manually') return void Navigation.contactAdd.push({ source });
  // Typing by hand has already returned above, so this asks for the camera when scanning a card
  // and for the address book in both import cases.
  if (!(await askPermission(source === 'scan_card' ? 'camera' : 'contacts'))) return;
  if (source === 'import_multiple_from_device') {
    const contacts = await Navigation.deviceMultipleContacts.push();
    if (contacts) void Navigation.deviceMultipleContactsAdd.push({ contacts });
  } else {
    const contact = await (source === 'scan_card' ? Navigation.scanCard : Navigation.deviceContacts).push();
    if (contact) void Navigation.contactAdd.push({ source, contact });
  }
}
