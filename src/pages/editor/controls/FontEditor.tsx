/*
 * Shows the font settings that the sidebar item allows: family, size and a group of toggles. Each
 * value is read from the element under a property name that the item gives, and is written back
 * under the same name. A setting appears only if the item offers it and its value could be read.
 * The size is chosen on a page of its own, which closes after the choice.
 */
import { observer } from 'mobx-react-lite';
import type { ComponentType } from 'react';
import { Text } from 'react-native';
import * as v from 'valibot';
import { boolean, text } from '../../../api/reading';
import { strings } from '../../../l10n';
import type { IconProps } from '../../../styles/assets/icons';
import { QmAssets } from '../../../styles/QmAssets';
import { makeStyles, useTheme } from '../../../styles/theme';
import { OnTapWidget } from '../../../widgets/controls/OnTapWidget';
import type { ControlProps } from '../sidebar/ElementEditing';
import { EditorEndRow, EditorRow, ToggleElements } from '../sidebar/rows';

/**
 * The sizes offered, not a limit on what is shown: an element with size 15 shows 15 in its row,
 * though it can't be picked here.
 */
const sizes = [8, 10, 11, 12, 13, 14, 16, 18, 20, 22, 24, 26, 28, 32, 36, 40, 44, 48, 52, 56, 60, 64, 68, 72, 76, 80, 84, 88, 92, 96, 100];
/**
 * A missing or null value counts as off, so a style that was never set still gets a button, and
 * the first tap sends true.
 */
const onOrOff = v.nullish(boolean, false);

export const FontEditorWidget = observer(({ item, editing }: ControlProps<'element::font'>) => {
  const { text: style } = useTheme();
  const { element } = editing;
  const family = element.get(item.fontFamilyPropertyName, text);
  const size = element.get(item.fontSizePropertyName, v.number());
  // The property name is taken from the item, so the picker itself only has to hand back a number.
  const chooseSize = () => editing.open(strings.editorFontSize, () => (
    <FontSizePicker
      onChange={(chosen) => {
        void editing.change({ [item.fontSizePropertyName]: chosen });
        editing.back();
      }}
    />
  ));
  // Gives a list of one button or of none, so that the calls below can be spread into one array
  // without gaps. Each tap sends the opposite of the state drawn: bold on sends false.
  const toggle = (isOffered: boolean, property: string, name: string, icon: ComponentType<IconProps>) => {
    const isOn = element.get(property, onOrOff);
    return isOffered && isOn !== undefined ? [{ name, icon, isOn, onTap: () => void editing.change({ [property]: !isOn }) }] : [];
  };
  // Superscript and subscript share the one flag showIndex, so they appear together, but each has
  // its own property. Tapping one sends only that one; nothing here turns the other off.
  const toggles = [
    ...toggle(item.showBold, item.isBoldPropertyName, strings.editorBold, QmAssets.textBoldIcon),
    ...toggle(item.showItalic, item.isItalicPropertyName, strings.editorItalic, QmAssets.textItalicIcon),
    ...toggle(item.showUnderline, item.isUnderlinePropertyName, strings.editorUnderline, QmAssets.textUnderlineIcon),
    ...toggle(item.showStrikethrough, item.isStrikethroughPropertyName, strings.editorStrikethrough, QmAssets.textStrikethroughIcon),
    ...toggle(item.showIndex, item.isSuperscriptPropertyName, strings.editorSuperscript, QmAssets.textIndexUpIcon),
    ...toggle(item.showIndex, item.isSubscriptPropertyName, strings.editorSubscript, QmAssets.textIndexDownIcon),
  ];
  // Family and size hang on the same flag but on separate values, so one can show without the
  // other. The family has no onTap and is only displayed. With no toggles left, their row is
  // dropped too.
  return (
    <>
      {item.hasFontFamilySettings && family !== undefined && <EditorRow label={strings.editorFont}><Text style={style.header3}>{family}</Text></EditorRow>}
      {item.hasFontFamilySettings && size !== undefined && (
        <EditorRow label={strings.editorFontSize} onTap={chooseSize}><Text style={style.header3}>{size}</Text></EditorRow>
      )}
      {toggles.length > 0 && <EditorEndRow><ToggleElements multiple toggles={toggles} /></EditorEndRow>}
    </>
  );
});

function FontSizePicker({ onChange }: { onChange: (size: number) => void }) {
  const s = useStyles();
  // The size serves as the key, so a number may stand in the list only once.
  return sizes.map((size) => (
    <OnTapWidget key={size} style={({ pressed }) => [s.size, pressed && s.pressed]} onTap={() => onChange(size)}>
      <Text style={s.number}>{size}</Text>
    </OnTapWidget>
  ));
}

const useStyles = makeStyles((t) => ({
  size: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 16 },
  pressed: { opacity: 0.6 },
  number: { ...t.text.header3, color: t.colors.slathe_lightSlathe },
}));
