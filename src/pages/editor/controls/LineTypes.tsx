/*
 * Draws the border line types, once as a small preview for a row and once as a list to pick from.
 * Both use Line, which turns a type into a dash pattern. The picker keeps no state and marks no
 * current type; it only tells its caller what was tapped.
 */
import { Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { strings } from '../../../l10n';
import { makeStyles, useTheme } from '../../../styles/theme';
import { OnTapWidget } from '../../../widgets/controls/OnTapWidget';
import type { BorderLineType } from '../sidebar/properties';

/**
 * The order in which the picker lists them.
 */
const types = ['none', 'solid', 'dashed', 'dotted'] as const;

const nameOf = (type: BorderLineType) =>
  ({ none: strings.none, solid: strings.editorLineSolid, dashed: strings.editorLineDashed, dotted: strings.editorLineDotted })[type];

interface LineProps {
  type: BorderLineType;
  width: number;
  thickness: number;
}

function Line({ type, width, thickness }: LineProps) {
  const { colors } = useTheme();
  // Pairs of stroke and gap. A dot is as long as the line is thick, so with thickness 2 the
  // pattern is "2 5": squares of 2 with gaps of 5.
  const dashes = { none: undefined, solid: undefined, dashed: '9 5', dotted: `${thickness} 5` }[type];
  // No line is drawn as a transparent one, so the preview keeps its size.
  const color = type === 'none' ? 'transparent' : colors.slathe_lightSlathe;
  // A stroke spreads evenly to both sides of its path, so the path runs at half the thickness: at
  // 2 it lies at y = 1 and fills 0 to 2, with nothing cut off.
  return (
    <Svg width={width} height={thickness}>
      <Path d={`M0 ${thickness / 2}H${width}`} stroke={color} strokeWidth={thickness} strokeDasharray={dashes} />
    </Svg>
  );
}

export function LineTypePreview({ type }: { type: BorderLineType }) {
  const s = useStyles();
  return <View role="img" aria-label={nameOf(type)} style={s.preview}><Line type={type} width={120} thickness={1} /></View>;
}

export function LineTypePicker({ onChange }: { onChange: (type: BorderLineType) => void }) {
  const s = useStyles();
  // "None" is written out, since its line would be invisible. The others show no text, so the
  // label is what tells them to a screen reader.
  return types.map((type) => (
    <OnTapWidget key={type} aria-label={nameOf(type)} onTap={() => onChange(type)} style={({ pressed }) => [s.type, pressed && s.pressed]}>
      {type === 'none' ? <Text style={s.none}>{nameOf(type)}</Text> : <Line type={type} width={200} thickness={2} />}
    </OnTapWidget>
  ));
}

const useStyles = makeStyles((t) => ({
  preview: { ...t.widget.boxEditorSmallDecoration, height: 32, justifyContent: 'center', paddingHorizontal: 8 },
  type: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 12, borderBottomWidth: 1, borderColor: t.colors.silver_slathe },
  pressed: { opacity: 0.6 },
  none: t.text.header3,
}));
