// The web editor in its page: the scripts that the app runs there, and what the editor tells by itself.
import * as v from 'valibot';
import { boolean, optional, read, text } from '../../api/reading';
import { ErrorController } from '../../global/reporting/ErrorController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { PageScripts } from '../../platform/PageScripts';
import { type Changes, CurrentElement } from './sidebar/CurrentElement';
import type { PropertyGroup, TextFormat } from './sidebar/ElementEditing';
import { SidebarItem } from './sidebar/SidebarItem';
import type { Sidebar } from './sidebarList';

const Message = v.variant('type', [
  v.object({ type: v.literal('select'), elementId: optional(text) }),
  v.object({ type: v.literal('textElementChanged') }),
  v.object({ type: v.literal('undoRedoChange'), undoAvailable: boolean, redoAvailable: boolean }),
  v.object({ type: v.literal('drag'), isDragging: boolean }),
]);
export type EditorMessage = v.InferOutput<typeof Message>;
const types = new Set<unknown>(Message.options.map(({ entries }) => entries.type.literal));

export type NewElement = 'Image' | 'Text' | 'Button' | 'Spacer' | 'Divider';

/** In milliseconds: the editor is a large page. */
const patience = 30_000;

/** Gives the editor its design once it is there, and follows it. */
const start = (design: string | undefined) => `
  const happened = (event) => new Promise((resolve) => addEventListener(event, resolve, { once: true }));
  if (typeof globalThis.qmInitializeEditor !== 'function') await happened('editor:ready');
  const apiReady = happened('editor:api-ready');
  const content = ${design === undefined ? 'await qmStaticContent()' : JSON.stringify(design)};
  const initialized = (async () => qmInitializeEditor({ locale: ${JSON.stringify(strings.localeName)}, content }))();
  await Promise.race([apiReady, initialized.then(() => apiReady)]);
  // It says so somewhat early.
  await new Promise((resolve) => setTimeout(resolve, 1000));

  const tell = (type, told) => MobileBridge.postMessage(JSON.stringify({ type, ...told }));
  const tellHistory = (undoAvailable, redoAvailable) => tell('undoRedoChange', { undoAvailable, redoAvailable });
  const { events, historyState } = editorBridge.elements;
  events.currentElement.subscribe((elementId) => tell('select', { elementId }));
  events.textElementChange.subscribe(() => tell('textElementChanged'));
  events.historyStateChange.subscribe(tellHistory);
  tellHistory(historyState.canUndo, historyState.canRedo);
  for (const step of ['start', 'stop', 'drop']) addEventListener('@yre/editor:dnd:' + step, () => tell('drag', { isDragging: step === 'start' }));`;

const { stringify } = JSON;

export class EditorBridge {
  readonly scripts = new PageScripts((told) => this.receive(told));
  private readonly onMessage: (message: EditorMessage) => void;

  constructor(onMessage: (message: EditorMessage) => void) {
    this.onMessage = onMessage;
  }

  /** Resolves once the editor shows the design and takes taps. Without one it shows a template of its own. */
  async open(design: string | undefined): Promise<void> {
    await this.scripts.opened(patience);
    // Where a browser can't load the page it shows one of its own, which doesn't answer.
    await this.scripts.run('');
    await this.scripts.run(start(design), patience);
  }

  /** Undefined where another element than the one of the id is selected by then. */
  async element(id: string): Promise<CurrentElement | undefined> {
    const answer = await this.onElement(id, 'return { currentElement, type: currentElement.type };') as { currentElement: unknown; type: unknown } | undefined;
    return answer && CurrentElement.read(answer.currentElement, answer.type);
  }

  /** What the editor offers for the selected element. */
  async sidebar(): Promise<Sidebar> {
    const sidebar = read(SidebarItem, await this.run('return elements.currentSidebar;'), 'sidebar');
    if (sidebar.name === 'container::body') return sidebar;
    throw new Error(`The sidebar is no body, but ${sidebar.name}`);
  }

  changeProperties = (id: string, changes: Changes) =>
    this.onElement(id, `messageBus.send(currentElement.properties.createChange(${stringify(changes)}));`);
  restoreChange = (id: string, group: PropertyGroup) =>
    this.onElement(id, `messageBus.send(new Messages.RestoreElementPropertiesMessage(currentElement, ${stringify(group)}));`);
  toggleTextFormat = (id: string, format: TextFormat) => this.onElement(id, `messageBus.send(currentElement.api.${format}.toggle());`);
  /** The cursor goes into the element's text. */
  focusElement = (id: string) => this.onElement(id, 'messageBus.send(currentElement.api.focus());');
  selectSection = (id: string) => this.onElement(id, `
    const { FocusRelativeElementMessage } = Messages;
    const section = new FocusRelativeElementMessage.RelativeElement.RelativeElementParentSection(currentElement.id);
    messageBus.send(new FocusRelativeElementMessage(section));`);
  scrollIntoView = (id: string) =>
    this.onElement(id, `document.getElementById(${stringify(id)})?.scrollIntoView({ behavior: 'smooth', block: 'center' });`);

  unselectElement = () => this.run('messageBus.send(new Messages.FocusElementMessage(null));');
  /** Takes the cursor out of the text, and with it the keyboard. */
  unfocusElement = () => this.run('document.activeElement?.blur();');
  undo = () => this.run('messageBus.send(new Messages.HistoryUndoMessage());');
  redo = () => this.run('messageBus.send(new Messages.HistoryRedoMessage());');
  /** Puts it at the end of the message. */
  addElement = (type: NewElement) => this.run(`
    const { InsertElementMessage } = Messages;
    const place = new InsertElementMessage.RelativeElement.RelativeElementLastSectionColumn();
    messageBus.send(new InsertElementMessage(place, elements.factory.createFromType(framework.ElementType.${type})));`);
  /** The editor's text for a key. */
  translate = (key: string) => this.run(`return intl.translate(${stringify(key)});`);

  private run(script: string) {
    return this.scripts.run(`const { elements, framework, intl, messageBus } = editorBridge; const { Messages } = messageBus; ${script}`);
  }

  /** Does nothing where another element is selected by then. */
  private onElement(id: string, script: string) {
    return this.run(`const { currentElement } = elements; if (currentElement?.id === ${stringify(id)}) { ${script} }`);
  }

  private receive(told: string) {
    try {
      const message: unknown = JSON.parse(told);
      const { type } = Object(message) as { type?: unknown };
      if (types.has(type)) this.onMessage(read(Message, message, 'editor message'));
      else find(ErrorController).logMessage(`Unknown message for type: ${String(type)}`);
    } catch (error) {
      find(ErrorController).captureException(error);
    }
  }
}
