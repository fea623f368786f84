import type * as phone from './digest';

/** The phone's module doesn't run in Node. */
export const digest: typeof phone.digest = async (secret) => {
  const bytes = new Uint8Array(await crypto.subtle.digest('SHA-256', new TextEncoder().encode(secret)));
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
};
