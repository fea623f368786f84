// What is typed in a link or at its edge: whether it becomes a part of it, and where the link leads then.
// At the edge a browser writes into a hidden link, and beside a real one. So a link that doesn't grow is a real one for that moment.
import { addressBy, shows } from './addresses';
import { hiddenLinks, isButton, type Link, linkHere, showLinks } from './links';
import { elementAt, endsAt, getSelected, holder, isCursorAt, isText } from './selection';

export const showsAddress = ({ textContent, dataset }: Link) => shows(textContent, dataset.sourceHref ?? '');

/** Where links led when their text was last known to be their address. */
const shown = new WeakMap<Link, string>();
/** Where the text of a link was just changed. */
let changed: { node?: Node | null; offset?: number } = {};
export function forgetChange() {
  if (!isCursorAt(changed)) changed = {};
}

/** What is typed next stands beside the link. */
export function lead(link: Link, address: string) {
  link.dataset.sourceHref = address;
  shown.delete(link);
  changed = {};
}

/** Whether what is typed at a link's edge becomes a part of it: only in a button, and where the link's text was just changed. */
function grows(link: Link, next = ''): boolean {
  const { anchorNode, anchorOffset } = getSelected();
  const before = isText(anchorNode) ? anchorNode.data.charAt(anchorOffset - 1) : '';
  // A blank ends an address.
  return isButton(link) || (isCursorAt(changed) && !(showsAddress(link) && /\s/.test(before + next.charAt(0))));
}

export function isWithinLink(): boolean {
  const { startContainer, startOffset, commonAncestorContainer, collapsed } = getSelected().getRangeAt(0);
  const link = elementAt(commonAncestorContainer).closest<Link>(hiddenLinks);
  if (!link || !collapsed || grows(link)) return link !== null;
  const [before, behind] = [new Range(), new Range()];
  for (const side of [before, behind]) side.selectNodeContents(link);
  before.setEnd(startContainer, startOffset);
  behind.setStart(startContainer, startOffset);
  return [before, behind].every((side) => /[^\s\u2064]/.test(String(side)));
}

/** The link here before a change, and its words. */
let old: { link?: Link | null; words?: string } = {};
const wordsOf = (link: Link | null) => link?.textContent.replaceAll(holder, '').trim();

/** Before a change. */
export function leaveLink({ inputType, data }: Pick<InputEvent, 'inputType' | 'data'>) {
  const link = linkHere();
  old = { link, words: wordsOf(link) };
  if (!endsAt(changed)) changed = {};
  if (link && !changed.node && showsAddress(link)) shown.set(link, link.dataset.sourceHref ?? '');
  if (!inputType.startsWith('insert') || !getSelected().isCollapsed || (link && inputType.endsWith('Text') && grows(link, data ?? ''))) return;
  // One that holds lines would break.
  showLinks(Array.from(document.querySelectorAll<Link>(hiddenLinks)).filter((one) => !one.querySelector('div, h1, h2, h3, h4, h5, h6, p, table')));
}

/** After it. */
export function followText() {
  const link = linkHere();
  if (!link || link !== old.link) {
    changed = {};
    return;
  }
  const { anchorNode: node, anchorOffset: offset } = getSelected();
  // A word that a keyboard only ends is no change.
  const isChanged = wordsOf(link) !== old.words;
  if (isChanged || changed.node) changed = { node, offset };
  const address = isChanged && shown.get(link);
  if (address) link.dataset.sourceHref = addressBy(link.textContent, address);
}
