// A phone on which somebody writes a letter: its keyboard, and the writer's finger.
//   const phone = await pickUp(page, 'joins');
//   await phone.write('The ', tool('Bold'), 'tulips', tool('Bold'), ' are here.', tap('|The'), 'Hello! ');
import type { CDPSession, Frame, Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, focused, message, tool as toolNamed } from '../textEditor.ts';
import { readForm } from './form.ts';

/** What keyboards do when a word ends: they end it and then write the blank, write the word once more before that, or both at once. */
export const kinds = ['ends', 'repeats', 'joins'] as const;
export type Kind = typeof kinds[number];

/** A text is typed; all else is done by a finger. */
export type Step = string | ((phone: Phone) => Promise<unknown>);

/** Runs in the message's page: what a keyboard and a finger find there. */
function lookAround() {
  type Letter = [letter: string, node: Node, index: number];
  const state = { isWriting: false, isQuiet: false };
  addEventListener('compositionstart', () => { state.isWriting = true; }, true);
  // Not every browser ends a word when the page loses the focus.
  for (const name of ['compositionend', 'blur']) addEventListener(name, () => { state.isWriting = false; }, true);
  addEventListener('selectionchange', (event) => state.isQuiet && event.stopImmediatePropagation(), true);

  /** All that show, and where lines begin. */
  function letters(): Letter[] {
    const found: Letter[] = [];
    const nodes = document.createTreeWalker(document.body, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT);
    while (nodes.nextNode()) {
      const node = nodes.currentNode;
      if (node instanceof Text && node.parentElement!.checkVisibility()) found.push(...node.data.split('').map((letter, i): Letter => [letter.replace(/\s/, ' '), node, i]));
      else if (node instanceof Element && (node.tagName === 'BR' || !getComputedStyle(node).display.startsWith('inline'))) found.push(['\n', node, 0]);
    }
    return found;
  }
  const said = (some: Letter[]) => some.map(([letter]) => letter).join('');
  const settle = () => new Promise((resolve) => { setTimeout(resolve); });

  return Object.assign(globalThis, {
    around: {
      settle,
      isWriting: () => state.isWriting,
      /** The word at the cursor. */
      word() {
        const selection = getSelection()!;
        if (!selection.isCollapsed || !selection.rangeCount) return { before: '', behind: '' };
        const range = selection.getRangeAt(0);
        const all = letters();
        const cursor = all.filter(([letter, node, i]) => range.comparePoint(node, i) < (letter === '\n' ? 1 : 0)).length;
        return { before: said(all.slice(0, cursor)).match(/[\p{L}\p{M}\p{N}]*$/u)![0], behind: said(all.slice(cursor)).match(/^[\p{L}\p{M}\p{N}]*/u)![0] };
      },
      /** Selects letters, up to the cursor. On a phone these are only underlined, so nobody hears of it here. */
      async takeUp(count: number) {
        state.isQuiet = true;
        const selection = getSelection()!;
        for (let i = 0; i < count; i++) selection.modify('extend', 'backward', 'character');
        selection.setBaseAndExtent(selection.focusNode!, selection.focusOffset, selection.anchorNode!, selection.anchorOffset);
        await settle();
        state.isQuiet = false;
      },
      /** The letters of a text. */
      find(text: string): Letter[] {
        const all = letters().filter(([letter]) => !/[\u2060-\u2064]/.test(letter));
        const at = said(all).indexOf(text);
        if (at < 0) throw new Error(`The letter doesn't say “${text}”`);
        return all.slice(at, at + text.length);
      },
    },
  }).around;
}
declare const around: ReturnType<typeof lookAround>;

export async function pickUp(page: Page, kind: Kind) {
  const frame = page.frames().find((one) => one.parentFrame())!;
  await frame.evaluate(lookAround);
  await message(page).tap();
  await focused(page);
  return new Phone(page, frame, await page.context().newCDPSession(page), kind);
}

export class Phone {
  readonly page: Page;
  readonly frame: Frame;
  private readonly client: CDPSession;
  private readonly kind: Kind;
  /** The word that is being written. */
  private word = '';
  private lastTap = 0;

  constructor(page: Page, frame: Frame, client: CDPSession, kind: Kind) {
    this.page = page;
    this.frame = frame;
    this.client = client;
    this.kind = kind;
  }

  async write(...steps: Step[]) {
    for (const step of steps) {
      // The app ends a word when a tool needs that.
      if (!await this.frame.evaluate(() => around.isWriting())) this.word = '';
      await (typeof step === 'string' ? this.type(step) : step(this));
    }
  }

  shown = () => this.frame.evaluate(readForm);

  private async type(text: string) {
    for (const [part] of text.matchAll(/[\p{L}\p{M}\p{N}]+|./gsu)) {
      if (part === '\n') await this.press('Enter');
      else if (/[\p{L}\p{N}]/u.test(part)) await this.letters(part);
      else await this.end(part);
    }
  }

  /** Each letter writes the word anew: the first and the last one are enough to see that. Before other letters they come by themselves. */
  async letters(text: string) {
    if (!this.word && (await this.frame.evaluate(() => around.word())).behind) return this.insert(text);
    await this.takeUp();
    const word = this.word + text;
    if (text.length > 1) await this.compose(word.slice(0, 1 - text.length));
    return this.compose(word);
  }

  /** Ends the word, maybe as another one, with what comes behind it. */
  async end(behind: string, corrected?: string) {
    if (this.kind !== 'ends') await this.takeUp();
    const word = corrected ?? this.word;
    if (this.kind === 'joins') return this.insert(word + behind);
    if (word !== this.word || (word && this.kind === 'repeats')) await this.insert(word);
    else await this.finish();
    return this.insert(behind);
  }

