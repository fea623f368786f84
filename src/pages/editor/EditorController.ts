/*
 * Keeps the state of the editor page and carries orders between the web editor and the sheet.
 * Messages of the bridge come in through follow, which sets the undo, redo and drag flags, changes
 * the selection or has the shown element read again. Orders from the controls go out through call,
 * which reports a failure and yields undefined instead of throwing. The id of a selection is
 * stored before its element has been read, so that an answer that comes late can be told from a
 * current one.
 */
import { load } from '../../global/data/load';
import { showErrorSnackBar } from '../../global/overlays';
import { ErrorController } from '../../global/reporting/ErrorController';
import { strings } from '../../l10n';
import type { CreateHtmlEditorWebViewPageArgs } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { type Controller, find } from '../../navigation/scope';
import { routes } from '../../navigation/stack';
import { onKeyboard } from '../../platform/keyboard';
import { EditorBridge, type EditorMessage, type NewElement } from './EditorBridge';
import type { Changes, CurrentElement } from './sidebar/CurrentElement';
import { ElementEditing, type ElementEditor, type PropertyGroup, type TextFormat } from './sidebar/ElementEditing';
import { EditorTexts } from './sidebar/EditorTexts';
import type { Sidebar } from './sidebarList';

/** The selected element, with what the web editor offers for it. */
export interface SelectedElement {
  editing: ElementEditing;
  sidebar: Sidebar;
}

export class EditorController implements Controller, ElementEditor {
  readonly bridge = new EditorBridge((message) => this.follow(message));
  /**
   * The design is read when this runs, not when it is made, because field initializers come before
   * the constructor's body sets it.
   */
  readonly opening = load(() => this.bridge.open(this.design));
  selection?: SelectedElement;
  canUndo = false;
  canRedo = false;
  isDragging = false;
  isKeyboardUp = false;
  /** The id of the element that the page tells, known before the element is. */
  private selected?: string;
  private readonly design?: string;
  private readonly texts = new EditorTexts((key) => this.bridge.translate(key));

  constructor({ content }: CreateHtmlEditorWebViewPageArgs) {
    this.design = content?.jsonContent;
  }

  onInit() {
    void this.opening.run();
    return [onKeyboard(this.followKeyboard)];
  }

  /** While something is dragged or typed it makes room. */
  get isSheetShown(): boolean {
    return this.selection !== undefined && !this.isDragging && !this.isKeyboardUp;
  }

  undo() {
    return this.step(this.bridge.undo);
  }

  redo() {
    return this.step(this.bridge.redo);
  }

  add(type: NewElement) {
    void this.call(this.bridge.addElement(type));
  }

  /** Leaves the selected element, and its text. */
  unselect() {
    // Waiting changes go out first, while the selection that holds them is still there.
    this.selection?.editing.sendWaiting();
    void this.call(this.bridge.unselectElement());
    this.stopTyping();
    // Takes the selection away at once, without waiting for the web editor. If that then tells
    // undefined as well, select finds nothing new and returns.
    void this.select(undefined);
  }

  stopTyping() {
    void this.call(this.bridge.unfocusElement());
  }

  startTyping(id: string) {
    void this.call(this.bridge.focusElement(id));
  }

  scrollIntoView(id: string) {
    void this.call(this.bridge.scrollIntoView(id));
  }

  // What the controls of the sheet ask for.

  async change(id: string, changes: Changes) {
    // A failed change is reported inside call and doesn't throw, so the element is read back
    // either way and the caller gets what the web editor holds.
    await this.call(this.bridge.changeProperties(id, changes));
    return this.read(id);
  }

  async restore(id: string, group: PropertyGroup) {
    await this.call(this.bridge.restoreChange(id, group));
    return this.read(id);
  }

  toggleFormat(id: string, format: TextFormat) {
    void this.call(this.bridge.toggleTextFormat(id, format));
  }

  selectSection(id: string) {
    void this.call(this.bridge.selectSection(id));
  }

  text(key: string) {
    return this.texts.text(key);
  }

  private follow(message: EditorMessage) {
    switch (message.type) {
      case 'select':
        void this.select(message.elementId);
        break;
      case 'drag':
        this.isDragging = message.isDragging;
        break;
      case 'undoRedoChange':
        this.canUndo = message.undoAvailable;
        this.canRedo = message.redoAvailable;
        void this.readAgain();
        break;
      case 'textElementChanged':
        void this.readAgain();
    }
  }

  /** Pages above this one have a keyboard as well. */
  private followKeyboard(isUp: boolean) {
    this.isKeyboardUp = isUp && routes().at(-1)?.name === Navigation.createNewsletterHtmlMessage.name;
  }

  private async select(id: string | undefined) {
    // A repeated id ends here; otherwise a new ElementEditing would replace the one in use,
    // together with its open pages.
    if (id === this.selected) return;
    this.selected = id;
    this.show(id, id === undefined ? undefined : await this.open(id));
  }

  private async open(id: string): Promise<SelectedElement | undefined> {
    // Both are asked for at once. If either comes back undefined, so does the whole, and no sheet
    // is shown.
    const [element, sidebar] = await Promise.all([this.read(id), this.call(this.bridge.sidebar())]);
    return element && sidebar && { editing: new ElementEditing(element, this), sidebar };
  }

  private show(id: string | undefined, selection: SelectedElement | undefined) {
    // Drops what is out of date: if "b" is selected while "a" is still being read, the answer for
    // "a" finds "b" in selected and changes nothing.
    if (id === this.selected) this.selection = selection;
  }

  private async step(work: () => Promise<unknown>) {
    // Sent before the step, so that a waiting change doesn't go out after it and alter what it has
    // brought back.
    this.selection?.editing.sendWaiting();
    await this.call(work());
    await this.readAgain();
  }

  /** What was changed in the page or by its history shows in the sheet, and no later change brings the old back. */
  private async readAgain() {
    const { editing } = this.selection ?? {};
    // Without a selection the optional call skips its argument too, so nothing is read. The answer
    // goes to the editing object held from before the await, even if the selection has changed
    // since.
    editing?.show(await this.read(editing.element.id));
  }

  /** Undefined where another element is selected by then. One that can't be read has no sheet. */
  private async read(id: string): Promise<CurrentElement | undefined> {
    try {
      return await this.bridge.element(id);
    } catch (error) {
      this.tell(error);
      // Does nothing once another element is selected, so a late failure can't close that one's
      // sheet.
      this.show(id, undefined);
      return undefined;
    }
  }

  private async call<T>(work: Promise<T>): Promise<T | undefined> {
    try {
      return await work;
    } catch (error) {
      this.tell(error);
      return undefined;
    }
  }

  private tell(error: unknown) {
    find(ErrorController).captureException(error);
    showErrorSnackBar(strings.textEditorError);
  }
}
