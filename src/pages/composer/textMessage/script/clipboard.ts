// What is copied, cut and pasted.
import { addressBy, isAddress } from './addresses';
import { around, dissolve } from './blocks';
import { endStep } from './history';
import { colorAround, hideLinks, isButton, type Link, linkHere, showLinks } from './links';
import { isWithinLink, lead } from './linkText';
import { takeFields } from './replacing';
import { getSelected, here, holder, isSame, isText, run, selectedText, textsAnd } from './selection';
import { setText } from './setLink';
import { keepSelected, selectedLines } from './selectedLines';
import { follow, tell } from './state';
import { write } from './typing';

/** The link that is selected from end to end, and nothing else. */
const selectedLink = () => Array.from(document.querySelectorAll('a')).find((link) =>
  link.textContent.trim() && getSelected().containsNode(link, true) && isSame(String(getSelected()), link.innerText));

/** What goes along with a picture or a button: its link, and the table from which many buttons have their colour. */
function wholeHere(): HTMLElement | undefined {
  const link = selectedLink() ?? linkHere();
  if (selectedText() === '.' && here().matches('img')) return link?.textContent.trim() === '' ? link : here();
  const table = link?.closest('table');
  return link && table && colorAround(link) && isSame(selectedText(), table.innerText) ? table : undefined;
}

/** By itself a browser copies a button without its colour, and something else for a picture that hasn't loaded. */
export function copy(event: ClipboardEvent) {
  if (getSelected().isCollapsed) return;
  if (event.type === 'cut') takeFields();
  showLinks();
  const element = wholeHere();
  if (!element) return;
  event.preventDefault();
  event.clipboardData?.setData('text/html', element.outerHTML);
  event.clipboardData?.setData('text/plain', element.innerText);
  hideLinks();
  if (event.type !== 'cut') return;
  getSelected().getRangeAt(0).selectNode(element);
  run('delete');
}

/** What is pasted, if that is a link and nothing else. */
function linkIn(data: DataTransfer): { text: string; address: string } | undefined {
  const { body } = new DOMParser().parseFromString(data.getData('text/html'), 'text/html');
  const link = body.querySelector('a');
  const text = (link ?? body).textContent.trim();
  if (link && text && link.protocol !== 'javascript:' && isSame(text, body.textContent)) return { text, address: link.dataset.sourceHref ?? link.href };
  const plain = data.getData('text/plain').trim();
  return isAddress(plain) ? { text: plain, address: addressBy(plain) } : undefined;
}

/** A link takes the place of another, in whose look it stands. */
function replaceLink(old: Link, { text, address }: { text: string; address: string }) {
  setText(old, text);
  lead(old, address);
  endStep();
  follow();
}

/** A browser loses a blank with which the next text begins. */
function keepBlank() {
  const { endContainer, endOffset } = getSelected().getRangeAt(0);
  const texts = textsAnd(0);
  texts.currentNode = endContainer;
  const next = texts.nextNode() as Text | null;
  const isAtEnd = isText(endContainer) && endOffset === endContainer.length;
  if (isAtEnd && next && around(next) === around(endContainer)) next.data = next.data.replace(/^ (?=\S)/, '\u00a0');
}

/** In the line where the cursor is. */
function isBehindText(): boolean {
  const [line] = selectedLines();
  if (!line) return false;
  const before = getSelected().getRangeAt(0).cloneRange();
  before.collapse(true);
  before.setStartBefore(line.content[0]!);
  return !isSame(String(before), '');
}

/** By itself a browser puts the lines of a text into cells of their own, and takes a link apart for words that have a look. */
export function paste(event: InputEvent) {
  const { dataTransfer } = event;
  if (event.inputType !== 'insertFromPaste' || !dataTransfer) return;
  const text = dataTransfer.getData('text/plain');
  const html = dataTransfer.getData('text/html');
  const old = selectedLink();
  const link = old && linkIn(dataTransfer);
  // Large mail programs don't show a picture that stands in the message itself.
  const isPicture = !html && dataTransfer.types.includes('Files');
  if (isPicture || link) event.preventDefault();
  if (isPicture) return tell({ refusesPicture: true });
  if (link) return replaceLink(old, link);

  const isLine = /^.+$/.test(text.trim());
  // Lines and pictures take the place of a link as well, but for a button. An emptied one also gives way to a text with links of its own.
  const isEmptied = linkHere()?.textContent === holder;
  const replaced = isEmptied && /<a\s/i.test(html) ? linkHere() : !isLine && old;
  if (replaced && !isButton(replaced)) keepSelected(() => dissolve(replaced));
  const within = isWithinLink() ? linkHere() : null;
  // Words out of a heading or a list would become a line of their own.
  const isOfBlock = isLine && /<(h\d|li)\b/i.test(html) && !/<(a|img)\s/i.test(html) && isBehindText();
  if (!text || (html && !within && !isOfBlock)) return keepBlank();
  event.preventDefault();
  if (!isLine) keepBlank();
  const staysInLine = isOfBlock || (within && (isLine || isButton(within)));
  write(staysInLine ? text.replace(/\s*\n$/, '').replaceAll(/\s*\n\s*/g, ' ') : text);
}
