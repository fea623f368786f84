// How links stand in the editor, and what a button is. A browser lets a real link go with its text. So their addresses are hidden in an attribute that it
// doesn't know, see MessageSource, and they are real ones only for a moment: while they are copied, or something is written beside them.
import { here, isSame } from './selection';

export type Link = HTMLAnchorElement;
export const hiddenLinks = 'a[data-source-href]';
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

const hasColor = (element: Element) => getComputedStyle(element).backgroundColor !== 'rgba(0, 0, 0, 0)';

/** The part of a table that makes a button of a link: it has a colour, and holds nothing else. */
export const colorAround = (link: Link) =>
  ['td, th', 'tr', 'table'].map((part) => link.closest(part)).find((part) => part && hasColor(part) && isSame(part.textContent, link.textContent));

/** A link in a box of its own. */
export function isButton(link: Link): boolean {
  const { display, paddingLeft } = getComputedStyle(link);
  const isBox = display !== 'inline' && (hasColor(link) || paddingLeft !== '0px');
  return link.textContent.trim() !== '' && (isBox || colorAround(link) !== undefined);
}
