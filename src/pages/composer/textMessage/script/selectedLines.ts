// A line is what stands between two line breaks or blocks, within its cell.
import { around, beside, childrenOf, hasLetters, hasLook, headings, isAlone, isBlock } from './blocks';
import { elementAt, getSelected, isText, type Point, textsAnd } from './selection';

export interface Line {
  /** Its texts and pictures; the line break of an empty one. */
  content: ChildNode[];
  /** What ends it and the line before. A block does so by itself. */
  breaks: ChildNode[];
}

const isPicture = (node: Node) => node instanceof Element && node.matches('img, input, object, select, svg, textarea, video');
const isPreformatted = (text: Text) => /^(pre|break)/.test(getComputedStyle(elementAt(text)).whiteSpace);
const isBreak = (node: Node) => node instanceof HTMLBRElement || (isText(node) && node.data === '\n' && isPreformatted(node));

/** In a preformatted text a line ends without a tag. There each end gets a text of its own. */
function splitPreformatted() {
  const texts = textsAnd(0);
  while (texts.nextNode()) {
    const text = texts.currentNode as Text;
    const end = text.data.indexOf('\n');
    if (end >= 0 && text.length > 1 && hasLetters(text) && isPreformatted(text)) text.splitText(end || 1);
  }
}

function allLines(): Line[] {
  let line: Line = { content: [], breaks: [] };
  const lines = [line];
  const end = (...breaks: ChildNode[]) => lines.push(line = { content: [], breaks });
  const read = (parent: Node) => {
    for (const node of parent.childNodes) {
      if (isBreak(node)) {
        const isEmpty = !line.content.some((one) => hasLetters(one) || isPicture(one));
        (isEmpty ? line.content : line.breaks).push(node);
        end(...(isEmpty ? [] : [node]));
      } else if (isPicture(node) || (isText(node) && !/^[ \t\r\n]+$/.test(node.data))) line.content.push(node);
      else if (node instanceof Element) {
        const { display } = getComputedStyle(node);
        if (display === 'none') continue;
        const isApart = isBlock(node) || /^(block|flex|grid|list|table)/.test(display);
        if (isApart) end();
        read(node);
        if (isApart) end();
      }
    }
  };
  read(document.body);
  return lines;
}

/** Whether the selection reaches into it, and doesn't only touch it. */
export function isSelected(node: Node): boolean {
  const selected = getSelected().getRangeAt(0);
  const whole = new Range();
  whole.selectNodeContents(node);
  return selected.compareBoundaryPoints(Range.START_TO_END, whole) > 0 && selected.compareBoundaryPoints(Range.END_TO_START, whole) < 0;
}

/** Those with the cursor, or with selected letters. One that is only a picture stays as it is. */
export function selectedLines(): Line[] {
  const selected = getSelected().getRangeAt(0);
  return allLines().filter(({ content }) => {
    const letters = content.filter(hasLetters);
    if (letters.length === 0 && content.some(isPicture)) return false;
    if (selected.collapsed) return content.includes(selected.startContainer as ChildNode);
    return (letters.length > 0 ? letters : content.filter(isBreak)).some(isSelected);
  });
}

/** Between blocks there is no line: a cursor that stands there is at the end of the one before. */
function goIntoLine(place: Text) {
  const [before, behind] = [beside(place, 'previousSibling'), beside(place, 'nextSibling')];
  const isEdge = (node: Node | null) => !node || (node instanceof Element && isBlock(node) && !node.matches('hr'));
  if (!isEdge(before) || !isEdge(behind) || before === behind) return;
  if (before) before.appendChild(place);
  else behind!.insertBefore(place, behind!.firstChild);
  goIntoLine(place);
}

/** While lines change their texts stay the same. What is selected beside a text is held by an empty one. */
export function keepSelected(change: () => void) {
  splitPreformatted();
  const selection = getSelected();
  const places: Text[] = [];
  const hold = (node: Node, offset: number): Point => {
    if (hasLetters(node)) return [node, offset];
    const place = new Text();
    places.push(place);
    if (isText(node)) node.after(place);
    else node.insertBefore(place, node.childNodes[offset] ?? null);
    return [place, 0];
  };
  const { isCollapsed } = selection;
  const start = hold(selection.anchorNode!, selection.anchorOffset);
  const end = isCollapsed ? start : hold(selection.focusNode!, selection.focusOffset);
  if (isCollapsed) places.forEach(goIntoLine);
  selection.setBaseAndExtent(...start, ...end);
  change();
  selection.setBaseAndExtent(...start, ...end);
  for (const place of places) place.remove();
}

/** The block that holds a line and nothing else. */
export function blockOf({ content, breaks }: Line): HTMLElement {
  const first = content[0]!;
  let last = content[content.length - 1]!;
  // Without a line break an empty line would have no height.
  if (content.every((node) => isText(node) && !node.data)) {
    last.after(document.createElement('br'));
    content.push(last = last.nextSibling!);
  }
  for (const one of breaks) one.remove();
  const parent = around(first)!;
  if (parent.matches(`p, ${headings}`)) return childrenOf(parent.parentElement!, first, last)[0] as HTMLElement;

  const children = childrenOf(parent, first, last);
  const isAll = !beside(children[0]!, 'previousSibling') && !beside(children[children.length - 1]!, 'nextSibling');
  // One with a look that is all its own parent has is rather a frame.
  if (isAll && parent.matches('div') && !(hasLook(parent) && isAlone(parent))) return parent;
  const block = document.createElement('div');
  children[0]!.before(block);
  block.append(...children);
  return block;
}
