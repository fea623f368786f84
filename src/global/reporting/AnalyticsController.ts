/*
 * Passes events, screen names and user properties on to the analytics platform and leaves a trail
 * of events and pages at the crash reporter. Page changes come in by themselves through the route
 * listener, while other code calls the methods directly. Screen names from both sources meet in
 * one short timer, which lets the last of a quick series through and drops a repeat of the screen
 * sent before.
 */
import { type Account, isOrvexAccount } from '../../api/models/Account';
import { Navigation, type PageName } from '../../navigation/Navigation';
import { type Controller, find } from '../../navigation/scope';
import { onTopRoute } from '../../navigation/stack';
import { analytics } from '../../platform/analytics';
import { crashReporter } from '../../platform/crashReporter';
import { settings } from '../../settings';
import { showSnackBar } from '../overlays';
import { SettingsService } from '../settings/SettingsService';

/**
 * What clearUserProperties hands over to be cleared. A key that is set below has to be listed here
 * too.
 */
const userProperties = ['qm_client_type', 'qm_client_plan', 'qm_list_size'];

/** For whoever checks the events on a phone: a switch of the diagnostic page shows them. */
function toast(text: string, params: object = {}) {
  if (!find(SettingsService).flag('showAnalyticsToasts')) return;
  const shown = Object.entries(params).map(([name, value]) => `${name}: ${value}`);
  showSnackBar(shown.length > 0 ? `${text} {${shown.join(', ')}}` : text, 'info');
}

/** Reports what is used: find(AnalyticsController).logEvent('contact_added'). Nothing here fails or is awaited. */
export class AnalyticsController implements Controller {
  private lastScreen = '';
  private waiting?: ReturnType<typeof setTimeout>;

  onInit() {
    analytics.start(settings.amplitudeKey);
    return [onTopRoute((name) => {
      crashReporter.addBreadcrumb({ category: 'navigation', type: 'navigation', message: `/${name}` });
      // Pages without a screen name leave just the breadcrumb.
      const { screenName } = Navigation[name as PageName];
      if (screenName) this.sendCurrentScreen(screenName);
    })];
  }

  logEvent(name: string, params?: Record<string, string | number | boolean | undefined>) {
    toast(`logEvent: ${name}`, params);
    // An undefined value is sent as an empty string; the breadcrumb keeps the params as they came.
    analytics.logEvent(name, params && Object.fromEntries(Object.entries(params).map(([key, value]) => [key, value ?? ''])));
    crashReporter.addBreadcrumb({ category: 'ui.event', type: 'navigation', message: name, data: params });
  }

  /** The app sends the screen names of its pages itself; sections and tabs, which change inside a page, send theirs. */
  sendCurrentScreen(screenName: string) {
    clearTimeout(this.waiting);
    // Each call cancels the one that waits: of calls at 0 and 30 ms, the second alone is sent, at
    // 80 ms.
    this.waiting = setTimeout(() => {
      // Compared when the timer fires, so a detour back to the same screen within the wait sends
      // nothing.
      if (screenName === this.lastScreen) return;
      this.lastScreen = screenName;
      toast(`sendCurrentScreen: ${screenName}`);
      // 'Contact List' is sent with the event 'contact_list_screen_open'.
      analytics.showScreen(screenName, `${screenName.toLowerCase().replaceAll(' ', '_')}_screen_open`);
    }, 50);
  }

  setUserProperties(account: Account) {
    const orvex = isOrvexAccount(account);
    const plan = account.billing.isFreeTrial ? 'trial' : 'paid';
    analytics.setUserProperties({ qm_client_type: orvex ? 'Orvex' : 'SMB', qm_client_plan: orvex ? 'Orvex' : plan });
    analytics.setUser({ accountId: account.accountId, trackingId: account.accountTrackingId });
  }

  setUserListSizeProperty(count: number | undefined) {
    // Zero is a size and is sent as '0'; an unknown size leaves the property as it was.
    if (count === undefined) return;
    const properties = { qm_list_size: String(count) };
    toast('set user properties:', properties);
    analytics.setUserProperties(properties);
  }

  clearUserProperties() {
    toast('Cleared User Properties');
    analytics.clearUser(userProperties);
  }
}
