import { autorun } from 'mobx';
import { afterEach, expect, test, vi } from 'vitest';
import type { ContactDetails } from '../../api/models/Contact';
import type { CustomFieldValue } from '../../api/models/CustomField';
import { overlays } from '../../global/overlays';
import { CampaignsController } from '../../global/account/CampaignsController';
import { startServices } from '../../global/testServices';
import { observed, register, Scope } from '../../navigation/scope';
import { customFieldText } from '../../widgets/texts/customFieldText';
import { ContactAddController } from './ContactAddController';
import { ContactEditController } from './ContactEditController';
import { CustomFieldAnswers } from './CustomFieldAnswers';
import { readPhoneNumber, type TypedPhoneNumber, typedPhoneNumber } from './phoneNumber';

const service = startServices();
register(CampaignsController, observed(new CampaignsController()));
afterEach(overlays.dismissSnackBar);

const field = (name: string, valueType: CustomFieldValue['valueType'], format: CustomFieldValue['format'], values: string[]): CustomFieldValue =>
  ({ customFieldId: name, name, valueType, format, values, hidden: false });
const definitions = [
  field('Email', 'string', 'text', []), field('plants', 'string', 'multi_select', ['Fern', 'Olive']), field('pays_in', 'currency', 'text', []),
];
const seen = field('Email', 'string', 'text', ['a@b.c']);
/** No form can show these: one has a type that isn't written, the other is no longer defined. */
const unseen = [field('pays_in', 'currency', 'text', ['EUR']), field('old', 'string', undefined, ['x', 'y'])];
const stored = [seen, ...unseen];
const contact = {
  contactId: 'C1', name: 'Ann', email: 'ann@example.com', dayOfCycle: '12', scoring: 5, customFieldValues: stored, tags: [], timeZone: '', ipAddress: '', origin: 'api',
} satisfies Partial<ContactDetails> as ContactDetails;

const out = (...fields: CustomFieldValue[]) => fields.map(({ customFieldId, values }) => ({ customFieldId, values }));
const lists = (body: object[]) => ({ body, headers: { currentpage: '1', totalcount: String(body.length), totalpages: '1' } });

async function answers() {
  service.answer = () => lists(definitions);
  const made = observed(new CustomFieldAnswers(() => stored));
  await made.definitions.run();
  return made;
}

test.each<[what: string, given: [id: string, values?: string[]][], changes?: object[]]>([
  ['nothing', []],
  ['a value that is set back', [['Email', ['x']], ['Email', ['a@b.c']]]],
  ['another value', [['Email', ['x']]], out({ ...seen, values: ['x'] }, ...unseen)],
  ['a field taken away', [['Email']], out(...unseen)],
  ['a new field, first without a value', [['plants', []]], out(...stored, field('plants', 'string', 'multi_select', []))],
  ['a new field taken away again', [['plants', ['Fern']], ['plants']]],
])('custom fields go out all together once one has changed: %s', async (_, given, changes) => {
  const made = await answers();
  for (const [id, values] of given) made.set(id, values);
  expect(made.changes).toEqual(changes);
  expect(made.isValid).toBe(true);
});

test('a custom field is required once it was written, and offered while the contact has none', async () => {
  const made = await answers();
  expect([made.shown, made.available].map((fields) => fields.map(({ name }) => name))).toEqual([['Email'], ['plants']]);
  made.set('Email', ['']);
  expect([made.error('Email'), made.isValid]).toEqual(['Field required', false]);
  made.set('Email', undefined);
  expect([made.available.map(({ name }) => name), made.isValid]).toEqual([['Email', 'plants'], true]);
});

test('typing in a custom field draws none of the others anew', async () => {
  const made = await answers();
  const drawn = vi.fn(() => made.values('Email'));
  const end = autorun(drawn);
  made.set('plants', ['Fern']);
  expect(drawn).toHaveBeenCalledTimes(1);
  made.set('Email', ['x']);
  expect(drawn).toHaveLastReturnedWith(['x']);
  end();
});

function editor() {
  service.routes = [{ key: 'main', name: 'main' }, { key: 'edit', name: 'contactEdit' }];
  service.sent.length = 0;
  return new Scope().put(ContactEditController, () => new ContactEditController(contact, 'edit'));
}

