// What messages of the web editor are made of. Its document is a list of sections, as JSON.
interface Color {
  /**
   * Goes into the page's CSS as it stands, so it can be a hex value or a word like `transparent`.
   */
  value: string;
  origin: string;
}
type Side = 'Top' | 'Right' | 'Bottom' | 'Left';
/**
 * Flat keys, such as `colorTop`, `styleTop` and `widthTop`, three for each side. The view draws no
 * line while `isEnabled` is false, whatever the widths say.
 */
type Border = Record<`color${Side}`, Color> & Record<`style${Side}`, string> & Record<`width${Side}`, number> & { isEnabled: boolean };

/** The editor's controls name the properties that they change, so there can be others. */
export interface Properties {
  /**
   * Names that aren't listed below, such as `isBold`, come out as `unknown` and need a check or a
   * cast before use.
   */
  [name: string]: unknown;
  content?: string;
  /**
   * Null is an image that has no picture yet. The view gives it an empty `src`, which the page's
   * style shows as a grey box.
   */
  src?: { type: 'external' | 'storage'; data: { src: string } } | null;
  padding?: { top: number; bottom: number; left: number; right: number };
  backgroundColor?: Color;
  textColor?: Color;
  border?: Border;
  boxBorder?: Border;
  borderRadius?: { isEnabled: boolean; isLocked: boolean; topLeft: number; topRight: number; bottomLeft: number; bottomRight: number };
  fontFamily?: string;
  fontSize?: number;
  align?: string;
  /**
   * Pixels across for an image, but the thickness of the line for a divider.
   */
  width?: number;
  height?: number;
  /**
   * What restoring the group `Size` puts back into `width` and `height`, so a resize must leave
   * the original values alone.
   */
  originalWidth?: number;
  originalHeight?: number;
}

export type ElementType = 'section' | 'yre-text' | 'yre-button' | 'yre-image' | 'yre-spacer' | 'yre-divider';

export interface Element {
  /**
   * Also the id of the element's node in the page, so it has to be unique in the whole document,
   * across sections.
   */
  id: string;
  type: ElementType;
  properties: Properties;
  /** Of a section. */
  elements?: Element[];
}

export const color = (value: string): Color => ({ value, origin: 'custom' });
/**
 * Takes the vertical value first: `padding(8, 24)` is 8 above and below, 24 left and right.
 */
const padding = (vertical: number, horizontal: number) => ({ top: vertical, bottom: vertical, left: horizontal, right: horizontal });
const corners = (radius: number) => ({ isEnabled: true, isLocked: false, topLeft: radius, topRight: radius, bottomLeft: radius, bottomRight: radius });
/**
 * Button and image share this one object, and spreading the defaults into a new element copies
 * just the top level. Replace a border or a padding as a whole: changing one in place would change
 * the defaults and other elements too.
 */
const border: Border = {
  colorTop: color('#4F4F4F'), colorRight: color('#4F4F4F'), colorBottom: color('#4F4F4F'), colorLeft: color('#4F4F4F'),
  styleTop: 'solid', styleRight: 'solid', styleBottom: 'solid', styleLeft: 'solid', isEnabled: false,
  widthTop: 2, widthRight: 2, widthBottom: 2, widthLeft: 2,
};
const font = {
  fontFamily: 'Arial', fontSize: 16, isBold: false, isItalic: false, isUnderline: false, isStrikethrough: false, isSubscript: false, isSuperscript: false,
};

/** How an element looks until somebody changes that. */
export const styles: Record<ElementType, Properties> = {
  section: { backgroundColor: color('#FFFFFF'), padding: padding(12, 0), isHiddenOnMobile: false },
  'yre-text': { ...font, textColor: color('#4F4F4F'), backgroundColor: color('transparent'), padding: padding(8, 24), isHiddenOnMobile: false },
  'yre-button': {
    ...font, textColor: color('#FFFFFF'), backgroundColor: color('#0A73FE'), padding: padding(12, 20), borderRadius: corners(5), border, align: 'center',
    isHiddenOnMobile: false,
  },
  'yre-image': { padding: padding(0, 0), boxBorder: border, align: 'center', isHiddenOnMobile: false },
  'yre-spacer': { isHiddenOnMobile: false },
  'yre-divider': { width: 1, backgroundColor: color('#BDBDBD'), padding: padding(12, 24), isVisible: true },
};

/** The editor keeps an address between two marks. */
export const link = (address: string) => ({ href: `"<${address}>"`, id: null, target: '_blank', type: 0 });

/** What a new element holds. */
export const contents: Record<ElementType, Properties> = {
  section: { name: '' },
  'yre-text': { content: 'Write something' },
  'yre-button': { content: 'Button', hyperlink: link('') },
  'yre-image': { src: null, width: 300, height: 200, originalWidth: 600, originalHeight: 400, isSizeLocked: true, hyperlink: link('') },
  'yre-spacer': { width: 600, height: 30, originalWidth: 600, originalHeight: 200, isSizeLocked: false },
  'yre-divider': {},
};
