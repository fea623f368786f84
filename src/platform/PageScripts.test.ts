/*
 * Tests the calls into a page and the answers from it without a real page: open runs each script
 * as a function with a bridge that leads straight back to receive. What the page says by itself is
 * collected in told.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { PageScripts } from './PageScripts';

// With a fake clock the ten seconds of patience pass at once, and the timers left over can be
// counted.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** A page that runs what it gets. */
function open() {
  const told: string[] = [];
  const scripts = new PageScripts((text) => told.push(text));
  const bridge = { postMessage: scripts.receive.bind(scripts) };
  // oxlint-disable-next-line typescript/no-implied-eval, no-new-func -- as a page does
  const close = scripts.connect((script) => void new Function('MobileBridge', script)(bridge));
  return { scripts, told, close };
}

test('scripts come back with their results and errors, each to its own call', async () => {
  const { scripts, told } = open();
  // Begun first but made to wait, so only the call ids can match the answers.
  const slow = scripts.run('await null; await null; return { say: "slow" }');
  expect(await scripts.run(`return ${JSON.stringify('"quoted" </script>')}`)).toBe('"quoted" </script>');
  expect(await slow).toEqual({ say: 'slow' });
  // The comment would swallow the closing brace if run didn't put a line break after the script.
  expect(await scripts.run('let statement = 1; // and a comment')).toBeUndefined();
  await expect(scripts.run('throw new Error("No such element")')).rejects.toThrow('No such element');
  scripts.receive('{"type":"select"}');
  scripts.receive('not JSON');
  expect(told).toEqual(['{"type":"select"}', 'not JSON']);
});

test('a call ends when the page says nothing, or closes', async () => {
  const { scripts, close } = open();
  const silent = expect(scripts.run('await new Promise(() => {})')).rejects.toThrow('no answer');
  await vi.advanceTimersByTimeAsync(10_000);
  await silent;
  const opened = scripts.opened();
  scripts.receive('{}');
  await opened;
  void scripts.run('await new Promise(() => {})');
  close();
  // After the close this call sets no timer, and the one before has had its own cleared, hence
  // zero.
  void scripts.run('return 1');
  expect(vi.getTimerCount()).toBe(0);
});
