// The rows of lists, and what their cards (see listBoxes) are made of.
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { toLongDateTimeFormat } from '../../format/dates';
import { getLocalizedAmount } from '../../format/money';
import { strings } from '../../l10n';
import { makeStyles, useTheme } from '../../styles/theme';
import { type ActionItem, ButtonWithActions } from '../controls/ButtonWithActions';
import { OnTapWidget, TapArea } from '../controls/OnTapWidget';

interface BoxProps {
  onTap?: () => void;
  testID?: string;
  children: ReactNode;
}

/** The card that boxes of lists and details pages are drawn on; without an action it is only a card. */
export function BoxWidget(props: BoxProps) {
  const s = useStyles();
  return <TapArea {...props} style={s.box} pressedStyle={s.pressedBox} />;
}

export function ListItemDateInfo({ label, date, icon }: { label: string; date?: Date; icon?: ReactNode }) {
  const s = useStyles();
  return (
    <View>
      <View style={s.labelRow}>
        {icon}
        <Text style={s.label}>{label}</Text>
      </View>
      <Text style={s.line}>{date ? toLongDateTimeFormat(date) : strings.notAvailableAbbr}</Text>
    </View>
  );
}

interface PriceProps {
  amount: number | undefined;
  /** A currency code. */
  currency: string;
  label?: string;
  fontSize?: number;
  color?: string;
}

export function ListItemPriceInfo({ amount, currency, label, fontSize = 18, color }: PriceProps) {
  const { text } = useTheme();
  const style = [text.number3, color !== undefined && { color }];
  return (
    <Text style={[style, { fontSize }]}>
      {label !== undefined && <Text style={[style, { fontSize: 12 }]}>{`${label} `}</Text>}
      {getLocalizedAmount(currency, amount)}
    </Text>
  );
}

/** What stands at the bottom of goods and orders. Without an amount it is only the date. */
export function ListItemPriceAndDate({ date, ...price }: PriceProps & { date: Date }) {
  const s = useStyles();
  return <View>{price.amount !== undefined && <ListItemPriceInfo {...price} />}<Text style={s.line}>{toLongDateTimeFormat(date)}</Text></View>;
}

export interface ListItemStat {
  value: string;
  label: string;
}

/** A row of figures at the bottom of a card. */
export function ListItemStatsWidget({ stats }: { stats: readonly ListItemStat[] }) {
  const s = useStyles();
  return (
    <>
      <DividerOnBoxWidget />
      <View style={s.stats}>
        {stats.map(({ value, label }) => (
          <View key={label} style={s.stat}>
            <Text testID={label} numberOfLines={1} adjustsFontSizeToFit style={[s.value, value.length > 6 && s.long, value.length > 10 && s.longest]}>
              {value}
            </Text>
            <Text style={s.statLabel}>{label}</Text>
          </View>
        ))}
      </View>
    </>
  );
}

interface RowProps {
  title: string;
  /** Stands below the title, such as a status. */
  badge?: ReactNode;
  subtitle?: string;
  third?: string;
  onTap?: () => void;
  /** What can be done with it, behind three dots. */
  actions?: readonly ActionItem[];
  /** One of the actions is under way. */
  loading?: boolean;
}

/** A plain row. Its subtitle may take several lines. */
export function ListItemWithSubtitle({ title, badge, subtitle, third, onTap, actions = [], loading }: RowProps) {
  const s = useStyles();
  return (
    <View style={s.row}>
      <TapArea testID="listsListItem" onTap={onTap} style={s.plain} pressedStyle={s.pressed}>
        <Text numberOfLines={1} style={s.title}>{title}</Text>
        {badge && <View style={s.apart}>{badge}</View>}
        {subtitle !== undefined && <Text style={[s.line, s.apart]}>{subtitle}</Text>}
        {third !== undefined && <Text numberOfLines={1} style={s.line}>{third}</Text>}
      </TapArea>
      {actions.length > 0 && <ButtonWithActions of={title} actions={actions} loading={loading} style={s.more} />}
    </View>
  );
}

interface MenuItemProps {
  icon: ReactNode;
  label: string;
  /** Without it the row is pale and takes no taps. */
  onTap?: () => void;
  selected?: boolean;
  /** A short text on the icon, such as a count. */
  badge?: string;
}

/** A row of a menu. */
export function SelectableItemWidget({ icon, label, onTap, selected = false, badge }: MenuItemProps) {
  const s = useStyles();
  return (
    <OnTapWidget
      aria-label={badge === undefined ? label : `${label} ${badge}`} aria-current={selected ? 'page' : undefined} onTap={onTap}
      style={({ pressed }) => [s.menuItem, (selected || pressed) && s.pressed, !onTap && s.pale]}
    >
      <View>
        {icon}
        {badge !== undefined && <View style={s.badge}><Text allowFontScaling={false} style={s.badgeText}>{badge}</Text></View>}
      </View>
      <Text style={[s.title, s.wide]}>{label}</Text>
    </OnTapWidget>
  );
}

export function DividerWidget() {
  const s = useStyles();
  return <View style={s.divider} />;
}

/** An upright line between buttons. */
export function HorizontalDividerWidget({ height }: { height: number }) {
  const s = useStyles();
  return <View style={[s.upright, { height }]} />;
}

/** Cuts a box in two. */
export function DividerOnBoxWidget() {
  const s = useStyles();
  return <View style={s.cut} />;
}

const useStyles = makeStyles((t) => ({
  box: t.widget.boxDecoration,
  pressedBox: { backgroundColor: t.colors.cloud_bunker },
  pressed: { backgroundColor: t.colors.cloud_bunker, borderRadius: 8 },
  title: t.text.header3,
  line: { ...t.text.bodyText4, marginTop: 4 },
  apart: { marginTop: 6 },
  wide: { flex: 1, minWidth: 0 },
  labelRow: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  label: { ...t.text.header4, flexShrink: 1 },
  stats: { flexDirection: 'row', paddingHorizontal: 12, paddingTop: 12, paddingBottom: 20 },
  stat: { flex: 1, alignItems: 'center', paddingHorizontal: 1 },
  value: { ...t.text.number2, paddingVertical: 8, textAlign: 'center' },
  long: { fontSize: 16, lineHeight: 28 },
  longest: { fontSize: 13 },
  statLabel: { ...t.text.bodyText6, textAlign: 'center' },
  row: { flexDirection: 'row' },
  plain: { flex: 1, minWidth: 0, paddingHorizontal: 10, paddingTop: 20, paddingBottom: 16 },
  more: { justifyContent: 'center', paddingHorizontal: 12 },
  pale: { opacity: 0.5 },
  menuItem: {
    flexDirection: 'row', alignItems: 'center', gap: 20, marginHorizontal: 10, paddingHorizontal: 20, paddingVertical: 12, borderRadius: 8,
  },
  badge: {
    position: 'absolute', top: -7, right: -7, minWidth: 20, height: 20, borderRadius: 10, paddingHorizontal: 4,
    alignItems: 'center', justifyContent: 'center', backgroundColor: t.colors.redColor,
  },
  badgeText: { ...t.text.bodyText6, color: t.colors.white },
  divider: { height: 1, marginHorizontal: 10, backgroundColor: t.colors.silver_slathe },
  upright: { width: 1, marginHorizontal: 10, backgroundColor: t.colors.silver_slathe },
  cut: { height: 1, backgroundColor: t.colors.cloud_bunker },
}));
