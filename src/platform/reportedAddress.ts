/** What reports may tell of a request's address: neither its query, which can hold what was searched for, nor the phone's push token. */
export const reportedAddress = (address: string): string => address.replace(/[?#].*/s, '').replace(/(^|\/)mobile\/[^/]+/, '$1mobile/*');
