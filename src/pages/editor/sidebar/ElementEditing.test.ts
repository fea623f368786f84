/*
 * Tests the order and timing in which changes reach the editor, and what the controls show
 * meanwhile. The editor is a fake that notes calls and leaves its answers open, and the clock is
 * moved by hand, so a test can place a step between a change and its answer. The last test does
 * the same for texts.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { integer } from '../../../api/reading';
import { type Changes, CurrentElement } from './CurrentElement';
import { EditorTexts } from './EditorTexts';
import { ElementEditing, type ElementEditor } from './ElementEditing';

/** Notes what it is asked for, and answers when the test says so. */
function openElement(properties: Changes) {
  const calls: unknown[] = [];
  const answers: ((element?: CurrentElement) => void)[] = [];
  // Calls and answers grow together, so answers[1] settles the second call. Until then its promise
  // stays open.
  const later = (...call: unknown[]) => {
    calls.push(call);
    return new Promise<CurrentElement | undefined>((resolve) => answers.push(resolve));
  };
  const editor: ElementEditor = {
    change: (id, changes) => later(id, changes), restore: (id, group) => later(id, group), toggleFormat: later, selectSection: later, text: String,
  };
  const element = new CurrentElement('e1', 'image', properties);
  const editing = new ElementEditing(element, editor);
  const shown = (name: string) => editing.element.get(name, integer);
  return { element, editing, calls, answers, shown };
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('steps show at once; the last of them goes out after a pause, and what the editor makes of it shows', async () => {
  const { element, editing, calls, answers, shown } = openElement({ width: 300, height: 200 });
  editing.changeSoon({ width: 301 });
  // One millisecond short of the pause. The next step starts the pause again, so 398 milliseconds
  // after the first step nothing has gone out.
  vi.advanceTimersByTime(199);
  editing.changeSoon({ width: 302 });
  vi.advanceTimersByTime(199);
  expect([shown('width'), calls]).toEqual([302, []]);
  vi.advanceTimersByTime(1);
  expect(calls).toEqual([['e1', { width: 302 }]]);

  // Another step, before the answer to the first.
  editing.changeSoon({ width: 303 });
  // The answer brings width 302 and height 201. The height shows, but the waiting step to 303
  // still lies over the width.
  answers[0]?.(element.with({ width: 302, height: 201 }));
  // Moves no time, but lets the promises that were just settled run on.
  await vi.advanceTimersByTimeAsync(0);
  expect([shown('width'), shown('height')]).toEqual([303, 201]);
  await vi.advanceTimersByTimeAsync(200);
  // An answer without an element drops the sent change, and the last width read, 302, shows again.
  answers[1]?.();
  await vi.advanceTimersByTimeAsync(0);
  // That one was not taken.
  expect(shown('width')).toBe(302);
});

test('what waits goes out before anything else does', () => {
  const { editing, calls } = openElement({});
  editing.changeSoon({ width: 1 });
  editing.changeSoon({ height: 2 });
  // Sends the waiting height first. The width had gone out when a step for another property came.
  void editing.change({ isLocked: true });
  editing.changeSoon({ width: 3 });
  editing.selectSection();
  // Long enough for a forgotten timer to go off and send something twice.
  vi.advanceTimersByTime(1000);
  expect(calls).toEqual([['e1', { width: 1 }], ['e1', { height: 2 }], ['e1', { isLocked: true }], ['e1', { width: 3 }], ['e1']]);
});

test('another element never shows in the controls of this one', () => {
  const { editing, element, shown } = openElement({ width: 1 });
  // The id differs, so the width of 9 is ignored.
  editing.show(new CurrentElement('e2', 'image', { width: 9 }));
  expect(shown('width')).toBe(1);
  editing.show(element.with({ width: 2 }));
  expect(shown('width')).toBe(2);
});

test('a text of the web editor is asked for once, and again only after a failure', async () => {
  const translate = vi.fn(async (key: string): Promise<unknown> => `${key}!`);
  translate.mockRejectedValueOnce(new Error()).mockResolvedValueOnce(null);
  const texts = new EditorTexts(translate);
  // The first answer fails and the second is null, and each frees the key to be asked for again.
  // The third brings the text, which shows from the fourth round on.
  for (const expected of [undefined, undefined, undefined, 'Size!', 'Size!']) {
    expect(texts.text('Size')).toBe(expected);
    // Asks again while the first request is still open, which must not lead to another call.
    texts.text('Size');
    await vi.advanceTimersByTimeAsync(0);
  }
  expect(translate).toHaveBeenCalledTimes(3);
});
