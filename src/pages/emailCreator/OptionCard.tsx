/*
 * Draws a titled radio group and the cards in it. Neither part keeps a state: the parent says
 * through selected which card is chosen and changes that in onTap, so it is also the parent that
 * must see to it that no two cards are selected.
 */
import type { ReactNode } from 'react';
import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget } from '../../widgets/controls/OnTapWidget';

interface GroupProps {
  label: string;
  /** How the cards stand. */
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Cards of which one can be chosen. */
export function OptionGroup({ label, style, children }: GroupProps) {
  const s = useStyles();
  return (
    <View role="radiogroup" aria-label={label}>
      <Text style={s.label}>{label}</Text>
      <View style={style}>{children}</View>
    </View>
  );
}

interface Props {
  /**
   * Goes to screen readers only. A name that should be seen has to be among the children.
   */
  label: string;
  selected: boolean;
  onTap: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function OptionCard({ label, selected, onTap, style, children }: Props) {
  const s = useStyles();
  return (
    <OnTapWidget role="radio" aria-label={label} aria-checked={selected} onTap={onTap} style={[s.card, style]}>
      {children}
      {selected && <View style={s.frame} />}
    </OnTapWidget>
  );
}

/**
 * The frame lies over the card instead of being its border, so the content doesn't move when the
 * selection changes.
 */
const useStyles = makeStyles((t) => ({
  label: { ...t.text.header3, marginBottom: 16 },
  card: t.widget.boxDecoration,
  frame: {
    position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, borderRadius: 10, borderWidth: 2, borderColor: t.colors.see_dodgerBlue, pointerEvents: 'none',
  },
}));
