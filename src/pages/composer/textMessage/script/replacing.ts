// What goes along with a text that is typed over or deleted, and what stays.
export const replacing = `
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
`;
