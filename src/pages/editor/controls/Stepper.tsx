// A number between two buttons. A tap changes it by one; held down, a button goes on by itself, faster and faster:
//   <StepperRow label={editing.text(item.label)} value={width} maximum={20} onChange={(to) => editing.changeSoon({ width: to })} />
import { useEffect, useEffectEvent, useState } from 'react';
import { Text, View } from 'react-native';
import { QmAssets } from '../../../styles/QmAssets';
import { makeStyles } from '../../../styles/theme';
import { OnTapWidget } from '../../../widgets/controls/OnTapWidget';
import { EditorRow } from '../sidebar/rows';
import { stepAfter, stepped } from './steps';

/** In milliseconds: after that a press is a hold, and so often it repeats. */
const pace = 300;

interface Props {
  /** A text of the web editor's is undefined until it is known. */
  label: string | undefined;
  value: number;
  maximum: number;
  onChange: (value: number) => void;
}

export function Stepper({ label = '', value, maximum, onChange }: Props) {
  const s = useStyles();
  const [held, setHeld] = useState<1 | -1>();
  const step = (by: number) => {
    const next = stepped(value, by, maximum);
    if (next !== value) onChange(next);
  };
  const repeat = useEffectEvent(step);
  useEffect(() => {
    if (!held) return;
    let time = 0;
    const timer = setInterval(() => {
      repeat(held * stepAfter(time));
      time += pace;
    }, pace);
    return () => clearInterval(timer);
  }, [held]);

  const button = (direction: 1 | -1) => (
    <OnTapWidget
      aria-label={`${label} ${direction > 0 ? '+' : '−'}`} hitPadding={{ horizontal: 0, vertical: 6 }}
      style={({ pressed }) => [s.button, pressed && s.pressed]}
      onTap={() => step(direction)} delayLongPress={pace} onLongPress={() => setHeld(direction)} onPressOut={() => setHeld(undefined)}
    >
      {direction > 0 ? <QmAssets.plusMiniIcon /> : <QmAssets.minusMiniIcon />}
    </OnTapWidget>
  );
  return (
    <View style={s.stepper}>
      {button(-1)}
      <Text role="spinbutton" aria-label={label} aria-valuemin={0} aria-valuemax={maximum} aria-valuenow={Math.trunc(value)} style={s.value}>
        {Math.trunc(value)}
      </Text>
      {button(1)}
    </View>
  );
}

export const StepperRow = (props: Props) => <EditorRow label={props.label}><Stepper {...props} /></EditorRow>;

const useStyles = makeStyles((t) => ({
  stepper: { flexDirection: 'row', alignItems: 'center', borderRadius: 4, borderWidth: 1, borderColor: t.colors.silver_slathe },
  button: { width: 48, height: 36, alignItems: 'center', justifyContent: 'center' },
  pressed: { backgroundColor: t.colors.silver_slathe },
  value: { ...t.text.header3, minWidth: 36, textAlign: 'center' },
}));
