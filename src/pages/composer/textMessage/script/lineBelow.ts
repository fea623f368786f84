// Below a table or picture that ends the message a tap begins a line, which goes again if nothing is written.
// By itself a browser puts the cursor into no text there, and jumbles what a phone's keyboard writes.
import { leavePrepared, prepare } from './history';
import { elementAt, getSelected } from './selection';

function beginLine() {
  let home = elementAt(getSelected().anchorNode!);
  for (let table = home.closest('table'); table; table = home.closest('table')) home = table.parentElement!;
  const below = document.createElement('div');
  below.append(document.createElement('br'));
  prepare(below, home.closest('div, body')!);
  getSelected().collapse(below, 0);
}

/** The cursor may also have come in front of what it is below of. */
export function beginBelow({ clientY }: MouseEvent) {
  const { anchorNode, anchorOffset, isCollapsed } = getSelected();
  const all = new Range();
  all.selectNodeContents(document.body);
  const isBelow = isCollapsed && clientY > all.getBoundingClientRect().bottom;
  if (isBelow && anchorNode?.hasChildNodes() && !(anchorNode.childNodes[anchorOffset] instanceof HTMLBRElement)) beginLine();
}

function isBehindLastTable(): boolean {
  const { anchorNode, anchorOffset, isCollapsed } = getSelected();
  if (!isCollapsed || !(anchorNode?.childNodes[anchorOffset - 1] instanceof HTMLTableElement)) return false;
  const rest = new Range();
  rest.selectNodeContents(document.body);
  rest.setStart(anchorNode, anchorOffset);
  return !String(rest).trim() && !rest.cloneContents().querySelector('br, hr, img');
}

/** Once the cursor has moved. */
export function followLine() {
  leavePrepared();
  if (isBehindLastTable()) beginLine();
}
