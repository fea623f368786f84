// Outlook reads what stands in some comments, and leaves out what stands between others or has a style for that.
// So a button or picture is often there twice, around the others' or in place of it:
//   <!--[if mso]><v:rect href="x"><![endif]--><a href="x">Buy</a><!--[if mso]></v:rect><![endif]-->
//   <!--[if mso]><v:rect href="x">Buy</v:rect><![endif]--><!--[if !mso]><!--><a href="x">Buy</a><!--<![endif]-->
//   <!--[if mso]><v:rect href="x">Buy</v:rect><![endif]--><span style="mso-hide:all"><a href="x">Buy</a></span>
import { decodeHTML } from 'entities/decode';
import type { Piece } from './messagePieces';

const outlooks = /^<!--\[if [^\]!]*\]>(?!<!-->).*<!\[endif\]-->$/s;
/** `<!--[if !mso]><!-->` and `<!--<![endif]-->`, or `<![if !mso]>` and `<![endif]>` */
const [hides, shows] = [String.raw`<!(?:--)?\[if [^\]]*![^\]]*\]>(?:[\s<!-]*-->)?`, String.raw`<!(?:--\s*<!)?\[endif\](?:--)?>`];
const [hide, show] = [new RegExp(`^${hides}$`), new RegExp(`^${shows}$`)];

/** How many tags a comment leaves open. One that closes those of another has less than none. */
function opens({ html }: Piece): number {
  if (!outlooks.test(html)) return Number(hide.test(html)) - Number(show.test(html));
  return html.split(/<(?!br|img)\w[^>]*(?<!\/)>/).length - html.split('</').length;
}

export const hiding = /mso-hide:\s*all;?/;
/** Only from Outlook: what is there for phones alone all programs hide at first. */
export const isHidden = (tag: string) => hiding.test(tag) && !/display:\s*none/.test(tag);

/** A start tag with its attributes, which are pieces of their own. */
export function tagAt(row: Piece[], place: number): string {
  let tag = /^<[^>]+$/.exec(row[place]?.html ?? '')?.[0] ?? '';
  for (let i = place + 1; tag && row[i]!.html !== '>'; i++) tag += row[i]!.html;
  return tag;
}

export const addressIn = (tag: string) => /^<a\b.*( href="[^"]*")/s.exec(tag)?.[1] ?? '';

/** A picture counts as one, but not that of the whole page. */
const picture = /<(?:img\b|v:imagedata\b|(?<!<v:background\b[^>]*>\s*<)v:fill\b[^>]* src=)/g;
export const lettersIn = (html: string) => decodeHTML(html.replaceAll(picture, '▣$&').replaceAll(/<[^>]*>/g, '')).replaceAll(/[\s\p{Cf}]/gu, '');
const wordsIn = (letters: string) => letters.replaceAll(/[^\p{L}\p{M}\p{N}]/gu, '').toUpperCase() || letters.replaceAll(/[^▣]/g, '') || letters;
/** Often one of the two says "Shop now", and the other "► SHOP NOW!", or has an icon in place of the sign. */
export const isSame = (letters: string, others: string) => wordsIn(letters) === wordsIn(others);

/** The next place with such a piece. */
function next(row: Piece[], place: number, isSought: (piece: Piece) => boolean): number {
  for (let i = place + 1; i < row.length; i++) if (isSought(row[i]!)) return i;
  return -1;
}

/** Where the element ends that begins here. */
function endOf(row: Piece[], place: number): number {
  const { html, parent } = row[place]!;
  if (/^<(br|hr|img)\b/.test(html)) return next(row, place, (piece) => piece.html === '>');
  return next(row, place, (piece) => piece.html.startsWith('</') && piece.parent?.parentNode === parent);
}

/** A link, a picture, or what is there twice: once for Outlook, and once for all others. */
export interface Part {
  from: number;
  to: number;
  isTwice: boolean;
  /** Those that an editor has. */
  pieces: Piece[];
  letters: string;
  /** Where a link leads, as an attribute. */
  address: string;
  /** What only Outlook reads, in front of them and behind. */
  before: Piece[];
  behind: Piece[];
}

function partOf(row: Piece[], from: number, to: number, isTwice = false): Part {
  const pieces = row.slice(from, to + 1).filter(({ isUnseen }) => !isUnseen);
  let [start, end] = [from, to + 1];
  const isAround = (before?: Piece, behind?: Piece) => before && behind && opens(before) > 0 && opens(before) + opens(behind) === 0;
  while (isAround(row[start - 1], row[end])) {
    start--;
    end++;
  }
  return {
    from, to, isTwice, pieces,
    letters: lettersIn(pieces.map(({ html }) => html).join('')),
    address: addressIn(tagAt(row, from)),
    before: row.slice(start, row.indexOf(pieces[0]!, from)),
    behind: row.slice(row.lastIndexOf(pieces.at(-1)!, to) + 1, end),
  };
}

/** If Outlook leaves out what begins here: where that ends. */
function endOfHidden(row: Piece[], place: number): number {
  if (hide.test(row[place]!.html)) return next(row, place, ({ html }) => show.test(html));
  return isHidden(tagAt(row, place)) ? endOf(row, place) : -1;
}

/** If something is there twice from here on, side by side and with the same words: where that ends. */
function endOfBoth(row: Piece[], from: number): number {
  let [outlook, others, ofWords] = ['', '', -1];
  for (let place = from; place < row.length; place++) {
    const piece = row[place]!;
    const end = endOfHidden(row, place);
    const letters = end < 0 && outlooks.test(piece.html) && opens(piece) === 0 ? lettersIn(piece.html) : '';
    // What both read doesn't belong to it, but for a blank between the two.
    if (end < 0 && !letters && (place === from || piece.html.trim())) return ofWords;
    outlook += letters;
    if (end > 0) others += partOf(row, place, end).letters;
    place = Math.max(place, end);
    if (!outlook || !isSame(outlook, others)) continue;
    if (outlook.split('▣').length === others.split('▣').length) return place;
    // One of the two has an icon more, unless that is still to come.
    if (ofWords < 0) ofWords = place;
  }
  return ofWords;
}

/** Those that are there twice come last, since they may hold others. */
export function partsIn(row: Piece[]): Part[] {
  const parts = row.flatMap(({ html }, place) => (/^<(a|img)\b/.test(html) ? partOf(row, place, endOf(row, place)) : []));
  for (let from = 0; from < row.length; from++) {
    const end = endOfBoth(row, from);
    if (end > 0) parts.push(partOf(row, from, end, true));
    from = Math.max(from, end);
  }
  return parts;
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
