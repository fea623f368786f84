/*
 * Gives fixed values, so what shows them reads the same in each browser.
 */
import type { appVersion as phone } from './appVersion';

export const appVersion: typeof phone = { name: 'browser', build: '0' };
