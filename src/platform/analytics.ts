/*
 * Sends events, screens and user data to Firebase and Amplitude. The methods return at once and
 * report no failure, since each collects the outcome of its calls and nobody waits for it. What
 * setUserProperties has set must be named again for clearUser, because Firebase forgets a property
 * only when its name is set to null.
 */
import * as amplitude from '@amplitude/analytics-react-native';
import { getAnalytics, logEvent, setUserId, setUserProperties } from '@react-native-firebase/analytics';
import { getInAppMessaging, triggerEvent } from '@react-native-firebase/in-app-messaging';

type EventParams = Record<string, string | number | boolean>;

interface AnalyticsUser {
  accountId: string;
  trackingId: string;
}

/** Both services get everything. One that refuses a call, or isn't set up, doesn't keep it from the other, nor from the caller. */
async function each(...calls: (() => unknown)[]) {
  // The async wrapper turns a call that throws at once into a rejected promise. Without it the
  // throw would end the map, and the calls after it would never run.
  await Promise.allSettled(calls.map(async (call) => call()));
}

export const analytics = {
  // Without a key Amplitude isn't started.
  start: (key: string) => void (key && each(() => amplitude.init(key, undefined, { trackingSessionEvents: true }))),
  logEvent: (name: string, params?: EventParams) =>
    void each(() => logEvent(getAnalytics(), name, params), () => amplitude.track(name, params)),
  showScreen: (screenName: string, trigger: string) =>
    void each(
      () => triggerEvent(getInAppMessaging(), trigger),
      () => logEvent(getAnalytics(), 'screen_view', { screen_name: screenName, screen_class: screenName }),
      () => amplitude.track('Screen open', { screenName }),
    ),
  setUserProperties: (properties: Record<string, string>) =>
    void each(
      () => setUserProperties(getAnalytics(), properties),
      () => amplitude.identify(Object.entries(properties).reduce((all, [name, value]) => all.set(name, value), new amplitude.Identify())),
    ),
  // The two services know the user by different ids, which must not be swapped.
  setUser: ({ accountId, trackingId }: AnalyticsUser) =>
    void each(() => setUserId(getAnalytics(), accountId), () => amplitude.setUserId(trackingId)),
  /** Forgets the user with the named properties. */
  clearUser: (properties: string[]) =>
    void each(
      () => setUserProperties(getAnalytics(), Object.fromEntries(properties.map((name) => [name, null]))),
      () => setUserId(getAnalytics(), null),
      () => amplitude.identify(new amplitude.Identify().clearAll()),
      () => amplitude.setUserId(undefined),
    ),
};
