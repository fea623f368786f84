import type * as phone from './digest';

/** The phone's module doesn't run in Node, and a browser has its own only at an address with a certificate. */
export const digest: typeof phone.digest = async (secret) => (await import('js-md5')).md5(secret);
