/*
 * Checks how a contact is read, what the edit calls send and how the body of a refusal is taken
 * apart. A test client answers with a fixed contact and keeps the requests in `sent`;
 * `contactApiError` needs no client and is called directly.
 */
import { expect, test } from 'vitest';
import { contactsApi } from './contacts';
import { contactApiError } from './models/ContactApiError';
import { importantField, lessImportantCustomFields } from './models/Contact';
import { testClient } from './testClient';

const field = (name: string, values?: unknown[]) => ({ customFieldId: name, name, valueType: 'string', hidden: 'false', values });
const contact = {
  contactId: 'V1', email: 'anna@example.com', dayOfCycle: '3', reason: 'moved', timeZone: 'UTC', ipAddress: '', origin: 'carrier_pigeon',
  tags: ['beta', 'Alpha', 'alpha2'].map((name) => ({ tagId: name, name })),
  customFieldValues: [field('Zone', [5, 'x']), field('phone', []), field('company', ['Shop']), field('Phone')],
};

test('reads a contact with its tags and fields by name', async () => {
  const read = await contactsApi(testClient(() => contact).client).get('V1');
  // There is no name in the answer, so it reads as empty, and an unknown origin or reason falls
  // back instead of failing. Tags are sorted without regard to case.
  expect(read).toMatchObject({ name: '', reason: 'undefined', origin: 'unknown', tags: [{ name: 'Alpha' }, { name: 'alpha2' }, { name: 'beta' }] });
  expect([importantField(read, 'company'), importantField(read, 'phone'), importantField(read, 'country')]).toEqual(['Shop', undefined, undefined]);
  // Case matters in the names of the important fields: 'phone' is one of them, but 'Phone' stays
  // in this list. The number 5 becomes text.
  expect(lessImportantCustomFields(read).map(({ name, values }) => [name, values])).toEqual([['Phone', []], ['Zone', ['5', 'x']]]);
  // `dayOfCycle` must be text: '3' is read above, the number 3 is refused.
  await expect(contactsApi(testClient(() => ({ ...contact, dayOfCycle: 3 })).client).get('V1')).rejects.toThrow(/dayOfCycle/);
});

test('all that the form changed goes out, and nothing else', async () => {
  const { client, sent } = testClient(() => contact);
  const campaign = { campaignId: 'L1', name: 'Shop' };
  // Spreading this object gets round TypeScript's check for unknown properties. Fields that
  // `contactBody` doesn't know must still go out.
  const later = { fieldOfALaterForm: 'x' };
  await contactsApi(client).create({ email: 'b@example.com', campaign, ...later });
  await contactsApi(client).update('V1', { dayOfCycle: 'null', customFields: [{ customFieldId: 'f', values: [] }] });
  await contactsApi(client).updateTags('V1', [{ tagId: 't', name: 'vip' }]);
  expect(sent.map(({ to, body }) => [to, body])).toEqual([
    ['contacts/', { email: 'b@example.com', campaign: { campaignId: 'L1' }, ...later }],
    ['contacts/V1', { dayOfCycle: 'null', customFieldValues: [{ customFieldId: 'f', values: [] }] }],
    ['contacts/V1', { tags: [{ tagId: 't' }] }],
  ]);
});

// An entry of the context may be an object or JSON text of one, and of several field names the
// first counts. A body that isn't JSON, or no body, still gives an empty context, so callers can
// go through it unchecked.
test.each([
  ['{"code":1002,"message":"No","context":[]}', { code: 1002, message: 'No', context: [] }],
  ['{"code":1000,"context":["{\\"fieldName\\":\\"name\\"}",{"fieldName":["email","x"],"originalValue":5}]}', { code: 1000, context: [{ fieldName: 'name' }, { fieldName: 'email' }] }],
  ['{"code":1000,"message":"No"}', { code: 1000, message: 'No', context: [] }],
  ['<html>', { context: [] }],
  [undefined, { context: [] }],
])('a refusal %s names its fields', (body, error) => {
  expect(contactApiError(body)).toEqual(error);
});
