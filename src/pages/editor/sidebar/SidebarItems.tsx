// Shows what the web editor describes: each item by the view that `views` names for it, and any other by its name.
import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { SettingsService } from '../../../global/settings/SettingsService';
import { find } from '../../../navigation/scope';
import { BorderEditorWidget } from '../controls/BorderEditor';
import { ColorEditorWidget } from '../controls/ColorEditor';
import { FontEditorWidget } from '../controls/FontEditor';
import {
  AlignEditorWidget, AlignTextEditorWidget, BackgroundWidthEditorWidget, LineSpacingEditorWidget, ListStyleEditorWidget, SpacingEditorWidget,
} from '../controls/layoutEditors';
import { MediaSizeEditorWidget } from '../controls/MediaSizeEditor';
import { PaddingEditorWidget } from '../controls/PaddingEditor';
import { ShapeEditorWidget } from '../controls/ShapeEditor';
import { SizeEditorWidget, SliderSizeEditorWidget } from '../controls/sizeEditors';
import type { ControlProps, ElementEditing } from './ElementEditing';
import { ImageSourceEditorWidget } from './ImageSourceEditor';
import { EditorRow } from './rows';
import { isShown } from './rules';
import type { SidebarItem, SidebarItemName } from './SidebarItem';
import {
  ButtonNameEditorWidget, HiddenElementWidget, HideOnMobileEditorWidget, LinkEditorWidget, ResetEditorWidget, SectionEditorWidget,
  SidebarDirectionWidget, TextInputEditorWidget, TextTypeInTextEditorWidget,
} from './simpleControls';

/**
 * `items` is one level of the tree. `editing` is handed down unchanged, so nested controls work on
 * the same element as their containers.
 */
interface Props {
  items: readonly SidebarItem[];
  editing: ElementEditing;
}

/**
 * Containers call this again for their children, so the tree is walked by rendering it.
 */
export function SidebarItems({ items, editing }: Props) {
  return items.map((item, i) => {
    // An item read as unknown and a known one without an entry in `views` both get the fallback.
    // The cast is needed because the compiler cannot match the looked-up view to the kind of this
    // item.
    const View = (views[item.name] ?? UnknownElementWidget) as ComponentType<ControlProps<SidebarItemName>>;
    // The position serves as the key, since the same control may occur more than once in a list. A
    // view therefore keeps its state as long as the same component stays at its place.
    return <View key={i} item={item} editing={editing} />;
  });
}

type GroupName = 'container::section' | 'container::row' | 'container::column' | 'container::accordion::section';

/**
 * Adds no frame or heading of its own: the children appear as if they stood directly in the
 * parent's list, and the item's header is not used.
 */
const ContainerWidget = ({ item, editing }: ControlProps<GroupName>) => <SidebarItems items={item.children} editing={editing} />;

/**
 * The rules are evaluated during rendering inside an observer, so a change to observable values
 * that they read shows or hides the children. Hidden children are not mounted and lose their local
 * state.
 */
const ConditionContainerWidget = observer(({ item, editing }: ControlProps<'container::condition'>) =>
  isShown(item.rules, editing.element) ? <SidebarItems items={item.children} editing={editing} /> : null);

/**
 * Puts the children behind a row instead of in the list. They are rendered by the function given
 * to `editing.open`, with the collapsed heading as title.
 */
const AdvancedElementsEditorWidget = observer(({ item, editing }: ControlProps<'container::advancedElements'>) => {
  const { collapsedHeading, children } = item;
  const open = () => editing.open(collapsedHeading, () => <SidebarItems items={children} editing={editing} />);
  return <EditorRow label={editing.text(collapsedHeading)} onTap={open} />;
});

/** Tells those who look for it what the app has no control for. */
function UnknownElementWidget({ item }: ControlProps<SidebarItemName>) {
  // With the flag off, such a control leaves no trace in the sidebar.
  if (!find(SettingsService).flag('showUnknownEditorElements')) return null;
  // An unknown item's `name` is just 'unknown', so the web editor's name is taken from `given`. A
  // known item without a view shows its own name. The row has no tap.
  return <EditorRow label={item.name === 'unknown' ? item.given : item.name} />;
}

/**
 * Each key accepts only a view that takes that kind of item, and entries may be left out.
 * 'container::body' and 'container::accordion' have none, so in a list they reach the fallback and
 * their children are not shown. The table may stand below its users because they read it only when
 * rendering.
 */
const views: { [Name in SidebarItemName]?: ComponentType<ControlProps<Name>> } = {
  'element::hidden': HiddenElementWidget,
  'element::hideOnMobile': HideOnMobileEditorWidget,
  'element::textTypeInTextEditor': TextTypeInTextEditorWidget,
  'element::direction': SidebarDirectionWidget,
  'element::sectionSettings': SectionEditorWidget,
  'element::reset': ResetEditorWidget,
  'element::textInput': TextInputEditorWidget,
  'element::text': ButtonNameEditorWidget,
  'element::ButtonHyperlinkInline': LinkEditorWidget,
  'element::ImageLinkSettings': LinkEditorWidget,
  'element::ImageSourceSettings': ImageSourceEditorWidget,
  'element::ImageSizeSettings': MediaSizeEditorWidget,
  'element::mediaSizeSettings': MediaSizeEditorWidget,
  'element::sliderSize': SliderSizeEditorWidget,
  'element::backgroundWidth': BackgroundWidthEditorWidget,
  'element::color': ColorEditorWidget,
  'element::textColor': ColorEditorWidget,
  'element::border': BorderEditorWidget,
  'element::blockShape': ShapeEditorWidget,
  'element::font': FontEditorWidget,
  'element::padding': PaddingEditorWidget,
  'element::horizontalSpace': SpacingEditorWidget,
  'element::verticalSpace': SpacingEditorWidget,
  'element::blockAlign': AlignEditorWidget,
  'element::textAlign': AlignTextEditorWidget,
  'element::textHeight': LineSpacingEditorWidget,
  'element::textListStyle': ListStyleEditorWidget,
  'container::blockSize': SizeEditorWidget,
  'container::section': ContainerWidget,
  'container::row': ContainerWidget,
  'container::column': ContainerWidget,
  'container::accordion::section': ContainerWidget,
  'container::condition': ConditionContainerWidget,
  'container::advancedElements': AdvancedElementsEditorWidget,
};
