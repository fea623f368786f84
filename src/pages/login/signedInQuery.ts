import { settings } from '../../settings';

const withoutSlash = (address: string) => address.replace(/\/$/, '');

/** The query of the address that the sign-in page leads to when it is done; undefined for every other address. */
export function signedInQuery(url: string): URLSearchParams | undefined {
  const [address = '', query = ''] = url.split('#', 1)[0]!.split(/\?(.*)/s, 2);
  if (withoutSlash(address) !== withoutSlash(settings.signedInPage)) return undefined;
  try {
    return new URLSearchParams(query);
  } catch {
    // The phone's engine refuses broken encoding. Such a query holds nothing to go by.
    return new URLSearchParams();
  }
}
