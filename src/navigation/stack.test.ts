/*
 * Runs the route stack on a plain array instead of the navigators, to check how routes close and
 * that a failing callback holds up nothing else. Every test begins with the single route `first`,
 * while scopes and listeners live in the stack module and outlast a test. Setting the array sweeps
 * at once, so scopes have closed before `open` or `goBack` returns.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Route } from './Route';
import { goBack, onLeave, onTopRoute, open, type RouteEntry, scopeOf, showStacks, sweep } from './stack';
import { keepUnsaved } from './unsaved';

const calls: unknown[][] = [];
vi.stubGlobal('quillmereTest', { calls });
vi.spyOn(console, 'error').mockImplementation(() => {});
const fail = () => {
  throw new Error('broken');
};
const reports = () => calls.filter(([name]) => name === 'captureException').length;

let shown: RouteEntry[];
beforeEach(() => {
  calls.length = 0;
  shown = [{ key: 'first', name: 'first' }];
  showStacks({
    get: (level) => (level === 'root' ? shown : undefined),
    set(_, routes) {
      shown = routes;
      sweep();
    },
  });
});
const push = (name: string) => open(name, undefined, (now) => now);

test.each([['before a change of route', onLeave], ['after it', onTopRoute]])('a listener that fails %s stops no page and no other listener', (_, listen) => {
  const heard = vi.fn();
  // Listeners run in the order they were added, so `heard` comes after the failure.
  const stops = [listen(fail), listen(heard)];
  void push('second');
  expect(shown.map(({ name }) => name)).toEqual(['first', 'second']);
  expect(heard).toHaveBeenCalledOnce();
  expect(reports()).toBe(1);
  stops.forEach((stop) => stop());
});

test('a page that is done closes below another one too, and only once', () => {
  void push('second');
  const { key } = shown.at(-1)!;
  void push('third');
  // The second call finds no route with that key, so nothing is removed and it returns false.
  expect([goBack(key), goBack(key)]).toEqual([true, false]);
  expect(shown.map(({ name }) => name)).toEqual(['first', 'third']);
});

test('the way back to the main page closes only the page on top while something would be lost', () => {
  // `backUntilMe` looks for its route by name, which is empty on a new `Route`.
  const main = Object.assign(new Route(), { name: 'first' });
  for (const name of ['second', 'third', 'fourth']) void push(name);
  const end = keepUnsaved(() => true);
  main.backUntilMe();
  expect(shown.map(({ name }) => name)).toEqual(['first', 'second', 'third']);
  end();
  main.backUntilMe();
  expect(shown.map(({ name }) => name)).toEqual(['first']);
});

test('a controller that fails as it ends keeps neither the others nor the opener waiting', async () => {
  class Broken { onInit = () => [fail]; onClose = fail; }
  const closed = vi.fn();
  class Sound { onClose = () => closed(); }
  const result = push('second');
  const scope = scopeOf(shown.at(-1)!.key);
  scope.put(Sound, () => new Sound());
  // Controllers end in reverse order: Broken fails first, and Sound must still close.
  scope.put(Broken, () => new Broken());
  scope.result = 'chosen';
  goBack();
  expect(await result).toBe('chosen');
  expect(closed).toHaveBeenCalledOnce();
  // The stop function from `onInit` and `onClose` fail separately, one report each.
  expect(reports()).toBe(2);
});
