/*
 * Checks the form that adds a sender address and the list of senders, with each test playing the
 * service through service.answer. The form tests get a form from filledIn, save it where the
 * service matters, and then read the errors on the fields, the snack bars and canSave. The log of
 * requests and the snack bars are shared by the whole file, so they are emptied before each test.
 * The last two tests leave the form: one orders and searches plain records, the other follows the
 * default address through a change whose answer gets lost.
 */
import { beforeEach, expect, test } from 'vitest';
import type { FromField } from '../../api/models/FromField';
import { CampaignsController } from '../../global/account/CampaignsController';
import { overlays } from '../../global/overlays';
import { startServices } from '../../global/testServices';
import { observed, register, Scope } from '../../navigation/scope';
import { probe } from '../../platform/probe';
import { FromFieldsAddController } from './FromFieldsAddController';
import { foundSenders, FromFieldsController } from './FromFieldsController';

const service = startServices();
register(CampaignsController, observed(new CampaignsController()));

// The key 'add' is the one that filledIn gives to the form, so the two must change together. The
// loop ends because each dismissal takes a bar off the list.
beforeEach(() => {
  service.routes = [{ key: 'add', name: 'fromFieldsAddPage' }];
  service.sent.length = 0;
  while (overlays.snackBars.length > 0) overlays.dismissSnackBar();
});

/**
 * Only types the texts and doesn't save, so a test can read the errors before any request.
 */
function filledIn(name: string, email: string) {
  const form = observed(new FromFieldsAddController('add'));
  form.field('name').text.set(name);
  form.field('email').text.set(email);
  return form;
}

// An undefined problem means that the field shows no error. Length counts after trimming: ' Al '
// passes with two letters, 'A' is too short, and two spaces count as empty. The last address has
// 120 + 13 = 133 characters, which is too long although its form is right.
test.each([
  ['A', 'a@shop.example', 'Incorrect value', undefined],
  ['  ', 'a@shop.example', 'Field required', undefined],
  [' Al ', ' a@shop.example ', undefined, undefined],
  ['A'.repeat(65), '', 'Incorrect value', 'Field required'],
  ['Al', 'a@shop', undefined, 'Invalid email. Double-check it and try again.'],
  ['Al', 'a@shop.e', undefined, 'Invalid email. Double-check it and try again.'],
  ['Al', 'a@[127.0.0.1]', undefined, undefined],
  ['Al', `${'a'.repeat(120)}@shop.example`, undefined, 'Incorrect value'],
])('%j and %j: %s, %s', (name, email, nameProblem, emailProblem) => {
  const form = filledIn(name, email);
  expect([form.field('name').error, form.field('email').error]).toEqual([nameProblem, emailProblem]);
  expect(form.canSave).toBe(!nameProblem && !emailProblem);
});

/**
 * Expected wherever the answer holds nothing to show: an empty message, an unreadable body, a
 * status of 500, or a field that the form doesn't have, even if a message such as 'No' came with
 * it.
 */
const general = 'We couldn\'t add your email address. Please try again.';

