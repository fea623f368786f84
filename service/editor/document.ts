/*
 * Turns a design, a seed with a brand and a list of blocks, into the tree of elements that the
 * editor loads. `documentOf` makes one section from the blocks and a second, fixed one that closes
 * with the brand. Each element starts from the defaults in elements.ts, and the seed's theme
 * colours go on top.
 */
import { type Block, type Design, pictureUrl, siteOf, themes } from '../pictures/design.ts';
import { color, contents, type Element, type ElementType, link, type Properties, styles } from './elements.ts';

/** The colours of a theme. Other designs come in the editor's own. */
function colorsOf(seed: string): Partial<Record<ElementType, Properties>> {
  // A seed needn't name a theme. Without one the result is empty, and the default colours stay.
  const theme = themes[seed];
  return theme ? {
    section: { backgroundColor: color(theme.paper) }, 'yre-text': { textColor: color(theme.ink) },
    'yre-button': { backgroundColor: color(theme.button), textColor: color(theme.onButton) },
  } : {};
}

/** A design as the web editor keeps it. */
export function documentOf({ seed, brand, blocks }: Design, origin: string): Element[] {
  let made = 0;
  const colors = colorsOf(seed);
  // Later spreads win: defaults, then theme colours, then the block's own values, so a title's
  // size 28 beats the usual 16. Children are made before their section: three blocks get e1 to e3,
  // their section e4.
  const element = (type: ElementType, properties: Properties = {}, elements?: Element[]): Element =>
    ({ id: `e${++made}`, type, properties: { ...contents[type], ...styles[type], ...colors[type], ...properties }, elements });
  const elementOf = (block: Block): Element[] => {
    if ('picture' in block) {
      const src = { type: 'external', data: { src: pictureUrl(origin, block.picture, seed) } } as const;
      return [element('yre-image', { src, width: 600, height: 324, originalWidth: 600, originalHeight: 324 })];
    }
    if ('title' in block) return [element('yre-text', { content: block.title, fontFamily: 'Georgia', fontSize: 28 })];
    if ('text' in block) return [element('yre-text', { content: block.text })];
    if ('button' in block) return [element('yre-button', { content: block.button, hyperlink: link(block.link ?? siteOf(brand)) })];
    // Other kinds of block leave nothing behind, as `flatMap` drops the empty list.
    return [];
  };
  return [
    element('section', {}, blocks.flatMap(elementOf)),
    element('section', {}, [element('yre-divider'), element('yre-text', { content: brand, fontSize: 13 }), element('yre-spacer')]),
  ];
}
