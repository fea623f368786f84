// A message that somebody has written, drawn as it reads: its words, headings, lists, buttons and pictures under each other, in their colours.
import { type DefaultTreeAdapterTypes as Tree, parse } from 'parse5';
import { escape, sans } from './design.ts';
import { at, box, round, svg } from './drawing.ts';

/**
 * The words of one text node share a single Look object, and textMessage compares by identity to
 * join them.
 */
interface Look {
  size: number;
  weight: number;
  ink: string;
  isCentred: boolean;
  indent: number;
  /** Behind the whole line. */
  ground: string;
  /** Behind the words alone, as in a button. */
  marker?: string;
}

const usual: Look = { size: 16, weight: 400, ink: '#1d2a26', isCentred: false, indent: 0, ground: '#ffffff' };
const looks: Record<string, Partial<Look>> = {
  a: { ink: '#2b6cb0' }, b: { weight: 700 }, strong: { weight: 700 }, th: { weight: 700 }, center: { isCentred: true }, table: { isCentred: false },
  h1: { size: 32, weight: 700 }, h2: { size: 24, weight: 700 }, h3: { size: 19, weight: 700 },
};
const sizes: Record<string, number> = { 'x-small': 10, small: 13, medium: 16, large: 18, 'x-large': 24, 'xx-large': 32 };

const unseen = /^(head|script|style|template|title)$/;
const inLine = /^(a|abbr|b|big|code|del|em|font|i|ins|label|s|small|span|strike|strong|su[bp]|u|wbr)$/;
const apart = /^(blockquote|h\d|[ou]l|p|td)$/;
const indented = /^(blockquote|li)$/;

type Styles = Partial<Record<string, string>>;

/** What an element says of its look, in its style or in attributes. */
function stylesOf({ attrs }: Tree.Element): Styles {
  // Splits at the first colon alone, so a value may contain more of them. Where a name occurs
  // twice, the later one wins.
  const pairs = attrs.flatMap(({ name, value }) => (name === 'style' ? value.split(';').map((one) => one.split(/:(.*)/s)) : [[name, value]]));
  return Object.fromEntries(pairs.map((pair) => pair.map((text) => text.trim().toLowerCase())));
}

/**
 * Missing text gives 0, and units such as % or em give NaN. Both are falsy, so callers fall back
 * with ||.
 */
const pixels = (text = '') => Number(text.replace('px', ''));
/**
 * Gives undefined for whatever is not a plain colour, such as a gradient or inherit, so that ??
 * can fall back to the surroundings.
 */
