// A text lands where its writer sees the cursor, in what the old one stood in.
// A phone's keyboard writes each word anew with every letter, and corrects it when it ends. Most of what is here is for that.
import { expectChange, isInChangedLink, leaveLink } from './links';
import { elementAt, getSelected, holder, isText, run } from './selection';

/** With its text a browser takes away a link, a look or a table's only cell, and what takes the place of the text it writes beside them. So a holder keeps the place. */
let place: Text | undefined;
function holdPlace({ startContainer: text, startOffset, endContainer, endOffset }: AbstractRange) {
  if (startOffset || !isText(text) || !text.data || (isText(text.previousSibling) && text.previousSibling.data === holder)) return;
  const old = new Range();
  old.setStart(text, 0);
  old.setEnd(endContainer, endOffset);
  const element = elementAt(text);
  if (!getComputedStyle(element).display.startsWith('inline') && element.closest('td, th')?.textContent !== String(old)) return;
  place = new Text(holder);
  text.before(place);
  if (getSelected().isCollapsed) getSelected().setBaseAndExtent(text, 0, endContainer, endOffset);
}

/**
 * Who holds Backspace for too long still has the button that is empty now. Pressed anew it deletes that, unless it is all that a cell has.
 * What is typed next doesn't look like a link that is gone.
 */
let lastDeletion = 0;
function leavePlace(event: InputEvent, text: Text) {
  const link = elementAt(text).closest('a');
  const isHeld = event.timeStamp - lastDeletion < 500;
  event.preventDefault();
  if (!link || link.closest('td, th')?.textContent === holder || (isHeld && getComputedStyle(link).display !== 'inline')) {
    place = text;
    return;
  }
  run('delete');
  const selection = getSelected();
  const { anchorNode, anchorOffset } = selection;
  selection.removeAllRanges();
  selection.collapse(anchorNode, anchorOffset);
}

export function keepPlace(event: InputEvent) {
  const [range] = getSelected().isCollapsed ? event.getTargetRanges() : [getSelected().getRangeAt(0)];
  expectChange();
  const { inputType, data } = event;
  if (!range || range.collapsed || !/^(delete|insert)/.test(inputType)) return;
  const { startContainer: text, startOffset, endContainer } = range;
  // A word that only ends is no change. At the start of a line the range begins at the end of the one before.
  const isOld = inputType === 'insertCompositionText' && data?.trimEnd() === String(getSelected());
  const isInLink = isOld ? isInChangedLink() : startOffset !== (text as Text).length && elementAt(text).closest('a') !== null;
  expectChange(isInLink);
  // A word that only grows stays in its place.
  if (inputType === 'insertCompositionText' && data?.startsWith(String(getSelected()))) return;
  if (!isText(text) || text.data !== holder || text !== endContainer) holdPlace(range);
  else if (isInLink && inputType.startsWith('delete')) leavePlace(event, text);
  lastDeletion = event.timeStamp;
}

/** Without its text a browser leaves the cursor in front of the place. And a keyboard that counts letters puts it one too far back, even into an emoji. */
export function goToPlace(event: Event) {
  const selection = getSelected();
  if (!place?.isConnected || !selection.isCollapsed || !selection.focusNode) return;
  if (selection.getRangeAt(0).comparePoint(place, 1) > 0) selection.collapse(place, 1);
  const written = new Range();
  written.setStart(place, 1);
  written.setEnd(selection.focusNode, selection.focusOffset);
  const data = event.type === 'input' && (event as InputEvent).data;
  if (!data || String(written).length !== data.length - 1) return;
  let end = 1 + data.length;
  let text: Node | null = place;
  for (; isText(text) && end > text.length; text = text.nextSibling) end -= text.length;
  if (isText(text)) selection.collapse(text, end);
}

export function forgetPlace() {
  place = undefined;
}

export function write(text: string) {
  if (!getSelected().isCollapsed) holdPlace(getSelected().getRangeAt(0));
  leaveLink({ inputType: 'insertText' });
  run('insertText', text);
}

/** A command that moves a word would leave a copy to the keyboard that is still writing it. */
export function endWord() {
  if (!document.hasFocus()) return;
  document.body.blur();
  document.body.focus({ preventScroll: true });
}
