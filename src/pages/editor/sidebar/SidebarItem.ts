// What the web editor offers for the selected element: a tree of controls, each with its name and its settings. A control's view takes its
// own kind: SidebarItem<'element::padding'>. A label is a key of the web editor's texts.
import * as v from 'valibot';
import { boolean, integer, optional, type Schema, text, textForm } from '../../../api/reading';

/**
 * A missing or null name becomes an empty text, so views get a string in either case.
 */
const propertyName = v.nullish(text, '');

/** Settings with the label that the app gives to their control. */
const labelled = <T extends object>(label: string, settings: Schema<T>) => v.pipe(settings, v.transform((own) => ({ ...own, label })));

/** For a control that also stands without settings. */
const plain: Schema<{ propertyName: string }> = v.nullish(v.object({ propertyName }), {});

/**
 * The label has to come from the web editor here, unlike for the controls wrapped in `labelled`.
 * Transparency is off unless it is asked for.
 */
const color = v.object({ propertyName, label: text, isTransparentEnabled: v.nullish(boolean, false) });

/**
 * This control needs two labels, which `labelled` cannot give, so the transform adds them after
 * the settings have been checked. All names but `propertyName` are required.
 */
const mediaSize = v.pipe(
  v.object({
    propertyName, widthPropertyName: text, heightPropertyName: text, isSizeLockedPropertyName: text, originalWidthPropertyName: text,
    originalHeightPropertyName: text, isAdjustToWidthPropertyName: text, ratioPropertyName: text, sizeHasBeenModifiedPropertyName: text,
    showAdjustToWidthControl: optional(boolean),
  }),
  v.transform((own) => ({
    ...own,
    widthLabel: 'YREEditor.Elements.MediaSizeSettings.Sidebar.Width.Label',
    heightLabel: 'YREEditor.Elements.MediaSizeSettings.Sidebar.Height.Label',
  })),
);

/** An empty header comes as an empty array. */
const header = v.nullish(v.union([text, v.pipe(v.array(v.unknown()), v.transform(() => ''))]), '');
/**
 * The defaults work in two steps: a missing config becomes an empty object, and that object then
 * gets an empty header.
 */
const group: Schema<{ header: string }> = v.nullish(v.object({ header }), {});

/** The property may be a path, whose last part is its name. */
const Rule = v.object({
  type: integer,
  property: v.pipe(textForm, v.transform((path) => path?.split('.').at(-1))),
  value: v.optional(v.unknown()),
  output: boolean,
});
/**
 * The type shares its name with the schema and describes the result of reading, so `property` is
 * the last part of the path or undefined, not the path as it was sent.
 */
export type Rule = v.InferOutput<typeof Rule>;

/**
 * The one table of known controls: the item types, the check for a known name and the choice of
 * schema all derive from its keys, which are full names with their prefix. An entry built on
 * `plain` accepts a missing config, while a bare `v.object` demands one: 'element::reset' without
 * settings gives an empty `propertyName`, but 'element::text' without them fails the tree.
 */
