// What is typed at a link's edge: a part of it, or beside it.
// A browser lets a real link go with its text, and writes beside it. So links stand in an attribute that it doesn't know, see MessageSource.
import { elementAt, getSelected, here, holder, isCursorAt } from './selection';

type Link = HTMLAnchorElement;
const hiddenLinks = 'a[data-source-href]';
export const linkHere = () => here().closest<Link>(hiddenLinks);

export function hideLinks() {
  for (const link of document.querySelectorAll<Link>('a[href]')) {
    link.dataset.sourceHref ??= link.getAttribute('href') ?? '';
    link.removeAttribute('href');
  }
}

export function showLinks(links: Iterable<Link> = document.querySelectorAll<Link>(hiddenLinks)) {
  for (const link of links) link.setAttribute('href', link.dataset.sourceHref ?? '');
  setTimeout(hideLinks);
}

/** Where the text of a link was just changed: what is typed next is a part of it. */
let changed: { node?: Node | null; offset?: number } = {};
/** Whether what is being typed changes the text of a link, if that is known before it stands there. */
let willChange: boolean | undefined;
export const isInChangedLink = () => changed.node !== undefined;
export function expectChange(isInLink?: boolean) {
  willChange = isInLink;
}
export function noteChange({ inputType }: InputEvent) {
  const { anchorNode: node, anchorOffset: offset } = getSelected();
  const isInLink = willChange ?? (inputType.startsWith('insert') && node !== null && elementAt(node).closest('a') !== null);
  changed = isInLink ? { node, offset } : {};
  willChange = undefined;
}
export function forgetChange() {
  if (!isCursorAt(changed)) changed = {};
}

/** Whether what comes next is a part of a link. At its edges that stands beside it. */
export function isWithinLink(): boolean {
  const { startContainer, startOffset, endContainer, endOffset, commonAncestorContainer, collapsed } = getSelected().getRangeAt(0);
  const link = elementAt(commonAncestorContainer).closest('a');
  if (!link || !collapsed || isCursorAt(changed)) return Boolean(link);
  const [before, behind] = [new Range(), new Range()];
  for (const side of [before, behind]) side.selectNodeContents(link);
  before.setEnd(startContainer, startOffset);
  behind.setStart(endContainer, endOffset);
  return [before, behind].every((side) => String(side).replace(holder, ''));
}

export function leaveLink({ inputType }: Pick<InputEvent, 'inputType'>) {
  if (!inputType.startsWith('insert') || !getSelected().isCollapsed || (inputType.endsWith('Text') && isCursorAt(changed))) return;
  // One that holds lines would break.
  showLinks(Array.from(document.querySelectorAll<Link>(hiddenLinks)).filter((link) => !link.querySelector('div, h1, h2, h3, h4, h5, h6, p, table')));
}

/** Mail programs warn of a link whose text is another address. */
export function showsAddress({ textContent, dataset: { sourceHref = '' } }: Link): boolean {
  const [text, address] = [textContent, sourceHref].map((one) => one.replaceAll(holder, '').trim().replace(/^(mailto:|https?:\/\/)|\/$/g, ''));
  return text !== '' && text === address;
}
