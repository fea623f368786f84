// A text lands where its writer sees the cursor, in what the old one stood in.
// A phone's keyboard writes each word anew with every letter, and corrects it when it ends. Most of what is here is for that.
export const typing = `
  // With its text a browser takes away a link, a look or a table's only cell, and what takes the place of the text it writes beside them.
  // So a holder keeps the place.
  let place;
  function holdPlace({ startContainer: text, startOffset, endContainer, endOffset }) {
    if (startOffset || !text.data || text.previousSibling?.data === holder) return;
    const old = new Range();
    old.setStart(text, 0);
    old.setEnd(endContainer, endOffset);
    const isInLine = getComputedStyle(text.parentElement).display.startsWith('inline');
    if (!isInLine && text.parentElement.closest('td, th')?.textContent !== String(old)) return;
    place = new Text(holder);
    text.before(place);
    if (getSelection().isCollapsed) getSelection().setBaseAndExtent(text, 0, endContainer, endOffset);
  }

  // Who holds Backspace for too long still has the button that is empty now. Pressed anew it deletes that, unless it is all that a cell has.
  // What is typed next doesn't look like a link that is gone.
  let lastDeletion = 0;
  function leavePlace(event, text) {
    const link = text.parentElement.closest('a');
    const isHeld = event.timeStamp - lastDeletion < 500;
    event.preventDefault();
    if (link.closest('td, th')?.textContent === holder || (isHeld && getComputedStyle(link).display !== 'inline')) {
      place = text;
      return;
    }
    run('delete');
    const selection = getSelection();
    const { anchorNode, anchorOffset } = selection;
    selection.removeAllRanges();
    selection.collapse(anchorNode, anchorOffset);
  }

  function keepPlace(event) {
    const [range] = getSelection().isCollapsed ? event.getTargetRanges() : [getSelection().getRangeAt(0)];
    isInLink = undefined;
    const { inputType, data } = event;
    if (!range || range.collapsed || !/^(delete|insert)/.test(inputType)) return;
    const { startContainer: text, startOffset, endContainer } = range;
    // A word that only ends is no change. At the start of a line the range begins at the end of the one before.
    const isOld = inputType === 'insertCompositionText' && data?.trimEnd() === String(getSelection());
    isInLink = isOld ? Boolean(changed.node) : startOffset !== text.length && Boolean(elementAt(text).closest('a'));
    // A word that only grows stays in its place.
    if (inputType === 'insertCompositionText' && data?.startsWith(getSelection())) return;
    if (text.data !== holder || text !== endContainer) holdPlace(range);
    else if (isInLink && inputType.startsWith('delete')) leavePlace(event, text);
    lastDeletion = event.timeStamp;
  }

  // Without its text a browser leaves the cursor in front of the place. And a keyboard that counts letters puts it one too far back, even into an emoji.
  function goToPlace({ type, data }) {
    const selection = getSelection();
    if (!place?.isConnected || !selection.isCollapsed) return;
    if (selection.getRangeAt(0).comparePoint(place, 1) > 0) selection.collapse(place, 1);
    const written = new Range();
    written.setStart(place, 1);
    written.setEnd(selection.focusNode, selection.focusOffset);
    if (type !== 'input' || !data || String(written).length !== data.length - 1) return;
    let [text, end] = [place, 1 + data.length];
    for (; text?.data && end > text.length; text = text.nextSibling) end -= text.length;
    if (text?.data) selection.collapse(text, end);
  }

  function write(text) {
    if (!getSelection().isCollapsed) holdPlace(getSelection().getRangeAt(0));
    leaveLink({ inputType: 'insertText' });
    run('insertText', text);
  }

  // A command that moves a word would leave a copy to the keyboard that is still writing it.
  function endWord() {
    if (!document.hasFocus()) return;
    document.body.blur();
    document.body.focus({ preventScroll: true });
  }
`;
