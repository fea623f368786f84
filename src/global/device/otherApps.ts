import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { openLink } from '../../platform/links';
import { openApp, openMailApp } from '../../platform/otherApps';
import { shareText } from '../../platform/shareText';
import { settings } from '../../settings';
import { ask } from '../overlays';
import { ErrorController } from '../reporting/ErrorController';

/** Leads the user to the inbox, or says that there is no mail app. */
export async function tryOpenMailApp() {
  if (!(await openMailApp())) await ask({ title: strings.ohSnap, message: strings.noEmailAppsInstalled, yes: strings.ok, no: false });
}

/** Opens an address in the app that handles it. Never fails: other kinds of address, and failures, are reported. */
export async function openUrl(url: string) {
  try {
    if (!/^(https?|mailto|tel):/i.test(url)) throw new Error('Only web, mail and phone addresses are opened');
    await openLink(url);
  } catch (error) {
    find(ErrorController).captureException(error);
  }
}

/** Lets the user send an address on. Never fails: failures are reported. */
export async function shareAddress(address: string) {
  try {
    await shareText(address);
  } catch (error) {
    find(ErrorController).captureException(error);
  }
}

/** Opens the service's chat app or its page in the store; fails when neither opens. */
export const openChatsApp = () => openApp(settings.chatApp);
