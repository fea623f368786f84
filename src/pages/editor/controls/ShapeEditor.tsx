/*
 * Offers three corner shapes as a group of radio boxes. The radius is read from the element,
 * shapeOf turns it into the shape to mark, and a tap sends the full radius from the table in
 * border. No choice is kept here: the mark moves because editing shows a sent change at once.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { strings } from '../../../l10n';
import { makeStyles } from '../../../styles/theme';
import { OnTapWidget } from '../../../widgets/controls/OnTapWidget';
import type { ControlProps } from '../sidebar/ElementEditing';
import { BorderRadius } from '../sidebar/properties';
import { EditorLabel } from '../sidebar/rows';
import { type Shape, shapeOf, shapes } from './border';

export const ShapeEditorWidget = observer(({ item, editing }: ControlProps<'element::blockShape'>) => {
  const s = useStyles();
  const radius = editing.element.get('borderRadius', BorderRadius);
  if (!radius) return null;
  // Undefined for corners of a custom kind; then no box is checked.
  const selected = shapeOf(radius);
  // The corner is for the drawing alone. Rounded is drawn with 13, half of the 26 that the sample
  // is high, while a tap on it sends 999.
  const box = (shape: Shape, name: string, corner: number) => (
    <OnTapWidget
      role="radio" aria-checked={shape === selected} aria-label={name} style={[s.box, shape === selected && s.selected]}
      onTap={() => void editing.change({ borderRadius: shapes[shape] })}
    >
      <View style={[s.shape, { borderRadius: corner }]} />
    </OnTapWidget>
  );
  return (
    <View style={s.editor}>
      <EditorLabel label={editing.text(item.label)} />
      <View role="radiogroup" style={s.boxes}>
        {box('sharp', strings.editorShapeSharp, 0)}
        {box('soft', strings.editorShapeSoft, 5)}
        {box('rounded', strings.editorShapeRounded, 13)}
      </View>
    </View>
  );
});

const useStyles = makeStyles((t) => ({
  editor: { gap: 10, padding: 12, borderBottomWidth: 1, borderColor: t.colors.silver_slathe },
  boxes: { flexDirection: 'row', gap: 20 },
  box: { ...t.widget.boxEditorSmallDecoration, flex: 1, padding: 10 },
  selected: { borderColor: t.colors.see_dodgerBlue },
  shape: { height: 26, backgroundColor: t.colors.lightSlathe_lightSlathe },
}));
