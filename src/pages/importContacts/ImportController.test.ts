/*
 * Runs whole imports against a fake service and fake time, and checks who ends up in which
 * outcome. The start helper opens the progress route with its controller and holds back every
 * request until the test answers it. The other helpers answer the question about stopping and read
 * the summary from the arguments of the route on top. Time moves when a helper or test advances
 * it, so the order of those calls decides what the controller has done so far.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { contactChanges } from '../../global/changes';
import { overlays } from '../../global/overlays';
import { type Reply, startServices } from '../../global/testServices';
import type { ContactsImportSummary } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { scopeOf } from '../../navigation/stack';
import { ImportController } from './ImportController';

// The controller pauses for 1000 ms before its summary; with fake timers the tests pass that
// without waiting.
vi.useFakeTimers();
/**
 * One service for all tests, which is why its sent requests are emptied before each of them and
 * start sets its answer and routes anew.
 */
const service = startServices();
beforeEach(() => void (service.sent.length = 0));

const people = (count: number) => Array.from({ length: count }, (_, i) => ({ name: `P${i + 1}`, email: `p${i + 1}@x.example` }));
const refusal = (status: number, body: unknown): Reply => ({ status, body });
/**
 * A 400 that blames the named fields. The same name may be given twice, to check that a person is
 * still listed once.
 */
const wrong = (...names: string[]) => refusal(400, { code: 1000, context: names.map((fieldName) => ({ fieldName })) });

/** An import of so many people; each answer goes to the next of them. */
function start(count: number) {
  // Holds the resolvers of requests under way, oldest first.
  const waiting: ((reply: Reply) => void)[] = [];
  // A request stays open until its resolver is called, which lets a test act in the middle of an
  // import.
  service.answer = () => new Promise((resolve) => void waiting.push(resolve));
  service.routes = [{ key: 'main', name: 'main' }];
  void Navigation.multipleContactsImportProgress.push({ contacts: people(count), subscription: { campaign: { campaignId: 'L1' } } });
  const { key } = service.routes.at(-1)!;
  // Placed in the scope of the pushed route, so that the controller ends together with that route.
  const c = scopeOf(key).put(ImportController, () => new ImportController(scopeOf(key).args as never, key));
  const answer = async (...replies: Reply[]) => {
    for (const reply of replies) {
      // Gives the controller time to send its next request, since the resolver to be called exists
      // only after that.
      await vi.advanceTimersByTimeAsync(10);
      // If nothing is waiting, the reply is dropped without an error, so the count of sent
      // requests is what proves that an import has stopped.
      waiting.shift()?.(reply);
    }
    // Lets the last reply take effect before the test goes on.
    await vi.advanceTimersByTimeAsync(10);
  };
  return { c, answer };
}
/**
 * Closes the question on top with an answer. Undefined stands for closing it without one, after
 * which the controller asks again.
 */
const decide = async (stops: boolean | undefined) => {
  overlays.close(overlays.top!.id, stops);
  await vi.advanceTimersByTimeAsync(10);
};
const top = () => service.routes.at(-1)!;
/**
 * Lets the controller's pause run out, then turns each outcome into a line such as 'success:
 * P1,P10'.
 */
const summary = async () => {
  await vi.advanceTimersByTimeAsync(1000);
  expect(top().name).toBe('multipleContactsImportSummary');
  const { results } = scopeOf(top().key).args as ContactsImportSummary;
  return results.map(({ status, contacts }) => `${status}: ${contacts.map(({ name }) => name).join()}`);
};

// P4 is wrong in name and email and so appears in two outcomes, while P3, whose email is named
// twice, appears once. Refusals that can't be assigned to a person's name or email end as
// cancelled, and so does the 500, which gets no second try: ten replies are enough for ten people.
test('tells of each person once in each outcome, whatever the service answers', async () => {
  const told = vi.fn();
  const end = contactChanges.follow(told);
  const { answer } = start(10);
  await answer(
    {}, refusal(409, 'no JSON'), wrong('email', 'email'), wrong('name', 'email'), refusal(400, { code: 1002, context: [] }),
    refusal(400, '<html>'), wrong('campaign'), refusal(400, { code: 1002, context: [{ fieldName: 'email' }] }), refusal(500, {}), {},
  );
  expect(await summary()).toEqual(['success: P1,P10', 'invalidName: P4', 'invalidEmail: P3,P4,P5', 'emailAlreadyExists: P2', 'cancelled: P6,P7,P8,P9']);
  // Followers hear of the whole import once, not once for each person added.
  expect(told).toHaveBeenCalledOnce();
  end();
});

// Six replies for three people. P1 gets a 504 and then a 409, so the address is on the list. P2
// succeeds at the second try. P3 gets two 504s, and there is no third try.
test('tries once more where no answer came, so that nobody counts as left out who was added', async () => {
  const { answer } = start(3);
  const none = refusal(504, {});
  await answer(none, refusal(409, {}), none, {}, none, none);
  expect(await summary()).toEqual(['success: P2', 'emailAlreadyExists: P1', 'cancelled: P3']);
});

// P3's request is already under way when the stop is asked for, so its success still counts.
// Closing the question without an answer sends nothing more; the yes then leaves P4 and P5 with
// the status they began with.
test('stopped during the third of five, it adds nobody more', async () => {
  const { c, answer } = start(5);
  await answer({}, refusal(409, {}));
  c.stop();
  await answer({});
  await decide(undefined);
  expect(service.sent).toHaveLength(3);
  await decide(true);
  expect(await summary()).toEqual(['success: P1,P3', 'emailAlreadyExists: P2', 'cancelled: P4,P5']);
  // Each request carries the person's own fields and the shared subscription, in the order of the
  // contacts.
  expect(service.sent.map(({ body }) => body)).toEqual(people(3).map((one) => ({ ...one, campaign: { campaignId: 'L1' } })));
});

// After the no, P1 is answered and P2 is sent, which makes two requests. A second stop asks anew;
// once it is confirmed, P2's open request still finishes, but P3 is not begun.
test('goes on when the user does not want to stop after all, and can be stopped again', async () => {
  const { c, answer } = start(4);
  c.stop();
  await decide(false);
  await answer({});
  expect(service.sent).toHaveLength(2);
  c.stop();
  await decide(true);
  expect(c.canStop).toBe(false);
  await answer({});
  expect(await summary()).toEqual(['success: P1,P2', 'cancelled: P3,P4']);
});

// Signing in replaces all routes while P2's request is open. Its answer brings neither a request
// for P3 nor, even after five seconds, a summary on top of the login page.
test('ends with its page, as when somebody else signs in', async () => {
  const { answer } = start(4);
  await answer({});
  void Navigation.login.replaceAll();
  await answer({});
  await vi.advanceTimersByTimeAsync(5000);
  expect([service.sent.length, top().name]).toEqual([2, 'login']);
});

// The import finishes underneath the other page. The summary replaces the progress page only when
// that page is on top again, so what the user is doing there isn't interrupted.
test('keeps its summary until the user is back from a page that a link has opened', async () => {
  const { answer } = start(1);
  void Navigation.contactAdd.push({ source: 'manually' });
  await answer({});
  await vi.advanceTimersByTimeAsync(5000);
  expect(top().name).toBe('contactAdd');
  Navigation.contactAdd.back();
  expect(await summary()).toEqual(['success: P1']);
});
