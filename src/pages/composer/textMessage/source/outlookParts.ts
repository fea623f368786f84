// Outlook reads what stands in some comments, and leaves out what stands between others. So a button is often written twice, around its link or in place of it:
//   <!--[if mso]><v:rect href="x"><![endif]--><a href="x">Buy</a><!--[if mso]></v:rect><![endif]-->
//   <!--[if mso]><v:rect href="x">Buy</v:rect><![endif]--><!--[if !mso]><!--><a href="x">Buy</a><!--<![endif]-->
//   <!--[if mso]><v:rect href="x">Buy</v:rect><![endif]--><a href="x" style="mso-hide:all">Buy</a>
// An editor shows only what all others read. Outlook's part follows that here.
import { decodeHTML } from 'entities/decode';
import { escapeAttribute } from 'entities/escape';
import type { Piece } from './messagePieces';
import type { Places } from './placesIn';

const upTo = (end: string) => `(?:(?!${end}).)*${end}`;
/** `<!--[if mso]>` and `<![endif]-->` */
const [start, end] = [String.raw`<!--\[if [^\]!]*\]>`, String.raw`<!\[endif\]-->`];
const outlooks = start + upTo(end);

const hidden = /mso-hide:\s*all;?/;
/** Stands for a button that Outlook had in place of a link. */
const goneButton = '<!--\0-->';
/** Stands for a text that Outlook had something around. */
export const goneText = '<!--\x01-->';
const gone = '<!--[\0\x01]-->';

/** `<b>Buy</b>` is, `<td><b>Buy</b>` isn't. */
const isWhole = (html: string) => html.split(/<(?!br|img)\w[^>]*(?<!\/)>/).length === html.split('</').length;

/** One attribute of all links, each like `{ tag: '<a data-source="7"', link: 39, place: 40, html: ' href="x"' }`. */
function inLinks(pieces: Piece[], attribute: 'href' | 'style') {
  let [tag, link] = ['', 0];
  return pieces.flatMap(({ html }, place) => {
    if (html.startsWith('<')) [tag, link] = [html, place];
    return /^<a\b/.test(tag) && html.startsWith(` ${attribute}=`) ? [{ tag, link, place, html }] : [];
  });
}

/** Outlook's button leads where the link beside it does. When that has gone, a whole button goes too. */
export function followLinks(old: Piece[], edited: Piece[], places: Places): Piece[] {
  const links = inLinks(old, 'href');
  const addresses = new Map(inLinks(edited, 'href').filter(({ link }) => places[link] !== undefined).map(({ tag, html }) => [tag, html]));
  return old.map((piece, place) => {
    if (!piece.isUnseen) return piece;
    const beside = [links.find((link) => link.place > place), links.findLast((link) => link.place < place)];
    const follow = (html: string) => html.replace(new RegExp(outlooks, 'gs'), (part) => {
      const [written = '', address = ''] = /\shref="([^"]*)"/.exec(part) ?? [];
      const link = beside.find((one) => one?.html === ` href="${escapeAttribute(decodeHTML(address))}"`);
      const now = link && addresses.get(link.tag);
      if (now === link?.html) return part;
      if (now) return part.replaceAll(written, () => now);
      return isWhole(part) ? goneButton : part.replaceAll(written, '') + goneText;
    });
    return { ...piece, source: follow(piece.source), own: follow(piece.own) };
  });
}

/** Beside a copied link, or one that has moved, Outlook has no button: there it reads what all others do. */
export function showCopies(edited: Piece[], places: Places) {
  for (const { link, place, html } of inLinks(edited, 'style')) {
    if (places[link] !== undefined) continue;
    edited[place] = { ...edited[place]!, html: html.replace(hidden, '') };
    places[place] = undefined;
  }
}

const notOutlook = String.raw`\[if [^\]]*![^\]]*\]>`;
/** `<!--[if !mso]><!-->` and `<!--<![endif]-->`, or `<![if !mso]>` and `<![endif]>` */
const [hide, show] = [`<!(?:${notOutlook}|--${notOutlook}(?:<!(?:-- )?)?-->)`, String.raw`(?:<!--\s*)?<!\[endif\](?:--)?>`];
const others = String.raw`(?:${hide}${upTo(show)}|<a\s[^>]*${hidden.source}${upTo('</a>')})`;
const twice = new RegExp(String.raw`(?:${outlooks}|${goneButton})\s*${others}|${others}\s*(?:${outlooks}|${goneButton})`, 'gs');
const notForAll = new RegExp(String.raw`${outlooks}|${gone}|${hide}|${show}|${hidden.source}`, 'gs');

const wordsIn = (html: string) => decodeHTML(html.replaceAll(/<[^>]*>/g, '')).replaceAll(/\s/g, '');
const outlooksWords = (text: string) => wordsIn(new RegExp(outlooks, 's').exec(text)?.[0] ?? '');
/** The others' part, once Outlook reads it as well. */
const forAll = (text: string) => text.replaceAll(notForAll, '');
const saysSame = (text: string) => outlooksWords(text) === wordsIn(forAll(text));

const inside = '(?:[^<]|<[^>]*/>)*';
/** Outlook's tags around a text that has gone: `<td><center><![endif]-->` and `<!--[if mso]></center></td>`. What is between them stays. */
const around = new RegExp(String.raw`<([\w:]+)(?:\s[^>]*)?>${inside}(${end}\s*${goneText}(?:\s|<br>|${gone})*${start})${inside}</\1>`, 'g');
const empty = new RegExp(`${start}${end}|${hide}${goneText}${show}`, 'g');

function withoutEmpty(html: string, source: string): string {
  const rest = html.replace(around, '$2').replace(empty, (text) => (source.includes(text) ? text : ''));
  return rest === html ? html.replaceAll(new RegExp(gone, 'g'), '') : withoutEmpty(rest, source);
}

/** Takes out what Outlook had around something that has gone, or in place of something that no longer says the same. */
export function withoutOutdated(html: string, source: string): string {
  const same = new Set(source.match(twice)?.filter(saysSame).map(outlooksWords));
  const result = html.replace(twice, (text) => {
    const isOutdated = text.includes(goneButton) || !forAll(text).trim() || (same.has(outlooksWords(text)) && !saysSame(text));
    return isOutdated && isWhole(text) && !source.includes(text) ? forAll(text) : text;
  });
  return withoutEmpty(result, source);
}
