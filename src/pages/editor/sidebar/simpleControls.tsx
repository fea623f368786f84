// The controls that need no page of the sheet.
import { observer } from 'mobx-react-lite';
import * as v from 'valibot';
import { boolean, text } from '../../../api/reading';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { QmAssets } from '../../../styles/QmAssets';
import { QmButton, QmTextButton } from '../../../widgets/controls/buttons';
import type { ControlProps } from './ElementEditing';
import { ElementLink } from './properties';
import { EditorEndRow, EditorRow, EditorSwitchRow, ToggleElements } from './rows';

/**
 * Turns a missing or null property into '', so that the row still shows and the editor starts
 * empty.
 */
const textOrNone = v.nullish(text, '');

/**
 * The property is true when the element is visible, so the switch writes its state back without
 * turning it round. Both labels are needed because a flip swaps one for the other; if either is
 * missing or empty, there is no row at all.
 */
export const HiddenElementWidget = observer(({ item, editing }: ControlProps<'element::hidden'>) => {
  const { propertyName, hiddenCheckedLabel, hiddenUncheckedLabel } = item;
  const isVisible = editing.element.get(propertyName, boolean);
  if (isVisible === undefined || !hiddenCheckedLabel || !hiddenUncheckedLabel) return null;
  return (
    <EditorSwitchRow
      label={editing.text(isVisible ? hiddenCheckedLabel : hiddenUncheckedLabel)} value={isVisible}
      onChange={(on) => editing.change({ [propertyName]: on })}
    />
  );
});

/**
 * The property name is fixed here and doesn't come from the item. Where the element lacks the
 * property it reads as false, so the switch shows as off instead of disappearing.
 */
export const HideOnMobileEditorWidget = observer(({ item, editing }: ControlProps<'element::hideOnMobile'>) => {
  const isHidden = editing.element.get('isHiddenOnMobile', v.nullish(boolean, false));
  if (isHidden === undefined) return null;
  return <EditorSwitchRow label={editing.text(item.label)} value={isHidden} onChange={(on) => editing.change({ isHiddenOnMobile: on })} />;
});

/**
 * No toggle sets isOn, so ToggleElements gives them the button role and never marks one as on. A
 * tap only passes the name of the format to editing.
 */
export const TextTypeInTextEditorWidget = ({ editing }: ControlProps<'element::textTypeInTextEditor'>) => (
  <EditorEndRow>
    <ToggleElements
      toggles={[
        { name: strings.editorBold, icon: QmAssets.textBoldIcon, onTap: () => editing.toggleFormat('bold') },
        { name: strings.editorItalic, icon: QmAssets.textItalicIcon, onTap: () => editing.toggleFormat('italic') },
        { name: strings.editorUnderline, icon: QmAssets.textUnderlineIcon, onTap: () => editing.toggleFormat('underline') },
      ]}
    />
  </EditorEndRow>
);

/** The web editor has no property for it that is known here, so nothing can be chosen yet. */
export const SidebarDirectionWidget = () => (
  <EditorEndRow><QmButton text={strings.editorHorizontal} /><QmButton text={strings.editorVertical} /></EditorEndRow>
);

/**
 * sidebarList adds this row last for elements that aren't sections themselves. Having onTap, it
 * ends with an arrow.
 */
export const SectionEditorWidget = observer(({ item, editing }: ControlProps<'element::sectionSettings'>) => (
  <EditorRow label={editing.text(item.label)} onTap={() => editing.selectSection()} />
));

export const ResetEditorWidget = ({ editing }: ControlProps<'element::reset'>) => (
  <EditorEndRow><QmTextButton text={strings.editorResetToDefault} onTap={() => editing.restore('Styles')} /></EditorEndRow>
);

/**
 * Edits the text property that the item names, on a page of its own. The row holds the text as it
 * was at the last render, and the observer renders it again after a change.
 */
export const TextInputEditorWidget = observer(({ item, editing }: ControlProps<'element::textInput'>) => {
  const { propertyName, maxLength } = item;
  const initialText = editing.element.get(propertyName, textOrNone);
  if (initialText === undefined) return null;
  const label = editing.text(item.label);
  // An undefined result means there is nothing to save. The check is against undefined and not for
  // a falsy value, because '' is a real result: it is how a text gets emptied.
  const edit = async () => {
    const edited = await Navigation.textEditorPage.push({ title: label ?? '', label: strings.text, initialText, maxLength });
    if (edited !== undefined) await editing.change({ [propertyName]: edited });
  };
  return <EditorRow label={label} onTap={() => void edit()} />;
});

/**
 * Unlike the text input above, this reads with no default and from the fixed property 'content',
 * so a button without content gets no row. The limit of 64 is set here and not by the item.
 */
export const ButtonNameEditorWidget = observer(({ item, editing }: ControlProps<'element::text'>) => {
  const initialText = editing.element.get('content', text);
  if (initialText === undefined) return null;
  const edit = async () => {
    const content = await Navigation.textEditorPage.push({ title: strings.editorButtonName, label: strings.name, initialText, maxLength: 64 });
    if (content !== undefined) await editing.change({ content });
  };
  return <EditorRow label={editing.text(item.label)} onTap={() => void edit()} />;
});

/** The link of a button or a picture. */
export const LinkEditorWidget = observer(({ item, editing }: ControlProps<'element::ButtonHyperlinkInline' | 'element::ImageLinkSettings'>) => {
  // A missing or null link becomes one with an empty href, so the row also shows for an element
  // that leads nowhere yet. That default is an object and passes the check below even though its
  // href is empty.
  const link = editing.element.get('hyperlink', ElementLink);
  if (!link) return null;
  // The page gets the whole link and gives a whole link back, which replaces the property in one
  // change. Without a result the old link stays.
  const edit = async () => {
    const hyperlink = await Navigation.linkEditorPage.push(link);
    if (hyperlink) await editing.change({ hyperlink });
  };
  return <EditorRow label={editing.text(item.label)} onTap={() => void edit()} />;
});
