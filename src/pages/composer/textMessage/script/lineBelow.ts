// Below a table or picture that ends the message, or a cell, a tap begins a line, which goes again if nothing is written.
// By itself a browser puts the cursor into no text there, and jumbles what a phone's keyboard writes.
import { leavePrepared, prepare, withdraw } from './history';
import { elementAt, getSelected, goToMessage, shows } from './selection';

const homes = 'body, div, td, th';

/** At the end, or in front of what comes next. */
function beginLine(home: Element, next: Node | null = null) {
  const below = document.createElement('div');
  below.append(document.createElement('br'));
  prepare(below, () => {
    home.insertBefore(below, next);
    const above = below.previousElementSibling;
    // Not beside a table to which the text before it flows.
    if (above && getComputedStyle(above).float !== 'none') below.style.clear = 'both';
  });
  getSelected().collapse(below, 0);
}

/** Below all that a cell holds, or the whole message. The cursor may have come in front of that, or elsewhere. */
export function beginBelow({ clientY, target }: MouseEvent) {
  leavePrepared();
  const { anchorNode, anchorOffset, isCollapsed } = getSelected();
  const cell = (target as Element).closest('td, th') ?? document.body;
  const range = new Range();
  range.selectNodeContents(cell);
  const { height, bottom } = range.getBoundingClientRect();
  if (!isCollapsed || !anchorNode || !height || clientY <= bottom) return;
  const table = Array.from(cell.querySelectorAll('table')).findLast((one) => shows(one) && one.parentElement!.closest('td, th, body') === cell);
  if (table) range.selectNode(table);
  const isBehind = cell.contains(anchorNode) && (!table || range.comparePoint(anchorNode, anchorOffset) > 0);
  if (isBehind && (!anchorNode.hasChildNodes() || anchorNode.childNodes[anchorOffset] instanceof HTMLBRElement)) return;
  beginLine((isBehind ? elementAt(anchorNode) : table?.parentElement ?? cell).closest(homes)!);
}

/** No cursor stands in a picture. Beside one that hasn't loaded a browser puts it there all the same, and what is typed is lost. */
export function leavePicture({ target, clientX, clientY }: MouseEvent) {
  if (target instanceof HTMLImageElement) return goToMessage().getRangeAt(0).selectNode(target);
  const { anchorNode, anchorOffset, isCollapsed } = getSelected();
  const picture = anchorNode?.childNodes[anchorOffset];
  if (!isCollapsed || !(picture instanceof HTMLImageElement) || picture.naturalWidth) return;
  const { left, top } = picture.getBoundingClientRect();
  const isBehind = clientX > left && clientY > top;
  const home = picture.parentElement!;
  if (isBehind && home.matches(homes) && getComputedStyle(picture).display === 'block') beginLine(home, picture.nextSibling);
  else getSelected().collapse(home, anchorOffset + Number(isBehind));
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
  if (!leavePrepared() && isBehindLastTable()) beginLine(elementAt(getSelected().anchorNode!).closest(homes)!);
}

/** Who deletes there means what is above. */
export function deleteAbove({ inputType }: InputEvent) {
  if (inputType.startsWith('delete')) withdraw();
}
