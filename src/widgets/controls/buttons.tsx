import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { strings } from '../../l10n';
import { fonts } from '../../styles/fonts';
import { makeStyles, useTheme } from '../../styles/theme';
import { OnTapWidget } from './OnTapWidget';

interface ButtonProps {
  text: string;
  /** A button without an action is pale and takes no taps. While the promise of an action runs, it shows that, and taps do nothing. */
  onTap?: () => unknown;
  /** The same for what runs elsewhere. */
  loading?: boolean;
  testID?: string;
}

/** While the promise of an action runs, `waiting` is true and taps do nothing; the button stays enabled, since it would lose the focus. */
export function useTap({ onTap, loading = false }: Pick<ButtonProps, 'onTap' | 'loading'>) {
  const [running, setRunning] = useState(false);
  const waiting = loading || running;
  const tap = () => {
    const action = onTap?.();
    if (!(action instanceof Promise)) return;
    setRunning(true);
    void action.finally(() => setRunning(false));
  };
  return { waiting, tap: waiting ? () => {} : onTap && tap };
}

interface BaseProps extends ButtonProps {
  rest: ViewStyle;
  pressed: ViewStyle;
  color: string;
}

function BaseButton({ text, onTap, loading, testID, rest, pressed, color }: BaseProps) {
  const s = useStyles();
  const { waiting, tap } = useTap({ onTap, loading });
  const enabled = tap !== undefined;
  return (
    <OnTapWidget
      testID={testID}
      aria-label={text}
      aria-busy={waiting}
      onTap={tap}
      style={(state) => [s.button, state.pressed && enabled ? pressed : rest, !enabled && s.disabled]}
    >
      <Text style={[s.label, { color }, waiting && s.hidden]}>{text}</Text>
      {waiting && (
        <View style={s.loader}>
          <ActivityIndicator size={20} color={color} />
        </View>
      )}
    </OnTapWidget>
  );
}

export function QmButton(props: ButtonProps) {
  const { widget, colors } = useTheme();
  return <BaseButton {...props} rest={widget.buttonHoverDecoration} pressed={widget.buttonDecoration} color={colors.white} />;
}

export function QmYellowButton(props: ButtonProps) {
  const { widget, colors } = useTheme();
  return (
    <BaseButton {...props} rest={widget.yellowHoverButtonDecoration} pressed={widget.yellowButtonDecoration} color={colors.graphite_graphite} />
  );
}

/** The outlined button; `color` is its fill. */
export function QmSecondButton({ color, ...props }: ButtonProps & { color?: string }) {
  const { widget, colors } = useTheme();
  const look = { ...widget.buttonSecondDecoration, paddingHorizontal: 24, paddingVertical: 12, ...(color && { backgroundColor: color }) };
  return <BaseButton {...props} rest={look} pressed={look} color={colors.see_dodgerBlue} />;
}

interface TextButtonProps extends ButtonProps {
  /** What it is for, where another one says the same: a screen reader adds it. */
  of?: string;
  color?: string;
}

/** A text that acts, as in dialogs. */
export function QmTextButton({ text, of, color, testID, ...action }: TextButtonProps) {
  const s = useStyles();
  const { colors } = useTheme();
  const { waiting, tap } = useTap(action);
  return (
    <OnTapWidget
      testID={testID} aria-label={of && `${text}: ${of}`} aria-busy={waiting} onTap={tap} hitPadding={10} style={[s.textButton, !tap && s.disabled]}
    >
      <Text style={[s.link, color !== undefined && { color }, waiting && s.hidden]}>{text}</Text>
      {waiting && <View style={s.loader}><ActivityIndicator size={16} color={color ?? colors.see_dodgerBlue} /></View>}
    </OnTapWidget>
  );
}

/** The sign-up link of the sign-in pages; switched off, it keeps its place. */
export function SignUpButton({ enabled, onTap }: { enabled: boolean; onTap: () => void }) {
  const s = useStyles();
  if (!enabled) return <View style={s.signUp} />;
  return (
    <OnTapWidget onTap={onTap} hitPadding={6} style={s.signUp}>
      <Text style={s.link}>{strings.signUpFree}</Text>
    </OnTapWidget>
  );
}

const useStyles = makeStyles((t) => ({
  button: { paddingHorizontal: 32, paddingVertical: 14, alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.4 },
  label: { fontFamily: fonts.bold, fontSize: 16, textAlign: 'center' },
  hidden: { opacity: 0 },
  loader: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  textButton: { padding: 5 },
  signUp: { paddingHorizontal: 20, paddingVertical: 10 },
  link: { ...t.text.link1, textAlign: 'center' },
}));
