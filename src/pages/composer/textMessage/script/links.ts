// What is typed at a link's edge: a part of it, or beside it.
// A browser lets a real link go with its text, and writes beside it. So links stand in an attribute that it doesn't know, see MessageSource.
export const links = `
  const linkHere = () => here().closest('a[data-source-href]');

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

  // Whether what comes next is a part of a link. At its edges that stands beside it.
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

  function leaveLink({ inputType }) {
    if (!inputType.startsWith('insert') || !getSelection().isCollapsed || (inputType.endsWith('Text') && isCursorAt(changed))) return;
    // One that holds lines would break.
    showLinks(document.querySelectorAll('a[data-source-href]:not(:has(div, h1, h2, h3, h4, h5, h6, p, table))'));
  }

  // Mail programs warn of a link whose text is another address.
  function showsAddress(link) {
    const [text, address] = [link.textContent, link.dataset.sourceHref].map((one) => one.replaceAll(holder, '').trim().replace(/^(mailto:|https?:\\/\\/)|\\/$/g, ''));
    return text !== '' && text === address;
  }
`;
