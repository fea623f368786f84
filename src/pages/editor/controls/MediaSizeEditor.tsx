/*
 * Edits the height and width of a picture with two steppers, a lock between them and a button that
 * restores the original size. All values come from the element under property names that the item
 * gives. The steppers send through changeSoon, the lock through change, and restoring goes by the
 * group "Size".
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import * as v from 'valibot';
import { boolean, integer } from '../../../api/reading';
import { strings } from '../../../l10n';
import { QmAssets } from '../../../styles/QmAssets';
import { makeStyles, useTheme } from '../../../styles/theme';
import { QmTextButton } from '../../../widgets/controls/buttons';
import { OnTapWidget } from '../../../widgets/controls/OnTapWidget';
import type { ControlProps } from '../sidebar/ElementEditing';
import { EditorEndRow, EditorLabel } from '../sidebar/rows';
import { Stepper } from './Stepper';

/**
 * A size that is missing or null counts as 0, so the stepper is still drawn.
 */
const length = v.nullish(v.number(), 0);

/** Height and width up to those of the picture itself. What the lock does to the other one is up to the web editor. */
export const MediaSizeEditorWidget = observer(({ item, editing }: ControlProps<'element::mediaSizeSettings' | 'element::ImageSizeSettings'>) => {
  const s = useStyles();
  const { element } = editing;
  const height = element.get(item.heightPropertyName, length);
  const width = element.get(item.widthPropertyName, length);
  const isLocked = element.get(item.isSizeLockedPropertyName, v.nullish(boolean, false));
  // All three are needed: if one can't be read, the whole control is left out rather than shown in
  // part.
  if (height === undefined || width === undefined || isLocked === undefined) return null;

  const heightLabel = editing.text(item.heightLabel);
  const widthLabel = editing.text(item.widthLabel);
  // Each stepper sends only its own property, whether locked or not. An original size that can't
  // be read gives a maximum of 0.
  const stepper = (label: string | undefined, value: number, property: string, original: string) => (
    <Stepper label={label} value={value} maximum={element.get(original, integer) ?? 0} onChange={(to) => editing.changeSoon({ [property]: to }, 300)} />
  );
  // Labels and steppers stand in two columns with the lock between them, so each label is also
  // passed to its stepper, which isn't beside it in the tree.
  return (
    <>
      <View style={s.size}>
        <View style={s.labels}>
          <View style={s.label}><EditorLabel label={heightLabel} /></View>
          <View style={s.label}><EditorLabel label={widthLabel} /></View>
        </View>
        <PadlockWidget isLocked={isLocked} onTap={() => void editing.change({ [item.isSizeLockedPropertyName]: !isLocked })} />
        <View style={s.steppers}>
          {stepper(heightLabel, height, item.heightPropertyName, item.originalHeightPropertyName)}
          {stepper(widthLabel, width, item.widthPropertyName, item.originalWidthPropertyName)}
        </View>
      </View>
      <EditorEndRow><QmTextButton text={strings.restoreOriginalSize} onTap={() => editing.restore('Size')} /></EditorEndRow>
    </>
  );
});

/** Holds the two steppers beside it together. */
function PadlockWidget({ isLocked, onTap }: { isLocked: boolean; onTap: () => void }) {
  const s = useStyles();
  const { colors } = useTheme();
  const Icon = isLocked ? QmAssets.padlockCloseIcon : QmAssets.padlockOpenIcon;
  // The bracket joins the middles of the two rows. With rows of 38 and a gap of 12 it is 50 high
  // and starts at 19, so it ends at 69, the middle of the second row (38 + 12 + 19). The half
  // points keep the 1 wide stroke inside the drawing.
  return (
    <View style={s.lock}>
      <Svg width={44} height={rowHeight + gap} style={s.bracket}>
        <Path d={`M44 0.5H16.5V${rowHeight + gap - 0.5}H44`} fill="none" stroke={colors.slathe_lightSlathe} strokeDasharray="1 5" />
      </Svg>
      <OnTapWidget role="switch" aria-checked={isLocked} aria-label={strings.editorKeepProportions} hitPadding={12} style={s.padlock} onTap={onTap}>
        <Icon />
      </OnTapWidget>
    </View>
  );
}

/**
 * Used by the labels and by the bracket alike. The bracket meets the steppers only as long as
 * these are as high as this too.
 */
const rowHeight = 38;
const gap = 12;

const useStyles = makeStyles((t) => ({
  size: { flexDirection: 'row', paddingHorizontal: 12, paddingTop: 12 },
  labels: { flex: 1, gap },
  label: { height: rowHeight, flexDirection: 'row', alignItems: 'center' },
  steppers: { gap },
  lock: { width: 50, justifyContent: 'center' },
  bracket: { position: 'absolute', top: rowHeight / 2, left: 0 },
  padlock: { alignSelf: 'flex-start', marginLeft: 4, paddingVertical: 2, backgroundColor: t.colors.cloud_bunker },
}));
