import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { Text, View } from 'react-native';
import { merged } from '../../../service/editor/Editor';
import { contents, type ElementType, type Properties, styles } from '../../../service/editor/elements';
import { sidebars as descriptions, texts } from '../../../service/editor/sidebars';
import { read } from '../../api/reading';
import { SettingsService } from '../../global/settings/SettingsService';
import { PageContext } from '../../navigation/page';
import { findOrNull, register } from '../../navigation/scope';
import { useTheme } from '../../styles/theme';
import { QmTextButton } from '../../widgets/controls/buttons';
import type { Family } from '../../widgets/gallery/gallery';
import { CurrentElement } from './sidebar/CurrentElement';
import { ElementEditing } from './sidebar/ElementEditing';
import { SidebarItem } from './sidebar/SidebarItem';
import { SidebarItems } from './sidebar/SidebarItems';

// Runs on loading, before any sidebar is drawn, and keeps a service that is already registered.
if (!findOrNull(SettingsService)) register(SettingsService, new SettingsService());

const editor = { key: 'editor', name: 'editor' };

/** An element by itself, which takes its changes as the web editor does. */
function editElement(type: ElementType, own?: Properties) {
  // Later ones win: an example's own properties go over the styles, and those over the contents.
  let properties: Properties = { ...contents[type], ...styles[type], ...own };
  const now = () => CurrentElement.read({ id: 'e1', properties }, type);
  const change = async (changes: object) => {
    properties = merged(properties, changes) as Properties;
    // The id stays e1, as ElementEditing ignores an answer with another id.
    return now();
  };
  // Restoring merges the first styles back in, whichever group is asked for. A text without an
  // entry shows its key.
  return new ElementEditing(now(), {
    change: (_, changes) => change(changes), restore: () => change(styles[type]), toggleFormat() {}, selectSection() {}, text: (key) => texts[key] ?? key,
  });
}

/**
 * Takes bodies and accordions apart, at any depth, and puts their children in their place; other
 * items stay whole.
 */
const children = (item: SidebarItem): SidebarItem[] =>
  item.name === 'container::body' || item.name === 'container::accordion' ? item.children.flatMap(children) : [item];

/** The sidebar of an element, with the pages that its controls open. */
function sidebar(type: ElementType, own?: Properties) {
  const items = children(read(SidebarItem, descriptions[type]));
  return observer(() => {
    const { text, widget } = useTheme();
    // Made once for each mounted sidebar. Made on every render, it would lose the changes and the
    // open pages.
    const [editing] = useState(() => editElement(type, own));
    // The last page opened is the one on top; undefined means the list of controls.
    const page = editing.pages.at(-1);
    return (
      <View style={{ ...widget.bottomSheetEditorDecoration, padding: 15, gap: 15 }}>
        <Text style={text.header2}>{editing.text(page?.title ?? type)}</Text>
        {page && <QmTextButton text="Back" onTap={editing.back} />}
        <PageContext value={editor}>
          <View>{page ? page.content() : <SidebarItems items={items} editing={editing} />}</View>
        </PageContext>
      </View>
    );
  });
}

/**
 * Encoded because a bare # in the fill colour would end the data address there.
 */
const picture = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" width="300" height="200"><circle cx="150" cy="100" r="80" fill="#0a73fe"/></svg>')}`;

export const sidebars: Family = {
  'Section sidebar': sidebar('section'),
  'Text sidebar': sidebar('yre-text'),
  'Button sidebar': sidebar('yre-button'),
  'Image sidebar': sidebar('yre-image', { src: { type: 'external', data: { src: picture } } }),
  'Image sidebar without a picture': sidebar('yre-image'),
  'Divider sidebar': sidebar('yre-divider'),
};
