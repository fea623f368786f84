// Outlook reads what stands in some comments, and leaves out what stands between others. So a button or picture is often there twice, around the others' or in place of it:
//   <!--[if mso]><v:rect href="x"><![endif]--><a href="x">Buy</a><!--[if mso]></v:rect><![endif]-->
//   <!--[if mso]><v:rect href="x">Buy</v:rect><![endif]--><!--[if !mso]><!--><a href="x">Buy</a><!--<![endif]-->
//   <!--[if mso]><v:rect href="x">Buy</v:rect><![endif]--><a href="x" style="mso-hide:all">Buy</a>
// An editor shows only what all others read. Outlook's part follows that here.
import { decodeHTML } from 'entities/decode';
import { escapeAttribute } from 'entities/escape';
import { isText, type Piece, placesNow } from './messagePieces';

const outlooks = /^<!--\[if [^\]!]*\]>(?!<!-->).*<!\[endif\]-->$/s;
/** `<!--[if !mso]><!-->` and `<!--<![endif]-->`, or `<![if !mso]>` and `<![endif]>` */
const [hides, shows] = [String.raw`<!(?:--)?\[if [^\]]*![^\]]*\]>(?:[\s<!-]*-->)?`, String.raw`<!(?:--\s*<!)?\[endif\](?:--)?>`];
const [hide, show] = [new RegExp(`^${hides}$`), new RegExp(`^${shows}$`)];
const hidden = /mso-hide:\s*all;?/;

/** How many tags a comment leaves open. One that closes those of another has less than none. */
function opens({ html }: Piece): number {
  if (!outlooks.test(html)) return Number(hide.test(html)) - Number(show.test(html));
  return html.split(/<(?!br|img)\w[^>]*(?<!\/)>/).length - html.split('</').length;
}

/** Without arrows, which often only one of the two has. A picture counts as a letter. */
const lettersIn = (html: string) => decodeHTML(html.replaceAll(/<(?:img|v:imagedata)\b/g, '▣$&').replaceAll(/<[^>]*>/g, '')).replaceAll(/[\s\p{Cf}\p{Pf}→]/gu, '');
/** Words, pictures and links, wherever these lead. */
const told = (row: Piece[]) => row.filter((piece) => isText(piece) || /^(<\/?a\b| src=)/.test(piece.html)).map(({ html }) => html).join('').replaceAll('&nbsp;', ' ').trim();

function tagAt(row: Piece[], place = row.length): string {
  let tag = '';
  for (let i = place; row[i] && row[i]!.html !== '>'; i++) tag += row[i]!.html;
  return tag;
}
const addressIn = (tag: string) => /^<a\b.*( href="[^"]*")/s.exec(tag)?.[1] ?? '';

/** A link, a picture, or all that two comments hide from Outlook. */
interface Part {
  from: number;
  to: number;
  pieces: Piece[];
  letters: string;
  /** Where it leads, as an attribute. */
  address: string;
  isHidden: boolean;
}

function partsIn(row: Piece[]): Part[] {
  return row.flatMap(({ html }, place) => {
    const isBetween = hide.test(html);
    const end = isBetween ? show : /^<a\b/.test(html) ? /^<\/a>/ : /^<img\b/.test(html) && /^>/;
    const last = end ? row.findIndex((piece, i) => i > place && end.test(piece.html)) : -1;
    if (last < 0) return [];
    const [from, to] = isBetween ? [place + 1, last - 1] : [place, last];
    const pieces = row.slice(from, to + 1).filter(({ isUnseen }) => !isUnseen);
    const letters = lettersIn(pieces.map((piece) => piece.html).join(''));
    const tag = tagAt(row, place);
    return letters ? { from, to, pieces, letters, address: addressIn(tag), isHidden: isBetween || hidden.test(tag) } : [];
  });
}

/** Outlook's tags around a part, and what it reads in place of that. */
function commentsBeside(row: Piece[], part: Part) {
  const isTwin = (piece: Piece) => part.isHidden && opens(piece) === 0 && lettersIn(piece.html) === part.letters;
  const belongs = (piece: Piece | undefined, side: 1 | -1) => piece?.isUnseen && (opens(piece) * side > 0 || isTwin(piece));
  let { from, to } = part;
  while (belongs(row[from - 1], 1)) from--;
  while (belongs(row[to + 1], -1)) to++;
  const [before, behind] = [row.slice(from, part.from), row.slice(part.to + 1, to + 1)];
  const all = [...before, ...behind];
  // Tags that end elsewhere are around something else as well.
  const isWhole = all.reduce((sum, piece) => sum + opens(piece), 0) === 0;
  return isWhole ? { before, behind, twins: all.filter(isTwin) } : { before: [], behind: [], twins: [] };
}

