// The app's own tick box and switch. They show the value that they are given and report taps; the parent keeps the value.
// Where a change takes time, hand back its promise: onChange={c.setActive} with an async method. See useFlip.
import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { showErrorSnackBar } from '../../global/overlays';
import { makeStyles } from '../../styles/theme';
import { InfoIconWidget } from './InfoIconWidget';
import { OnTapWidget } from './OnTapWidget';
import { type OnFlip, useFlip } from './useFlip';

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

export function NeumorphCheckbox({ value, label, onChange }: ControlProps & { onChange: OnFlip }) {
  const s = useStyles();
  const { shown, waiting, flip } = useFlip(value, onChange);
  return (
    <OnTapWidget role="checkbox" aria-checked={shown} aria-busy={waiting} aria-label={label} hitPadding={20} style={s.boxTarget} onTap={flip}>
      <CheckboxFace ticked={shown} />
    </OnTapWidget>
  );
}

export interface SwitchProps extends ControlProps {
  /** Without it the switch is disabled. */
  onChange?: OnFlip;
  /** Why it is disabled: a tap tells. */
  disabledMessage?: string;
  testID?: string;
}

export function NeumorphSwitch({ value, label, onChange, disabledMessage, testID }: SwitchProps) {
  const s = useStyles();
  const { shown, waiting, flip } = useFlip(value, onChange);
  const explain = disabledMessage === undefined ? undefined : () => showErrorSnackBar(disabledMessage);
  return (
    <OnTapWidget
      role="switch" aria-checked={shown} aria-busy={waiting} aria-disabled={!onChange} aria-label={label} testID={testID}
      hitPadding={{ horizontal: 0, vertical: 8 }} style={s.track}
      onTap={flip ?? explain}
    >
      <View style={[s.face, shown ? s.faceOn : s.faceOff]} />
      <Animated.View style={[s.knob, { transform: [{ translateX: shown ? 23 : 3 }] }, !onChange && s.knobDisabled]} />
    </OnTapWidget>
  );
}

interface CheckboxRowProps {
  text: string;
  textStyle?: TextStyle;
  value: boolean;
  onChange: OnFlip;
  testID?: string;
}

/** A tick box with its text; the whole row takes taps. */
export function QmCheckboxWidget({ text, textStyle, value, onChange, testID }: CheckboxRowProps) {
  const s = useStyles();
  const { shown, waiting, flip } = useFlip(value, onChange);
  return (
    <OnTapWidget role="checkbox" aria-checked={shown} aria-busy={waiting} aria-label={text} testID={testID} style={s.row} hitPadding={4} onTap={flip}>
      <CheckboxFace ticked={shown} />
      <Text style={[s.label, textStyle, s.wide]}>{text}</Text>
    </OnTapWidget>
  );
}

/** A switch, what it switches, and a button that explains it where that is needed. */
export function SwitchInfoRow({ info, ...control }: SwitchProps & { info?: string }) {
  const s = useStyles();
  return (
    <View style={s.infoRow}>
      <NeumorphSwitch {...control} />
      <Text style={[s.infoLabel, s.wide]}>{control.label}</Text>
      {info !== undefined && <InfoIconWidget title={control.label} description={info} />}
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
  boxTarget: { borderRadius: 2 },
  track: { width: 40, height: 20, borderRadius: 10, justifyContent: 'center' },
  // A soft shade at the top and the left, as if the face were pressed in.
  face: { ...StyleSheet.absoluteFill, borderRadius: 10, boxShadow: 'inset 1.5px 1px 1.5px 0px #00000069' },
  faceOn: { backgroundColor: t.colors.sky_azure },
  faceOff: { backgroundColor: t.colors.switchOff },
  knob: { width: 14, height: 14, borderRadius: 7, backgroundColor: t.colors.white, boxShadow: '0px 2px 2px 1px #00000042', ...moving },
  knobDisabled: { backgroundColor: '#FFFFFF99' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingVertical: 8 },
  infoRow: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  wide: { flex: 1 },
  label: { ...t.text.bodyText4, color: t.colors.slathe_lightSlathe },
  infoLabel: t.text.bodyText1SB,
}));
