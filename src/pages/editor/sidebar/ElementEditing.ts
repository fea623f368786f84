// How the sidebar's controls change the selected element. What was changed shows at once, so a control keeps no value of its own:
//   const width = editing.element.get('width', number);
//   <Stepper value={width} onChange={(to) => editing.changeSoon({ width: to })} />
import { action, actionBound, computed, makeObservable, observableRef } from 'mobx';
import type { ReactNode } from 'react';
import type { Changes, CurrentElement } from './CurrentElement';
import type { SidebarItem, SidebarItemName } from './SidebarItem';

export type PropertyGroup = 'Styles' | 'Size';
export type TextFormat = 'bold' | 'italic' | 'underline';

/** The web editor. Where another element than the one of the id is selected by then, it does nothing and answers with undefined. */
export interface ElementEditor {
  /** Resolves with the element as it is then. A failure is reported, and answered with undefined. */
  change(id: string, changes: Changes): Promise<CurrentElement | undefined>;
  /** Gives the properties of a group their first values back; resolves likewise. */
  restore(id: string, group: PropertyGroup): Promise<CurrentElement | undefined>;
  toggleFormat(id: string, format: TextFormat): void;
  /** Selects the section around the element. */
  selectSection(id: string): void;
  /** The web editor's text for a key, once it is known: see EditorTexts. */
  text(key: string): string | undefined;
}

/** A page of the sheet, above the list of controls. */
export interface SidebarPage {
  /** A text, or a key of the web editor's texts. */
  title: string;
  content: () => ReactNode;
}

/** What the view of a control gets: `({ item, editing }: ControlProps<'element::padding'>)`. */
export interface ControlProps<Name extends SidebarItemName> {
  item: SidebarItem<Name>;
  editing: ElementEditing;
}

/** Lives as long as its element is selected, and with it the pages that its controls open. */
export class ElementEditing {
  pages: readonly SidebarPage[] = [];
  private readonly editor: ElementEditor;
  private lastRead: CurrentElement;
  private sent: readonly Changes[] = [];
  private waiting?: Changes;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(element: CurrentElement, editor: ElementEditor) {
    this.lastRead = element;
    this.editor = editor;
    // Not `observed`: that would also watch whatever the pages and the changes hold.
    makeObservable<this, 'lastRead' | 'sent' | 'waiting' | 'send' | 'finish'>(this, {
      pages: observableRef, lastRead: observableRef, sent: observableRef, waiting: observableRef, element: computed,
      show: action, changeSoon: action, sendWaiting: actionBound, open: action, back: actionBound, send: action, finish: action,
    });
  }

  /** As last read, with the changes that are on their way. */
  get element(): CurrentElement {
    return this.lastRead.with(Object.assign({}, ...this.sent, this.waiting));
  }

  /** To be called when the element was read again. */
  show(element: CurrentElement | undefined) {
    if (element?.id === this.lastRead.id) this.lastRead = element;
  }

  change(changes: Changes): Promise<void> {
    this.sendWaiting();
    return this.send(changes);
  }

  /** For a value that changes in steps: it goes out when no other step has followed for the time of the pause, in milliseconds. */
  changeSoon(changes: Changes, pause = 200) {
    const isNextStep = Object.keys(changes).join() === Object.keys(this.waiting ?? {}).join();
    if (!isNextStep) this.sendWaiting();
    clearTimeout(this.timer);
    this.waiting = changes;
    this.timer = setTimeout(this.sendWaiting, pause);
  }

  /** To be called before the app itself moves the selection. */
  sendWaiting() {
    clearTimeout(this.timer);
    const { waiting } = this;
    this.waiting = undefined;
    if (waiting) void this.send(waiting);
  }

  async restore(group: PropertyGroup): Promise<void> {
    this.sendWaiting();
    this.show(await this.editor.restore(this.lastRead.id, group));
  }

  toggleFormat(format: TextFormat) {
    this.editor.toggleFormat(this.lastRead.id, format);
  }

  selectSection() {
    this.sendWaiting();
    this.editor.selectSection(this.lastRead.id);
  }

  text(key: string): string | undefined {
    return this.editor.text(key);
  }

  open(title: string, content: () => ReactNode) {
    this.pages = [...this.pages, { title, content }];
  }

  back() {
    this.pages = this.pages.slice(0, -1);
  }

  private async send(changes: Changes) {
    this.sent = [...this.sent, changes];
    this.finish(changes, await this.editor.change(this.lastRead.id, changes));
  }

  private finish(changes: Changes, element: CurrentElement | undefined) {
    this.sent = this.sent.filter((one) => one !== changes);
    this.show(element);
  }
}
