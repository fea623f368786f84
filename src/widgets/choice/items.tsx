/*
 * Draws the rows of the choosers: one that acts or chooses with a tap, and one with a tick box.
 * Neither keeps what is chosen: that comes in through the props, and a tap only calls back. A row
 * therefore changes its mark only when its owner renders it with new props.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget } from '../controls/OnTapWidget';
import { CheckboxFace } from '../controls/switches';

interface SingleProps {
  label: string;
  onTap: () => void;
  /** True or false make it one of several choices; without it, it is an action. */
  selected?: boolean;
  trailing?: ReactNode;
  /** A lower row with smaller text. */
  small?: boolean;
}

/** A row that chooses with one tap. */
export function SingleChoiceItem({ label, onTap, selected, trailing, small }: SingleProps) {
  // The background of a chosen row also shows while a row is pressed, so that a plain action,
  // which is never selected, still answers the finger.
  const s = useStyles();
  return (
    <OnTapWidget
      role={selected === undefined ? 'button' : 'radio'}
      aria-checked={selected}
      onTap={onTap}
      style={({ pressed }) => [s.single, small && s.small, (selected || pressed) && s.selected]}
    >
      <Text style={[small ? s.smallLabel : s.label, s.wide]}>{label}</Text>
      {trailing}
    </OnTapWidget>
  );
}

interface MultiProps {
  label: string;
  subtitle?: string;
  ticked: boolean;
  /**
   * Gets the state to change to, not the present one: a tap on a ticked row passes false.
   */
  onChange: (ticked: boolean) => void;
}

/** A row with a tick box. */
export function MultiChoiceItem({ label, subtitle, ticked, onChange }: MultiProps) {
  // The spoken label joins both texts, as in "News, 120 contacts", because `aria-label` takes the
  // place of the texts inside.
  const s = useStyles();
  return (
    <OnTapWidget
      role="checkbox" aria-checked={ticked} aria-label={subtitle === undefined ? label : `${label}, ${subtitle}`} onTap={() => onChange(!ticked)} style={s.multi}
    >
      <View style={s.box}><CheckboxFace ticked={ticked} /></View>
      <View style={s.wide}>
        <Text style={s.label}>{label}</Text>
        {subtitle !== undefined && <Text style={s.subtitle}>{subtitle}</Text>}
      </View>
    </OnTapWidget>
  );
}

/**
 * `minWidth: 0` lets a long label shrink and wrap in a browser, where a flex item otherwise gets
 * no narrower than its content.
 */
const useStyles = makeStyles((t) => ({
  single: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 10, paddingVertical: 15, borderRadius: 8 },
  small: { paddingVertical: 10 },
  selected: { backgroundColor: t.colors.cloud_bunker },
  multi: { flexDirection: 'row', gap: 20, paddingHorizontal: 10, paddingVertical: 15 },
  wide: { flex: 1, minWidth: 0 },
  label: t.text.header3,
  smallLabel: t.text.header4,
  subtitle: { ...t.text.bodyText4, color: t.colors.slathe_lightSlathe, marginTop: 2 },
  box: { marginTop: 3 },
}));
