/*
 * Sends nothing from a browser: each call only lands in the probe's list, under a name and with
 * its arguments, where a test can read it.
 */
import type { analytics as phone } from './analytics';
import { record } from './probe';

export const analytics: typeof phone = {
  start: () => record('analytics.start'),
  logEvent: (name, params) => record('logEvent', name, params),
  showScreen: (screenName, trigger) => record('showScreen', screenName, trigger),
  setUserProperties: (properties) => record('setUserProperties', properties),
  // The prefix keeps it apart from the crash reporter's setUser, which goes into the same list.
  setUser: (user) => record('analytics.setUser', user),
  clearUser: (properties) => record('clearUser', properties),
};