const settings = {
  'element::hideOnMobile': labelled('MessageEditor.Sidebar.Elements.Button.HideOnMobile.Checked.Label', plain),
  'element::textTypeInTextEditor': plain,
  'element::sectionSettings': labelled('YREEditor.Sidebar.Elements.Section.Settings.Title', plain),
  'element::hidden': v.object({ propertyName, hiddenCheckedLabel: optional(text), hiddenUncheckedLabel: optional(text) }),
  'element::direction': plain,
  'element::color': color,
  'element::textColor': color,
  'element::sliderSize': v.object({ propertyName, label: text, max: integer, min: integer }),
  'element::border': labelled('MessageEditor.Sidebar.Elements.Button.Border.Label', v.pipe(
    v.object({ propertyName, dataAtsContext: v.optional(v.unknown()) }),
    v.transform(({ dataAtsContext = '' }) => ({ propertyName: JSON.stringify(dataAtsContext).includes('box') ? 'boxBorder' : 'border' })),
  )),
  'element::ButtonHyperlinkInline': labelled('MessageEditor.Text.Toolbar.HyperLink.Modal.Edit.Heading', plain),
  'element::text': v.object({ propertyName, label: v.nullish(text, '') }),
  'element::blockShape': labelled('MessageEditor.Sidebar.Elements.Button.ButtonShape.Label', plain),
  'element::blockAlign': labelled('YREEditor.Sidebar.Elements.Button.Alignment.Title', plain),
  'element::textAlign': labelled('MessageEditor.Text.Toolbar.Toolset.TextAlign', plain),
  'element::textHeight': labelled('YREEditor.Elements.Text.Sidebar.Property.Title.LineHeight', plain),
  'element::textListStyle': labelled('YREEditor.ElementsLibrary.Section.Categories.List', plain),
  'element::backgroundWidth': labelled('MessageEditor.Sidebar.Elements.Section.BackgroundWidth', plain),
  'element::padding': labelled('MessageEditor.Controls.Padding.DefaultLabel', v.object({
    propertyName, maxTop: integer, maxBottom: integer, maxLeft: integer, maxRight: integer,
  })),
  'element::font': v.object({
    propertyName, fontFamilyPropertyName: text, fontSizePropertyName: text, isBoldPropertyName: text, isItalicPropertyName: text,
    isStrikethroughPropertyName: text, isUnderlinePropertyName: text, isSubscriptPropertyName: text, isSuperscriptPropertyName: text,
    hasFontFamilySettings: boolean, hasFontSizeSettings: boolean, hasTextDecoration: boolean, showBold: boolean, showIndex: boolean,
    showItalic: boolean, showStrikethrough: boolean, showUnderline: boolean,
  }),
  'element::horizontalSpace': labelled('YREEditor.Sidebar.Tessaro.Sections.Spacing.Label.Horizontal', plain),
  'element::verticalSpace': labelled('YREEditor.Sidebar.Tessaro.Sections.Spacing.Label.Vertical', plain),
  'element::ImageSourceSettings': labelled('MessageEditor.Arena.Elements.Image.Label', v.nullish(v.object({
    sourcePropertyName: v.nullish(text, 'src'), heightPropertyName: v.nullish(text, 'height'), widthPropertyName: v.nullish(text, 'width'),
    originalHeightPropertyName: v.nullish(text, 'originalHeight'), originalWidthPropertyName: v.nullish(text, 'originalWidth'),
    ratioPropertyName: optional(text),
  }), {})),
  'element::ImageLinkSettings': labelled('MessageEditor.Sidebar.Elements.Image.Details.AddLink', plain),
  'element::mediaSizeSettings': mediaSize,
  'element::ImageSizeSettings': mediaSize,
  'element::reset': plain,
  'element::textInput': labelled('YREEditor.Elements.TextInput.Sidebar.Label', v.object({ propertyName, maxLength: integer })),
  'container::body': group,
  'container::accordion': plain,
  'container::accordion::section': group,
  'container::section': group,
  'container::row': group,
  'container::column': group,
  'container::advancedElements': v.object({ collapsedHeading: text }),
  'container::blockSize': labelled('MessageEditor.Sidebar.Elements.Button.ButtonSize.Label', plain),
  'container::condition': v.object({ rules: v.array(Rule) }),
};

/**
 * Taken from the table itself, so a new entry there gets its item type without further work.
 */
type Settings = typeof settings;
type KnownName = keyof Settings;

/**
 * Gives children to the names that begin with 'container::', in step with the same test in
 * `known`. For the others `unknown` adds nothing to the intersection.
 */
type Children<Name> = Name extends `container::${string}` ? { children: SidebarItem[] } : unknown;

/**
 * Each item carries its own name as a literal type, so comparing `name` narrows the union to the
 * settings of that control.
 */
type Items = { [Name in KnownName]: { name: Name } & v.InferOutput<Settings[Name]> & Children<Name> } & {
  /** What the app has no control for, with the name that the web editor gives it. */
  unknown: { name: 'unknown'; given: string };
};

/**
 * Without an argument this is the union of all items, and with a name it is that one kind.
 */
export type SidebarItem<Name extends keyof Items = keyof Items> = Items[Name];
export type SidebarItemName = keyof Items;

/**
 * Keeps only the name, so the settings and children of an unknown container are dropped and its
 * subtree is not checked. A node whose type or name is not a text still fails.
 */
const Unknown = v.pipe(v.object({ type: text, name: text }), v.transform(({ name }) => ({ name: 'unknown', given: name })));

/**
 * Builds the schema for one node while it is being read. By then `SidebarItem`, declared further
 * down, has its value, which lets containers hold items of any kind.
 */
const known = (name: KnownName) => {
  const config: Schema<object> = settings[name];
  const children: Schema<SidebarItem[]> = v.array(SidebarItem);
  // The settings are spread onto the item, so `{ config: { maxTop: 60 } }` becomes `{ maxTop: 60,
  // name }`. The name and the children come after the spread and therefore win over a setting of
  // the same name.
  return name.startsWith('container::')
    ? v.pipe(v.object({ config, children }), v.transform((node) => ({ ...node.config, name, children: node.children })))
    : v.pipe(v.object({ config }), v.transform((node) => ({ ...node.config, name })));
};

/**
 * Looks at own keys only, since `in` would also accept inherited names such as 'toString'.
 */
const isKnown = (name: unknown): name is KnownName => typeof name === 'string' && Object.hasOwn(settings, name);

/**
 * Chooses the schema by looking at the node first. A union over all kinds could not tell a known
 * control with a bad setting from an unknown one; here the former fails with the path of the
 * setting.
 */
export const SidebarItem: Schema<SidebarItem> = v.lazy((node) => {
  // `Object` turns null or undefined into an empty object, so taking it apart does not throw and
  // the schema gets to report the bad node.
  const { type, name } = Object(node) as Record<string, unknown>;
  // Type and name must agree: a 'container' called 'element::padding' is read as unknown. The cast
  // is needed because the compiler cannot link a name found at run time to its item type.
  return (isKnown(name) && name.startsWith(`${type}::`) ? known(name) : Unknown) as Schema<SidebarItem>;
});
