// The message in the editor: what is selected, how it changes, and its history. See page.ts: this runs there.
import type { Element, Properties } from './elements.ts';

/** Something that happens, and who wants to know. */
export class Signal<A extends unknown[]> {
  private readonly listeners: ((...args: A) => void)[] = [];

  /**
   * There is no way to unsubscribe, so a listener stays as long as the signal does.
   */
  subscribe(listener: (...args: A) => void) {
    this.listeners.push(listener);
  }

  /**
   * Calls the listeners at once, in the order they came; one that throws keeps the later ones from
   * hearing it.
   */
  tell(...args: A) {
    for (const listener of this.listeners) listener(...args);
  }
}

/** A change names only what becomes different. */
export function merged(old: unknown, change: unknown): unknown {
  const isObject = (value: unknown): value is Properties => typeof value === 'object' && value !== null;
  // Where either side is not an object the change wins whole, so null clears a value.
  if (!isObject(old) || !isObject(change)) return change;
  // {a: {b: 1, c: 2}} changed by {a: {b: 3}} gives {a: {b: 3, c: 2}}. The old object is left as it
  // was.
  return { ...old, ...Object.fromEntries(Object.entries(change).map(([name, value]) => [name, merged(old[name], value)])) };
}

/**
 * Keeps the message as data and redraws the page from it after each change. Only typing goes the
 * other way, from the page into the data. Every change calls `keep` first, so that the history
 * holds the state before it.
 */
export class Editor {
  /** Tells the id of the selected element. */
  readonly selection = new Signal<[id: string | null]>();
  readonly text = new Signal<[]>();
  /** Tells whether there is something to undo, and to do again. */
  readonly history = new Signal<[canUndo: boolean, canRedo: boolean]>();
  /**
   * Whole messages as JSON, the newest last; later changes to the elements can't reach them.
   */
  readonly past: string[] = [];
  readonly future: string[] = [];
  private sections: Element[];
  /**
   * An id and not the element, because `step` replaces all elements by newly parsed ones.
   */
  private selected: string | null = null;
  private isTyping = false;
  /**
   * The view has to carry the class `element` and the element's id, by which `mark`, `tap` and
   * `drop` find it.
   */
  private readonly viewOf: (element: Element) => HTMLElement;

  /**
   * The listeners sit on the document, since `draw` replaces everything in the body.
   */
  constructor(sections: Element[], viewOf: (element: Element) => HTMLElement) {
    this.sections = sections;
    this.viewOf = viewOf;
    this.draw();
    document.addEventListener('click', (event) => this.tap(event));
    document.addEventListener('input', () => this.takeText());
    // Leaving the text ends the run of typing, so the next input makes its own step in the
    // history.
    document.addEventListener('focusout', ({ target }) => {
      this.isTyping = false;
      (target as HTMLElement).contentEditable = 'inherit';
    });
    document.addEventListener('dragstart', () => dispatchEvent(new Event('@yre/editor:dnd:start')));
    // Without this the browser allows no drop.
    document.addEventListener('dragover', (event) => event.preventDefault());
    document.addEventListener('drop', (event) => this.drop(event));
    document.addEventListener('dragend', () => dispatchEvent(new Event('@yre/editor:dnd:stop')));
  }

  get current(): Element | undefined {
    return this.selected === null ? undefined : this.find(this.selected);
  }

  /**
   * Looks at the sections and the elements directly in them, no deeper.
   */
  find(wanted: string): Element | undefined {
    return this.sections.flatMap((section) => [section, ...(section.elements ?? [])]).find(({ id }) => id === wanted);
  }

  /**
   * Null for an id that is not inside a section, which includes the sections' own.
   */
  sectionOf(id: string): string | null {
    return this.sections.find(({ elements }) => elements?.some((one) => one.id === id))?.id ?? null;
  }

  select(id: string | null) {
    // Listeners hear only of real changes of the selection.
    if (id === this.selected) return;
    this.selected = id;
    this.mark();
    this.selection.tell(id);
  }

  change(id: string, changes: Properties) {
    const element = this.find(id);
    if (!element) return;
    // Must come before the properties are replaced, or undo would bring back the changed state.
    this.keep();
    element.properties = merged(element.properties, changes) as Properties;
    const { width, height, originalWidth = 1, originalHeight = 1, isSizeLocked } = element.properties;
    const ratio = originalWidth / originalHeight;
    // A locked picture keeps its shape.
    if (isSizeLocked && width && changes.width && !changes.height) element.properties.height = Math.round(width / ratio);
    // With an original of 800 by 400 the ratio is 2: a new width of 300 gives a height of 150, a
    // new height of 100 a width of 200. When both are given, both stay as asked.
    if (isSizeLocked && height && changes.height && !changes.width) element.properties.width = Math.round(height * ratio);
    this.draw();
  }

