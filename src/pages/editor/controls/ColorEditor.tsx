/*
 * Shows a colour property as a row with a sample, and opens a palette page to change it. The
 * picker knows nothing of elements: it gets a function to read the colour and one to set it, which
 * lets the border's page use it too.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { ColorPalette } from '../../../widgets/choice/colorChoice';
import { ColorBoxWidget } from '../../../widgets/states/indicators';
import type { ControlProps } from '../sidebar/ElementEditing';
import { ColorQmEditor } from '../sidebar/properties';
import { EditorRow } from '../sidebar/rows';

export const ColorEditorWidget = observer(({ item, editing }: ControlProps<'element::color' | 'element::textColor'>) => {
  const { label, propertyName, isTransparentEnabled } = item;
  const color = () => editing.element.get(propertyName, ColorQmEditor)?.value;
  const shown = color();
  // Only undefined hides the row; an empty text is still a colour value to show.
  if (shown === undefined) return null;
  // Replaces the whole property, marking any picked colour as custom.
  const choose = (value: string) => void editing.change({ [propertyName]: { value, origin: 'custom' } });
  const open = () => editing.open(label, () => <ColorPicker color={color} onChange={choose} transparent={isTransparentEnabled} />);
  return <EditorRow label={editing.text(label)} onTap={open}><ColorBoxWidget color={shown} /></EditorRow>;
});

interface PickerProps {
  /** Is read again whenever the element changes. */
  color: () => string | undefined;
  onChange: (color: string) => void;
  transparent?: boolean;
}

/** Stays open, so that colours can be compared. */
export const ColorPicker = observer(({ color, ...palette }: PickerProps) => (
  <View style={{ paddingHorizontal: 12, paddingVertical: 20 }}><ColorPalette selected={color() ?? ''} {...palette} /></View>
));
