/*
 * Draws the small framed controls of a filter bar: a button, a search field and a cross that
 * clears. The frame gives only border, background and width, so that a tap area or a text field
 * can stand in it with the cross beside it. Nothing here keeps state: the text and the active look
 * come in as props, and taps go out through the callbacks.
 */
import type { ComponentRef, ReactNode, Ref } from 'react';
import { Text, TextInput, type TextInputProps, View } from 'react-native';
import { replacing } from '../../global/overlays';
import { strings } from '../../l10n';
import { fonts } from '../../styles/fonts';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { OnTapWidget } from '../controls/OnTapWidget';

interface FrameProps {
  active?: boolean;
  /** Takes the free width. */
  wide?: boolean;
  children: ReactNode;
}

/**
 * Exactly one of `active` and `rest` applies, and only `rest` has a shadow, so an active chip lies
 * flat. `wide` comes on top of either.
 */
export function ChipFrame({ active, wide, children }: FrameProps) {
  const s = useStyles();
  return <View style={[s.frame, active ? s.active : s.rest, wide && s.wide]}>{children}</View>;
}

interface ChipProps {
  text: string;
  onTap: () => void;
  /** What a screen reader says, where the text alone doesn't tell. */
  label?: string;
  leading?: ReactNode;
  /** Adds a cross that takes away what the chip stands for. */
  onClear?: () => void;
  active?: boolean;
  /**
   * Longer text is cut off on its single line, so that one chip can't push the others away.
   */
  maxTextWidth?: number;
  testID?: string;
}

/** The small button of the filter bars. */
export function ChipsWidget({ text, onTap, label = text, leading, onClear, active, maxTextWidth = 140, testID }: ChipProps) {
  const s = useStyles();
  // The cross stands beside the tap area and not within it, so clearing doesn't count as a tap on
  // the chip too.
  return (
    <ChipFrame active={active}>
      <OnTapWidget
        testID={testID} aria-label={label} hitPadding={{ horizontal: 0, vertical: 6 }} onTap={onTap}
        style={({ pressed }) => [s.tap, pressed && s.pressed]}
      >
        {leading}
        <Text numberOfLines={1} style={[s.text, { maxWidth: maxTextWidth }]}>{text}</Text>
      </OnTapWidget>
      {onClear && <ClearIcon of={label} onTap={onClear} />}
    </ChipFrame>
  );
}

/** The search field inside a chip. */
export function ChipInput(props: TextInputProps & { value: string; ref?: Ref<ComponentRef<typeof TextInput>> }) {
  const s = useStyles();
  const { colors } = useTheme();
  // The props come after the defaults, so a caller can replace the test ID, the role or the hint's
  // colour. `style` comes after the props, so a style passed in has no effect. The font follows
  // `value`, which the caller must therefore keep up to date.
  return (
    <TextInput
      testID="searchTextField" role="searchbox" placeholderTextColor={colors.lightSlathe_lightSlathe} {...props}
      style={[s.input, props.value === '' && s.empty]}
    />
  );
}

/** `of` names what it clears, for screen readers. */
export function ClearIcon({ of, onTap }: { of: string; onTap: () => void }) {
  const s = useStyles();
  const { colors } = useTheme();
  return (
    <OnTapWidget testID="clearSearchTextField" aria-label={`${strings.clear}: ${of}`} hitPadding={6} style={s.clear} onTap={replacing(onTap)}>
      <QmAssets.xIcon size={18} color={colors.lightSlathe_lightSlathe} />
    </OnTapWidget>
  );
}

/**
 * The heights belong together: 33 of the tap area and a border of 1 above and below make the
 * frame's 35.
 */
const useStyles = makeStyles((t) => ({
  frame: { flexDirection: 'row', alignItems: 'center', minHeight: 35, borderRadius: 4, borderWidth: 1, borderColor: t.colors.see_dodgerBlue },
  rest: { backgroundColor: t.colors.cloud_bunker, boxShadow: `0px 2px 4px ${t.colors.fabShadowColor}` },
  active: { backgroundColor: t.colors.fog_ebonyClay },
  wide: { flex: 1, paddingLeft: 8 },
  tap: { flexDirection: 'row', alignItems: 'center', gap: 5, minHeight: 33, paddingHorizontal: 8, borderRadius: 3 },
  pressed: { backgroundColor: t.colors.fog_ebonyClay },
  text: { ...t.text.bodyText3, color: t.colors.see_dodgerBlue },
  input: { ...t.text.bodyText3, color: t.colors.see_dodgerBlue, flex: 1, minWidth: 0, padding: 8, outlineStyle: 'solid', outlineWidth: 0 },
  // A hint has the font of its field.
  empty: { fontFamily: fonts.regular },
  clear: { paddingRight: 8, paddingLeft: 2, paddingVertical: 8 },
}));
