// Blocks: what is around a text, and how it is split and renamed. The texts stay the same, so what was selected still is.
import { elementAt, getSelected, isText } from './selection';

const cells = 'body, caption, td, th';
export const headings = 'h1, h2, h3, h4, h5, h6';
/** By the command that makes them. */
export const lists: Record<string, string> = { insertUnorderedList: 'ul', insertOrderedList: 'ol' };
const blocks = `${cells}, ${headings}, address, article, aside, blockquote, center, dd, div, dl, dt, fieldset, figcaption, figure, footer, form, header,
  hr, li, main, nav, ol, p, pre, section, table, tbody, tfoot, thead, tr, ul`;

export const hasLetters = (node: Node) => isText(node) && /[^ \t\r\n]/.test(node.data);
export const isBlock = (element: Element) => element.matches(blocks);

/** The nearest of these that it stands in, or is, within its cell. */
export function around(node: Node, selector = blocks): HTMLElement | undefined {
  const found = elementAt(node).closest<HTMLElement>(`${selector}, ${cells}`);
  return found?.matches(selector) ? found : undefined;
}

/** The tag of the one of these in which all that is selected stands. A browser would also count those farther out. */
export function tagHere(selector: string): string | undefined {
  const selection = getSelected();
  if (selection.rangeCount === 0) return undefined;
  const { startContainer, endContainer, endOffset } = selection.getRangeAt(0);
  // Who selects a whole line often has the start of the next one as well.
  const [start, end] = [startContainer, endOffset ? endContainer : startContainer].map((node) => around(node, selector)?.localName);
  return start === end ? start : undefined;
}

/** What stands next to it. Blanks between blocks don't show. */
export function beside(node: Node, side: 'nextSibling' | 'previousSibling'): Node | null {
  let next = node[side];
  while (isText(next) && !hasLetters(next)) next = next[side];
  return next;
}
export const isAlone = (node: Node) => !beside(node, 'previousSibling') && !beside(node, 'nextSibling');

export const hasLook = (element: Element) => element.getAttributeNames().some((name) => name !== 'data-source');

/** What follows a node goes on in another element like the one around it. */
export function splitBehind(node: Node): HTMLElement {
  const element = elementAt(node.parentNode!);
  const rest = element.cloneNode() as HTMLElement;
  // Two of one number would be taken for the same.
  delete rest.dataset.source;
  while (node.nextSibling) rest.append(node.nextSibling);
  element.after(rest);
  return rest;
}

/** Splits what is around some content of an element, so that it makes up whole children of this. */
export function childrenOf(element: Element, first: Node, last: Node): ChildNode[] {
  while (first.parentNode !== element) {
    const before = beside(first, 'previousSibling');
    first = before ? splitBehind(before) : first.parentNode!;
  }
  while (last.parentNode !== element) {
    if (beside(last, 'nextSibling')) splitBehind(last);
    last = last.parentNode!;
  }
  const children = Array.from(element.childNodes);
  return children.slice(children.indexOf(first as ChildNode), children.indexOf(last as ChildNode) + 1);
}

/** What a heading or a list has for itself, and no other block. */
const ownLook = /^\s*(font(-size|-weight)?|line-height|list-style[\w-]*|mso-line-height-rule)\s*:/i;

export function renamed(old: HTMLElement, tag: string): HTMLElement {
  const block = document.createElement(tag);
  for (const { name, value } of old.attributes) block.setAttribute(name, value);
  if (old.matches(`${headings}, ol, ul`)) {
    const style = `${old.dataset.sourceStyle ?? ''};${old.getAttribute('style') ?? ''}`.split(';').filter((part) => part.trim() && !ownLook.test(part)).join(';');
    for (const name of ['data-source-style', 'start', 'style', 'type']) block.removeAttribute(name);
    if (style) block.setAttribute('style', style);
  }
  block.append(...old.childNodes);
  old.replaceWith(block);
  return block;
}

/** Leaves out a block that has nothing of its own. */
export const dissolve = (block: Element) => block.replaceWith(...block.childNodes);
