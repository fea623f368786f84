// What the toolbar lets the user choose for the text at the cursor.
import { strings } from '../../../l10n';
import { showColorChoice } from '../../../widgets/choice/colorChoice';
import { showSingleChoice } from '../../../widgets/choice/singleChoice';
import type { TextMessageController } from './TextMessageController';

/** Fonts that mail programs have, with those that stand in for them. */
const fonts = [
  'Arial, Helvetica, sans-serif', 'Courier New, Courier, monospace', 'Georgia, serif', 'Tahoma, Geneva, sans-serif', 'Times New Roman, Times, serif',
  'Trebuchet MS, sans-serif', 'Verdana, Geneva, sans-serif',
];
/** In pixels: what the browser's command for sizes calls 1 to 6. */
const fontSizes = [10, 13, 16, 18, 24, 32];
const blocks = ['div', 'h1', 'h2', 'h3', 'h4', 'h5', 'h6'];

export const fontName = (families: string) => families.split(',', 1)[0]!.replaceAll('"', '');
export const blockName = (tag: string) => (/^h\d$/.test(tag) ? strings.editorHeading(Number(tag[1])) : strings.paragraph);

/** Of a colour as a browser tells it, such as "rgb(252, 87, 89)". */
function hexOf(color: string): string {
  const [red, green, blue, opacity] = (color.match(/[\d.]+/g) ?? []).map(Number);
  if (opacity === 0 || red === undefined) return 'transparent';
  return `#${[red, green, blue].map((part = 0) => part.toString(16).padStart(2, '0')).join('').toUpperCase()}`;
}

export async function chooseBlock(c: TextMessageController) {
  const selected = blocks.find((block) => blockName(block) === blockName(c.state.block));
  const block = await showSingleChoice({ title: strings.editorParagraphStyle, items: blocks, label: blockName, selected });
  if (block) await c.run('formatBlock', block);
}

export async function chooseFont(c: TextMessageController) {
  const selected = fonts.find((font) => fontName(font) === fontName(c.state.font));
  const font = await showSingleChoice({ title: strings.editorFont, items: fonts, label: fontName, selected });
  if (font) await c.run('fontName', font);
}

export async function chooseSize(c: TextMessageController) {
  const size = await showSingleChoice({ title: strings.editorFontSize, items: fontSizes, label: String, selected: c.state.size });
  if (size) await c.run('fontSize', String(fontSizes.indexOf(size) + 1));
}

export async function chooseColor(c: TextMessageController) {
  const color = await showColorChoice({ title: strings.editorTextColor, selected: hexOf(c.state.color) });
  if (color) await c.run('foreColor', color);
}

export async function chooseHighlight(c: TextMessageController) {
  const color = await showColorChoice({ title: strings.editorHighlightColor, selected: hexOf(c.state.background), transparent: true });
  // Who writes on after "transparent" would go on with the old one.
  if (color) await c.run('hiliteColor', color === 'transparent' ? 'initial' : color);
}