/** Outlook's parts go where the others' do, and end when those have gone or no longer say the same. `was` tells which old piece an edited one is. */
export function followOthers(old: Piece[], edited: Piece[], was: (Piece | undefined)[]): Piece[] {
  const now = placesNow(was);
  const parts = partsIn(old);
  const outdated = new Set<Piece>();
  /** For a comment where it goes, and with what. */
  const places = new Map<Piece, { place?: number; part: Part }>();

  // What is around two of them belongs to the outer one.
  for (const part of [...parts].reverse()) {
    const { before, behind, twins } = commentsBeside(old, part);
    const hasTwin = twins.length > 0;
    // A paragraph in it may have become a heading: then its texts and links are still there.
    const inside = part.pieces.filter((piece) => hasTwin && (isText(piece) || /^<\/?a\b/.test(piece.html)));
    const rest = [part.pieces, inside].find((row) => now.has(row[0]!) && now.has(row.at(-1)!)) ?? [];
    let [start, end] = [now.get(rest[0]!) ?? edited.length, (now.get(rest.at(-1)!) ?? -1) + 1];
    if (hasTwin && told(edited.slice(start, end)) !== told(part.pieces)) {
      const marks = [...before, ...behind].filter(({ html }) => !outlooks.test(html));
      for (const piece of [part.pieces[0]!, ...twins, ...marks]) outdated.add(piece);
    }
    const isThere = start < end;
    // Outlook knows no link around a table.
    if (isThere && !hasTwin && edited[end]?.html === '</a>' && !was[end]) {
      start = edited.findLastIndex(({ html }, i) => i < start && /^<a\b/.test(html));
      end++;
    }
    for (const piece of before) places.set(piece, { place: isThere ? start : undefined, part });
    for (const piece of behind) places.set(piece, { place: isThere ? end : undefined, part });
  }
  showLinks(edited, was, outdated);

  const links = parts.filter(({ address }) => address);
  return old.map((piece, i) => {
    if (!piece.isUnseen) return piece;
    if (outdated.has(piece)) return { ...piece, source: piece.source.replace(piece.own, ''), own: '' };
    const { place, part } = places.get(piece) ?? {};
    const inside = links.filter(({ from, to }) => part && from >= part.from && to <= part.to);
    const beside = [links.find(({ from }) => from > i), links.findLast(({ from }) => from < i)].filter((link) => link !== undefined);
    // What has lost its link goes on without one, but other things that only Outlook reads have nothing to do with that.
    const addressNow = ({ pieces, address }: Part) => addressIn(tagAt(edited, now.get(pieces[0]!))) || (part ? '' : address);
    const follow = (html: string) => leadingTo(inside.length > 0 ? inside : beside, html, addressNow);
    return { ...piece, place, source: follow(piece.source), own: follow(piece.own) };
  });
}

/** Each address with what stands in its link. */
const outlooksLinks = /(?<=<([\w:]+)(?=\s)[^>]*)\shref=("[^"]*"|'[^']*'|[^\s>]+)(?=[^>]*>(.*?)<\/\1>|)/gs;

/** Outlook's links belong to those that lead there and say the same, or at least lead there. */
function leadingTo(links: Part[], html: string, addressNow: (link: Part) => string): string {
  return html.replaceAll(outlooksLinks, (all, _, written: string, text = '') => {
    const address = ` href="${escapeAttribute(decodeHTML(written.replaceAll(/^["']|["']$/g, '')))}"`;
    const there = links.filter((link) => link.address === address);
    const link = there.find(({ letters }) => letters === lettersIn(text)) ?? there[0];
    return !link || addressNow(link) === address ? all : addressNow(link);
  });
}

/** Where Outlook has nothing in place of a link, as beside a copied one, it reads what all others do. */
export function showLinks(edited: Piece[], was: (Piece | undefined)[], outdated = new Set<Piece>()) {
  let isShown = false;
  for (const [place, { html }] of edited.entries()) {
    const old = was[place];
    if (html.startsWith('<')) isShown = /^<a\b/.test(html) && (!old || outdated.has(old));
    if (!isShown || !html.startsWith(' style=') || !hidden.test(html)) continue;
    edited[place] = { ...edited[place]!, html: html.replace(hidden, '') };
    was[place] = undefined;
  }
}

const [inside, attributes] = ['(?:[^<]|<[^>]*/>)*', String.raw`(?:\s[^>]*)?>`];
const between = (start: string, blank: string, end: string) =>
  new RegExp(String.raw`${start}${attributes}${inside}(?<rest><!\[endif\]-->(?:${blank})*<!--\[if [^\]!]*\]>)${inside}${end}`, 'g');
const empty = [
  between(String.raw`<table${attributes}\s*<tr${attributes}\s*<td`, String.raw`\s|<br>`, String.raw`</td>\s*</tr>\s*</table>`),
  between(String.raw`<(?!t[dr]\b)([\w:]+)`, String.raw`\s|<br>`, String.raw`</\1>`),
  // Between cells there can't be a line.
  between('<(t[dr])', String.raw`\s`, String.raw`</\1>`),
  new RegExp(String.raw`<!--\[if [^\]!]*\]>\s*<!\[endif\]-->|${hides}\s*${shows}`, 'g'),
];

/** Takes out tags of Outlook's with nothing between them, unless the message came with them. */
export function withoutEmpty(html: string, source: string): string {
  const rest = empty.reduce((text, tags) => text.replace(tags, (...found) => (source.includes(found[0]) ? found[0] : found.at(-1).rest ?? '')), html);
  return rest === html ? html : withoutEmpty(rest, source);
}
