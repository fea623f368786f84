// What is copied, cut and pasted.
import { hideLinks, isWithinLink, showLinks } from './links';
import { getSelected, here, isSame, run, selectedText } from './selection';
import { tell } from './state';
import { write } from './typing';

/** What goes along with a picture or a button: its link, and the table from whose cell many buttons have their colour. */
function wholeHere(): HTMLElement | undefined {
  const link = here().closest('a');
  if (selectedText() === '.' && here().matches('img')) return link?.textContent.trim() === '' ? link : here();
  const cell = link?.closest('td');
  const table = cell?.closest('table');
  return cell && table && isSame(selectedText(), table.innerText) && getComputedStyle(cell).backgroundColor !== 'rgba(0, 0, 0, 0)' ? table : undefined;
}

/** By itself a browser copies a button without its colour, and something else for a picture that hasn't loaded. */
export function copy(event: ClipboardEvent) {
  showLinks();
  const element = getSelected().isCollapsed ? undefined : wholeHere();
  if (!element) return;
  event.preventDefault();
  event.clipboardData?.setData('text/html', element.outerHTML);
  event.clipboardData?.setData('text/plain', element.innerText);
  hideLinks();
  if (event.type !== 'cut') return;
  getSelected().getRangeAt(0).selectNode(element);
  run('delete');
}

/** By itself a browser puts the lines of a text into cells of their own, and takes a link apart for words that have a look. */
export function paste(event: InputEvent) {
  const { dataTransfer } = event;
  if (event.inputType !== 'insertFromPaste' || !dataTransfer) return;
  const text = dataTransfer.getData('text/plain');
  const hasLook = dataTransfer.types.includes('text/html');
  // Large mail programs don't show a picture that stands in the message itself.
  const isPicture = !hasLook && dataTransfer.types.includes('Files');
  const isPlain = text !== '' && (!hasLook || isWithinLink());
  if (isPicture || isPlain) event.preventDefault();
  if (isPicture) tell({ refusesPicture: true });
  if (isPlain) write(text);
}
