// The part of the editor's script that lets a text land where its writer sees the cursor: in a link or beside it, and with the look that was chosen.
// A phone's keyboard writes each word anew with every letter, and corrects it when it ends. Most of what is here is for that.
export const typing = `
  const run = (command, value) => document.execCommand(command, false, value);
  const elementAt = (node) => (node.nodeType === Node.ELEMENT_NODE ? node : node.parentElement);
  const isCursorAt = ({ node, offset }) => getSelection().isCollapsed && getSelection().anchorNode === node && getSelection().anchorOffset === offset;

  // A browser lets a real link go with its text, and writes beside it. So links stand in an attribute that it doesn't know, see MessageSource.
  function hideLinks() {
    for (const link of document.querySelectorAll('a[href]')) {
      link.dataset.sourceHref ??= link.getAttribute('href');
      link.removeAttribute('href');
    }
  }

  function showLinks(links = document.querySelectorAll('a[data-source-href]')) {
    for (const link of links) link.setAttribute('href', link.dataset.sourceHref);
    setTimeout(hideLinks);
  }

  // Where the text of a link was just changed: what is typed next is a part of it.
  let changed = {};
  let isInLink;
  function noteChange({ inputType }) {
    const { anchorNode: node, anchorOffset: offset } = getSelection();
    isInLink ??= inputType.startsWith('insert') && elementAt(node).closest('a');
    changed = isInLink ? { node, offset } : {};
    isInLink = undefined;
  }

  function leaveLink({ inputType }) {
    if (!inputType.startsWith('insert') || !getSelection().isCollapsed || (inputType.endsWith('Text') && isCursorAt(changed))) return;
    // One that holds lines would break.
    showLinks(document.querySelectorAll('a[data-source-href]:not(:has(div, h1, h2, h3, h4, h5, h6, p, table))'));
  }

  // With its text a browser takes away a link, a look or a table's only cell, and what takes the place of the text it writes beside them.
  // So a letter that doesn't show holds the place.
  const holder = '\\u2064';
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

  // Looks that were chosen for the next letters. They are lost when the keyboard writes the word before them once more.
  let chosen = [];
  function choose(command, value) {
    run(command, value);
    const { isCollapsed, anchorNode: node, anchorOffset: offset } = getSelection();
    if (isCollapsed) chosen = [...chosen.filter((one) => one.command !== command), { node, offset, command, value, isOn: document.queryCommandState(command) }];
  }

  function chooseAgain() {
    if (!getSelection().isCollapsed) return;
    for (const { command, value, isOn } of chosen.filter(isCursorAt)) if (value || document.queryCommandState(command) !== isOn) editor.run(command, value);
    chosen = [];
  }

  // A command that moves a word would leave a copy to the keyboard that is still writing it.
  function endWord() {
    if (!document.hasFocus()) return;
    document.body.blur();
    document.body.focus({ preventScroll: true });
  }

  function followCursor(event) {
    goToPlace(event);
    place = undefined;
    hideLinks();
    if (!isCursorAt(changed)) changed = {};
    chosen = chosen.filter(isCursorAt);
  }
`;
