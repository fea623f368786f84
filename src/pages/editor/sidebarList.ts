import type { ElementType } from './sidebar/CurrentElement';
import type { SidebarItem } from './sidebar/SidebarItem';

export type Sidebar = SidebarItem<'container::body'>;

const toSection: SidebarItem = { name: 'element::sectionSettings', propertyName: '', label: 'YREEditor.Sidebar.Elements.Section.Settings.Title' };

/** The controls of an element in one list: what stands in its accordions comes first, and a way to the section around it last. */
export function sidebarList({ children }: Sidebar, type: ElementType | undefined): SidebarItem[] {
  const folded = children.flatMap((item) => (item.name === 'container::accordion' ? item.children : []));
  return [
    ...folded.flatMap((item) => (item.name === 'container::accordion::section' ? item.children : [])),
    ...folded.filter(({ name }) => name === 'container::condition'),
    ...children.filter(({ name }) => name !== 'container::accordion'),
    ...(type === 'section' ? [] : [toSection]),
  ];
}

/** A key of the web editor's texts. */
export const sidebarTitle = ({ header }: Sidebar, type: ElementType | undefined) => (type === 'section' ? toSection.label : header);
