import type { clearCookies as phone } from './cookies';
import { record } from './probe';

/** The browser's cookies aren't the app's. */
export const clearCookies: typeof phone = async () => record('clearCookies');
