/*
 * Reads a small sidebar through the SidebarItem schema and pins the order in which sidebarList
 * flattens it, for a button and for a section, along with the title of each.
 */
import { expect, test } from 'vitest';
import { read } from '../../api/reading';
import { SidebarItem } from './sidebar/SidebarItem';
import { type Sidebar, sidebarList, sidebarTitle } from './sidebarList';

/**
 * These controls share one name, so the property name is what tells them apart in the expected
 * lists.
 */
const element = (propertyName: string) => ({ type: 'element', name: 'element::direction', config: { propertyName } });
const container = (name: string, children: object[], config?: object) => ({ type: 'container', name: `container::${name}`, config, children });

test('the controls of accordions come first, the way to the section last', () => {
  const sidebar = read(SidebarItem, container('body', [
    element('plain'),
    container('accordion', [
      container('accordion::section', [element('a'), element('b')]), container('condition', [element('when')], { rules: [] }),
      container('accordion::section', [element('c')]),
    ]),
    container('row', [element('deep')]),
  ], { header: 'Button' })) as Sidebar;
  // The way to the section has an empty propertyName, so it falls through to its item name, as
  // containers do.
  const names = (type: 'button' | 'section') =>
    sidebarList(sidebar, type).map((item) => ('propertyName' in item && item.propertyName) || item.name);
  // The condition stands between the two accordion sections but comes after both. 'deep' is absent
  // because a row stays one item and isn't unfolded.
  const own = ['a', 'b', 'c', 'container::condition', 'plain', 'container::row'];
  expect(names('button')).toEqual([...own, 'element::sectionSettings']);
  expect(names('section')).toEqual(own);
  expect([sidebarTitle(sidebar, 'button'), sidebarTitle(sidebar, 'section')]).toEqual(['Button', 'YREEditor.Sidebar.Elements.Section.Settings.Title']);
});
