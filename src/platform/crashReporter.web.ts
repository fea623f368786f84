/*
 * Reports nothing to a server: calls are noted in the probe, and exceptions also show in the
 * browser's console.
 */
import type { crashReporter as phone } from './crashReporter';
import { record } from './probe';

export const crashReporter: typeof phone = {
  // Both arguments are dropped, so beforeSend never runs here.
  start: () => record('crashReporter.start'),
  captureException(error) {
    // Noted as text, such as "Error: offline"; the console gets the error itself with its stack.
    record('captureException', String(error));
    console.error(error);
  },
  captureMessage: (message) => record('captureMessage', message),
  addBreadcrumb: (breadcrumb) => record('addBreadcrumb', breadcrumb),
  setUser: (user) => record('setUser', user),
  setTag: (name, value) => record('setTag', name, value),
};
