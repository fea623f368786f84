// Below a table or picture that ends the message a tap begins a line, which goes again if nothing is written.
// By itself a browser puts the cursor into no text there, and jumbles what a phone's keyboard writes.
import { leavePrepared, prepare, withdraw } from './history';
import { elementAt, getSelected } from './selection';

function beginLine(home: Element) {
  const below = document.createElement('div');
  below.append(document.createElement('br'));
  prepare(below, home.closest('body, div, td, th')!);
  getSelected().collapse(below, 0);
}

/** The cursor may also have come in front of what it is below of. */
export function beginBelow({ clientY }: MouseEvent) {
  leavePrepared();
  const { anchorNode, anchorOffset, isCollapsed } = getSelected();
  const all = new Range();
  all.selectNodeContents(document.body);
  const isBelow = isCollapsed && clientY > all.getBoundingClientRect().bottom;
  if (!isBelow || !anchorNode?.hasChildNodes() || anchorNode.childNodes[anchorOffset] instanceof HTMLBRElement) return;
  let home = elementAt(anchorNode);
  for (let table = home.closest('table'); table; table = home.closest('table')) home = table.parentElement!;
  beginLine(home);
}

function isBehindLastTable(): boolean {
  const { anchorNode, anchorOffset, isCollapsed } = getSelected();
  if (!isCollapsed || !(anchorNode?.childNodes[anchorOffset - 1] instanceof HTMLTableElement)) return false;
  const rest = new Range();
  rest.selectNodeContents(document.body);
  rest.setStart(anchorNode, anchorOffset);
  return !String(rest).trim() && !rest.cloneContents().querySelector('br, hr, img');
}

/** Once the cursor has moved. A key that leads out of the line leads on from there. */
export function followLine() {
  if (!leavePrepared() && isBehindLastTable()) beginLine(elementAt(getSelected().anchorNode!));
}

/** Who deletes there means what is above. */
export function deleteAbove({ inputType }: InputEvent) {
  if (inputType.startsWith('delete')) withdraw();
}