// Left out name and email problems mean no error there. In the second row 'origin' is passed over
// because 'name' can carry the error; with 'origin' alone the user gets the general text.
test.each<[reason: string, status: number, body: unknown, told: string | undefined, name?: string, email?: string]>([
  ['it is there already', 409, { code: 1008, context: [{ fieldName: 'email' }] }, 'This email has already been added'],
  ['a field is wrong', 400, { code: 1000, context: [{ fieldName: 'name' }, { fieldName: 'origin' }] }, undefined, 'Incorrect value'],
  ['the address is wrong', 400, { code: 1002, context: [] }, undefined, undefined, 'Invalid email. Double-check it and try again.'],
  ['of the domain\'s policy', 400, { code: 40005, context: [] }, 'Domain is restricted due to DMARC policy: shop.example'],
  ['of another reason', 400, { code: 7, message: 'Too many addresses', context: [] }, 'Too many addresses'],
  ['of another reason without a word', 400, { code: 7, message: '', context: [] }, general],
  ['of a field that the form lacks', 400, { code: 1000, message: 'No', context: [{ fieldName: 'origin' }] }, general],
  ['of what nobody can read', 400, 'Bad gateway', general],
  ['the service is out of order', 500, {}, general],
])('refused because %s', async (_, status, body, told, nameProblem, emailProblem) => {
  service.answer = () => ({ status, body });
  const form = filledIn('Shop', 'hello@shop.example');
  await form.save();
  // Where told is undefined there must be no snack bar at all: an error shown at its field isn't
  // told twice.
  expect(overlays.snackBars.map(({ text }) => text)).toEqual(told ? [told] : []);
  expect([form.field('name').error, form.field('email').error]).toEqual([nameProblem, emailProblem]);
  expect(form.canSave).toBe(!nameProblem && !emailProblem);
  // An error that came from the service belongs to the refused text, so new texts must make the
  // form ready to save again.
  form.field('name').text.set('Our shop');
  form.field('email').text.set('hi@shop.example');
  expect(form.canSave).toBe(true);
});

// The domain is compared in its exact letter case: 'shop.example' stops the save before any
// request, 'SHOP.example' doesn't. A list that can't be parsed blocks nothing.
test.each([
  ['[{"domain":"shop.example"}]', 0],
  ['[{"domain":"SHOP.example"}]', 1],
  ['{"domain":', 1],
])('with the blocked domains %s it sends %i requests', async (list, requests) => {
  probe().remoteConfig = { from_field_restricted_domains: list };
  // The requests that do go out fail, so the bar in those rows holds another text than the one
  // about the domain.
  service.answer = () => ({ status: 500 });
  await filledIn('Shop', 'hello@shop.example').save();
  expect(service.sent).toHaveLength(requests);
  expect(overlays.snackBars[0]?.text === 'The domain shop.example cannot be used. Try a different email address.').toBe(requests === 0);
});

// 'GARDEN' finds the first record by its name and the second by its address, days 2 and 3. An
// empty search keeps all three, and descending order gives days 3, 2, 1.
test('searches names and addresses in any letter case, in order of their date', () => {
  const senders = [['Garden', 'a@shop.example', 2], ['Shop', 'garden@shop.example', 3], ['Press', 'press@shop.example', 1]].map(([name, email, day]) =>
    ({ name, email, createdOn: new Date(2026, 0, Number(day)) }) as FromField);
  const names = (...asked: [string, 'createdOnAsc' | 'createdOnDesc']) => foundSenders(senders, ...asked).map(({ name }) => name);
  expect(names('GARDEN', 'createdOnAsc')).toEqual(['Garden', 'Shop']);
  expect(names('', 'createdOnDesc')).toEqual(['Shop', 'Garden', 'Press']);
});

test('the default address is the one that the service has, also when the answer to its change was lost', async () => {
  // The service's own state; sender reads it at each GET, so a later list shows the change.
  let isDefault = 'a';
  const sender = (id: string) => ({
    fromFieldId: id, email: `${id}@shop.example`, name: id, isActive: 'true', isDefault: String(id === isDefault), createdOn: '2026-01-01', domain: {},
  });
  // Every call but a GET moves the default to 'b' and then fails, as if the connection broke after
  // the service had done its work. The controller can learn of 'b' only by asking again.
  service.answer = ({ call }) => {
    if (call.startsWith('GET')) return { body: ['a', 'b'].map(sender), headers: { currentpage: '1', totalcount: '2', totalpages: '1' } };
    isDefault = 'b';
    return Promise.reject(new Error('Offline'));
  };
  const c = new Scope().put(FromFieldsController, () => new FromFieldsController());
  await c.senders.run();
  const shown = () => c.all.filter((one) => one.isDefault).map(({ name }) => name);
  expect(shown()).toEqual(['a']);
  await c.makeDefault(c.all[1]!);
  // Polls because the list may be loaded anew after makeDefault has returned.
  await expect.poll(shown).toEqual(['b']);
});
