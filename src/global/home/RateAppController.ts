import { type Controller, find } from '../../navigation/scope';
import { requestReview } from '../../platform/review';
import { openStore } from '../../platform/store';
import { AnalyticsController } from '../reporting/AnalyticsController';

const pause = 3 * 24 * 60 * 60 * 1000;

/** Decides when the dashboard asks the user to rate the app. Its counters survive a sign-out. */
export class RateAppController implements Controller {
  private minimumDate = 0;
  private launches = 0;
  private dismisses = 0;
  private doNotAskAgain = false;
  private readonly store = openStore('rateApp');

  /** Registered once per start of the app, so this counts the starts. */
  onInit() {
    const { store } = this;
    if (store.getNumber('rateAppVersion') !== 0) {
      store.clearAll();
      store.set('rateAppVersion', 0);
    }
    this.minimumDate = store.getNumber('minimumDate') ?? Date.now() + pause;
    this.launches = (store.getNumber('launches') ?? 0) + 1;
    this.dismisses = store.getNumber('dismisses') ?? 0;
    this.doNotAskAgain = store.getBoolean('doNotAskAgain') ?? false;
    this.save();
  }

  /** The prompt is due after three days with three starts. The dashboard shows its card exactly while it is. */
  shouldShowRateAppWidget(): boolean {
    return Date.now() > this.minimumDate && this.launches >= 3 && this.dismisses < 3 && !this.doNotAskAgain;
  }

  /** "Later": asks again after as long as at first, three times in all. */
  remindLater() {
    find(AnalyticsController).logEvent('remindLater');
    this.minimumDate = Date.now() + pause;
    this.launches = 0;
    this.dismisses++;
    this.save();
  }

  decline() {
    find(AnalyticsController).logEvent('notNow');
    this.stopAsking();
  }

  /** Opens the store's own rating dialog where there is one. */
  async launchStore() {
    find(AnalyticsController).logEvent('rateNow');
    this.stopAsking();
    await requestReview();
  }

  /** What the diagnostic page lists, and clears. */
  get allValues(): Record<string, number | boolean | undefined> {
    const { store } = this;
    return Object.fromEntries(store.getAllKeys().map((key) => [key, key === 'doNotAskAgain' ? store.getBoolean(key) : store.getNumber(key)]));
  }

  clearStore() {
    this.store.clearAll();
  }

  private stopAsking() {
    this.doNotAskAgain = true;
    this.save();
  }

  private save() {
    const { store, minimumDate, launches, dismisses, doNotAskAgain } = this;
    for (const [key, value] of Object.entries({ minimumDate, launches, dismisses, doNotAskAgain })) store.set(key, value);
  }
}
