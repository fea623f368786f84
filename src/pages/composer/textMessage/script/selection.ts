// What is selected, and where: also once a command has put new texts in place of the old ones.
// Then a point is told by the letter beside it. Blanks don't count, since a command may change them, nor what only holds a place.

/** Where a text or an element begins or ends. */
export type Point = [node: Node, offset: number];

/** Mail programs know the old tags for letters, but need styles for colours and fonts. */
export function run(command: string, value?: string): boolean {
  document.execCommand('styleWithCSS', false, String(/color|font/i.test(command)));
  return document.execCommand(command, false, value);
}

export const getSelected = () => getSelection() as Selection;
export const isText = (node: Node | null | undefined): node is Text => node?.nodeType === Node.TEXT_NODE;
export const shows = (element: Element) => element.getClientRects().length > 0;
export const elementAt = (node: Node) => (node.nodeType === Node.ELEMENT_NODE ? node : node.parentElement) as HTMLElement;

export function here(): HTMLElement {
  const { anchorNode, anchorOffset, isCollapsed } = getSelected();
  return elementAt((!isCollapsed && anchorNode?.childNodes[anchorOffset]) || anchorNode || document.body);
}

export function isCursorAt({ node, offset }: { node?: Node | null; offset?: number }): boolean {
  const { isCollapsed, anchorNode, anchorOffset } = getSelected();
  return isCollapsed && anchorNode === node && anchorOffset === offset;
}

/** All that shows, and what is selected of it. A picture or line counts as a letter. */
const pictures = () => Array.from(document.querySelectorAll('hr, img')).filter(shows);
export const allText = () => '.'.repeat(pictures().length) + document.body.innerText;
export const selectedText = () => '.'.repeat(pictures().filter((picture) => getSelected().containsNode(picture)).length) + String(getSelected());
export const isSame = (one: string | undefined, other: string) => one !== undefined && lettersIn(one) === lettersIn(other);

/** A letter that doesn't show. It stands where a text is gone and another one will come. */
export const holder = '\u2064';

export const textsAnd = (others: number) => document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT | others);
const lettersIn = (text: string) => text.replace(/[\s\u2064]/g, '');

function lettersUpTo(...end: Point): number {
  const before = new Range();
  before.setStart(document.body, 0);
  before.setEnd(...end);
  return lettersIn(String(before)).length;
}

type Letter = [number: number, shift: number];

/** Which letter is beside it, and how far it is from that letter's start. Beside none, as in an empty line, that depends on the side from which it is seen. */
function letterAt(node: Node, offset: number, isStart?: boolean): Letter | undefined {
  const text = isText(node) ? node.data : '';
  const letters = lettersUpTo(node, offset);
  if (/^[^\s\u2064]/.test(text.slice(offset)) || isStart === true) return [letters + 1, 0];
  const blanks = /[^\s\u2064]([\s\u2064]*)$/.exec(text.slice(0, offset))?.[1] ?? (isStart === false ? '' : undefined);
  return blanks === undefined ? undefined : [letters, 1 + blanks.length];
}

function pointAt([letter, shift]: Letter): Point {
  const texts = textsAnd(0);
  let rest = letter;
  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    const letters = Array.from(text.data.matchAll(/[^\s\u2064]/g), ({ index }) => index);
    const found = letters[rest - 1];
    if (found !== undefined) return [text, Math.min(found + shift, text.length)];
    rest -= letters.length;
  }
  const last = texts.currentNode;
  return [last, isText(last) ? last.length : 0];
}

/** By itself a browser often finds the cursor again one letter off, or in another line. */
export function keepSelection(change: () => void) {
  const selection = getSelected();
  const { startContainer, startOffset, endContainer, endOffset, collapsed } = selection.getRangeAt(0);
  const start = letterAt(startContainer, startOffset, collapsed ? undefined : true);
  const end = letterAt(endContainer, endOffset, collapsed ? undefined : false);
  const isKept = collapsed || /[^\s\u2064]/.test(String(selection));
  change();
  if (isKept && start && end) selection.setBaseAndExtent(...pointAt(start), ...pointAt(end));
}

/** A part of a contact's field, or of a condition, would mean nothing to the service. */
export function takeWholeFields() {
  const selection = getSelected();
  const { startContainer, startOffset, endContainer, endOffset } = selection.getRangeAt(0);
  const fields = Array.from(lettersIn(document.body.textContent).matchAll(/\[\[[^[\]]*\]\]|{{[^{}]*}}/g), ({ 0: field, index }) => [index, index + field.length] as const);
  const fieldAt = (letters: number) => fields.find(([start, end]) => start < letters && letters < end);
  const [first, last] = [fieldAt(lettersUpTo(startContainer, startOffset)), fieldAt(lettersUpTo(endContainer, endOffset))];
  if (!first && !last) return;
  selection.setBaseAndExtent(...(first ? pointAt([first[0] + 1, 0]) : [startContainer, startOffset] as const), ...(last ? pointAt([last[1], 1]) : [endContainer, endOffset] as const));
}

/** Who hasn't tapped into the message yet goes on at its end. */
export function selected(): Selection {
  const selection = getSelected();
  if (!document.body.contains(selection.anchorNode)) {
    selection.selectAllChildren(document.body);
    selection.collapseToEnd();
  }
  if (!selection.isCollapsed) takeWholeFields();
  return selection;
}

/** A browser's first tap into what a script has selected would only bring handles to that, and the next letter replace it all. */
export function endSelection({ button, detail, sourceCapabilities }: MouseEvent & { sourceCapabilities?: { firesTouchEvents: boolean } }) {
  if (sourceCapabilities?.firesTouchEvents && button === 0 && detail === 1 && !getSelected().isCollapsed) getSelected().collapseToEnd();
}
