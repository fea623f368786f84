// HTML as a row of pieces: tags, attributes, words and signs. Where two messages say the same their pieces are equal,
// however they are written: with line ends or blanks, entities or letters, with or without tags that may be left out.
import { decodeHTML } from 'entities/decode';
import { escapeAttribute, escapeText } from 'entities/escape';
import { type DefaultTreeAdapterTypes as Tree, defaultTreeAdapter as tree, serializeOuter } from 'parse5';
import { closed, isUnseen, mark, numberOf } from './messageTree';

export interface Piece {
  /** As all have it who say the same. */
  html: string;
  /** As it is written here, with what means nothing before it. Empty for a tag that is left out, or what a browser has moved. */
  source: string;
  /** The same for a text or a whole element, but alone and wherever it is. */
  own: string;
  /** The element in which it stands. An attribute has none. */
  parent?: Tree.Element;
  /** An editor doesn't have it: a comment, a script, or a condition between two rows. */
  isUnseen?: boolean;
  /** Where it belongs in the edited row, if it goes along with something. */
  place?: number;
}

/** Neither a tag nor an attribute. */
export const isText = ({ html }: Piece) => !/^(<|>| .)/s.test(html);

/** Where old pieces are now; `was` tells which one each of the edited row is. */
export const placesNow = (was: (Piece | undefined)[]) => new Map(was.flatMap((piece, place) => (piece ? [[piece, place] as const] : [])));

/** Blanks beside their tags don't show. */
const blocks = /^(address|article|aside|blockquote|br|caption|center|col|colgroup|dd|details|dir|div|dl|dt|fieldset|figcaption|figure|footer|form|h\d|header|hr|legend|li|main|menu|nav|ol|p|pre|section|summary|table|tbody|td|tfoot|th|thead|tr|ul)$/;
const empty = /^(area|base|br|col|embed|hr|img|input|link|meta|param|source|track|wbr)$/;

// A tag in the middle of a text means nothing, and `&` with letters may be an entity.
const sign = String.raw`<!--.*?-->|<[a-z/!?][^>]*>|&amp;\w*|&#?\w+;?|\w+`;
const signs = new RegExp(String.raw`${sign}|[ \t\n\f\r]+|.`, 'gisu');
const signsWithBlanks = new RegExp(String.raw`${sign}|\r\n|.`, 'gisu');

export function piecesOf(body: Tree.Element, source: string): Piece[] {
  const starts = body.childNodes.map(({ sourceCodeLocation }) => sourceCodeLocation?.startOffset ?? source.length);
  const row = new Row(source, body, body.sourceCodeLocation?.startTag?.endOffset ?? Math.min(source.length, ...starts));
  row.addAll(body.childNodes, false);
  row.addEnd();
  return row.pieces;
}

class Row {
  /** The first one is all that stands before the body's content. */
  readonly pieces: Piece[];
  private readonly source: string;
  /** Up to here the source is told. */
  private done: number;
  private parent?: Tree.Element;
  /** Whether a blank would show here. */
  private isInLine = false;
  /** The place of one that shows if something follows in its line. */
  private lastBlank?: number;

  constructor(source: string, body: Tree.Element, start: number) {
    this.source = source;
    this.parent = body;
    this.done = start;
    this.pieces = [{ html: '', source: source.slice(0, start), own: source.slice(0, start) }];
  }

  add(html: string, end = this.done, start = end) {
    this.pieces.push({ html, source: this.upTo(end), own: this.source.slice(start, end), parent: this.parent });
  }

  private addUnseen({ sourceCodeLocation: place }: Tree.ChildNode) {
    const own = this.source.slice(place?.startOffset, place?.endOffset ?? 0);
    this.pieces.push({ html: own, source: this.upTo(place?.endOffset ?? this.done), own, parent: this.parent, isUnseen: true });
  }

  addEnd() {
    this.add('', this.source.length, this.done);
    this.endLine();
  }

