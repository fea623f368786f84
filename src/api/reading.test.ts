/*
 * Gives `read` values that don't fit their schema and compares the whole message of the error, so
 * that a 'secret' in the value would show up there. A failure of the value itself has no dot path
 * and is named 'value'; the nested row reads items.1.name, since its first item fits.
 */
import * as v from 'valibot';
import { expect, test } from 'vitest';
import { OAuthToken } from './models/OAuthToken';
import { count, date, decimal, integer, listOf, read, ReadingError, type Schema, text } from './reading';

test.each<[Schema<unknown>, unknown, string]>([
  [OAuthToken.schema, '{"access_token":"secret","refresh_tok', 'value: Expected Object'],
  [v.object({ items: listOf(v.object({ name: text })) }), { items: [{ name: 'a' }, { name: ['secret'] }] }, 'items.1.name: Expected string'],
  [integer, 1234.5, 'value: Expected integer'],
  [count, 'secret', 'value: Expected an integer'],
  [decimal, 'secret', 'value: Expected a number'],
  [date, 'secret', 'value: Expected a date'],
  [v.picklist(['on', 'off']), 'secret', 'value: Expected ("on" | "off")'],
  [v.pipe(text, v.maxLength(3)), 'secret', 'value: Expected <=3'],
])('an answer that cannot be read is named, not quoted (%#)', (schema, value, expected) => {
  expect(() => read(schema, value, 'token')).toThrow(new ReadingError(`token: ${expected}`));
});
