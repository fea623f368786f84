// What a mail, a page or a form shows, written once: drawn as its thumbnail (`miniature`) and written as its HTML (`markup`).
import { hash } from '../random.ts';
import { at, box, circle, round, stillLife, svg, type Thing, things } from './drawing.ts';

/**
 * A block is told by the key it has. `block` and `plainBlock` test the keys one after the other
 * and take whatever is left for `goods`, so a new kind needs a branch in both, ahead of that last
 * part.
 */
export type Block =
  | { picture: readonly Thing[] }
  | { title: string }
  | { text: string }
  | { button: string; link?: string }
  | { fields: readonly string[] }
  | { goods: readonly (readonly [name: string, price: string, thing: Thing])[] };

export interface Design {
  /** Gives the colours and the light of the pictures. The name of a theme gives that theme's colours. */
  seed: string;
  /**
   * Plain text, not HTML: it is escaped where it is written, and `siteOf` derives the shop's
   * address from it.
   */
  brand: string;
  /** How it stands there: a mail, a page with its menu, a form on its own, or a box over a page. */
  frame: 'mail' | 'page' | 'form' | 'popup';
  /**
   * The place in this list is part of the seed of a block's pictures, so moving a block also
   * changes how its pictures are drawn.
   */
  blocks: readonly Block[];
}

/**
 * An `on` colour is for the words that stand on the colour it is named after, so the two have to
 * be changed as a pair.
 */
interface Palette {
  ground: string;
  paper: string;
  band: string;
  onBand: string;
  ink: string;
  button: string;
  onButton: string;
}

/**
 * The order counts. `paletteOf` picks by remainder, so adding, removing or moving an entry
 * recolours existing designs, and `miniature` knows the dark palette by its place, 3.
 */
const palettes: Palette[] = [
  { ground: '#efe7dc', paper: '#fffdf9', band: '#2f6b4f', onBand: '#f8f1e4', ink: '#26352e', button: '#c8734d', onButton: '#fff' },
  { ground: '#e3ece6', paper: '#fff', band: '#fff', onBand: '#2f6b4f', ink: '#22372f', button: '#2f6b4f', onButton: '#fff' },
  { ground: '#f7e0d6', paper: '#fff9f5', band: '#c8734d', onBand: '#fff6ee', ink: '#4a2c21', button: '#2f4a43', onButton: '#fff' },
  { ground: '#22372f', paper: '#2f4a43', band: '#22372f', onBand: '#f3e3c6', ink: '#f3ece0', button: '#e8b04a', onButton: '#22372f' },
  { ground: '#f6ebcb', paper: '#fffdf5', band: '#e8b04a', onBand: '#3b2f16', ink: '#3b2f16', button: '#56707c', onButton: '#fff' },
  { ground: '#dfe8ee', paper: '#fff', band: '#56707c', onBand: '#f4f8fa', ink: '#263640', button: '#d9634c', onButton: '#fff' },
];

/** Of messages that the service writes. */
export const themes: { [name: string]: Palette | undefined } = {
  bright: { ground: '#F6F6F6', paper: '#FFFFFF', band: '#E3E3E3', onBand: '#000000', ink: '#000000', button: '#000000', onButton: '#FFFFFF' },
  dark: { ground: '#110F0E', paper: '#271D2A', band: '#110F0E', onBand: '#F9ECD5', ink: '#F9ECD5', button: '#7104A5', onButton: '#F9ECD5' },
  joyfull: { ground: '#F6F9FB', paper: '#FFFFFF', band: '#B049FB', onBand: '#FFFFFF', ink: '#131313', button: '#00E6BA', onButton: '#131313' },
  modern: { ground: '#F2F8FF', paper: '#FFFFFF', band: '#002F5D', onBand: '#FFFFFF', ink: '#002F5D', button: '#0264FF', onButton: '#FFFFFF' },
  pastel: { ground: '#DCEEFB', paper: '#FFFFFF', band: '#FEEBDD', onBand: '#08064B', ink: '#08064B', button: '#08064B', onButton: '#F7E2FF' },
  default: { ground: '#EDEDED', paper: '#FFFFFF', band: '#FFFFFF', onBand: '#121212', ink: '#121212', button: '#3070F6', onButton: '#FFFFFF' },
};

/**
 * A theme's name wins; any other seed is hashed, and the remainder by the number of palettes picks
 * one. The same seed thus gets the same colours in the thumbnail and in the HTML.
 */
const paletteOf = (seed: string) => themes[seed] ?? palettes[hash(`${seed} colours`) % palettes.length]!;

