// Below a table or picture that ends the message a tap begins a line, which goes again if nothing is written.
// By itself a browser puts the cursor into no text there, and jumbles what a phone's keyboard writes.
import { leavePrepared, prepare, withdraw } from './history';
import { elementAt, getSelected } from './selection';

function beginLine(home: Element) {
  const below = document.createElement('div');
  below.append(document.createElement('br'));
  // Not beside a table to which the text before it flows.
  if (home.lastElementChild && getComputedStyle(home.lastElementChild).float !== 'none') below.style.clear = 'both';
  prepare(below, home.closest('body, div, td, th')!);
  getSelected().collapse(below, 0);
}

/** Below all that a cell holds, or the whole message. The cursor may have come in front of that, or elsewhere. */
export function beginBelow({ clientY, target }: MouseEvent) {
  leavePrepared();
  const { anchorNode, anchorOffset, isCollapsed } = getSelected();
  const cell = (target as Element).closest('td, th') ?? document.body;
  const all = new Range();
  all.selectNodeContents(cell);
  const { height, bottom } = all.getBoundingClientRect();
  if (!isCollapsed || !anchorNode || !height || clientY <= bottom) return;
  const table = Array.from(cell.querySelectorAll('table')).findLast((one) => one.parentElement!.closest('td, th, body') === cell);
  const isBehind = cell.contains(anchorNode) && (!table || table.compareDocumentPosition(anchorNode) === Node.DOCUMENT_POSITION_FOLLOWING);
  if (isBehind && (!anchorNode.hasChildNodes() || anchorNode.childNodes[anchorOffset] instanceof HTMLBRElement)) return;
  beginLine(table?.parentElement ?? (isBehind ? elementAt(anchorNode) : cell));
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
