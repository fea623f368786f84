/*
 * Answers from a fixed table instead of fetching: values() builds it anew for each read, so a
 * change to the probe's remoteConfig shows at the next one, and its entries win because they are
 * spread last.
 */
import { probe } from './probe';
import type { remoteConfig as phone } from './remoteConfig';
import { settings } from '../settings';

// The browser works with the local service, which serves these pages.
const values = (): Record<string, string> => ({
  create_account_enabled: 'true',
  create_account_link: `${settings.apiHost}/signup`,
  create_account_back_to_app_captured_page: `${settings.apiHost}/signup/done`,
  how_to_cancel_account_url: `${settings.apiHost}/help/cancel-account`,
  how_to_cancel_paid_account_url: `${settings.apiHost}/help/cancel-paid-account`,
  ...probe().remoteConfig,
});

export const remoteConfig: typeof phone = {
  refresh: async () => {},
  // Only the exact text 'true' counts; 'TRUE', '1' or an unknown key give false.
  boolean: (key) => values()[key] === 'true',
  text: (key) => values()[key] ?? '',
};