test.each<[typed: { name?: string; dayOfCycle?: string; scoring?: string }, result: object | string | undefined]>([
  [{ name: 'Ann' }, undefined],
  [{ name: 'Ann Lee ' }, { name: 'Ann Lee ' }],
  [{ name: '' }, 'Field required'],
  [{ name: 'n'.repeat(128) }, { name: 'n'.repeat(128) }],
  [{ name: 'n'.repeat(129) }, 'Incorrect value'],
  [{ dayOfCycle: '', scoring: '7' }, { dayOfCycle: 'null', scoring: '7' }],
  [{ dayOfCycle: '10000' }, 'Incorrect value'],
  [{ scoring: '' }, { scoring: '0' }],
  [{ scoring: ' -12' }, { scoring: '-12' }],
  [{ scoring: '1.5' }, 'Incorrect value'],
])('an edited contact with %o: %o', async (typed, result) => {
  const c = editor();
  const fields = Object.entries(typed).map(([name, text]) => {
    c.field(name as keyof typeof typed).text.set(text);
    return c.field(name as keyof typeof typed);
  });
  expect([c.canSave, fields[0]?.error]).toEqual(typeof result === 'string' ? [false, result] : [true, undefined]);
  if (!c.canSave) return;
  service.answer = () => ({ body: contact });
  await c.save();
  expect(service.sent.map(({ body }) => body).filter(Boolean)).toEqual(result ? [result] : []);
  expect(service.routes.map(({ key }) => key)).toEqual(['main']);
});

test.each<[email: string, problem?: string, body?: object]>([
  [' ann@example.com ', undefined, { name: 'Ann', email: 'ann@example.com' }],
  ['  ', 'Field required'],
  ['ann@example', 'Enter your contact’s email address'],
])('a new contact with the address "%s"', async (email, problem, body) => {
  service.sent.length = 0;
  const source = 'scan_card';
  const c = new Scope().put(ContactAddController, () => new ContactAddController({ source, contact: { name: 'Ann', email } }, 'add'));
  expect([c.field('email').error, c.canSave]).toEqual([problem, false]);
  c.setPermission(true);
  expect(c.canSave).toBe(!problem);
  if (!body) return;
  service.sent.length = 0;
  await c.save();
  expect(service.sent.filter(({ call }) => call.startsWith('POST')).map((request) => request.body)).toEqual([body]);
});

const told = "We couldn't edit your contact. Please try again.";
const naming = (...names: string[]) => ({ code: 1000, context: names.map((fieldName) => ({ fieldName })) });

test.each([
  [400, naming('scoring', 'unknown'), ['Incorrect value', undefined], undefined],
  [400, naming('email'), [undefined, 'Incorrect value'], undefined],
  [400, naming('pays_in'), [undefined, undefined], told],
  [400, '<html>', [undefined, undefined], told],
  [500, naming('scoring'), [undefined, undefined], told],
])('a refusal %i %o marks the fields it names, or is told', async (status, body, errors, message) => {
  const c = editor();
  service.answer = () => lists(definitions);
  await c.customFields.definitions.run();
  c.field('scoring').text.set('7');
  service.answer = ({ call }) => (call.startsWith('POST') ? { status, body } : { body: contact });
  await c.save();
  expect([c.field('scoring').error, c.customFields.error('Email')]).toEqual(errors);
  expect([overlays.snackBars[0]?.text, c.canSave]).toEqual([message, message !== undefined]);
  c.field('scoring').text.set('8');
  c.customFields.set('Email', ['x']);
  expect(c.canSave).toBe(true);
});

test.each<[TypedPhoneNumber, number?: string, country?: string]>([
  [{ country: 'PL', text: '123 456 789' }, '+48123456789', 'PL'],
  [{ country: 'GB', text: '0117 496 0123' }, '+441174960123', 'GB'],
  [{ country: 'US', text: '+48 123 456 789' }, '+48123456789', 'PL'],
  [{ country: 'GB', text: '0' }, undefined, 'GB'],
  [{ country: 'GB', text: 'none' }, undefined, 'GB'],
])('the phone number %o goes out as %s', (typed, number, country) => {
  const read = readPhoneNumber(typed);
  expect([read.number?.number, read.country]).toEqual([number, country]);
});

test.each([
  ['+441174960123', { country: 'GB', text: '0117 496 0123' }],
  ['+44 7700 912345', { country: 'GB', text: '07700 912345' }],
  ['ask at the till', { country: 'US', text: 'ask at the till' }],
  ['', { country: 'US', text: '' }],
])('the stored phone number "%s" shows as %o', (value, typed) => {
  expect(typedPhoneNumber(value)).toEqual(typed);
});

test('a date is a day of the calendar, and a time one of the clock, in whatever zone it was written', () => {
  const text = (valueType: 'date' | 'datetime' | 'string', value: string) => customFieldText({ valueType, values: [value] });
  expect([text('date', '2024-03-05'), text('date', '2024-03-05T23:30:00+0000'), text('date', 'soon'), text('string', '2024-03-05')])
    .toEqual(['Mar 5, 2024', 'Mar 5, 2024', 'soon', '2024-03-05']);
  // The clocks in Warsaw skip this hour.
  expect([text('datetime', '2024-03-31 02:30:00'), text('datetime', '2024-03-05T14:30:00+0000')]).toEqual(['Mar 31, 2024 2:30 AM', 'Mar 5, 2024 2:30 PM']);
});
