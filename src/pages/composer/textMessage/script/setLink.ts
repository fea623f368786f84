// What the tool for links does: texts and pictures become links, links lead elsewhere, or are none any more.
import { around, childrenOf, dissolve, hasLetters } from './blocks';
import { type Link, linkHere } from './links';
import { lead, showsAddress } from './linkText';
import { isSelected, keepSelected } from './selectedLines';
import { elementAt, getSelected, isText, shows, textsAnd } from './selection';
import { write } from './typing';

/** The selected texts and pictures. A text that is selected in part is split. */
function selectedParts(): Node[] {
  const { startContainer, startOffset, endContainer, endOffset } = getSelected().getRangeAt(0);
  if (isText(endContainer) && endOffset < endContainer.length) endContainer.splitText(endOffset);
  if (isText(startContainer) && startOffset > 0) startContainer.splitText(startOffset);
  const parts = [];
  const nodes = textsAnd(NodeFilter.SHOW_ELEMENT);
  while (nodes.nextNode()) {
    const node = nodes.currentNode;
    if ((hasLetters(node) || node instanceof HTMLImageElement) && isSelected(node) && shows(elementAt(node))) parts.push(node);
  }
  return parts;
}

/** No link reaches across blocks or cells. */
function linesOf(parts: Node[]): Node[][] {
  const lines: Node[][] = [];
  for (const [i, part] of parts.entries()) {
    if (i > 0 && around(part) === around(parts[i - 1]!)) lines[lines.length - 1]!.push(part);
    else lines.push([part]);
  }
  return lines;
}

const shownAddress = (address: string) => address.replace(/^mailto:/, '');

function goBehind(link: Link) {
  getSelected().selectAllChildren(link);
  getSelected().collapseToEnd();
}

/** In the look of its first word. */
export function setText(link: Link, text: string) {
  const texts = document.createTreeWalker(link, NodeFilter.SHOW_TEXT);
  const old: Text[] = [];
  while (texts.nextNode()) old.push(texts.currentNode as Text);
  const [first, ...others] = old.filter(hasLetters);
  if (first) first.data = text;
  for (const other of others) {
    const { parentElement } = other;
    other.remove();
    if (!parentElement?.hasChildNodes()) parentElement?.remove();
  }
  goBehind(link);
}

/** What shows its address shows the new one. */
function changeAddress(link: Link, address: string) {
  if (showsAddress(link)) setText(link, shownAddress(address));
  lead(link, address);
}

/** A link holds no other. */
function wrap(children: ChildNode[]): Link {
  const link = document.createElement('a');
  children[0]!.before(link);
  link.append(...children);
  for (const inner of link.querySelectorAll('a')) dissolve(inner);
  return link;
}

function linkLine(parts: Node[], address: string) {
  const [first, last] = [parts[0]!, parts[parts.length - 1]!];
  const line = new Range();
  line.setStartBefore(first);
  line.setEndAfter(last);
  const parent = elementAt(line.commonAncestorContainer);
  const link = parent.closest('a') ?? wrap(childrenOf(parent, first, last));
  changeAddress(link, address);
  goBehind(link);
}

function removeLinks(links: Iterable<Link | null>) {
  keepSelected(() => {
    for (const link of links) if (link) dissolve(link);
  });
  getSelected().collapseToEnd();
}

/** Makes a link of what is selected, or changes the one that is there. Without an address it is none any more. */
export function setLink(address: string) {
  const selection = getSelected();
  const here = linkHere();
  if (selection.isCollapsed && here) return address ? changeAddress(here, address) : removeLinks([here]);
  if (selection.isCollapsed) {
    const text = shownAddress(address);
    write(text);
    const { anchorNode, anchorOffset } = selection;
    selection.setBaseAndExtent(anchorNode!, anchorOffset - text.length, anchorNode!, anchorOffset);
  }
  const parts = selectedParts();
  if (!address) return removeLinks(new Set(parts.map((part) => elementAt(part).closest('a'))));
  for (const line of linesOf(parts)) linkLine(line, address);
}
