/*
 * Drives the web editor through scripts evaluated in its page, in the way an app around it would.
 * `start` puts a `MobileBridge` into the page that collects whatever the editor posts in the
 * global `told`, so it has to run before anything else in a journey. After that, changes go in as
 * messages on the editor's bus. Their effect is read in two ways: from a snapshot of the current
 * element, and from the newest message of a given type.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { journey } from './harness.ts';

/**
 * One posted message. Which of the optional fields it has depends on the type: `select` carries
 * `data`, with a null id when nothing is selected, and `undoRedoChange` carries the two flags.
 */
interface Told {
  type: string;
  data?: { elementId?: string | null };
  undoAvailable?: boolean;
  redoAvailable?: boolean;
}

/**
 * Scripts are strings because they name globals of the page, which this module does not have.
 */
const run = <T = unknown>(page: Page, script: string) => page.evaluate<T>(script);
/**
 * `message` is the source of an expression, evaluated in the page, not a value from here.
 */
const send = (page: Page, message: string) => run(page, `editorBridge.messageBus.send(${message})`);
const told = (page: Page) => run<Told[]>(page, 'told');
/**
 * The way through JSON leaves plain data only, without the functions an element also has. The
 * result is a copy, so a later change in the editor does not alter one that was kept.
 */
const element = (page: Page) => run<{ id: string; type: string; properties: Record<string, unknown> }>(page, 'JSON.parse(JSON.stringify(editorBridge.elements.currentElement))');
/**
 * Polls the newest message of a type until it matches. While none has come the value is undefined,
 * which is what `toBeDefined` waits out.
 */
const last = (page: Page, type: string) => expect.poll(async () => (await told(page)).findLast((one) => one.type === type));

/**
 * Has to run before the editor is initialised, since the events it listens for are fired while
 * that happens. `editorReady` is posted at once if the page has its starting function.
 */
const listen = `window.addEventListener("editor:api-ready", function () {MobileBridge.postMessage('{"type":"editorApiReady"}')});
window.addEventListener("editor:load", function () {MobileBridge.postMessage('{"type":"editorLoaded"}')});
window.addEventListener("@yre/editor:dnd:start", function () {MobileBridge.postMessage('{"type":"@yre/editor:dnd:start"}')});
window.addEventListener("@yre/editor:dnd:drop", function () {MobileBridge.postMessage('{"type":"@yre/editor:dnd:drop"}')});
if (typeof globalThis.qmInitializeEditor === 'function') { 
MobileBridge.postMessage('{"type":"editorReady"}')
}`;
/**
 * Needs `editorBridge.elements`, so it follows the initialisation. Its last statement posts the
 * state of undo and redo once, without waiting for a change.
 */
const subscribe = `editorBridge.elements.events.currentElement.subscribe(id => MobileBridge.postMessage(JSON.stringify({type:"select", data: {elementId: id}})));
editorBridge.elements.events.textElementChange.subscribe(() => MobileBridge.postMessage(JSON.stringify({type:"textElementChanged"})));
editorBridge.elements.events.historyStateChange.subscribe((undoAvailable, redoAvailable) => MobileBridge.postMessage(JSON.stringify({type:"undoRedoChange", undoAvailable, redoAvailable})));
MobileBridge.postMessage(JSON.stringify({type:"undoRedoChange", undoAvailable: editorBridge.elements.historyState.canUndo, redoAvailable: editorBridge.elements.historyState.canRedo}));`;

/** Starts the editor as the app does. */
async function start(page: Page) {
  // Parses each post as it arrives, so the editor has to send JSON text.
  await run(page, 'globalThis.told = []; globalThis.MobileBridge = { postMessage: (text) => void told.push(JSON.parse(text)) }');
  await run(page, listen);
  // The promise is returned to `evaluate`, so the next step waits until the editor has started.
  await run(page, "(async () => qmInitializeEditor({locale: 'en', content: await qmStaticContent()}))()");
  await run(page, subscribe);
  // Read once, without polling: both events of loading must have been told by the time the
  // initialisation ends, in this order and with nothing in between.
  expect((await told(page)).map(({ type }) => type)).toEqual(['editorReady', 'editorLoaded', 'editorApiReady', 'undoRedoChange']);
}

const web = { signedIn: false, path: '/apps/' } as const;

