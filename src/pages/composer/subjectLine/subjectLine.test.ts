/*
 * Tests the controllers behind the subject line form and its business picker, without drawing a
 * page. Requests don't get an answer by themselves: they queue up in a list, and a test settles
 * them by their index, in the order it wants. Together with fake timers this plays through late,
 * overtaken and failing answers.
 */
import { runInAction } from 'mobx';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { BusinessType } from '../../../api/YreApi';
import { overlays } from '../../../global/overlays';
import { type Reply, type Sent, startServices } from '../../../global/testServices';
import type { BusinessPickerArgs } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import { Scope } from '../../../navigation/scope';
import { AiSubjectPickerController } from './AiSubjectPickerController';
import { BusinessPickerController } from './BusinessPickerController';

const service = startServices();
const bakery: BusinessType = { id: 'B1', languageCode: 'en', name: 'Bakery', parent: 'Food', isSuggestion: false };

/** The requests that wait for an answer. */
const asked: { body: Sent['body']; answer: (reply: Reply) => void }[] = [];
// The list is a constant that the tests share, so it is emptied in place; index 0 is then the
// first request of the current test.
beforeEach(() => {
  vi.useFakeTimers();
  asked.length = 0;
  service.answer = ({ body }) => new Promise((resolve) => void asked.push({ body, answer: resolve }));
});
afterEach(() => void vi.useRealTimers());

/**
 * Moving the clock by 1 ms also lets the promises that wait for the reply go on, so the controller
 * has dealt with it before the next expectation.
 */
async function answer(at: number, reply: Reply) {
  asked[at]?.answer(reply);
  await vi.advanceTimersByTimeAsync(1);
}

/**
 * A form with its business already chosen, so that the keywords alone decide whether it is valid.
 */
const wish = () => {
  const c = new Scope().put(AiSubjectPickerController, () => new AiSubjectPickerController());
  runInAction(() => (c.business = { searchText: 'bak', businessType: bakery }));
  return c;
};

// Blanks between commas don't count as keywords: "a,,b" holds two, and " , " none, which is
// invalid but shows no error.
test.each<[text: string, isValid: boolean, error: string | undefined]>([
  ['20% off, ebook', true, undefined],
  ['a,,b', true, undefined],
  ['a, b, c', true, undefined],
  ['a, b, c, d', false, 'Enter up to 3 keywords, e.g. 20% off, ebook, promo'],
  [' , ', false, undefined],
  ['', false, 'This field can’t be empty'],
])('the keywords "%s" are right: %s', (text, isValid, error) => {
  const c = wish();
  // Before anything is typed the form is invalid, yet shows no error.
  expect([c.isValid, c.keywordsError]).toEqual([false, undefined]);
  c.setKeywords(text);
  expect([c.isValid, c.keywordsError]).toEqual([isValid, error]);
  // Good keywords aren't enough without a business type.
  runInAction(() => (c.business = { searchText: '' }));
  expect(c.isValid).toBe(false);
});

test('only lines for what the form says now are shown', async () => {
  const c = wish();
  c.setKeywords('20% off, ebook');
  void c.generate();
  expect(asked[0]?.body).toEqual({ language: 'en', keywords: ['20% off', 'ebook'], useEmoji: false, industry: 'Bakery' });
  // The keywords change while the first request is under way, so its lines about ebooks must not
  // appear.
  c.setKeywords('bread');
  await answer(0, { body: { subjects: ['About ebooks'] } });
  expect(c.subjects.value).toEqual([]);
  void c.generate();
  await answer(1, { body: { subjects: ['About bread'] } });
  expect(c.subjects.value).toEqual(['About bread']);
});

const open = (before: BusinessPickerArgs) => {
  service.routes = [{ key: 'form', name: 'aiSubjectPicker' }];
  // Not awaited here, as it settles when the picker goes back.
  const result = Navigation.businessPicker.push(before);
  const scope = new Scope();
  return { c: scope.put(BusinessPickerController, () => new BusinessPickerController(before)), result, scope };
};
const kinds = (...names: string[]): Reply =>
  ({ body: { businessTypes: names.map((name) => ({ id: name, languageCode: 'en', name, parent: '' })), suggestions: [] } });

// The text that the page opens with is searched for at once, a typed one after 500 ms of rest.
test('a text is searched for once it rests, and only the answer to the latest one shows', async () => {
  const { c } = open({ searchText: 'old' });
  expect(asked.map(({ body }) => body)).toEqual([{ lang: 'en', searchText: 'old' }]);
  const type = async (text: string, rest: number) => {
    runInAction(() => (c.searchText = text));
    await vi.advanceTimersByTimeAsync(rest);
  };
  await type('b', 300);
  // This answers "old" when the text is already "b": it is dropped, and the search still counts as
  // loading.
  await answer(0, kinds('Old things'));
  expect([c.found.state, c.found.value]).toEqual(['loading', undefined]);
  await type('ba', 300);
  await type('bak', 600);
  await type('bake', 600);
  // "b" and "ba" were replaced after about 300 ms and never sent; "bak" and "bake" rested for 600
  // ms each.
  expect(asked.slice(1).map(({ body }) => body?.searchText)).toEqual(['bak', 'bake']);
  // The later request is answered first, and the late answer to "bak" must not replace its result.
  await answer(2, kinds('Bakery'));
  await answer(1, kinds('Bank'));
  expect(c.found.value?.map(({ name }) => name)).toEqual(['Bakery']);
  // An empty text clears the list without a fourth request.
  await type('', 1);
  expect([c.found.value, asked.length]).toEqual([[], 3]);
});

test('closing keeps the choice and what was searched for; a search that fails then is nobody\'s business', async () => {
  const { c, result, scope } = open({ searchText: 'bak', businessType: bakery });
  c.cancel();
  // Comes before the failing answer: closing has by then set an empty result, so the error leads
  // to no snack bar.
  scope.close();
  await answer(0, { status: 500 });
  expect([await result, overlays.snackBars.length]).toEqual([{ searchText: 'bak', businessType: bakery }, 0]);
});
