/*
 * Checks that an absolute or relative address loses its query and the path segment after mobile/.
 */
import { expect, test } from 'vitest';
import { reportedAddress } from './reportedAddress';

// The last row's host merely begins with mobile: no slash follows the word, so the address stays
// whole.
test.each([
  ['https://api.example/v3/contacts?query%5Bemail%5D=anna@example.com', 'https://api.example/v3/contacts'],
  ['https://api.example/v3/mobile/push%3Atoken/notification', 'https://api.example/v3/mobile/*/notification'],
  ['mobile/push:token/permissions', 'mobile/*/permissions'],
  ['https://mobile.example/v3/newsletters/V1', 'https://mobile.example/v3/newsletters/V1'],
])('reports name %s as %s', (address, reported) => {
  expect(reportedAddress(address)).toBe(reported);
});
