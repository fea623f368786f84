// An editor shows only what all others than Outlook read. Outlook's parts of that follow it here.
import { decodeHTML } from 'entities/decode';
import { escapeAttribute } from 'entities/escape';
import { isText, type Piece, placesNow } from './messagePieces';
import { addressIn, hiding, isHidden, isSame, lettersIn, type Part, partsIn, tagAt } from './outlookParts';

/** Words, pictures and links, wherever these lead, and what hides them from Outlook. */
function told(row: Piece[]): string {
  const isTold = (piece: Piece, place: number) => isText(piece) || /^(<\/?a\b| src=)/.test(piece.html) || isHidden(tagAt(row, place));
  return row.filter(isTold).map(({ html }) => html).join('').replaceAll('&nbsp;', ' ').trim();
}

/** They go where the others' do, and end when those have gone or no longer say the same. `was` tells which old piece an edited one is. */
export function followOthers(old: Piece[], edited: Piece[], was: (Piece | undefined)[]): Piece[] {
  const now = placesNow(was);
  const parts = partsIn(old);
  const outdated = new Set<Piece>();
  /** For a comment where it goes, and with what: the largest part beside it. */
  const places = new Map<Piece, { place?: number; part: Part }>();
  for (const part of parts) {
    const { from, to, isTwice, pieces, before, behind } = part;
    // A paragraph in it may have become a heading: then its texts and links are still there.
    const inside = pieces.filter((piece) => isText(piece) || /^<\/?a\b/.test(piece.html));
    const rest = [pieces, inside].find((row) => now.has(row[0]!) && now.has(row.at(-1)!));
    let [start, end] = rest ? [now.get(rest[0]!)!, now.get(rest.at(-1)!)! + 1] : [0, 0];
    if (isTwice && told(edited.slice(start, end)) !== told(pieces)) for (const piece of old.slice(from, to + 1)) outdated.add(piece);
    // Outlook knows no link around a table.
    if (!isTwice && edited[end]?.html === '</a>' && !was[end]) {
      start = edited.findLastIndex(({ html }, i) => i < start && /^<a\b/.test(html));
      end++;
    }
    for (const piece of before) places.set(piece, { place: rest && start, part });
    for (const piece of behind) places.set(piece, { place: rest && end, part });
  }
  showToOutlook(edited, was, outdated);

  const links = parts.filter(({ address }) => address);
  const addressNow = ({ pieces }: Part) => addressIn(tagAt(edited, now.get(pieces[0]!) ?? -1));
  return old.map((piece, i) => {
    if (!piece.isUnseen) return piece;
    if (outdated.has(piece) && /^<!.*\[(end)?if\b/s.test(piece.html)) return { ...piece, source: piece.source.replace(piece.own, ''), own: '' };
    const { place, part } = places.get(piece) ?? {};
    // Outlook's `<v:rect href="x">Buy</v:rect>` is near the `<a href="x">Buy</a>` that it stands for, and only beside an `<a href="x">Order</a>`.
    const near = links.filter(({ from, to }) => (part && from >= part.from && to <= part.to) || (from < i && i < to));
    const beside = [links.find(({ from }) => from > i), links.findLast(({ to }) => to < i)].filter((link) => link !== undefined);
    // What has lost its link goes on without one, but other things that only Outlook reads have nothing to do with that.
    const follow = (html: string) => (near.length > 0 ? leadingTo(near, html, addressNow) : leadingTo(beside, html, (link) => addressNow(link) || link.address));
    return { ...piece, place, source: follow(piece.source), own: follow(piece.own) };
  });
}

/** Each address with what stands in its link. */
const outlooksLinks = /(?<=<([\w:]+)(?=\s)[^>]*)\shref=("[^"]*"|'[^']*'|[^\s>]+)(?=[^>]*>(.*?)<\/\1>|)/gs;

const withoutSlash = (address: string) => address.replace(/\/"$/, '"');
/** Without `https` or `www`, and what only counts visitors. */
const placeIn = (address: string) => address.replaceAll(/^ href="(https?:\/\/(www\.)?)?|[?#].*|[^\p{L}\p{N}]/gu, '');

/** Outlook's links belong to those that lead there and say the same, or at least lead there. Where that is only nearly so, no other may say the same. */
function leadingTo(links: Part[], html: string, addressNow: (link: Part) => string): string {
  return html.replaceAll(outlooksLinks, (all, _, written: string, text = '') => {
    const address = ` href="${escapeAttribute(decodeHTML(written.replaceAll(/^["']|["']$/g, '')))}"`;
    const there = links.filter((link) => withoutSlash(link.address) === withoutSlash(address));
    // A tag around a link has no words of its own.
    const alike = links.filter(({ letters }) => !text || isSame(letters, lettersIn(text)));
    const isNearly = alike.length === 1 && placeIn(alike[0]!.address) === placeIn(address);
    const link = there.find((one) => alike.includes(one)) ?? there[0] ?? (isNearly ? alike[0] : undefined);
    return !link || addressNow(link) === link.address ? all : addressNow(link);
  });
}

/** Outlook reads what is new, as a copied button, and what it no longer has a part of its own for. */
export function showToOutlook(edited: Piece[], was: (Piece | undefined)[], outdated = new Set<Piece>()) {
  let isShown = false;
  for (const [place, { html }] of edited.entries()) {
    const old = was[place];
    if (html.startsWith('<')) isShown = !old || outdated.has(old);
    if (!isShown || !html.startsWith(' style=') || !isHidden(html)) continue;
    edited[place] = { ...edited[place]!, html: html.replace(hiding, '').replace(' style=""', '') };
    was[place] = undefined;
  }
}
