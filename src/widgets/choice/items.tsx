import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget } from '../OnTapWidget';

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
  onChange: (ticked: boolean) => void;
}

/** A row with a tick box. */
export function MultiChoiceItem({ label, subtitle, ticked, onChange }: MultiProps) {
  const s = useStyles();
  return (
    <OnTapWidget role="checkbox" aria-checked={ticked} aria-label={label} onTap={() => onChange(!ticked)} style={s.multi}>
      <View style={[s.box, ticked && s.ticked]}>{ticked && <QmAssets.tickIcon size={14} />}</View>
      <View style={s.wide}>
        <Text style={s.label}>{label}</Text>
        {subtitle !== undefined && <Text style={s.subtitle}>{subtitle}</Text>}
      </View>
    </OnTapWidget>
  );
}

const useStyles = makeStyles((t) => ({
  single: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 10, paddingVertical: 15, borderRadius: 8 },
  small: { paddingVertical: 10 },
  selected: { backgroundColor: t.colors.cloud_bunker },
  multi: { flexDirection: 'row', gap: 20, paddingHorizontal: 20, paddingVertical: 15 },
  wide: { flex: 1 },
  label: t.text.header3,
  smallLabel: t.text.header4,
  subtitle: { ...t.text.bodyText4, color: t.colors.slathe_lightSlathe, marginTop: 2 },
  // Pressed into the page: the rim shows along the top and the left.
  box: {
    width: 16, height: 16, marginTop: 3, borderRadius: 2, alignItems: 'center', justifyContent: 'center',
    backgroundColor: t.colors.cloud_bunker, boxShadow: `inset 2px 2px 1px ${t.colors.checkbox_inner_shadow_outline_off}`,
  },
  ticked: { backgroundColor: t.colors.sky_azure, boxShadow: `inset 2px 2px 1px ${t.colors.checkbox_inner_shadow_outline_on}` },
}));