  /** Puts an element at the end, or before another one. */
  insert(element: Element, before?: string) {
    this.keep();
    // Taken out wherever it was, so that inserting an element already in the message moves it.
    for (const section of this.sections) section.elements = section.elements?.filter(({ id }) => id !== element.id);
    const { elements = [] } = this.sections.find(({ id }) => id === (before === undefined ? this.sections.at(-1)?.id : this.sectionOf(before))) ?? {};
    // Looked up after the removal, which may have shifted the places. Not found means the end.
    const place = elements.findIndex(({ id }) => id === before);
    elements.splice(place < 0 ? elements.length : place, 0, element);
    this.draw();
    this.select(element.id);
  }

  /**
   * Arrow functions, so that they can be handed on as callbacks without losing `this`.
   */
  undo = () => this.step(this.past, this.future);
  redo = () => this.step(this.future, this.past);

  /** The selected text takes the cursor. */
  edit() {
    const text = this.textView();
    if (!text) return;
    text.contentEditable = 'true';
    text.focus();
  }

  format(command: string) {
    const text = this.textView();
    const selection = getSelection();
    if (!text || !selection) return;
    // `execCommand` works only on editable text, so it is made editable for the moment and then
    // put back.
    const wasEditable = text.contentEditable;
    text.contentEditable = 'true';
    // With nothing marked inside this text, the command applies to all of it.
    if (selection.isCollapsed || !text.contains(selection.anchorNode)) selection.selectAllChildren(text);
    document.execCommand(command);
    text.contentEditable = wasEditable;
  }

  private step(from: string[], to: string[]) {
    const sections = from.pop();
    if (sections === undefined) return;
    // The present state goes to the other side before it is replaced, which makes undo and redo
    // each other's opposite.
    to.push(JSON.stringify(this.sections));
    this.sections = JSON.parse(sections) as Element[];
    this.draw();
    // The selected element may not exist in the restored state.
    if (!this.current) this.select(null);
    this.history.tell(this.past.length > 0, this.future.length > 0);
  }

  private keep() {
    this.past.push(JSON.stringify(this.sections));
    // A new change cuts off what could have been done again. The array is emptied in place, as the
    // field is readonly.
    this.future.length = 0;
    this.history.tell(true, false);
  }

  private draw() {
    // All views are new after this, so the marks have to be set again.
    document.body.replaceChildren(...this.sections.map(this.viewOf));
    this.mark();
  }

  private mark() {
    for (const view of document.querySelectorAll<HTMLElement>('.element')) {
      view.classList.toggle('selected', view.id === this.selected);
      // Only the selected element can be dragged, and sections can't; `drop` relies on this when
      // it moves `current`.
      view.draggable = view.matches('.selected:not(.section)');
    }
  }

  /**
   * Goes by the class that `mark` sets; null when the selected element is not a text.
   */
  private textView = () => document.querySelector<HTMLElement>('.selected.yre-text > div');

  private takeText() {
    const { current } = this;
    if (!current) return;
    // What is typed in one go is undone in one.
    if (!this.isTyping) this.keep();
    // True while the cursor is in the text, so further input joins the same step until focus
    // leaves.
    this.isTyping = document.activeElement === this.textView();
    // Written straight into the element without `draw`, which would replace the view and lose the
    // cursor.
    current.properties.content = this.textView()?.innerHTML;
    this.text.tell();
  }

  /** The first tap selects an element, the next one writes in it. Links lead nowhere. */
  private tap(event: Event) {
    event.preventDefault();
    // A tap outside all elements gives null, which clears the selection.
    const id = (event.target as HTMLElement).closest('.element')?.id ?? null;
    if (id !== null && id === this.selected) this.edit();
    else this.select(id);
  }

  private drop(event: DragEvent) {
    event.preventDefault();
    // The nearest element that is not a section; the dragged one goes before it.
    const over = (event.target as HTMLElement).closest('.element:not(.section)')?.id;
    if (this.current && over !== undefined && over !== this.selected) this.insert(this.current, over);
    // Told even when nothing has moved.
    dispatchEvent(new Event('@yre/editor:dnd:drop'));
  }
}
