/*
 * Runs the EditorController with its bridge against a fake web editor in memory. The scripts of
 * the bridge are executed with the fake objects in reach, their effects are recorded in
 * `page.done`, and messages travel back as JSON text. Typically a test selects an element in the
 * page, waits until the app has read it, and compares the recorded steps with what the app shows.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { integer } from '../../api/reading';
import { ErrorController } from '../../global/reporting/ErrorController';
import { startServices } from '../../global/testServices';
import { find, observed } from '../../navigation/scope';
import { EditorController } from './EditorController';

/**
 * Quotes of both kinds would end a string early if the bridge put the id into a script without
 * escaping it.
 */
const quoted = `e"1' + "`;
const sidebar = { type: 'container', name: 'container::body', config: { header: 'Button' }, children: [] };

/** The controller on a page with a web editor of a few elements. It answers at once. */
function openPage() {
  const elements: Record<string, Record<string, unknown> | undefined> = { [quoted]: { width: 1 }, e2: { width: 2 }, odd: undefined };
  const page = { selected: null as string | null, done: [] as unknown[] };
  // Scripts call this with `new`, which an arrow function doesn't allow. Since it returns a
  // function, that takes the place of the new object, and `send` runs it: a message is recorded
  // when sent, not when made.
  const kind = (name: string) => function Message(...args: unknown[]) {
    return () => {
      page.done.push([name, ...args]);
      if (name === 'FocusElementMessage') select(null);
    };
  };
  const editorBridge = {
    intl: {}, framework: {},
    messageBus: { Messages: new Proxy({}, { get: (_, name) => kind(String(name)) }), send: (message?: () => void) => message?.() },
    elements: {
      currentSidebar: sidebar,
      get currentElement() {
        const { selected } = page;
        if (selected === null) return null;
        const createChange = (changes: object) => () => {
          page.done.push([selected, changes]);
          Object.assign(elements[selected]!, changes);
        };
        // The values are copied into a new object, so what was read earlier doesn't change with
        // the page. `createChange` sits on the prototype, apart from the values.
        return { id: selected, type: 'yre-button', properties: elements[selected] && Object.assign(Object.create({ createChange }), elements[selected]) };
      },
    },
  };
  const c = observed(new EditorController({}));
  const tell = (message: object) => c.bridge.scripts.receive(JSON.stringify(message));
  function select(id: string | null) {
    // Must change before the message goes out, because the app answers it by asking for the
    // current element.
    page.selected = id;
    tell({ type: 'select', elementId: id });
  }
  // oxlint-disable-next-line typescript/no-implied-eval, no-new-func -- as a page does
  c.bridge.scripts.connect((script) => void new Function('MobileBridge', 'editorBridge', 'document', script)(
    { postMessage: c.bridge.scripts.receive.bind(c.bridge.scripts) }, editorBridge, { activeElement: { blur() {} } },
  ));
  const shown = () => c.selection && [c.selection.editing.element.id, c.selection.editing.element.get('width', integer)];
  return { c, page, elements, select, tell, shown };
}

const reports = { exceptions: [] as unknown[], messages: [] as string[] };
beforeEach(() => {
  startServices();
  reports.exceptions = [];
  reports.messages = [];
  vi.spyOn(find(ErrorController), 'captureException').mockImplementation((error) => void reports.exceptions.push(error));
  vi.spyOn(find(ErrorController), 'logMessage').mockImplementation((message) => void reports.messages.push(message));
});

test('a change reaches the element that it was made for, whatever its id, and no other one', async () => {
  const { c, page, select, shown } = openPage();
  select(quoted);
  await vi.waitFor(() => expect(shown()).toEqual([quoted, 1]));
  // Belongs to the first element and is still used after `e2` is selected, when its changes must
  // be dropped.
  const { editing } = c.selection!;
  // The quote, the closing tag and the line separator must survive the way into a script.
  await editing.change({ width: 5, text: '"</script>\u2028' });
  expect(page.done).toEqual([[quoted, { width: 5, text: '"</script>\u2028' }]]);
  expect(shown()).toEqual([quoted, 5]);

  select('e2');
  await editing.change({ width: 6 });
  await editing.restore('Styles');
  expect(page.done).toHaveLength(1);
  expect(shown()).toEqual(['e2', 2]);
  expect(reports).toEqual({ exceptions: [], messages: [] });
});

test('a step that still waits goes out before the app moves the selection or the history', async () => {
  const { c, page, elements, select, shown } = openPage();
  select('e2');
  await vi.waitFor(() => expect(shown()).toEqual(['e2', 2]));
  c.selection!.editing.changeSoon({ width: 3 });
  const undone = c.undo();
  // The fake editor only records an undo, so the test puts back the width itself, after the
  // waiting change has set it to 3.
  elements.e2 = { width: 2 };
  await undone;
  expect(page.done).toEqual([['e2', { width: 3 }], ['HistoryUndoMessage']]);
  expect(shown()).toEqual(['e2', 2]);

  c.selection!.editing.changeSoon({ width: 4 });
  c.unselect();
  expect(shown()).toBeUndefined();
  // The first two entries are from the undo above. The waiting change must come before the empty
  // focus, since without a selected element the bridge would drop it.
  expect(page.done.slice(2)).toEqual([['e2', { width: 4 }], ['FocusElementMessage', null]]);
});

test('what changes in the page shows in the sheet, and an element that cannot be read has none', async () => {
  const { elements, select, tell, shown } = openPage();
  select('e2');
  await vi.waitFor(() => expect(shown()).toEqual(['e2', 2]));
  elements.e2 = { width: 7 };
  tell({ type: 'textElementChanged' });
  await vi.waitFor(() => expect(shown()).toEqual(['e2', 7]));

  select('odd');
  await vi.waitFor(() => expect(shown()).toBeUndefined());
  expect(reports.exceptions.map(String)).toEqual([expect.stringContaining('element: properties')]);
  select('e2');
  await vi.waitFor(() => expect(shown()).toEqual(['e2', 7]));
});

test('messages that the app does not know, or cannot read, are reported and change nothing', () => {
  const { c, tell } = openPage();
  tell({ type: 'undoRedoChange', undoAvailable: true, redoAvailable: false });
  tell({ type: 'undoRedoChange', undoAvailable: false });
  tell({ type: 'Select' });
  c.bridge.scripts.receive('not JSON');
  expect([c.canUndo, c.canRedo]).toEqual([true, false]);
  expect(reports.messages).toEqual(['Unknown message for type: Select']);
  // One for the message without `redoAvailable`, one for the text that isn't JSON. The unknown
  // type `Select` is only logged, as case counts.
  expect(reports.exceptions).toHaveLength(2);
});
