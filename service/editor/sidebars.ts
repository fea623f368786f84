// The controls that the app shows for each kind of element. Between them there is one of every kind that the editor knows,
// and one that the app doesn't.
import type { ElementType } from './elements.ts';

/**
 * One step in the tree of controls. Containers hold children, elements are the controls
 * themselves, and `config` tells a control which property of the selected element it works on.
 */
interface Node {
  name: string;
  type: 'container' | 'element';
  config?: object;
  children?: Node[];
}

/**
 * Adds the prefix, so `element('color')` is named `element::color`. Without a config the key is
 * undefined and vanishes when page.ts writes the sidebars into the page as JSON.
 */
const element = (name: string, config?: object): Node => ({ name: `element::${name}`, type: 'element', config });
/**
 * The children come before the config here, since many containers have no config.
 */
const container = (name: string, children: Node[], config?: object): Node => ({ name: `container::${name}`, type: 'container', config, children });
/** The first list stands in the sections of an accordion, as the web editor shows it. */
const body = (header: string, main: Node[], others: Node[] = []) =>
  container('body', [container('accordion', [container('accordion::section', main, { header: 'Main' })]), ...others], { header });
/**
 * Takes its children one by one rather than as a list, unlike `container`.
 */
const advanced = (...children: Node[]) => container('advancedElements', children, { collapsedHeading: 'Advanced' });

/**
 * This and the next few controls are shared by several sidebars. They are the same objects here,
 * so a change to one shows in each sidebar that lists it. The `propertyName` has to match a key in
 * elements.ts, or the control would write a property that the view doesn't read.
 */
const background = element('color', { propertyName: 'backgroundColor', label: 'Background color', isTransparentEnabled: true });
const textColor = element('textColor', { propertyName: 'textColor', label: 'Text color' });
/**
 * The limits hold for the control alone. The defaults in elements.ts should stay within them: the
 * widest is 24 at the sides, against 60 here.
 */
const padding = element('padding', { propertyName: 'padding', maxTop: 100, maxBottom: 100, maxLeft: 60, maxRight: 60 });
/**
 * The view puts this property into `text-align` of the outer node, which moves the picture or
 * button inside it.
 */
const align = element('blockAlign', { propertyName: 'align' });
const hideOnMobile = element('hideOnMobile');
const reset = element('reset');
/**
 * Each entry maps a part of the control to a property. The names are those of the `font` defaults
 * in elements.ts, and text and button both start with all of them.
 */
const font = element('font', {
  fontFamilyPropertyName: 'fontFamily', fontSizePropertyName: 'fontSize', isBoldPropertyName: 'isBold', isItalicPropertyName: 'isItalic',
  isStrikethroughPropertyName: 'isStrikethrough', isUnderlinePropertyName: 'isUnderline', isSubscriptPropertyName: 'isSubscript',
  isSuperscriptPropertyName: 'isSuperscript', hasFontFamilySettings: true, hasFontSizeSettings: true, hasTextDecoration: true,
  showBold: true, showIndex: true, showItalic: true, showStrikethrough: true, showUnderline: true,
});
/**
 * Serves image and spacer, whose contents both bring the width, the height, the original size and
 * the lock. The last three names have no default, so they are missing from an element until
 * something sets them.
 */
const size = {
  propertyName: 'width', widthPropertyName: 'width', heightPropertyName: 'height', originalWidthPropertyName: 'originalWidth',
  originalHeightPropertyName: 'originalHeight', isSizeLockedPropertyName: 'isSizeLocked', isAdjustToWidthPropertyName: 'isAdjustedToWidth',
  ratioPropertyName: 'ratio', sizeHasBeenModifiedPropertyName: 'hasOwnSize',
};

/**
 * The bridge looks up the selected element's type here, and the `Record` makes the compiler ask
 * for an entry when a type is added. In each `body` the first list lands in the accordion under
 * `Main`, the second below it: for a text, the font is in the accordion and the padding outside.
 * The divider's thickness is its `width`, from 1 to 20.
 */
