// The part of the editor's script that keeps a message whole while a browser's commands change it.
// Links and styles stand in attributes that a browser doesn't know, see MessageSource.
export const guards = `
  const run = (command, value) => document.execCommand(command, false, value);
  const elementAt = (node) => (node.nodeType === Node.ELEMENT_NODE ? node : node.parentElement);
  // A letter that doesn't show: it holds a place.
  const holder = '\\u2064';

  // A browser lets a real link go with its text, and writes beside it.
  function hideLinks() {
    for (const link of document.querySelectorAll('a[href]')) {
      link.dataset.sourceHref ??= link.getAttribute('href');
      link.removeAttribute('href');
    }
  }

  function showLinks(which = '') {
    for (const link of document.querySelectorAll('a[data-source-href]' + which)) link.setAttribute('href', link.dataset.sourceHref);
    setTimeout(hideLinks);
  }

  // Where the text of a link was just changed: what is typed next is a part of it.
  let changed = {};
  let isInLink;
  const isCursorAt = ({ node, offset }) => getSelection().isCollapsed && getSelection().anchorNode === node && getSelection().anchorOffset === offset;
  function noteChange({ inputType }) {
    const { anchorNode: node, anchorOffset: offset } = getSelection();
    if (inputType.startsWith('insert')) isInLink = Boolean(elementAt(node).closest('a'));
    changed = isInLink ? { node, offset } : {};
  }

  function leaveLink(inputType) {
    // One that holds lines would break: there the text belongs to them.
    if (getSelection().isCollapsed && !(inputType.endsWith('Text') && isCursorAt(changed))) showLinks(':not(:has(div, h1, h2, h3, h4, h5, h6, p, table))');
  }

  function write(text) {
    holdPlace({ inputType: 'insertText', getTargetRanges: () => [] });
    leaveLink('insertText');
    run('insertText', text);
  }

  // Whether what is pasted becomes a part of a link. At the edge of one it stands beside it.
  function isWithinLink() {
    const { startContainer, startOffset, endContainer, endOffset, commonAncestorContainer, collapsed } = getSelection().getRangeAt(0);
    const link = elementAt(commonAncestorContainer).closest('a');
    if (!link || !collapsed || isCursorAt(changed)) return Boolean(link);
    const sides = [new Range(), new Range()];
    for (const side of sides) side.selectNodeContents(link);
    sides[0].setEnd(startContainer, startOffset);
    sides[1].setStart(endContainer, endOffset);
    return sides.every((side) => String(side).replace(holder, ''));
  }

  // By itself a browser puts the lines of a pasted text into cells of their own, and takes a link apart for words that have a look.
  function paste(event) {
    if (event.inputType !== 'insertFromPaste') return;
    const { types } = event.dataTransfer;
    const text = event.dataTransfer.getData('text/plain');
    const isText = text && (!types.includes('text/html') || isWithinLink());
    // Large mail programs show no picture that stands in the message itself.
    const isFile = types.includes('Files') && !types.includes('text/html');
    if (isText || isFile) event.preventDefault();
    if (isText) write(text);
  }

  // All that shows, and what is selected of it. A picture or line counts as a letter.
  const pictures = () => [...document.querySelectorAll('hr, img')].filter((picture) => picture.checkVisibility());
  const allText = () => '.'.repeat(pictures().length) + document.body.innerText;
  const selectedText = () => '.'.repeat(pictures().filter((picture) => getSelection().containsNode(picture)).length) + getSelection();
  // A phone's keyboard selects the word that it composes for each letter. The user has only selected what it begins with.
  let beginsWord = false;
  const replaces = (inputType) => !getSelection().isCollapsed && (inputType === 'insertCompositionText' ? beginsWord : /^insert|^deleteContent/.test(inputType));

  // Who types over a line has often selected its end as well, but the next one stays: \`[One</td></tr></table><p>]Two\` becomes \`[One]</td></tr></table><p>Two\`.
  // Who deletes a line lets the next one join, unless that isn't text or is outside of the table.
  function keepNextLine({ inputType }) {
    if (!replaces(inputType)) return;
    const selection = getSelection();
    const { startContainer, startOffset, endContainer, endOffset } = selection.getRangeAt(0);
    const isText = !endOffset || endContainer.nodeType === Node.TEXT_NODE;
    const leavesTable = startContainer.parentElement.closest('table')?.contains(endContainer) === false;
    if (inputType.startsWith('delete') && isText && !leavesTable) return;
    const text = selectedText();
    const letters = (lines) => lines.replace(/[\\n\\t]/g, '');
    let end = [endContainer, endOffset];
    selection.setBaseAndExtent(startContainer, startOffset, ...end);
    // Back by one line end, but by no letter. Behind a table some steps lead by neither.
    for (let steps = 0; steps < 99 && selectedText() === text; steps++) {
      selection.modify('extend', 'backward', 'character');
      if (letters(selectedText()) === letters(text)) end = [selection.focusNode, selection.focusOffset];
    }
    selection.setBaseAndExtent(startContainer, startOffset, ...end);
  }

  // Who replaces or deletes all that shows gives up the rest as well, such as what the inbox shows of the message. That only comes back with the old text.
  let oldText;
  const isSame = (one, other) => one?.replace(/\\s/g, '') === other.replace(/\\s/g, '');
  const showsOld = () => isSame(oldText, allText());

  function giveUpOld({ inputType }) {
    const replacesAll = () => replaces(inputType) && !document.body.hasAttribute('data-outdated') && isSame(selectedText(), allText());
    const isOver = inputType === 'historyRedo' ? showsOld() : replacesAll();
    if (!isOver) return;
    oldText = allText();
    markOutdated(true);
  }

  function bringBackOld({ inputType }) {
    if (inputType.startsWith('history') && showsOld()) markOutdated(false);
  }

  function markOutdated(isOutdated) {
    document.body.toggleAttribute('data-outdated', isOutdated);
    for (const element of document.body.querySelectorAll('*')) element.toggleAttribute('data-outdated', isOutdated && !element.checkVisibility());
  }

  // What goes along with a picture or a button: its link, and the table from whose cell many buttons have their colour.
  function wholeHere() {
    const link = here().closest('a');
    if (selectedText() === '.' && here().matches('img')) return link?.textContent.trim() === '' ? link : here();
    const cell = link?.closest('td');
    const table = cell?.closest('table');
    return table && isSame(selectedText(), table.innerText) && getComputedStyle(cell).backgroundColor !== 'rgba(0, 0, 0, 0)' ? table : undefined;
  }

  // By itself a browser copies a button without its colour, and something else for a picture that hasn't loaded.
  function copyWhole(event) {
    const element = getSelection().isCollapsed ? undefined : wholeHere();
    if (!element) return;
    event.preventDefault();
    event.clipboardData.setData('text/html', element.outerHTML);
    event.clipboardData.setData('text/plain', element.innerText);
    hideLinks();
    if (event.type !== 'cut') return;
    getSelection().getRangeAt(0).selectNode(element);
    run('delete');
  }

  // With its text a browser takes away a link, a look or a table's only cell, and it writes a word beside them that takes the place of theirs. Here the place is held.
  let place;
  function holdPlace(event) {
    const selection = getSelection();
    const [changes] = selection.isCollapsed ? event.getTargetRanges() : [selection.getRangeAt(0)];
    const { startContainer: text, startOffset, endContainer, endOffset } = changes ?? {};
    // At the start of a line the range begins at the end of the one before.
    isInLink = Boolean(text && startOffset !== text.length && elementAt(text).closest('a'));
    if (!changes || changes.collapsed || startOffset || !text.data || text.previousSibling?.data === holder) return;
    const old = new Range();
    old.setStart(text, 0);
    old.setEnd(endContainer, endOffset);
    const parent = text.parentElement;
    const isInLine = getComputedStyle(parent).display.startsWith('inline');
    const isCell = parent.closest('td, th')?.textContent === String(old);
    if (String(old) === holder) return giveUpPlace(event, isCell);
    if (!isInLine && !isCell) return;
    place = new Text(holder);
    text.before(place);
    if (selection.isCollapsed) selection.setBaseAndExtent(text, 0, endContainer, endOffset);
  }

  // Who holds Backspace for too long has still emptied a button, but no other link: what is typed next must not look like that.
  function giveUpPlace(event, isCell) {
    const selection = getSelection();
    const { anchorNode: text } = selection;
    if (!event.inputType.startsWith('delete') || !isInLink) return;
    event.preventDefault();
    place = isCell ? text : undefined;
    if (isCell) return;
    run('delete');
    const { anchorNode, anchorOffset } = selection;
    selection.removeAllRanges();
    selection.collapse(anchorNode, anchorOffset);
  }

  // Without its text a browser leaves the cursor in front of the place. And a phone's keyboard, which counts letters, puts it one too far back, even into an emoji.
  function standBehind({ data }) {
    const selection = getSelection();
    if (!place?.isConnected || !selection.isCollapsed) return;
    if (selection.getRangeAt(0).comparePoint(place, 1) > 0) selection.collapse(place, 1);
    const written = new Range();
    written.setStart(place, 1);
    written.setEnd(selection.focusNode, selection.focusOffset);
    const { length } = data ?? '';
    if (!length || ![length - 1, length].includes(String(written).length)) return;
    let [text, end] = [place, 1 + length];
    for (; end > text.length; text = text.nextSibling) end -= text.length;
    selection.collapse(text, end);
  }

  // Chosen for the next letters, a look goes when the keyboard writes the word before them once more.
  let chosen = [];
  function choose(command, value) {
    run(command, value);
    if (!getSelection().isCollapsed) return;
    const isOn = document.queryCommandState(command);
    const { anchorNode: node, anchorOffset: offset } = getSelection();
    chosen.push({ node, offset, again: () => { if (value || document.queryCommandState(command) !== isOn) run(command, value); } });
  }

  function chooseAgain() {
    for (const { again } of chosen) again();
    chosen = [];
  }

  // A command that moves a text would leave a copy to the keyboard that is still composing it.
  function endComposition() {
    document.body.blur();
    document.body.focus({ preventScroll: true });
  }

  function guard() {
    for (const sheet of document.styleSheets) fit(sheet);
    hideStyles();
    document.addEventListener('selectionchange', () => {
      standBehind({});
      place = undefined;
      hideLinks();
      if (!isCursorAt(changed)) changed = {};
      chosen = chosen.filter(isCursorAt);
    });
    for (const name of ['copy', 'cut']) for (const prepare of [() => showLinks(), copyWhole]) addEventListener(name, prepare);
    addEventListener('beforeinput', hideLinks);
    addEventListener('beforeinput', () => standBehind({}));
    addEventListener('beforeinput', () => { if (chosen.every(isCursorAt)) chooseAgain(); });
    addEventListener('beforeinput', giveUpOld);
    addEventListener('beforeinput', keepNextLine);
    addEventListener('beforeinput', holdPlace);
    addEventListener('beforeinput', paste);
    addEventListener('beforeinput', ({ inputType }) => inputType.startsWith('insert') && leaveLink(inputType));
    addEventListener('compositionstart', () => { beginsWord = true; });
    addEventListener('input', () => { beginsWord = false; });
    addEventListener('input', standBehind);
    addEventListener('input', noteChange);
    addEventListener('input', bringBackOld);
    // Where nothing can be edited a link would lead away.
    addEventListener('click', (event) => event.preventDefault(), true);
  }
`;
