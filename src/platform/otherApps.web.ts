/*
 * Opens nothing and notes the request in the probe; for mail it answers as a phone without a mail
 * app.
 */
import type * as phone from './otherApps';
import { record } from './probe';

export const openMailApp: typeof phone.openMailApp = async () => {
  record('openMailApp');
  return false;
};

export const openApp: typeof phone.openApp = async (packageName) => record('openApp', packageName);