journey('the web editor selects, changes, undoes and inserts as the app asks', web, async ({ page }) => {
  await start(page);
  await page.getByText('Your button').click();
  const { id, type, properties } = await element(page);
  await last(page, 'select').toEqual({ type: 'select', data: { elementId: id } });
  expect(type).toBe('yre-button');
  expect(await run(page, 'editorBridge.elements.currentSidebar')).toMatchObject({ name: 'container::body', config: { header: 'Button' } });

  // JSON is also valid as a script literal, so quotes and `<b>` in the content reach the editor
  // unharmed as text.
  const create = (changes: object) => send(page, `editorBridge.elements.currentElement.properties.createChange(${JSON.stringify(changes)})`);
  await create({ border: { isEnabled: true, colorTop: { value: '#FC5759' } }, content: 'Say "hi" <b>' });
  const border = properties.border as { colorTop: object };
  // A change is merged into what was there. The border keeps its other sides, and the new top
  // colour is given the origin `custom`, which was not sent.
  const changed = { border: { ...border, isEnabled: true, colorTop: { value: '#FC5759', origin: 'custom' } }, content: 'Say "hi" <b>' };
  expect((await element(page)).properties).toEqual({ ...properties, ...changed });
  await send(page, 'new editorBridge.messageBus.Messages.HistoryUndoMessage()');
  // Border and content were sent as one change, so one undo takes back both and leaves nothing
  // more to undo.
  expect((await element(page)).properties).toEqual(properties);
  await last(page, 'undoRedoChange').toMatchObject({ undoAvailable: false, redoAvailable: true });
  await send(page, 'new editorBridge.messageBus.Messages.HistoryRedoMessage()');
  await send(page, "new editorBridge.messageBus.Messages.RestoreElementPropertiesMessage(editorBridge.elements.currentElement,'Styles',)");
  // After the redo both changes are in place again. Restoring the styles resets the border only,
  // and the content stays.
  expect((await element(page)).properties).toEqual({ ...properties, content: 'Say "hi" <b>' });

  await send(page, 'new editorBridge.messageBus.Messages.InsertElementMessage(new editorBridge.messageBus.Messages.InsertElementMessage.RelativeElement.RelativeElementLastSectionColumn(), editorBridge.elements.factory.createFromType(editorBridge.framework.ElementType.Image))');
  expect((await element(page)).type).toBe('yre-image');
  await create({ height: 100 });
  // Only a height was sent. The width of 150 beside it is a ratio of 3 to 2.
  expect((await element(page)).properties).toMatchObject({ width: 150, height: 100 });
  await send(page, 'new editorBridge.messageBus.Messages.FocusRelativeElementMessage(new editorBridge.messageBus.Messages.FocusRelativeElementMessage.RelativeElement.RelativeElementParentSection(editorBridge.elements.currentElement.id))');
  expect((await element(page)).type).toBe('section');
  await send(page, 'new editorBridge.messageBus.Messages.FocusElementMessage(null)');
  await last(page, 'select').toEqual({ type: 'select', data: { elementId: null } });
  expect(await run(page, 'editorBridge.elements.currentSidebar')).toBeNull();
  expect(await run(page, "editorBridge.intl.translate('YREEditor.Sidebar.Elements.Section.Settings.Title')")).toBe('Section settings');
  expect(await run(page, "editorBridge.intl.translate('Font size')")).toBe('Font size');
});

journey('texts are written in their place, and elements dragged to another', web, async ({ page }) => {
  await start(page);
  const text = page.getByText('Your text');
  await text.click();
  await send(page, 'editorBridge.elements.currentElement.api.focus()');
  await page.keyboard.press('End');
  await page.keyboard.type(' is here');
  await last(page, 'textElementChanged').toBeDefined();
  // Writing is ended first. Bold then applies to the whole text, as the expected content shows,
  // and not just to letters at the cursor.
  await run(page, 'document.activeElement.blur()');
  await send(page, 'editorBridge.elements.currentElement.api.bold.toggle()');
  expect((await element(page)).properties.content).toBe('<b>Your text is here</b>');
  const { id } = await element(page);
  await run(page, `document.getElementById('${id}').scrollIntoView({ behavior: 'smooth', block: 'center' })`);
  await text.dragTo(page.getByText('Your headline'));
  await last(page, '@yre/editor:dnd:drop').toBeDefined();
  // Sections are left out, so the first match is the topmost real element. The text has taken that
  // place, ahead of the headline it was dropped on.
  expect(await page.locator('.element:not(.section)').first().innerText()).toBe('Your text is here');
});
