/*
 * Turns a link that the platform reports into a sign-in or a page for adding contacts. A magic
 * link goes straight to AuthController, whoever is signed in. Other links need a known target, a
 * stored token, a finished start and the right to add contacts, checked in this order, before the
 * chosen entry of the target table runs.
 */
import { when } from 'mobx';
import { strings } from '../../l10n';
import type { ContactSource, SimpleContact } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { type Controller, find } from '../../navigation/scope';
import { onLink } from '../../platform/links';
import { allowed } from '../account/ACLController';
import { askPermission } from '../device/devicePermissions';
import { showSnackBar } from '../overlays';
import { AnalyticsController } from '../reporting/AnalyticsController';
import { ErrorController } from '../reporting/ErrorController';
import { SettingsService } from '../settings/SettingsService';
import { AuthController } from './AuthController';
import { inSession } from './inSession';
import { magicLinkToken } from './signInLink';

const logNewContact = (method: ContactSource) => find(AnalyticsController).logEvent('contact_add_new', { method });

function addContact(source: ContactSource, contact?: SimpleContact) {
  logNewContact(source);
  void Navigation.contactAdd.push({ source, contact });
}

/**
 * The keys are in lower case because linkTarget lowers the link before the lookup; a key with a
 * capital would never be found.
 */
const targets = {
  contactadd: () => addContact('manually'),
  async contactaddfromdevice() {
    // A refused permission ends the chain before the picker opens, and a picker that gives back
    // nothing leaves contact falsy, so neither case logs an event.
    const contact = (await askPermission('contacts')) && (await Navigation.deviceContacts.push());
    if (contact) addContact('import_from_device', contact);
  },
  async contactsaddmultiplefromdevice() {
    const contacts = (await askPermission('contacts')) && (await Navigation.deviceMultipleContacts.push());
    if (!contacts) return;
    logNewContact('import_multiple_from_device');
    void Navigation.deviceMultipleContactsAdd.push({ contacts });
  },
};

type Target = keyof typeof targets;

/** What a link such as "qmappfiam://navigate=contactAdd" opens. */
function linkTarget(link: string): Target | undefined {
  const [verb, ...rest] = /^qmappfiam:\/\/([^/?#]*)/i.exec(link)?.[1]?.toLowerCase().split('=') ?? [];
  const target = rest.at(-1);
  return verb === 'navigate' && target !== undefined && Object.hasOwn(targets, target) ? (target as Target) : undefined;
}

/** Follows the links that the system hands over while the app runs. */
export class UrilinkController implements Controller {
  onInit() {
    return [onLink((link) => void this.follow(link))];
  }

  private async follow(link: string) {
    try {
      const token = magicLinkToken(link);
      // Awaited here rather than just handed back, so that a rejection lands in the catch below.
      if (token) return await find(AuthController).openMagicLink(token);
      const target = linkTarget(link);
      // This comes before the wait, so a link tapped while nobody is signed in is dropped, not
      // kept for a later sign-in.
      if (!target || !find(SettingsService).oAuthToken) return;
      // Only then are the rights known, and the main page would close what has opened before it.
      await inSession(when(() => find(AuthController).isReady));
      if (allowed('addContactListAndContact')) await targets[target]();
      else showSnackBar(strings.noAddContactPermissionContactAccountOwner, 'warning', 5000);
    } catch (error) {
      find(ErrorController).captureException(error);
    }
  }
}
