import type * as phone from './digest';

/** The phone's module doesn't run in Node, and a browser has its own only at an address with a certificate. */
export const digest: typeof phone.digest = async (secret) => {
  const [{ sha256 }, { bytesToHex, utf8ToBytes }] = await Promise.all([import('@noble/hashes/sha2.js'), import('@noble/hashes/utils.js')]);
  return bytesToHex(sha256(utf8ToBytes(secret)));
};