/**
 * Gives numeric entities, & as `&#38;`, which are valid in HTML and SVG alike. The single quote is
 * left as it is, so attributes that take escaped text must stand in double quotes.
 */
export const escape = (text: string) => text.replace(/[&<>"]/g, (c) => `&#${c.charCodeAt(0)};`);

/**
 * Fills lines greedily, counting characters rather than measuring. "Repotting, step by step" has
 * 23 and just fits a limit of 23. A longer single word is not broken but gets a line to itself,
 * and an empty text gives one empty line, so its block keeps its height.
 */
function wrapped(text: string, characters: number): string[] {
  const lines = [''];
  for (const word of text.split(/\s+/)) {
    // The first line starts empty, and this test keeps the first word from being pushed below it.
    if (lines.at(-1) && `${lines.at(-1)} ${word}`.length > characters) lines.push(word);
    else lines[lines.length - 1] = `${lines.at(-1)} ${word}`.trim();
  }
  return lines;
}

/**
 * The font name has single quotes because the whole stands inside a double-quoted attribute.
 */
export const sans = "'Source Sans Pro',Arial,sans-serif";
/**
 * `y` is the baseline, not the top of the letters, and `x` is the middle of the text unless
 * `anchor` says otherwise. Only `text` is escaped here, so callers pass it raw.
 */
const write = (x: number, y: number, text: string, size: number, fill: string, { font = sans, anchor = 'middle', weight = 400 } = {}) =>
  `<text x="${round(x)}" y="${round(y)}" font-family="${font}" font-size="${round(size)}" font-weight="${weight}" fill="${fill}"`
  + ` text-anchor="${anchor}">${escape(text)}</text>`;

/**
 * `inner` is drawn as if its top left corner were at 0, 0; whoever places it moves it and uses
 * `height` to find where the next one starts.
 */
interface Drawn {
  inner: string;
  height: number;
}

/**
 * Sizes are mostly fractions of `width`, so a block keeps its proportions in a popup of 400, a
 * mail of 532 and a page of 600.
 */
function block(one: Block, width: number, palette: Palette, seed: string): Drawn {
  const middle = width / 2;
  if ('picture' in one) return { inner: stillLife(one.picture, width, width * 0.54, seed), height: width * 0.54 };
  if ('title' in one) {
    // At a width of 600 the size is 40.8, so two lines have baselines at 63.2 and 110.6 and the
    // block is 139.5 high. Baselines and height both grow by 1.16 sizes a line; changing one alone
    // would make blocks overlap or drift apart.
    const size = width * 0.068;
    const lines = wrapped(one.title, 23);
    return { inner: lines.map((line, i) => write(middle, size * (1.55 + i * 1.16), line, size, palette.ink,
      { font: 'Georgia,serif' })).join(''), height: size * (1.1 + lines.length * 1.16) };
  }
  if ('text' in one) {
    const size = width * 0.034;
    const lines = wrapped(one.text, 52);
    return { inner: lines.map((line, i) => write(middle, size * (1.6 + i * 1.5), line, size, palette.ink)).join(''),
      height: size * (0.9 + lines.length * 1.5) };
  }
  if ('button' in one) {
    const size = width * 0.036;
    // The text can't be measured here, so its width is estimated at 0.56 of the size per
    // character, plus 3.4 sizes of padding: "Shop now" at a size of 21.6 gives about 170.
    const wide = one.button.length * size * 0.56 + size * 3.4;
    return {
      inner: box(middle - wide / 2, size * 0.9, wide, size * 2.7, palette.button, 6)
        + write(middle, size * 2.62, one.button, size, palette.onButton, { weight: 600 }),
      height: size * 4.5,
    };
  }
  if ('fields' in one) {
    // Fields follow each other at 1.25 times their height, which leaves a quarter as the gap. At a
    // width of 600 a field is 57 high, and two of them make a block of about 162.
    const high = width * 0.095;
    const inner = one.fields.map((name, i) => box(width * 0.12, high * (0.3 + i * 1.25), width * 0.76, high, '#fff', 5, ' stroke="#b9c4c0"')
      + write(width * 0.15, high * (0.92 + i * 1.25), name, high * 0.36, '#7a8a84', { anchor: 'start' }));
    return { inner: inner.join(''), height: high * (0.35 + one.fields.length * 1.25) };
  }
  // Only `goods` is left at this point. The width is shared out by their number, so there must be
  // at least one.
  const cell = width / one.goods.length;
  // The picture leaves 14 free on either side of its cell. Three goods at a width of 600 have
  // cells of 200, pictures of 172, names at 212, prices at 236 and a height of 254. Adding the
  // name to the seed gives goods in one block seeds of their own.
  const inner = one.goods.map(([name, price, thing], i) =>
    at(cell * i + 14, 12, clipped(stillLife([thing], cell - 28, cell - 28, seed + name), cell - 28))
    + write(cell * (i + 0.5), cell + 12, name, width * 0.03, palette.ink)
      + write(cell * (i + 0.5), cell + 36, price, width * 0.032, palette.ink, { weight: 700 }));
  return { inner: inner.join(''), height: cell + 54 };
}

/**
 * An inner `svg` cuts off what reaches beyond its size, so a still life can't spill into the next
 * cell.
 */
const clipped = (inner: string, size: number) => `<svg width="${round(size)}" height="${round(size)}">${inner}</svg>`;

function column(design: Design, width: number, palette: Palette): Drawn {
  let height = 0;
  // Relies on `map` going from top to bottom, as `height` is the running total of the blocks so
  // far.
  const inner = design.blocks.map((one, i) => {
    const drawn = block(one, width, palette, design.seed + i);
    height += drawn.height;
    // The total already includes this block, so its own height is taken off again to find its top.
    return at(0, height - drawn.height, drawn.inner);
  });
  // Adds a strip of empty paper below the last block, 18 at a width of 600.
  return { inner: inner.join(''), height: height + width * 0.03 };
}

/** At 600 units of width a thumbnail shows the upper 867. */
const leastHeight = 867;

/** The whole as a picture, 600 units wide and as high as it needs to be. */
export function miniature(design: Design, shown = 600): string {
  const palette = paletteOf(design.seed);
  // A popup is laid out on its own and returns early: a card 400 wide in the middle of 600, with
  // neither band nor footer.
  if (design.frame === 'popup') {
    const card = column(design, 400, palette);
    // Leaves 90 above the card and at least 110 below it.
    const height = Math.max(leastHeight, card.height + 200);
    const top = 90;
    // SVG paints in the order written: first the page behind, then the dark veil over it, then the
    // card, and the closing cross last, on the card's upper right corner.
    return svg(600, height, stillLife(['fern', 'pots', 'olive'], 600, height, `${design.seed} page`)
      + box(0, 0, 600, height, '#1c2723', 0, ' opacity=".55"')
      + at(100, top, `<svg width="400" height="${round(card.height)}">${box(0, 0, 400, card.height, palette.paper)}${card.inner}</svg>`)
      + circle(500, top, 17, '#fff') + write(500, top + 8, '×', 26, '#26352e'), shown);
  }
  // A page fills the full 600; a mail or a form has 34 of ground on either side, which leaves 532.
  const margin = design.frame === 'page' ? 0 : 34;
  const width = 600 - margin * 2;
  const content = column(design, width, palette);
  // A form has no band, just the margin above it. The value 84 also serves below as the sign that
  // band, brand and menu are drawn, so the two have to change together.
  const bar = design.frame === 'form' ? 34 : 84;
  // The 84 at the bottom hold the footer, whose baseline lies 42 below the paper. A mail with 500
  // of content needs 668 and is filled up to 867.
  const height = Math.max(leastHeight, bar + content.height + 84);
  // The three bars start at 392, 454 and 516 and end 40 short of the right edge. An empty menu
  // also tells the brand to stand in the middle instead of at the left.
  const menu = design.frame === 'page' ? [0, 1, 2].map((i) => box(392 + i * 62, 40, 44, 6, palette.onBand, 3, ' opacity=".7"')).join('')
    : '';
  const brand = write(menu ? 30 : 300, 53, design.brand, 28, palette.onBand, { font: 'Georgia,serif', anchor: menu ? 'start' : 'middle' });
  // The ground comes first, since it would cover whatever was painted before it. The test for
  // `palettes[3]` compares objects, which works because `paletteOf` hands out the entry itself and
  // not a copy; on that dark ground the footer needs a lighter grey.
  return svg(600, height, box(0, 0, 600, height, palette.ground)
    + (bar === 84 ? box(margin, 0, width, bar, palette.band) + brand + menu : '')
    + box(margin, bar, width, content.height, palette.paper) + at(margin, bar, content.inner)
    + write(300, bar + content.height + 42, `${design.brand} · 14 Canal Street, Bristol`, 15,
      palette === palettes[3] ? '#a9bdb4' : '#7f8a84'), shown);
}

/** The address of a still life, as `picturesApi` serves it. */
export const pictureUrl = (origin: string, stand: readonly Thing[], seed: string, width = 1200) =>
  `${origin}/pictures/${stand.join('+')}/${encodeURIComponent(seed)}.svg?width=${width}`;

/**
 * Looks at own keys only, so an inherited name such as "toString" doesn't pass. `picturesApi`
 * relies on this to check names that come from an address.
 */
export const isThing = (name: string): name is Thing => Object.hasOwn(things, name);

/**
 * The ampersand has to become "and" before the other characters are stripped: "Fern & Clay" gives
 * "fernandclay". Digits, accented letters and spaces drop out, and a brand with nothing left gets
 * "shop".
 */
export const siteOf = (brand: string) => `https://${brand.toLowerCase().replace('&', 'and').replace(/[^a-z]/g, '') || 'shop'}.example`;

/** What stands below every mail. */
export const footerLinks = (brand: string) => [
  { name: 'Visit our shop', url: `${siteOf(brand)}/shop` }, { name: 'Where to find us', url: `${siteOf(brand)}/visit` },
];

/**
 * These go into `style` attributes in double quotes, so font names inside them take single quotes.
 */
const looks = {
  picture: 'display:block;width:100%;height:auto',
  title: 'font:400 32px/1.2 Georgia,serif;margin:28px 32px 12px',
  text: 'font-size:17px;line-height:1.5;margin:12px 32px',
  button: 'display:inline-block;padding:13px 26px;border-radius:6px;font-weight:600;text-decoration:none',
  field: 'display:block;width:100%;box-sizing:border-box;padding:13px;font-size:16px;border:1px solid #b9c4c0;border-radius:5px',
  page: "margin:0;font-family:'Source Sans Pro',Arial,sans-serif;text-align:center",
  band: 'font:28px Georgia,serif;padding:24px',
};

/**
 * The HTML counterpart of `block`, with the same order of tests. `picture` turns a stand into an
 * address; the caller supplies it because the address depends on the block's place in the design.
 */
function plainBlock(one: Block, palette: Palette, picture: (stand: readonly Thing[]) => string): string {
  const image = (stand: readonly Thing[]) => `<img src="${picture(stand)}" alt="${stand.join(', ')}" style="${looks.picture}">`;
  if ('picture' in one) return image(one.picture);
  if ('title' in one) return `<h1 style="${looks.title}">${escape(one.title)}</h1>`;
  if ('text' in one) return `<p style="${looks.text}">${escape(one.text)}</p>`;
  if ('button' in one) {
    const look = `${looks.button};background:${palette.button};color:${palette.onButton}`;
    // A button without a link points to "#", so it stays a link and looks the same.
    return `<p style="margin:24px 32px"><a href="${escape(one.link ?? '#')}" style="${look}">${escape(one.button)}</a></p>`;
  }
  if ('fields' in one) {
    return one.fields.map((name) => `<p style="margin:12px 32px"><input placeholder="${escape(name)}" style="${looks.field}"></p>`).join('');
  }
  const goods = one.goods.map(([name, price, thing]) => `<td style="padding:8px">${image([thing])}${escape(name)}<br><b>${price}</b></td>`);
  // The fixed layout gives the goods columns of equal width, however long their names are.
  return `<table style="table-layout:fixed;width:100%;padding:0 24px"><tr>${goods.join('')}</tr></table>`;
}

/**
 * Reads the same blocks, seed and brand as `miniature`, but not `frame`: the HTML has one layout
 * for every design, with the band on top and the footer below.
 */
export function markup(design: Design, origin: string): string {
  const { ground, paper, band, onBand, ink } = paletteOf(design.seed);
  // Seed and index are joined just as in `column`, so a picture block gets the same seed in the
  // HTML as in the thumbnail.
  const body = design.blocks.map((one, i) =>
    plainBlock(one, paletteOf(design.seed), (stand) => pictureUrl(origin, stand, design.seed + i)));
  const brand = escape(design.brand);
  const footer = footerLinks(design.brand).map(({ name, url }) => `<a href="${url}" style="color:${ink}">${name}</a>`);
  return `<!doctype html><html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${brand}</title></head>`
    + `<body style="${looks.page};background:${ground};color:${ink}"><div style="max-width:600px;margin:auto;background:${paper};padding-bottom:24px">`
    + `<div style="${looks.band};background:${band};color:${onBand}">${brand}</div>${body.join('')}</div>`
    + `<p style="font-size:13px;opacity:.7">${footer.join(' · ')}`
    + `<br>${brand} · 14 Canal Street, Bristol</p></body></html>`;
}
