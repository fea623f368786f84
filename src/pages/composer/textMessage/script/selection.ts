// What is selected, and where: also once a command has put new texts in place of the old ones.
// Then a point is told by the letter beside it. Blanks don't count, since a command may change them, nor what only holds a place.
export const selection = `
  // Mail programs know the old tags for letters, but need styles for colours and fonts.
  function run(command, value) {
    document.execCommand('styleWithCSS', false, /color|font/i.test(command));
    return document.execCommand(command, false, value);
  }

  const elementAt = (node) => (node.nodeType === Node.ELEMENT_NODE ? node : node.parentElement);
  const here = () => {
    const { anchorNode, anchorOffset, isCollapsed } = getSelection();
    return elementAt(!isCollapsed && anchorNode.childNodes[anchorOffset] || anchorNode || document.body);
  };
  const isCursorAt = ({ node, offset }) => getSelection().isCollapsed && getSelection().anchorNode === node && getSelection().anchorOffset === offset;

  // All that shows, and what is selected of it. A picture or line counts as a letter.
  const pictures = () => [...document.querySelectorAll('hr, img')].filter((picture) => picture.checkVisibility());
  const allText = () => '.'.repeat(pictures().length) + document.body.innerText;
  const selectedText = () => '.'.repeat(pictures().filter((picture) => getSelection().containsNode(picture)).length) + getSelection();
  const isSame = (one, other) => one?.replace(/\\s/g, '') === other.replace(/\\s/g, '');

  // A letter that doesn't show. It stands where a text is gone and another one will come.
  const holder = '\\u2064';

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

  function pointAt([letter, shift]) {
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
    if (isKept) selection.setBaseAndExtent(...pointAt(start), ...pointAt(end));
  }

  // A part of a contact's field, or of a condition, would mean nothing to the service.
  function takeWholeFields() {
    const selection = getSelection();
    const { startContainer, startOffset, endContainer, endOffset } = selection.getRangeAt(0);
    const fields = [...lettersIn(document.body.textContent).matchAll(/\\[\\[[^[\\]]*\\]\\]|{{[^{}]*}}/g)].map(({ 0: field, index }) => [index, index + field.length]);
    const fieldAt = (letters) => fields.find(([start, end]) => start < letters && letters < end);
    const [first, last] = [fieldAt(lettersUpTo(startContainer, startOffset)), fieldAt(lettersUpTo(endContainer, endOffset))];
    if (first || last) selection.setBaseAndExtent(...first ? pointAt([first[0] + 1, 0]) : [startContainer, startOffset], ...last ? pointAt([last[1], 1]) : [endContainer, endOffset]);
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
