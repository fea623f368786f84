/*
 * Checks how the web editor's description of a sidebar becomes the typed tree that the views take.
 * Two small builders make raw nodes, and `read` runs them through the `SidebarItem` schema. The
 * cases cover defaults and labels, unknown controls, derived property names and the paths in
 * errors. The last test reads the service's own sidebars, so a control added there without a
 * description in the app shows up here.
 */
import { expect, test } from 'vitest';
import { sidebars } from '../../../../service/editor/sidebars';
import { read } from '../../../api/reading';
import { SidebarItem } from './SidebarItem';

/**
 * Without a second argument `config` is undefined, which stands for a control that comes without
 * settings.
 */
const element = (name: string, config?: unknown) => ({ type: 'element', name: `element::${name}`, config });
const container = (name: string, config: unknown, ...children: unknown[]) => ({ type: 'container', name: `container::${name}`, config, children });

// The settings move from `config` up to the item itself, `type` is dropped, and missing values are
// filled in: the accordion has no config and gets an empty `propertyName`, and the header given as
// an empty array becomes an empty text.
test('a tree of controls is read with the settings and labels that their views need', () => {
  const tree = container('body', { header: 'Button.Title' },
    container('accordion', undefined, container('accordion::section', { header: [] }, element('text', { propertyName: 'content' }))),
    container('advancedElements', { collapsedHeading: 'Button.More' }, element('color', { propertyName: 'background', label: 'Button.Color' })),
    element('ImageSourceSettings'),
    element('padding', { maxTop: 60, maxBottom: 60, maxLeft: 30, maxRight: 30 }),
  );
  expect(read(SidebarItem, tree)).toEqual({
    name: 'container::body', header: 'Button.Title', children: [
      {
        name: 'container::accordion', propertyName: '', children: [{
          name: 'container::accordion::section', header: '', children: [{ name: 'element::text', propertyName: 'content', label: '' }],
        }],
      },
      {
        name: 'container::advancedElements', collapsedHeading: 'Button.More',
        children: [{ name: 'element::color', propertyName: 'background', label: 'Button.Color', isTransparentEnabled: false }],
      },
      {
        name: 'element::ImageSourceSettings', label: 'MessageEditor.Arena.Elements.Image.Label', sourcePropertyName: 'src',
        heightPropertyName: 'height', widthPropertyName: 'width', originalHeightPropertyName: 'originalHeight',
        originalWidthPropertyName: 'originalWidth',
      },
      { name: 'element::padding', label: 'MessageEditor.Controls.Padding.DefaultLabel', propertyName: '', maxTop: 60, maxBottom: 60, maxLeft: 30, maxRight: 30 },
    ],
  });
});

// A node is known only if its name is in the table and begins with its type. The second case also
// has a config of 3, which does no harm because an unknown node's settings are not read.
// 'toString' exists on every plain object, but not as a key of the table's own.
test.each([
  ['the same name as another type', { type: 'container', name: 'element::padding' }, 'element::padding'],
  ['another type', { type: 'widget', name: 'element::padding', config: 3 }, 'element::padding'],
  ['a name from elsewhere', { type: 'element', name: 'toString' }, 'toString'],
])('%s is unknown, and keeps its name', (_, node, given) => {
  expect(read(SidebarItem, node)).toEqual({ name: 'unknown', given });
});

// The context may be a text, an object or missing. It is searched as JSON, so 'box' is also found
// inside `{"of":["box"]}`.
test.each([
  [undefined, 'border'], ['button.box', 'boxBorder'], [{ of: ['box'] }, 'boxBorder'], ['frame', 'border'],
])('a border of the context %j is the property %s', (dataAtsContext, propertyName) => {
  expect(read(SidebarItem, element('border', { dataAtsContext }))).toMatchObject({ propertyName });
});

// 'current.properties.align' is split at the dots and ends as 'align'. A rule whose property is
// null is still valid and ends with undefined.
test('a rule names its property by the last part of a path', () => {
  const rules = [{ type: 1, property: 'current.properties.align', value: 'left', output: true }, { type: 1, property: null, output: false }];
  expect(read(SidebarItem, container('condition', { rules }))).toMatchObject({ rules: [{ property: 'align', value: 'left' }, { property: undefined }] });
});

// Each broken node is the first child of a body, hence `children.0` before the path. One bad
// setting makes the whole read throw, unlike an unknown name, which is kept as an item.
test.each([
  ['a setting of another kind', element('padding', { maxTop: '60', maxBottom: 60, maxLeft: 30, maxRight: 30 }), 'config.maxTop'],
  ['a missing setting', element('textInput', {}), 'config.maxLength'],
  ['no settings where some are needed', element('text'), 'config'],
  ['a header of another kind', container('section', { header: 3 }), 'config.header'],
  ['no children', { type: 'container', name: 'container::row' }, 'children'],
  ['a rule without a type', container('condition', { rules: [{ output: true }] }), 'config.rules.0.type'],
])('%s fails the whole tree, and is named', (_, node, path) => {
  expect(() => read(SidebarItem, container('body', {}, node), 'sidebar')).toThrow(`sidebar: children.0.${path}`);
});

test('the app has a description for every control of the web editor but one', () => {
  // Collects names depth first: an unknown item gives its own name, a container those of its
  // children, and any other control nothing.
  const unknown = (item: SidebarItem): string[] => (item.name === 'unknown' ? [item.given] : 'children' in item ? item.children.flatMap(unknown) : []);
  // The list is compared as a whole, so a second sidebar with the same unknown control would fail
  // too. A known control with settings that do not fit throws before the comparison.
  expect(Object.values(sidebars).flatMap((sidebar) => unknown(read(SidebarItem, sidebar)))).toEqual(['element::backgroundVideo']);
});
