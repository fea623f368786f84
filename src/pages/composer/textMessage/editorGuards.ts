// The part of the editor's script that keeps a message whole while a browser's commands change it.
// Links and styles stand in attributes that a browser doesn't know, see MessageSource.
export const guards = `
  const run = (command, value) => document.execCommand(command, false, value);
  // A letter that doesn't show: it holds a place.
  const holder = '\\u2064';

  // A browser lets a real link go with its text, and writes beside it.
  function hideLinks() {
    for (const link of document.querySelectorAll('a[href]')) {
      link.dataset.sourceHref ??= link.getAttribute('href');
      link.removeAttribute('href');
    }
  }

  function showLinks() {
    for (const link of document.querySelectorAll('a[data-source-href]')) link.setAttribute('href', link.dataset.sourceHref);
    setTimeout(hideLinks);
  }

  // Where the text of a link was just changed: what is typed next is a part of it.
  let changed = {};
  let isInLink;
  const isAtChange = ({ anchorNode, anchorOffset }) => anchorNode === changed.node && anchorOffset === changed.offset;
  function noteChange() {
    const { anchorNode: node, anchorOffset: offset } = getSelection();
    changed = isInLink ? { node, offset } : {};
  }

  function leaveLink(inputType) {
    const selection = getSelection();
    if (selection.isCollapsed && !(inputType.endsWith('Text') && isAtChange(selection))) showLinks();
  }

  // A text with blanks takes the link or the bold word away that it replaces. Its first word alone doesn't.
  function write(text) {
    leaveLink('insertText');
    const end = getSelection().isCollapsed ? 0 : text.search(/\\s|$/);
    if (end) run('insertText', text.slice(0, end));
    if (end < text.length) run('insertText', text.slice(end));
  }

  // By itself a browser puts the lines of a pasted text into cells of their own.
  function writeInstead(event) {
    const { inputType, data, dataTransfer } = event;
    const isPlain = inputType === 'insertFromPaste' && !dataTransfer.types.includes('text/html');
    const text = isPlain ? dataTransfer.getData('text/plain') : inputType === 'insertText' && !getSelection().isCollapsed ? data : '';
    if (!/\\s/.test(text)) return;
    event.preventDefault();
    write(text);
  }

  // Who types over lines means their text: the next line stays one. The end of the last one is in its table, and not behind that.
  // Who replaces or deletes all that shows gives up the rest as well, such as what the inbox shows of the message.
  function selectText({ inputType }) {
    const selection = getSelection();
    if (inputType === 'historyUndo') markOutdated(false);
    if (selection.isCollapsed || !/^insert|^deleteContent/.test(inputType)) return;
    const letters = (text) => text.replace(/\\s/g, '');
    const pictures = [...document.images].filter((picture) => picture.checkVisibility());
    const seen = () => letters(String(selection)) + pictures.filter((picture) => selection.containsNode(picture)).length;
    const { startContainer, startOffset, endContainer, endOffset } = selection.getRangeAt(0);
    const before = seen();
    if (before === letters(document.body.innerText) + pictures.length) markOutdated(true);
    if (inputType.startsWith('delete') && (!endOffset || endContainer.nodeType === Node.TEXT_NODE)) return;
    selection.setBaseAndExtent(startContainer, startOffset, endContainer, endOffset);
    selection.modify('extend', 'backward', 'character');
    if (seen() !== before) selection.setBaseAndExtent(startContainer, startOffset, endContainer, endOffset);
  }

  function markOutdated(isOutdated) {
    document.body.toggleAttribute('data-outdated', isOutdated);
    for (const element of document.body.querySelectorAll('*')) element.toggleAttribute('data-outdated', isOutdated && !element.checkVisibility());
  }

  // With its text a browser takes away a link, a look or a table's only cell. Here the place is held for what is typed next.
  function holdPlace(event) {
    const selection = getSelection();
    const [deletes] = selection.isCollapsed ? event.getTargetRanges() : [selection.getRangeAt(0)];
    const { startContainer: text, startOffset, endContainer, endOffset } = deletes ?? {};
    isInLink = text?.parentElement?.closest('a')?.contains(endContainer);
    const { data, inputType } = event;
    const isDeleted = data === '' || inputType.startsWith('delete') || (inputType.startsWith('insert') && text !== endContainer);
    if (!isDeleted || startOffset || !text?.data || text.previousSibling?.data === holder) return;
    const deleted = new Range();
    deleted.setStart(text, 0);
    deleted.setEnd(endContainer, endOffset);
    const parent = text.parentElement;
    const isInLine = getComputedStyle(parent).display.startsWith('inline');
    const isCell = parent.closest('td, th')?.textContent === String(deleted);
    if (!isInLine && !isCell || String(deleted) === holder) return;
    const place = new Text(holder);
    text.before(place);
    selection.setBaseAndExtent(text, 0, endContainer, endOffset);
    // A phone's keyboard counts letters, and so leaves the cursor before the place.
    setTimeout(() => {
      if (!place.isConnected || selection.getRangeAt(0).comparePoint(place, 1) <= 0) return;
      selection.collapse(place, 1);
      noteChange();
    });
  }

  function guard() {
    for (const sheet of document.styleSheets) fit(sheet);
    hideStyles();
    document.addEventListener('selectionchange', () => {
      hideLinks();
      if (!isAtChange(getSelection())) changed = {};
    });
    for (const name of ['copy', 'cut']) addEventListener(name, showLinks);
    addEventListener('beforeinput', selectText);
    addEventListener('beforeinput', holdPlace);
    addEventListener('beforeinput', writeInstead);
    addEventListener('beforeinput', ({ inputType }) => inputType.startsWith('insert') && leaveLink(inputType));
    addEventListener('input', noteChange);
    // Where nothing can be edited a link would lead away.
    addEventListener('click', (event) => event.preventDefault(), true);
  }
`;
