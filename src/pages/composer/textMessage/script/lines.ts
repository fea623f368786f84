// Changes lines: to headings, lists and paragraphs, and how far they are indented.
import { around, beside, childrenOf, dissolve, hasLetters, hasLook, headings, isAlone, isBlock, lists, renamed, splitBehind } from './blocks';
import { blockOf, keepSelected, type Line, selectedLines } from './selectedLines';
import { makeReadable } from './textSize';

const items = ':is(ol, ul) > li';
const itemOf = ({ content }: Line) => around(content[0]!, items);
const listOf = ({ content }: Line) => around(content[0]!, 'ol, ul');
/** What makes it stand farther in. */
const frameOf = ({ content }: Line) => around(content[0]!, `blockquote, ${items}`);

/** Headings and list items that were a `<p>`, and become one again. */
const paragraphs = new WeakSet<Element>();

function changeTag(block: HTMLElement, tag: string): HTMLElement {
  const changed = renamed(block, tag === 'div' && paragraphs.has(block) ? 'p' : tag);
  if (block.matches('p') || paragraphs.has(block)) paragraphs.add(changed);
  makeReadable(changed);
  return changed;
}

/** A heading stands in a paragraph that has a look, so that this comes back without it. */
function setHeading(line: Line, tag: string) {
  if (tag === 'div' && !around(line.content[0]!, headings)) return;
  const block = blockOf(line);
  const old = around(block, headings);
  if (old) {
    const changed = changeTag(childrenOf(old.parentElement!, block, block)[0] as HTMLElement, tag);
    if (tag === 'div' && !hasLook(changed) && isAlone(changed) && changed.parentElement!.matches('div, li, p')) dissolve(changed);
  } else if (hasLook(block)) {
    const heading = document.createElement(tag);
    heading.append(...block.childNodes);
    block.append(heading);
    makeReadable(heading);
  } else changeTag(block, tag);
}

/** Puts a block into a list or a quote: into one of the same kind that stands next to it, or else a new one. */
function putInto(frame: HTMLElement, block: HTMLElement) {
  const styleOf = (element: HTMLElement) => element.dataset.sourceStyle ?? element.getAttribute('style');
  const isSame = (node: Node | null): node is HTMLElement =>
    node instanceof HTMLElement && node.tagName === frame.tagName && (!node.matches('blockquote') || styleOf(node) === styleOf(frame));
  const [before, behind] = [beside(block, 'previousSibling'), beside(block, 'nextSibling')];
  if (isSame(before)) {
    before.append(block);
    if (!isSame(behind)) return;
    before.append(...behind.childNodes);
    behind.remove();
  } else if (isSame(behind)) behind.prepend(block);
  else {
    block.before(frame);
    frame.append(block);
  }
}

/** Its neighbours stay in the list or quote, and numbers go on. */
function takeOut(block: Element) {
  const frame = block.parentElement!;
  if (beside(block, 'previousSibling')) {
    const rest = beside(block, 'nextSibling') && splitBehind(block);
    if (rest instanceof HTMLOListElement) rest.start = (frame as HTMLOListElement).start + frame.children.length - 1;
    frame.after(block);
  } else frame.before(block);
  if (!frame.firstElementChild && !frame.textContent.trim()) dissolve(frame);
}

function outdentItem(item: HTMLElement) {
  const list = item.parentElement!;
  const outer = list.parentElement!;
  if (outer.matches(items)) {
    // What follows stays as far indented.
    if (beside(item, 'nextSibling')) item.append(splitBehind(item));
    outer.after(item);
    if (!list.firstElementChild) dissolve(list);
    return;
  }
  takeOut(item);
  if (outer.matches('ol, ul')) return;
  const block = changeTag(item, 'div');
  const holdsBlocks = Array.from(block.childNodes).every((node) => (node instanceof Element ? isBlock(node) : !hasLetters(node)));
  if (holdsBlocks && !hasLook(block)) dissolve(block);
}

/** The list items and other blocks of these lines. What a list item holds goes along with it. */
function blocksOf(lines: Line[]): HTMLElement[] {
  const blocks = new Set(lines.map((line) => {
    const frame = frameOf(line);
    return frame?.matches('li') ? frame : blockOf(line);
  }));
  const goesAlong = (block: HTMLElement): boolean => {
    const item = around(block.parentElement!, items);
    return item !== undefined && (blocks.has(item) || goesAlong(item));
  };
  return Array.from(blocks).filter((block) => !goesAlong(block));
}

function indent(block: HTMLElement) {
  if (block.matches('li')) return putInto(document.createElement(block.parentElement!.tagName), block);
  const quote = document.createElement('blockquote');
  const margin = getComputedStyle(block).direction === 'rtl' ? '0 40px 0 0' : '0 0 0 40px';
  quote.setAttribute('style', `margin: ${margin}; border: none; padding: 0px;`);
  putInto(quote, block);
}

function outdent(block: HTMLElement) {
  if (block.matches('li')) return outdentItem(block);
  const quote = around(block, 'blockquote');
  if (quote) takeOut(childrenOf(quote, block, block)[0] as Element);
}

function leaveLists(line: Line) {
  for (let item = itemOf(line); item; item = itemOf(line)) outdentItem(item);
}

function putIntoList(line: Line, tag: string) {
  const list = listOf(line);
  if (list) {
    if (!list.matches(tag)) renamed(list, tag);
    return;
  }
  setHeading(line, 'div');
  putInto(document.createElement(tag), changeTag(blockOf(line), 'li'));
}

export function runOnLines(command: string, value = '') {
  keepSelected(() => {
    const lines = selectedLines();
    // From the last one little has to move when what is around a line is split.
    const fromLast = [...lines].reverse();
    const tag = lists[command]!;
    if (command === 'formatBlock') for (const line of fromLast) setHeading(line, value);
    else if (command === 'indent') blocksOf(lines).forEach(indent);
    else if (command === 'outdent') blocksOf(lines.filter(frameOf)).forEach(outdent);
    else if (lines.every((line) => listOf(line)?.matches(tag))) lines.forEach(leaveLists);
    else for (const line of fromLast) putIntoList(line, tag);
  });
}
