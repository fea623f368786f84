// The part of the editor's script that keeps a message whole while a browser's commands change it.
// Links and styles stand in attributes that a browser doesn't know, see MessageSource.
export const guards = `
  const run = (command, value) => document.execCommand(command, false, value);
  // Doesn't show. A cursor behind it stands behind the link too.
  const behind = '\\u2064';

  // On a dark phone too the message shows as most of its readers see it, and its links look as such.
  function fit(part) {
    if (part.media?.mediaText.includes('prefers-color-scheme: dark')) part.media.mediaText = 'not all';
    if (/link|href/.test(part.selectorText)) {
      part.selectorText = part.selectorText.replace(/:(any-)?link\\b/g, '[data-source-href]').replaceAll('[href', '[data-source-href');
    }
    // Nobody may look into sheets of other addresses.
    if (!part.href) for (const rule of part.cssRules ?? []) fit(rule);
  }

  // A command takes styles from around a word apart, and loses what only mail programs know.
  function hideStyles() {
    const sheet = new CSSStyleSheet();
    for (const style of new Set([...document.querySelectorAll('[data-source-style]')].map((element) => element.dataset.sourceStyle))) {
      // Nothing has three ids, but with them the rule counts as much as in its place.
      sheet.insertRule(':is([data-source-style=' + CSS.escape(style) + '], #a#b#c) {}');
      sheet.cssRules[0].style.cssText = style;
    }
    document.adoptedStyleSheets = [sheet];
  }

  // A real link goes with its text, and what is typed at its edge stands beside it.
  function hideLinks() {
    for (const link of document.querySelectorAll('a[href]')) {
      link.dataset.sourceHref ??= link.getAttribute('href');
      link.removeAttribute('href');
    }
  }

  // What is copied takes its links along.
  function showLinks() {
    for (const link of document.querySelectorAll('a[data-source-href]')) link.setAttribute('href', link.dataset.sourceHref);
    setTimeout(hideLinks);
  }

  // For one that was just made or pasted: what follows is no part of it.
  function leaveLink() {
    if (getSelection().anchorNode?.parentElement.closest('a[href]')) run('insertText', behind);
  }

  // A text with blanks takes the link or the bold word away that it replaces. Its first word alone doesn't.
  function write(text) {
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

  // A browser takes a link away with its text, and a table with its only one. Here a letter that doesn't show holds the place for what is typed next.
  function holdPlace(event) {
    const [{ startContainer: text, startOffset, endContainer, endOffset } = {}] = event.getTargetRanges();
    const isDeleted = event.data === '' || event.inputType.startsWith('delete');
    if (!isDeleted || startOffset || !text?.data || text.previousSibling?.data === behind) return;
    const deleted = new Range();
    deleted.setStart(text, 0);
    deleted.setEnd(endContainer, endOffset);
    // Who deletes a text before a link would write on in that.
    const link = text.nextSibling?.localName === 'a' ? text.parentElement : text.parentElement.closest('a');
    const isAtLink = link?.contains(endContainer) && String(deleted) !== behind;
    const isWholeCell = text.parentElement.closest('td, th')?.textContent === String(deleted);
    if (!isAtLink && !isWholeCell) return;
    const place = new Text(behind);
    text.before(place);
    const selection = getSelection();
    selection.setBaseAndExtent(text, 0, endContainer, endOffset);
    // A phone's keyboard counts letters, and so leaves the cursor before the place.
    setTimeout(() => place.isConnected && selection.getRangeAt(0).comparePoint(place, 1) > 0 && selection.collapse(place, 1));
  }

  function wholeMessage() {
    const body = document.implementation.createHTMLDocument().importNode(document.body, true);
    // Browsers put lists into paragraphs, which HTML can't tell.
    for (const list of body.querySelectorAll('p > :is(ul, ol)')) list.closest('p')?.replaceWith(...list.closest('p').childNodes);
    // Nor a link in another, which a word that was copied there brings along.
    for (const link of body.querySelectorAll('a a')) link.replaceWith(...link.childNodes);
    for (const link of body.querySelectorAll('a:not(:has(img))')) if (link.textContent === behind) link.remove();
    for (const element of body.querySelectorAll('[data-source-style][style]')) {
      element.dataset.sourceStyle = element.dataset.sourceStyle.replace(/;?\\s*$/, ';') + element.getAttribute('style');
      element.removeAttribute('style');
    }
    return body.innerHTML.replaceAll(behind, '');
  }

  function guard() {
    for (const sheet of document.styleSheets) fit(sheet);
    hideStyles();
    document.addEventListener('selectionchange', hideLinks);
    for (const name of ['copy', 'cut']) addEventListener(name, showLinks);
    addEventListener('beforeinput', holdPlace);
    addEventListener('beforeinput', writeInstead);
    addEventListener('input', ({ inputType }) => inputType === 'insertFromPaste' && leaveLink());
    // Where nothing can be edited a link would lead away.
    addEventListener('click', (event) => event.preventDefault(), true);
  }
`;
