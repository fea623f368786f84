// The part of the editor's script that knows what is selected, also once a command has put new texts in place of the old ones.
// Places are told by the letter beside them. Blanks don't count, since a command may change them, nor what only holds a place.
export const selections = `
  const textsAnd = (others) => document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT | others);
  const lettersIn = (text) => text.replace(/[\\s\\u2064]/g, '');

  function lettersUpTo(node, offset) {
    const before = new Range();
    before.setStart(document.body, 0);
    before.setEnd(node, offset);
    return lettersIn(String(before)).length;
  }

  // Which letter is beside it, and how far it is from that letter's start. Beside none, as in an empty line, that depends on the side from which it is seen.
  function letterAt(node, offset, isStart) {
    const text = node.data ?? '';
    const letters = lettersUpTo(node, offset);
    if (/^[^\\s\\u2064]/.test(text.slice(offset)) || isStart === true) return [letters + 1, 0];
    const blanks = /[^\\s\\u2064]([\\s\\u2064]*)$/.exec(text.slice(0, offset))?.[1] ?? (isStart === false ? '' : undefined);
    return blanks === undefined ? undefined : [letters, 1 + blanks.length];
  }

  function placeOf([letter, shift]) {
    const texts = textsAnd(0);
    while (texts.nextNode()) {
      const { data } = texts.currentNode;
      const letters = [...data.matchAll(/[^\\s\\u2064]/g)];
      if (letters.length >= letter) return [texts.currentNode, Math.min(letters[letter - 1].index + shift, data.length)];
      letter -= letters.length;
    }
    return [texts.currentNode, texts.currentNode.length];
  }

  // By itself a browser often finds the cursor again one letter off, or in another line.
  function keepSelection(change) {
    const selection = getSelection();
    const { startContainer, startOffset, endContainer, endOffset, collapsed } = selection.getRangeAt(0);
    const start = letterAt(startContainer, startOffset, collapsed ? undefined : true);
    const end = letterAt(endContainer, endOffset, collapsed ? undefined : false);
    const isKept = collapsed ? start : /[^\\s\\u2064]/.test(selection);
    change();
    if (isKept) selection.setBaseAndExtent(...placeOf(start), ...placeOf(end));
  }

  // A part of a contact's field, or of a condition, would mean nothing to the service.
  function takeWholeFields() {
    const selection = getSelection();
    const { startContainer, startOffset, endContainer, endOffset } = selection.getRangeAt(0);
    const fields = [...lettersIn(document.body.textContent).matchAll(/\\[\\[[^[\\]]*\\]\\]|{{[^{}]*}}/g)].map(({ 0: field, index }) => [index, index + field.length]);
    const fieldAt = (letters) => fields.find(([start, end]) => start < letters && letters < end);
    const [first, last] = [fieldAt(lettersUpTo(startContainer, startOffset)), fieldAt(lettersUpTo(endContainer, endOffset))];
    if (first || last) selection.setBaseAndExtent(...first ? placeOf([first[0] + 1, 0]) : [startContainer, startOffset], ...last ? placeOf([last[1], 1]) : [endContainer, endOffset]);
  }

  // Who hasn't tapped into the message yet goes on at its end.
  function selected() {
    const selection = getSelection();
    if (!document.body.contains(selection.anchorNode)) {
      selection.selectAllChildren(document.body);
      selection.collapseToEnd();
    }
    if (!selection.isCollapsed) takeWholeFields();
    return selection;
  }
`;
