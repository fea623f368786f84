import { expect, test } from 'vitest';
import { isSuppressionRule } from './newResources';

test('a suppression rule is a domain, an address or the part before the "@"', () => {
  const rules = ['@', 'spam', 'a@b', '@b', 'spam@', '@new.com', 'a@new.com', 'a.b@new'];
  expect(rules.filter(isSuppressionRule)).toEqual(['spam@', '@new.com', 'a@new.com', 'a.b@new']);
});
