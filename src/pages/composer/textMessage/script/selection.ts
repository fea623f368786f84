// What is selected, and where.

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

type Place = { node?: Node | null; offset?: number };
/** A keyboard selects the word that it writes once more, up to where the cursor was. */
export const endsAt = ({ node, offset }: Place) => getSelected().focusNode === node && getSelected().focusOffset === offset;
export const isCursorAt = (place: Place) => getSelected().isCollapsed && endsAt(place);

/** All that shows, and what is selected of it. A picture or line counts as a letter. */
const pictures = () => Array.from(document.querySelectorAll('hr, img')).filter(shows);
export const allText = () => '.'.repeat(pictures().length) + document.body.innerText;
export const selectedText = () => '.'.repeat(pictures().filter((picture) => getSelected().containsNode(picture)).length) + String(getSelected());
const lettersIn = (text: string) => text.replace(/[\s\u2064]/g, '');
export const isSame = (one: string, other: string) => lettersIn(one) === lettersIn(other);

/** A letter that doesn't show. It stands where a text is gone and another one will come. */
export const holder = '\u2064';

export const textsAnd = (others: number) => document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT | others);

/** Where a letter of the message stands. */
function pointAt(letter: number): Point {
  const texts = textsAnd(0);
  let text = texts.nextNode() as Text;
  for (; letter >= text.length; text = texts.nextNode() as Text) letter -= text.length;
  return [text, letter];
}

function lettersUpTo(...end: Point): number {
  const before = new Range();
  before.selectNodeContents(document.body);
  before.setEnd(...end);
  return String(before).length;
}

/** A part of a contact's field, or of a condition, would mean nothing to the service. */
export function takeWholeFields(kinds = /\[\[[^[\]]*\]\]|{{[^{}]*}}/g) {
  const whole = getSelected().getRangeAt(0).cloneRange();
  const fields = Array.from(document.body.textContent.matchAll(kinds), ({ 0: field, index }) => ({ start: index, end: index + field.length }));
  const fieldAround = (letters: number) => fields.find(({ start, end }) => start < letters && letters < end);
  const first = fieldAround(lettersUpTo(whole.startContainer, whole.startOffset));
  const last = fieldAround(lettersUpTo(whole.endContainer, whole.endOffset));
  if (!first && !last) return;
  if (first) whole.setStart(...pointAt(first.start));
  if (last) {
    const [text, letter] = pointAt(last.end - 1);
    whole.setEnd(text, letter + 1);
  }
  getSelected().setBaseAndExtent(whole.startContainer, whole.startOffset, whole.endContainer, whole.endOffset);
}

/** Who hasn't tapped into the message yet goes on at its end. */
export function goToMessage(): Selection {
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