const colour = (text = '') => /^(#\w+|rgba?\([\d., %]+\)|(?!inherit|initial|none|transparent)[a-z]+(?=\s|$))/.exec(text)?.[1];

function lookOf(tag: string, styles: Styles, around: Look): Look {
  // What the tag brings overrides the surroundings, and the element's own styles override both.
  const own = { ...around, ...looks[tag] };
  // A table's attribute is about its own place.
  const { 'font-size': size = '', 'font-weight': weight = '', 'text-align': align = tag === 'table' ? undefined : styles.align } = styles;
  const behind = colour(styles['background-color'] ?? styles.background ?? styles.bgcolor);
  // An element within a line puts its background behind the words, as marker. A block makes it the
  // ground instead and drops a marker from outside.
  return {
    size: sizes[size] ?? (pixels(size) || own.size), weight: /bold|[6-9]00/.test(weight) ? 700 : own.weight, ink: colour(styles.color) ?? own.ink,
    isCentred: align ? align === 'center' : own.isCentred, indent: own.indent + Number(indented.test(tag)),
    ...(inLine.test(tag) ? { ground: own.ground, marker: behind ?? own.marker } : { ground: behind ?? own.ground }),
  };
}

interface Words {
  text: string;
  look: Look;
}
type Piece = Words | { width: number; height: number; look: Look } | { space: number };

/** One after the other: words with the blank behind them, pictures, and the ends of lines with the least space below. */
function* piecesOf(parent: Tree.ParentNode, look: Look): Generator<Piece> {
  // Lives in this call, so a nested list counts from 1 again.
  let items = 0;
  for (const node of parent.childNodes) {
    // A run of blanks becomes one, which stays with the word before it; a blank at the start comes
    // as a piece of its own. " we are" gives " ", "we " and "are".
    if ('value' in node) for (const [text] of node.value.replace(/[\s\p{Cc}]+/gu, ' ').matchAll(/[^ ]+ ?|^ /g)) yield { text, look };
    if (!('tagName' in node) || unseen.test(node.tagName)) continue;
    const tag = node.tagName;
    const styles = stylesOf(node);
    if (styles.display === 'none') continue;
    const own = lookOf(tag, styles, look);
    // Before and behind it.
    const ends = inLine.test(tag) ? [] : [{ space: apart.test(tag) ? own.size * 0.8 : 0 }];
    // The empty words give the line a look and so a height, which is how a lone br makes a blank
    // line.
    if (tag === 'br') yield { text: '', look };
    yield* ends;
    if (tag === 'li') yield { text: 'tagName' in parent && parent.tagName === 'ol' ? `${++items}. ` : '• ', look: own };
    if (tag === 'img') {
      // Widths that are missing or not in pixels count as 600, and a missing height as half the
      // width.
      const width = pixels(styles.width) || 600;
      yield { width, height: pixels(styles.height) || width / 2, look: own };
    }
    yield* piecesOf(node, own);
    yield* ends;
  }
}

/** As wide as on a phone, and at least as high as a thumbnail shows. */
const page = { width: 360, height: 520, margin: 18 };
/** About as wide as they get. */
const widthOf = ({ text, look }: Words) => text.length * look.size * 0.47;

/**
 * The background is a thick stroke painted beneath the letters. At size 16 it is 22.4 wide for a
 * button and 6.4 otherwise.
 */
function write({ text, look: { size, weight, ink, marker } }: Words, isButton: boolean) {
  const behind = marker
    ? ` stroke="${escape(marker)}" stroke-width="${round(size * (isButton ? 1.4 : 0.4))}" stroke-linejoin="round" paint-order="stroke"` : '';
  return `<tspan font-size="${round(size)}" font-weight="${weight}" fill="${escape(ink)}"${behind}>${escape(text)}</tspan>`;
}

/**
 * Takes the pieces in order and works downwards: y is the lower end of what is drawn, space the
 * gap still owed, line the words not yet drawn and room the width they leave.
 */
export function textMessage(html: string): string {
  const drawn: string[] = [];
  let y = page.margin;
  let space = 0;
  let line: Words[] = [];
  let room = 0;

  const add = (height: number, { ground }: Look, inner: string) => {
    // A little higher than it is, or thin lines show between them.
    drawn.push(box(0, y, page.width, space + height + 1, ground), at(0, y + space, inner));
    y += space + height;
    space = 0;
  };
  const endLine = () => {
    const look = line[0]?.look;
    // Ends of lines often follow one another; without words they add no height.
    if (!look) return;
    const seen = line.filter(({ text }) => text.trim());
    // A line counts as a button if all its visible words have a marker, and then gets 2.6 times
    // its largest size as height instead of 1.4.
    const isButton = seen.length > 0 && seen.every((words) => words.look.marker);
    const height = Math.max(...line.map((words) => words.look.size)) * (isButton ? 2.6 : 1.4);
    const place = look.isCentred ? `x="${page.width / 2}" text-anchor="middle"` : `x="${page.margin * (1 + look.indent)}"`;
    add(height, look, `<text ${place} y="${round(height * 0.7)}" font-family="${sans}">${line.map((words) => write(words, isButton)).join('')}</text>`);
    line = [];
  };

  for (const piece of piecesOf(parse(html), usual)) {
    if ('space' in piece) {
      endLine();
      // Neighbouring gaps do not add up, the larger one counts: 25.6 after an h1 and 12.8 before a
      // paragraph leave 25.6.
      space = Math.max(space, piece.space);
    } else if ('text' in piece) {
      // Breaks just where a blank came before, so the comma after a bold name stays with it. At
      // size 16 a character counts 7.52, and the 324 of an unindented line hold 43.
      if (widthOf(piece) > room && line.at(-1)?.text.endsWith(' ')) endLine();
      const last = line.at(-1);
      if (!last) room = page.width - page.margin * (2 + piece.look.indent);
      room -= widthOf(piece);
      // Joins words of the same look into one tspan; a lone blank at the start of a line is
      // dropped.
      if (last?.look === piece.look) last.text += piece.text;
      else if (last || piece.text !== ' ') line.push(piece);
    } else {
      // No line is open here, since an img yields an end of line before itself. Pictures shrink to
      // fit but do not grow: 600 by 300 becomes 324 by 162.
      const left = page.margin * (1 + piece.look.indent);
      const width = Math.min(piece.width, page.width - left - page.margin);
      const height = (width * piece.height) / piece.width;
      add(height, piece.look, box(piece.look.isCentred ? (page.width - width) / 2 : left, 0, width, height, '#cfdad5'));
    }
  }
  endLine();
  const height = Math.max(page.height, y + page.margin);
  return svg(page.width, height, box(0, 0, page.width, height, usual.ground) + drawn.join(''), 600);
}
