// A text lands where its writer sees the cursor, in what the old one stood in.
// By itself a browser takes a link, a bold word or all that a cell has away with its last letter, and writes what comes next beside it.
// So first the holder, a letter that doesn't show, takes a place in front of the old text: what is around stays, and what is typed stands behind it.
// While a phone's keyboard composes a word nothing else may change there, or it writes letters twice.
import { isButton } from './links';
import { leaveLink } from './linkText';
import { chooseAgain } from './looks';
import { giveUpOld, keepNextLine } from './replacing';
import { elementAt, getSelected, holder, isText, run } from './selection';
import { chooseSize } from './textSize';

/** The holder that the present change is about. */
let place: Text | undefined;

/** Before a text goes from its start on. Paragraphs, headings and list items stay without one, unless they are all that a cell has. */
function holdPlace({ startContainer: text, startOffset, endContainer, endOffset }: AbstractRange) {
  if (startOffset || !isText(text) || !text.data || (isText(text.previousSibling) && text.previousSibling.data === holder)) return;
  const old = new Range();
  old.setStart(text, 0);
  old.setEnd(endContainer, endOffset);
  const element = elementAt(text);
  if (!getComputedStyle(element).display.startsWith('inline') && element.closest('td, th')?.textContent !== String(old)) return;
  place = new Text(holder);
  text.before(place);
}

let deletedAt = 0;

/** Who deletes on where only the holder is left takes it along with the next letter. But a button stays while Backspace is still held, and all that a cell has always. */
function leavePlace(event: InputEvent, text: Text) {
  const link = elementAt(text).closest('a');
  const isInButton = link !== null && isButton(link);
  const isHeld = event.timeStamp - deletedAt < 500;
  if (elementAt(text).closest('td, th')?.textContent === holder || (isInButton && isHeld)) return event.preventDefault();
  const isForward = event.inputType.endsWith('Forward');
  const selection = getSelected();
  selection.setBaseAndExtent(text, Number(!isForward), text, Number(isForward));
  if (!isInButton) selection.modify('extend', isForward ? 'forward' : 'backward', 'character');
  place = text;
}

/** Before each change. */
export function keepPlace(event: InputEvent) {
  const [range] = getSelected().isCollapsed ? event.getTargetRanges() : [getSelected().getRangeAt(0)];
  place = undefined;
  const { inputType, data } = event;
  if (!range || range.collapsed || !/^(delete|insert)/.test(inputType)) return;
  const { startContainer: text, endContainer } = range;
  // A word that only grows stays in its place.
  if (inputType === 'insertCompositionText' && data?.startsWith(String(getSelected()))) return;
  if (!isText(text) || text.data !== holder || text !== endContainer) holdPlace(range);
  else if (inputType.startsWith('delete')) leavePlace(event, text);
  deletedAt = event.timeStamp;
}

/** And after it. */
export function goToPlace({ data }: InputEvent) {
  const selection = getSelected();
  const { anchorNode, anchorOffset, isCollapsed } = selection;
  let text = place;
  let end = 1 + (data?.length ?? 0);
  place = undefined;
  if (!text || !isCollapsed) return;
  if (!text.isConnected) {
    // What is typed next would look like a link that is gone.
    selection.removeAllRanges();
    selection.collapse(anchorNode, anchorOffset);
    return;
  }
  // A browser may leave the cursor in front of the holder, and a keyboard that counts letters too far back.
  for (; end > text.length && isText(text.nextSibling); text = text.nextSibling) end -= text.length;
  if (end <= text.length && selection.getRangeAt(0).comparePoint(text, end) > 0) selection.collapse(text, end);
}

/** What a tool or the clipboard writes. */
export function write(text: string) {
  const selection = getSelected();
  const change = { inputType: 'insertText', data: text };
  chooseSize(change);
  chooseAgain(change);
  giveUpOld(change);
  keepNextLine(change);
  if (!selection.isCollapsed) holdPlace(selection.getRangeAt(0));
  leaveLink(change);
  run('insertText', text);
}

/** A command that moves a word would leave a copy to the keyboard that is still writing it. */
export function endWord() {
  if (!document.hasFocus()) return;
  document.body.blur();
  document.body.focus({ preventScroll: true });
}
