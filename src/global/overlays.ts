// What stands above the pages: dialogs, sheets, full-screen lists and snack bars. Anything may open one; each resolves
// with its result once it has closed, or with undefined when the user left it.
//   if (await ask({ title: strings.deleteTag, message: … })) await this.remove(tag);
import { action } from 'mobx';
import type { ReactNode } from 'react';
import { strings } from '../l10n';
import { onTopRoute, routes } from '../navigation/stack';
import { observed } from '../navigation/scope';

export type Close<R> = (result?: R) => void;
/** The view of an overlay. */
export type Content<R> = (close: Close<R>) => ReactNode;

export interface Question {
  title: string;
  /** Text with markup. */
  message: string;
  yes?: string;
  /** False leaves only the yes button. */
  no?: string | false;
}

export interface Information {
  title: string;
  /** Text with markup. */
  description: string;
}

/** The dialogs that can be opened without a view of one's own. */
export type Notice =
  | ({ type: 'question' } & Question)
  | ({ type: 'information' } & Information)
  | { type: 'disclosure'; message: string }
  | { type: 'error'; onRefresh: (close: () => void) => Promise<unknown> };

/** A flexible sheet stands at half the screen and can be pulled up to the whole of it; an editor's has the colour of the page. */
export type SheetKind = 'sheet' | 'flexibleSheet' | 'editorSheet';
/** A locked dialog closes by its own buttons only. */
type OverlayKind = 'dialog' | 'lockedDialog' | 'page' | SheetKind;

export interface Overlay {
  readonly id: number;
  readonly kind: OverlayKind;
  readonly content: Notice | Content<unknown>;
  /** The route from which it was opened: it shows while that route is on top, and closes with it. */
  readonly route?: string;
  /** False while it moves out of sight. */
  open: boolean;
  readonly resolve: (result?: never) => void;
}

export type SnackBarType = 'success' | 'info' | 'error' | 'warning';

export interface SnackBar {
  title?: string;
  text: string;
  type: SnackBarType;
  /** In milliseconds. */
  duration: number;
}

class Overlays {
  list: Overlay[] = [];
  snackBars: SnackBar[] = [];
  /** How often something else has come to where the user taps, without another page or overlay. */
  replaced = 0;
  topRoute = routes().at(-1)?.key;
  private opened = 0;

  get top(): Overlay | undefined {
    return this.list.findLast((o) => o.open && this.isShown(o));
  }

  isShown(overlay: Overlay) {
    return overlay.route === this.topRoute;
  }

  show<R>(kind: OverlayKind, content: Notice | Content<R>): Promise<R | undefined> {
    return new Promise((resolve) => {
      const route = routes().at(-1)?.key;
      this.list.push({ id: ++this.opened, kind, content, route, open: true, resolve });
    });
  }

  close(id: number, result?: unknown) {
    const overlay = this.list.find((o) => o.id === id);
    if (!overlay?.open) return;
    overlay.open = false;
    overlay.resolve(result as never);
  }

  /** The view has moved out of sight. */
  remove(id: number) {
    this.close(id);
    this.list = this.list.filter((o) => o.id !== id);
  }

  /** The back key and Escape close the top one, and never get below it. */
  back(): boolean {
    const { top } = this;
    if (top && top.kind !== 'lockedDialog') this.close(top.id);
    return top !== undefined;
  }

  followRoutes() {
    const live = routes();
    this.topRoute = live.at(-1)?.key;
    for (const { id, open, route } of this.list) if (!open || !live.some((r) => r.key === route)) this.remove(id);
  }

  /** They show one after the other; a text that already waits isn't repeated. */
  showSnackBar(bar: SnackBar) {
    if (this.snackBars.some((b) => b.text === bar.text)) return;
    this.snackBars.push(bar);
    this.replaced++;
  }

  /** Its view calls this when its time is over. */
  dismissSnackBar() {
    this.snackBars.shift();
  }
}

export const overlays = observed(new Overlays());
onTopRoute(overlays.followRoutes);

export const showDialog = <R = void>(content: Content<R>) => overlays.show('dialog', content);
/** For what is under way: neither the back key nor a tap beside it closes the dialog. */
export const showLockedDialog = <R = void>(content: Content<R>) => overlays.show('lockedDialog', content);
export const showSheet = <R = void>(content: Content<R>) => overlays.show('sheet', content);
export const showFlexibleSheet = <R = void>(content: Content<R>) => overlays.show('flexibleSheet', content);
export const showEditorSheet = <R = void>(content: Content<R>) => overlays.show('editorSheet', content);
/** A whole page above the others, such as a long list to choose from. */
export const showFullScreen = <R = void>(content: Content<R>) => overlays.show('page', content);

/** True for yes, false for no, undefined when the user left the question. */
export const ask = (question: Question) => overlays.show<boolean>('dialog', { type: 'question', ...question });
/** Whether the user gives up what isn't saved. */
export const askToGiveUp = () => ask({ title: strings.unsavedChanges, message: strings.youHaveUnsavedChanges });
/** Tells what the user has to know before going on: only its button closes it. */
export const askToConfirm = (notice: Omit<Question, 'no'>) => overlays.show<boolean>('lockedDialog', { type: 'question', no: false, ...notice });
export const inform = (information: Information) => overlays.show<void>('dialog', { type: 'information', ...information });
/** Tells why the app needs a permission; true when the user goes on to the system's question. */
export const disclose = (message: string) => overlays.show<boolean>('dialog', { type: 'disclosure', message });
/** The error state in a sheet. It stays until its refresh action, or the user, closes it. */
export const showErrorSheet = (onRefresh: (close: () => void) => Promise<unknown>) =>
  overlays.show<void>('sheet', { type: 'error', onRefresh });

/** For a tap that brings something else to its place, such as the next row: the second tap of a quick double one does nothing to that. */
export const replacing = <R>(act: () => R) => action(() => {
  overlays.replaced++;
  return act();
});

export const showSnackBar = (text: string, type: SnackBarType, duration = 2000) => overlays.showSnackBar({ text, type, duration });
export const showTitledSnackBar = (title: string, text: string) => overlays.showSnackBar({ title, text, type: 'info', duration: 3000 });
export const showErrorSnackBar = (text: string) => showSnackBar(text, 'error');
export const showSuccessSnackBar = (text: string) => showSnackBar(text, 'success');