  addAll(nodes: Tree.ChildNode[], keepsBlanks: boolean) {
    for (const node of nodes) {
      if (isUnseen(node)) this.addUnseen(node);
      else if (tree.isTextNode(node)) this.addText(node, keepsBlanks);
      else if (tree.isElementNode(node) && !closed.test(node.tagName)) this.addElement(node, keepsBlanks);
      else this.add(serializeOuter(node), node.sourceCodeLocation?.endOffset, node.sourceCodeLocation?.startOffset);
    }
  }

  private endLine() {
    const [blank, next] = this.lastBlank === undefined ? [] : this.pieces.slice(this.lastBlank);
    if (blank && next) this.pieces.splice(this.lastBlank!, 2, { ...next, source: blank.source + next.source });
    this.isInLine = false;
    this.lastBlank = undefined;
  }

  private upTo(end: number): string {
    const source = this.source.slice(this.done, end);
    this.done = Math.max(this.done, end);
    return source;
  }

  private addElement(element: Tree.Element, keepsBlanks: boolean) {
    const { tagName, attrs, childNodes, sourceCodeLocation: place } = element;
    const { parent } = this;
    const number = numberOf(element);
    this.add(number ? `<${tagName} ${mark}="${number}"` : `<${tagName}`, place?.startTag && place.startTag.startOffset + 1 + tagName.length);
    this.parent = undefined;
    for (const { name, value } of attrs) if (name !== mark) this.add(` ${name}="${escapeAttribute(value)}"`, place?.attrs?.[name]?.endOffset);
    this.add('>', place?.startTag?.endOffset);

    const isBlock = blocks.test(tagName);
    if (isBlock) this.endLine();
    const isEmpty = empty.test(tagName);
    this.parent = isEmpty ? parent : element;
    if (isEmpty) {
      if (!isBlock) this.goOn();
      return;
    }
    const style = attrs.find(({ name }) => name === 'style')?.value;
    const space = /white-space:\s*(\w+)/i.exec(style ?? '')?.[1];
    this.addAll(childNodes, space ? /pre|break/i.test(space) : keepsBlanks || tagName === 'pre');
    this.add(`</${tagName}>`, place?.endTag?.endOffset);
    this.parent = parent;
    if (isBlock) this.endLine();
  }

  private addText({ sourceCodeLocation }: Tree.TextNode, keepsBlanks: boolean) {
    const { startOffset = 0, endOffset = 0 } = sourceCodeLocation ?? {};
    for (const { 0: written, index } of this.source.slice(startOffset, endOffset).matchAll(keepsBlanks ? signsWithBlanks : signs)) {
      const start = startOffset + index;
      if (/^[ \t\n\f\r]/.test(written)) this.addBlank(written, start, keepsBlanks);
      else if (written === '<' || !written.startsWith('<')) this.addSigns(written, start);
    }
  }

  private addBlank(written: string, start: number, isKept: boolean) {
    const end = start + written.length;
    // The first line end in a <pre> doesn't show either.
    if (isKept && (this.isInLine || !/[\r\n]/.test(written))) {
      this.add(written === '\r\n' ? '\n' : written, end, start);
      this.goOn();
    } else if (this.isInLine) {
      this.lastBlank = this.pieces.length;
      this.add(' ', end, start);
      this.isInLine = false;
    } else {
      this.pieces.at(-1)!.source += this.upTo(end);
    }
  }

  private addSigns(written: string, start: number) {
    const said = written.length > 1 && written.startsWith('&') ? decodeHTML(written) : written;
    // Without its semicolon an entity may end in the middle of a word.
    let rest = said.length;
    let from = start;
    for (const part of said.match(/&?\w+|./gsu) ?? []) {
      rest -= part.length;
      const end = start + written.length - rest;
      this.add(escapeText(part), end, from);
      from = end;
    }
    this.goOn();
  }

  private goOn() {
    this.isInLine = true;
    this.lastBlank = undefined;
  }
}
