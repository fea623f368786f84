// A message's HTML on its way through an editor:
//   const message = new MessageSource(html);
//   show(message.forEditor(head));        nothing in it acts by itself
//   message.withBody(editedBody);         the HTML again, letter for letter as it was wherever nothing was edited
// In the editor some attributes have another name, such as `data-source-href`: there a browser leaves them alone. It must see the looks of words,
// to change them, but for what only mail programs know.
import { serializeOuter } from 'parse5';
import { followOthers, showToOutlook } from './followOthers';
import { isText, type Piece, piecesOf } from './messagePieces';
import { isUnseen, mark, numberedTreeOf, numberOf, treeOf } from './messageTree';
import { withoutEmpty } from './outlookParts';
import { placesIn } from './placesIn';
import { unseenIn } from './unseenPieces';

export class MessageSource {
  private readonly source: string;
  /** A browser nests some tags in another way without one. */
  private readonly doctype: string;
  /** All up to the body's content. */
  private readonly start: string;
  private readonly all: Piece[];
  /** Those that the editor has. */
  private readonly pieces: Piece[];

  constructor(source: string) {
    this.source = source;
    const { doctype, html, head, body, styles } = numberedTreeOf(source);
    this.doctype = doctype || '<!DOCTYPE html>';
    const seenHead = { ...head, childNodes: [...head.childNodes.filter((node) => !isUnseen(node)), ...styles] };
    this.start = serializeOuter({ ...html, childNodes: [seenHead, { ...body, childNodes: [] }] }).slice(0, -'</body></html>'.length);
    this.all = piecesOf(body, source);
    this.pieces = this.all.filter(isSeen);
  }

  /** The whole document; `head` comes before everything that the message holds. */
  forEditor(head: string): string {
    let tag = '';
    const content = this.pieces.map(({ html }) => {
      if (html.startsWith('<')) tag = html;
      const isLook = words.test(tag) ? !html.includes('mso-') : /^<a\b/.test(tag) && linkLook.test(html);
      return isLook ? html : html.replace(/^ (href|name|style)=/, ` ${mark}-$1=`);
    });
    return this.doctype + head + this.start + content.join('');
  }

  withBody(body: string): string {
    const source = `<body>${body.replaceAll(/ data-source-(href|name|style)=/g, ' $1=')}`;
    const edited = piecesOf(treeOf(source).body, source).filter(isSeen);
    const isKnown = ({ html }: Piece) => html.includes(mark);
    // Who wrote all anew gave up what belonged to the old text.
    if (this.pieces.some(isKnown) && !edited.some(isKnown)) {
      showToOutlook(edited, []);
      const [end = ''] = /\s*<\/body>.*$/is.exec(this.source) ?? [];
      return [this.all[0]!.source, ...edited.map(written), end].join('');
    }
    const was = placesIn(keysOf(this.pieces), keysOf(edited), (key) => key.includes(mark)).map((place) => this.pieces[place ?? -1]);
    const unseen = unseenIn(followOthers(this.all, edited, was), edited, was);
    const write = (kept: (old: Piece) => string) => edited.map((piece, i) => {
      const old = was[i];
      return unseen[i]!.map(kept).join('') + (old ? kept(old) : written(piece));
    }).join('');

    // Where tags overlap or are left out, another one may change what they mean: then those are written, or at last all.
    const isRight = (html: string) => this.hasOnlyOtherWords(edited, was) || says(new MessageSource(html).pieces) === says(edited);
    const result = [write((old) => old.source), write((old) => old.source || written(old))].find(isRight) ?? write((old) => old.own || written(old));
    return withoutEmpty(result, this.source);
  }

  private hasOnlyOtherWords(edited: Piece[], was: (Piece | undefined)[]): boolean {
    const kept = new Set(was);
    const changed = [...edited.filter((_, i) => !was[i]), ...this.pieces.filter((piece) => !kept.has(piece))];
    // What a browser has moved has no place among the others.
    return changed.every(isText) && this.pieces.every(({ own, source }) => source || !own);
  }
}

const words = /^<(font|span)\b/;
/** As a browser's commands write it to a link. Buttons made elsewhere have more, or other colours, and keep them when all words get another. */
const linkLook = /^ style="((background-)?color: rgb\([\d, ]+\); ?|font-size: [a-z-]+; ?|font-family: (&quot;|[^;"])+; ?)+"$/;
const numbers = new RegExp(` ${mark}="\\d+"`, 'g');
const isSeen = (piece: Piece) => !piece.isUnseen;
const written = (piece: Piece) => (isSeen(piece) ? piece.html.replace(numbers, '') : piece.own);
/** While others are edited, blanks at the edge of a text become such that don't break. */
const said = ({ html }: Piece) => (html === '&nbsp;' ? ' ' : html);

/** What is equal may take another's place. The end of a tag may not, nor a blank behind it or at the end of a button: elsewhere blanks would show, or no longer. */
function keysOf(pieces: Piece[]): string[] {
  let tag = '';
  return pieces.map((piece, i) => {
    if (piece.html.startsWith('<')) tag = piece.html;
    if (piece.html.startsWith('</') && piece.parent) return piece.html + numberOf(piece.parent);
    const isBlank = said(piece) === ' ';
    const isAtStart = piece.html === '>' || (isBlank && pieces[i - 1]?.html === '>');
    const isAtEnd = isBlank && /^<\/(a|span)>/.test(pieces[i + 1]?.html ?? '');
    return (isAtStart ? tag : '') + said(piece) + (isAtEnd ? '</' : '');
  });
}

/** Without blanks, since one at the end of a line doesn't show. */
const says = (pieces: Piece[]) => pieces.map((piece) => said(piece).trim()).join('').replace(numbers, '');