  /** Goes on with the word that stands before the cursor. */
  async takeUp() {
    if (this.word) return;
    const { before, behind } = await this.frame.evaluate(() => around.word());
    if (!before || behind) return;
    await this.frame.evaluate((count) => around.takeUp(count), before.length);
    await this.compose(before);
  }

  /** A word is written anew without its last letter; all else goes by the key. */
  async backspace() {
    if (this.kind !== 'ends') await this.takeUp();
    await (this.word ? this.compose(this.word.slice(0, -1)) : this.press('Backspace'));
  }

  async compose(text: string) {
    await this.client.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
    await this.settle();
    this.word = text;
  }

  async insert(text: string) {
    await this.client.send('Input.insertText', { text });
    await this.settle();
    this.word = '';
  }

  /** Leaves the word as it is. */
  async finish() {
    if (!this.word) return;
    await this.frame.evaluate(() => {
      document.body.blur();
      document.body.focus({ preventScroll: true });
      return around.settle();
    });
    this.word = '';
  }

  async press(key: string) {
    await this.finish();
    await this.page.keyboard.press(key);
    await this.settle();
  }

  async tap(position: { x: number; y: number }) {
    // Two quick taps would select a word.
    await this.page.waitForTimeout(Math.max(this.lastTap + 400 - Date.now(), 0));
    await Promise.all([this.heard('click'), message(this.page).tap({ position })]);
    this.lastTap = Date.now();
    await this.finish();
  }

  /** Nobody goes on before the page has done what it does after a change. */
  settle = () => this.frame.evaluate(() => around.settle());

  /** Resolves once the message has got this event. */
  heard = (event: 'click' | 'message') => this.frame.evaluate((name) => new Promise<void>((resolve) => {
    addEventListener(name, () => void around.settle().then(() => resolve()), { once: true, capture: true });
  }), event);
}

/** Keys of a keyboard that has such, like `Control+x`. */
export const keys = (...names: string[]): Step => async (phone) => {
  for (const name of names) await phone.press(name);
};

export const backspace = (times = 1): Step => async (phone) => {
  for (let i = 0; i < times; i++) await phone.backspace();
};

/** Puts the cursor where the text has a `|`, or taps some way below that. */
export const tap = (place: string, down = 0): Step => async (phone) => {
  const { x, y } = await phone.frame.evaluate((marked) => {
    const [before = '', behind] = marked.split('|');
    const found = around.find(before + behind);
    const [, node, index] = found[behind ? before.length : before.length - 1]!;
    const range = new Range();
    range.setStart(node, index);
    range.setEnd(node, index + 1);
    const { left, right, top, height } = range.getBoundingClientRect();
    const body = document.body.getBoundingClientRect();
    return { x: (behind ? left + 1 : right - 1) - body.left, y: top + height / 2 - body.top };
  }, place);
  await phone.tap({ x, y: y + down });
};

/** Below all that a short letter has. */
export const tapBelow: Step = async (phone) => phone.tap({ x: 50, y: await phone.frame.evaluate(() => document.body.clientHeight - 9) });

/** Selects a word, or all up to another one, as a long press and its handles do. */
export const select = (from: string, to = from): Step => async (phone) => {
  await phone.finish();
  await phone.frame.evaluate(([first, last]) => {
    const [[, start, startIndex]] = around.find(first) as [[string, Node, number]];
    const [, end, endIndex] = around.find(last).at(-1)!;
    getSelection()!.setBaseAndExtent(start, startIndex, end, endIndex + 1);
  }, [from, to] as const);
  await phone.settle();
};

/** Taps a tool, and what it lets one choose. */
export const tool = (name: string, choice?: string): Step => async ({ page, heard }) => {
  const hasRun = heard('message');
  await toolNamed(page, name).tap();
  if (choice) {
    await page.getByRole('radio', { name: choice, exact: true }).or(button(page, choice)).last().tap();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  }
  await hasRun;
  await focused(page);
};

/** Makes a link of what is selected. */
export const link = (address: string): Step => async ({ page, heard }) => {
  const hasRun = heard('message');
  await toolNamed(page, 'Link').tap();
  await page.getByRole('textbox', { name: 'Web address' }).fill(address);
  await button(page, 'Save').tap();
  await hasRun;
  await focused(page);
};

/** A word with a mistake, which the keyboard corrects as it ends. */
export const typo = (typed: string, meant: string): Step => async (phone) => {
  await phone.letters(typed);
  await phone.end(' ', meant);
};

/** Taps a word, and another one above the keys. */
export const correct = (old: string, meant: string): Step => async (phone) => {
  await phone.write(tap(`${old}|`));
  await phone.takeUp();
  await phone.insert(meant);
};

/** Draws words over the keys: each comes at once, with a blank before it. */
export const glide = (text: string): Step => async (phone) => {
  for (const word of text.split(' ')) {
    if (await phone.frame.evaluate(() => around.word().before)) await phone.end(' ');
    await phone.compose(word);
  }
};

/** What was copied in another app. */
export const paste = (text: string, html = ''): Step => async (phone) => {
  await phone.page.evaluate((given) => navigator.clipboard.write([new ClipboardItem(given)]), { 'text/plain': text, ...html ? { 'text/html': html } : {} });
  await phone.press('Control+v');
};

const travel = (key: string) => (shows: string): Step => async (phone) => {
  for (let i = 0; i < 99 && await phone.shown() !== shows; i++) await phone.press(key);
  expect(await phone.shown(), `what ${key} leads to`).toBe(shows);
};
/** Takes back, or does again, until the letter shows this. */
export const [undo, redo] = [travel('Control+z'), travel('Control+Shift+z')];
