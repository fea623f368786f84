// The app's own tick box and switch. They show the value that they are given and report taps; the parent keeps the value.
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { showErrorSnackBar } from '../../global/overlays';
import { makeStyles } from '../../styles/theme';
import { InfoIconWidget } from './InfoIconWidget';
import { OnTapWidget } from './OnTapWidget';

/** The tick box alone, for rows that are tap targets themselves. */
export function CheckboxFace({ ticked }: { ticked: boolean }) {
  const s = useStyles();
  return (
    <Animated.View style={[s.box, ticked ? s.boxOn : s.boxOff]}>
      {/* The tick runs from left to right, so uncovering it looks as if it were drawn. */}
      <Animated.View style={[s.cover, { width: ticked ? 16 : 0 }]}>
        <Svg width={16} height={16}>
          <Path d="M4 8.8 6.4 11.2 12 5.6" stroke="#FFFFFF" strokeWidth={2} strokeLinecap="round" fill="none" />
        </Svg>
      </Animated.View>
    </Animated.View>
  );
}

interface ControlProps {
  value: boolean;
  /** What a screen reader calls it. */
  label: string;
}

export const NeumorphCheckbox = ({ value, label, onChange }: ControlProps & { onChange: (value: boolean) => void }) => (
  <OnTapWidget role="checkbox" aria-checked={value} aria-label={label} hitPadding={20} onTap={() => onChange(!value)}>
    <CheckboxFace ticked={value} />
  </OnTapWidget>
);

interface SwitchProps extends ControlProps {
  /** Without it the switch is disabled. */
  onChange?: (value: boolean) => void;
  /** Why it is disabled: a tap tells. */
  disabledMessage?: string;
}

export function NeumorphSwitch({ value, label, onChange, disabledMessage }: SwitchProps) {
  const s = useStyles();
  const explain = disabledMessage === undefined ? undefined : () => showErrorSnackBar(disabledMessage);
  return (
    <OnTapWidget
      role="switch" aria-checked={value} aria-disabled={!onChange} aria-label={label}
      hitPadding={{ horizontal: 0, vertical: 8 }}
      onTap={onChange ? () => onChange(!value) : explain}
    >
      <View style={[s.track, value ? s.trackOn : s.trackOff]}>
        <View style={[s.trackFace, value ? s.faceOn : s.faceOff]} />
        <Animated.View style={[s.knob, { transform: [{ translateX: value ? 23 : 3 }] }, !onChange && s.knobDisabled]} />
      </View>
    </OnTapWidget>
  );
}

interface CheckboxRowProps {
  text: string;
  value: boolean;
  onChange: (value: boolean) => void;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
}

/** A tick box with its text; the whole row takes taps. */
export function QmCheckboxWidget({ text, value, onChange, textStyle, testID }: CheckboxRowProps) {
  const s = useStyles();
  return (
    <OnTapWidget role="checkbox" aria-checked={value} aria-label={text} testID={testID} style={s.row} hitPadding={4} onTap={() => onChange(!value)}>
      <CheckboxFace ticked={value} />
      <Text style={[s.label, s.wide, textStyle]}>{text}</Text>
    </OnTapWidget>
  );
}

/** A switch, what it switches, and a button that explains it. */
export function SwitchInfoRow({ info, ...control }: SwitchProps & { info: string }) {
  const s = useStyles();
  return (
    <View style={s.infoRow}>
      <NeumorphSwitch {...control} />
      <Text style={[s.infoLabel, s.wide]}>{control.label}</Text>
      <InfoIconWidget title={control.label} description={info} />
    </View>
  );
}

const moving = { transitionProperty: ['width', 'transform', 'backgroundColor', 'borderColor'], transitionDuration: 150 };

const useStyles = makeStyles((t) => ({
  box: { width: 16, height: 16, borderRadius: 2, borderWidth: 1, overflow: 'hidden' },
  boxOn: { backgroundColor: t.colors.sky_azure, borderColor: '#FFFFFF00', boxShadow: `inset 2px 2px 0.5px 0px ${t.colors.checkbox_inner_shadow_outline_on}` },
  boxOff: {
    backgroundColor: t.colors.cloud_bunker, borderColor: t.colors.lightSlathe_lightSlathe,
    boxShadow: `inset 2px 2px 0.5px 0px ${t.colors.checkbox_inner_shadow_outline_off}`,
  },
  cover: { position: 'absolute', left: -1, top: -1, height: 16, overflow: 'hidden', ...moving },
  track: { width: 40, height: 20, borderRadius: 10, overflow: 'hidden', justifyContent: 'center' },
  trackOn: { backgroundColor: t.colors.black_blue },
  trackOff: { backgroundColor: t.colors.black_white24 },
  // Shifted, so that a rim of the track shows at the top and the left as if the face were pressed in.
  trackFace: { ...StyleSheet.absoluteFill, left: 1.5, top: 1, borderRadius: 10 },
  faceOn: { backgroundColor: t.colors.sky_azure },
  faceOff: { backgroundColor: '#FFFFFF99' },
  knob: { width: 14, height: 14, borderRadius: 7, backgroundColor: t.colors.white, boxShadow: '0px 2px 2px 1px #00000042', ...moving },
  knobDisabled: { backgroundColor: '#FFFFFF99' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingVertical: 8 },
  infoRow: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  wide: { flex: 1 },
  label: { ...t.text.bodyText4, color: t.colors.slathe_lightSlathe },
  infoLabel: t.text.bodyText1SB,
}));
