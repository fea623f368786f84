/*
 * Runs messages through `Submission.run` and checks whether the submission is in doubt afterwards
 * and which names the phone still keeps in `unanswered`. `service.answer` decides how the check of
 * the connection ends, the `request` argument how the sending itself ends, so either can fail
 * without the other. A second `Submission` built from a kept message plays another tab, or the app
 * after a restart.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { ApiException } from '../../api/ApiException';
import { startServices } from '../../global/testServices';
import { SettingsService } from '../../global/settings/SettingsService';
import { find, observed } from '../../navigation/scope';
import { Submission } from './Submission';

const service = startServices();
const store = find(SettingsService);
// Service and store are shared by the whole file: a message left behind would turn up in the next
// test's `kept()`.
afterEach(() => {
  store.unanswered = [];
  service.answer = () => ({});
});

const address = { fromFieldId: 'F1' };
const message = (name: string) => ({
  name, subject: 'Hi', campaignId: 'L1', fromField: address, replyTo: address, flags: ['openrate'], design: { content: { html: '<p>Hi' }, editor: 'custom' },
});
const kept = () => store.unanswered.map(({ name }) => name);
/**
 * Without a status code no answer came at all. The table below counts 504 as unanswered too, but
 * 500 as an answer.
 */
const fail = (statusCode?: number) => () => Promise.reject(new ApiException({ message: 'failed', statusCode }));

test.each<[what: string, request: () => Promise<unknown>, isInDoubt: boolean]>([
  ['is taken', async () => {}, false], ['is refused', fail(500), false], ['gets no answer', fail(), true], ['is lost on its way back', fail(504), true],
])('a message that %s', async (_, request, isInDoubt) => {
  const submission = observed(new Submission());
  const running = submission.run(message('May'), request);
  // `run` keeps the message before it first waits, so it is in the store while the request has yet
  // to start.
  expect(kept()).toEqual(['May']);
  await running.catch(() => {});
  expect([submission.isInDoubt, kept()]).toEqual([isInDoubt, isInDoubt ? ['May'] : []]);
});

test('a message that was to go out without a connection has not left the phone', async () => {
  service.answer = () => Promise.reject(new Error('Offline'));
  const submission = observed(new Submission());
  const request = vi.fn();
  await expect(submission.run(message('May'), request)).rejects.toThrow('Offline');
  expect([request.mock.calls, submission.isInDoubt, kept()]).toEqual([[], false, []]);
});

test('another tab doubts a message that has yet to set out from this one', async () => {
  let reached = () => {};
  service.answer = () => new Promise((resolve) => (reached = () => resolve({})));
  const request = vi.fn(async () => {});
  const running = new Submission().run(message('May'), request);
  expect([new Submission(store.unanswered[0]).isInDoubt, request.mock.calls]).toEqual([true, []]);
  // Until the check has gone out, `reached` is still the empty function: calling it earlier would
  // release nothing, and `run` would wait forever.
  await expect.poll(() => service.sent.length).toBeGreaterThan(0);
  reached();
  await running;
  expect([request.mock.calls.length, kept()]).toEqual([1, []]);
});

test('a message that another tab gives up while it is on its way is kept when no answer comes', async () => {
  const running = new Submission().run(message('May'), fail());
  // It takes over the id of the kept message, so its `end` removes that entry while the first
  // submission is still running.
  new Submission(store.unanswered[0]).end();
  expect(kept()).toEqual([]);
  await running.catch(() => {});
  expect(kept()).toEqual(['May']);
});

test('who has looked for one message still doubts the other, also after the app has started again', async () => {
  const [may, june] = [observed(new Submission()), observed(new Submission())];
  await may.run(message('May'), fail()).catch(() => {});
  await june.run(message('June'), fail()).catch(() => {});
  june.end();
  expect([may.isInDoubt, kept()]).toEqual([true, ['May']]);
  const again = observed(new Submission(store.unanswered[0]));
  expect(again.isInDoubt).toBe(true);
  again.end();
  expect([again.isInDoubt, kept()]).toEqual([false, []]);
});
