/*
 * Asks which element to add to the message and adds it. `addElement` clears the selection, opens
 * the sheet and waits: a tap on a tile closes the sheet with the type of that tile, and the type
 * goes on to the controller.
 */
import type { ComponentType } from 'react';
import { Text, View } from 'react-native';
import { showEditorSheet } from '../../global/overlays';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget } from '../../widgets/controls/OnTapWidget';
import type { NewElement } from './EditorBridge';
import type { EditorController } from './EditorController';

function AddElementSheet({ onChoose }: { onChoose: (type: NewElement) => void }) {
  const s = useStyles();
  // A plain function that returns elements, not a component: a component defined in here would be
  // a new type at each render, and React would mount its tiles anew. The type must be a name among
  // the editor's own element types, as EditorBridge puts it into its script.
  const tile = (type: NewElement, label: string, Icon: ComponentType) => (
    <OnTapWidget style={({ pressed }) => [s.tile, pressed && s.pressed]} onTap={() => onChoose(type)}>
      <Icon />
      <Text style={s.label}>{label}</Text>
    </OnTapWidget>
  );
  return (
    <View style={s.sheet}>
      <Text role="heading" aria-level={2} style={s.title}>{strings.editorAddElementTooltip}</Text>
      <View style={s.divider} />
      <View style={s.row}>
        {tile('Image', strings.editorImage, QmAssets.editorImageIcon)}
        {tile('Text', strings.text, QmAssets.editorTextIcon)}
      </View>
      <View style={s.row}>
        {tile('Button', strings.editorButton, QmAssets.editorButtonIcon)}
        {tile('Spacer', strings.editorSpacer, QmAssets.editorSpacerIcon)}
      </View>
      <View style={s.row}>
        {tile('Divider', strings.editorDivider, QmAssets.editorDividerIcon)}
        {/* A section of one column, which can't be added yet. */}
        <View aria-hidden style={[s.tile, s.pale]}><View style={s.column} /></View>
      </View>
    </View>
  );
}

export async function addElement(c: EditorController) {
  // Comes first, so that a change that still waits goes out before the sheet opens.
  c.unselect();
  const type = await showEditorSheet<NewElement>((close) => <AddElementSheet onChoose={close} />);
  // Closing the sheet without a choice gives no type, and nothing is added.
  if (type) c.add(type);
}

const useStyles = makeStyles((t) => ({
  sheet: { padding: 15, paddingBottom: 45, gap: 15 },
  title: t.text.header2,
  divider: { height: 1, backgroundColor: t.colors.silver_slathe },
  row: { flexDirection: 'row', gap: 15 },
  tile: {
    flex: 1, minHeight: 120, alignItems: 'center', justifyContent: 'center', gap: 6, borderRadius: 10, borderWidth: 1, borderColor: t.colors.silver_slathe,
  },
  pressed: { backgroundColor: t.colors.white_graphite },
  pale: { opacity: 0.5 },
  column: { alignSelf: 'stretch', flex: 1, marginHorizontal: 20, marginVertical: 30, borderWidth: 1, borderStyle: 'dashed', borderColor: t.colors.slathe_lightSlathe },
  label: t.text.header3,
}));