export const sidebars: Record<ElementType, Node> = {
  section: body('Section', [
    background, element('backgroundWidth'), container('section', [container('row', [padding]), container('column', [hideOnMobile])]),
    element('textInput', { propertyName: 'name', maxLength: 20 }),
  ], [advanced(element('horizontalSpace', { propertyName: 'columnGap' }), element('verticalSpace', { propertyName: 'rowGap' })), element('backgroundVideo')]),
  'yre-text': body('Text', [
    element('textTypeInTextEditor'), font, textColor, element('textAlign'), element('textHeight'), element('textListStyle'), element('direction'),
  ], [background, padding, hideOnMobile, reset]),
  'yre-button': body('Button', [
    element('text', { label: 'Button text' }), element('ButtonHyperlinkInline'), container('blockSize', []), element('blockShape'), align,
  ], [background, textColor, font, element('border', { propertyName: 'border' }), hideOnMobile, reset]),
  'yre-image': body('Image', [
    element('ImageSourceSettings', { sourcePropertyName: 'src' }), element('ImageSizeSettings', size), align,
  ], [
    // Who doesn't see a picture can't follow its link.
    container('condition', [element('ImageLinkSettings')], { rules: [{ type: 1, property: 'image.isHiddenOnMobile', value: true, output: false }, { type: 0, output: true }] }),
    element('border', { propertyName: 'boxBorder', dataAtsContext: 'image-box' }), hideOnMobile, advanced(padding),
  ]),
  'yre-spacer': body('Spacer', [element('mediaSizeSettings', size)], [hideOnMobile]),
  'yre-divider': body('Divider', [
    element('sliderSize', { propertyName: 'width', label: 'Thickness', min: 1, max: 20 }), background,
    element('hidden', { propertyName: 'isVisible', hiddenCheckedLabel: 'The line shows', hiddenUncheckedLabel: 'The line is hidden' }),
  ], [advanced(padding, element('sectionSettings'))]),
};

/** What the editor calls its own controls. Every other text stands for itself. */
export const texts: Record<string, string> = {
  'MessageEditor.Arena.Elements.Image.Label': 'Image',
  'MessageEditor.Controls.Padding.DefaultLabel': 'Padding',
  'MessageEditor.Sidebar.Elements.Button.Border.Label': 'Border',
  'MessageEditor.Sidebar.Elements.Button.ButtonShape.Label': 'Shape',
  'MessageEditor.Sidebar.Elements.Button.ButtonSize.Label': 'Size',
  'MessageEditor.Sidebar.Elements.Button.HideOnMobile.Checked.Label': 'Hide on mobile',
  'MessageEditor.Sidebar.Elements.Image.Details.AddLink': 'Link',
  'MessageEditor.Sidebar.Elements.Section.BackgroundWidth': 'Background width',
  'MessageEditor.Text.Toolbar.HyperLink.Modal.Edit.Heading': 'Edit link',
  'MessageEditor.Text.Toolbar.Toolset.TextAlign': 'Text alignment',
  'YREEditor.Elements.MediaSizeSettings.Sidebar.Height.Label': 'Height',
  'YREEditor.Elements.MediaSizeSettings.Sidebar.Width.Label': 'Width',
  'YREEditor.Elements.Text.Sidebar.Property.Title.LineHeight': 'Line spacing',
  'YREEditor.Elements.TextInput.Sidebar.Label': 'Name',
  'YREEditor.ElementsLibrary.Section.Categories.List': 'List',
  'YREEditor.Sidebar.Elements.Button.Alignment.Title': 'Alignment',
  'YREEditor.Sidebar.Elements.Section.Settings.Title': 'Section settings',
  'YREEditor.Sidebar.Tessaro.Sections.Spacing.Label.Horizontal': 'Horizontal spacing',
  'YREEditor.Sidebar.Tessaro.Sections.Spacing.Label.Vertical': 'Vertical spacing',
};
