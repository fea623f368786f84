// The rows and cards of lists, and the small parts at their bottom.
import type { ReactNode } from 'react';
import { Text, type TextProps, View } from 'react-native';
import { toLongDateTimeFormat } from '../format/dates';
import { getLocalizedAmount } from '../format/money';
import { strings } from '../l10n';
import { QmAssets } from '../styles/QmAssets';
import { makeStyles, useTheme } from '../styles/theme';
import { showSingleChoice } from './choice/singleChoice';
import { OnTapWidget } from './OnTapWidget';
import { ExternalThumbnail, QmFileThumbnail, QmThumbnail } from './Thumbnails';

/**
 * The props come after the default, so a caller could allow more lines. Otherwise long text is cut
 * off and doesn't make its row higher.
 */
const Line = (props: TextProps) => <Text numberOfLines={1} {...props} />;

interface BoxProps {
  onTap?: () => void;
  testID?: string;
  children: ReactNode;
}

/** The card that boxes of lists and details pages are drawn on; without an action it is only a card. */
export function BoxWidget({ onTap, testID, children }: BoxProps) {
  // The action decides which view is built, so a card without one shows no pressed look either.
  // While pressed, `s.pressed` comes after `s.box`, so its background and corners win.
  const s = useStyles();
  if (!onTap) return <View testID={testID} style={s.box}>{children}</View>;
  return <OnTapWidget testID={testID} onTap={onTap} style={({ pressed }) => [s.box, pressed && s.pressed]}>{children}</OnTapWidget>;
}

interface ItemProps {
  title: string;
  subtitle?: string;
  third?: string;
  onTap?: () => void;
}

/**
 * The fragment puts the texts straight into the caller's container, whose layout then applies to
 * each of them. Only undefined leaves a line out: an empty string still gives a Text with its top
 * margin of 4.
 */
function Lines({ title, subtitle, third }: ItemProps) {
  const s = useStyles();
  return (
    <>
      <Line style={s.title}>{title}</Line>
      {subtitle !== undefined && <Line style={s.line}>{subtitle}</Line>}
      {third !== undefined && <Line style={s.line}>{third}</Line>}
    </>
  );
}

interface ListBoxProps extends ItemProps {
  /** Stands at the bottom of the texts, such as a date. */
  bottom?: ReactNode;
  /** Stands below it all, such as the statistics. */
  children?: ReactNode;
}

interface ThumbnailBoxProps extends ListBoxProps {
  /**
   * Goes to QmThumbnail together with `relative`, which tells how the address is to be read.
   */
  thumbnail: string;
  /** The thumbnail is a path of the service's API. */
  relative?: boolean;
  /** Stands above the rest. */
  header?: ReactNode;
}

/**
 * What remains in `texts` is the title, subtitle and third line. `onTap` is taken out for the box,
 * so the header and the children lie within the tap area too.
 */
export function ListBoxDefault({ thumbnail, relative, header, bottom, onTap, children, ...texts }: ThumbnailBoxProps) {
  const s = useStyles();
  // The texts have a View of their own because `s.tall` spreads its children apart: as one block
  // they stay at the top, while `bottom` goes to the lower edge of at least 104. Leave `header`
  // undefined where there is none, as null would draw nothing and still take away the row's top
  // padding.
  return (
    <View style={s.item}>
      <BoxWidget testID="listBoxDefault" onTap={onTap}>
        {header}
        <View style={[s.row, header !== undefined && s.underHeader]}>
          <QmThumbnail address={thumbnail} relative={relative} />
          <View style={s.tall}>
            <View><Lines {...texts} /></View>
            {bottom}
          </View>
        </View>
        {children}
      </BoxWidget>
    </View>
  );
}

export function ListBoxNoThumbnail({ bottom, onTap, children, ...texts }: ListBoxProps) {
  const s = useStyles();
  // There is no minimum height here, so the card is as high as its texts. `bottom` is checked
  // first because its wrapper brings a margin of 20, which would otherwise show as a gap under the
  // texts.
  return (
    <View style={s.item}>
      <BoxWidget testID="listBoxNoThumbnail" onTap={onTap}>
        <View style={s.block}>
          <Lines {...texts} />
          {bottom !== undefined && <View style={s.bottom}>{bottom}</View>}
        </View>
        {children}
      </BoxWidget>
    </View>
  );
}

interface ActionsBoxProps<T> extends ItemProps {
  /** Address of the preview. */
  preview?: string;
  /** Stands in where there is no preview. */
  icon: ReactNode;
  /**
   * `label` names an item in the choice, and `onAction` gets the chosen item itself, not its index
   * or its label. Left out, there is no button.
   */
  actions?: { items: readonly T[]; label: (action: T) => string; onAction: (action: T) => void };
}

/** A file or folder, with a button for what can be done with it. */
export function ListBoxWithActions<T>({ preview, icon, actions, onTap, ...texts }: ActionsBoxProps<T>) {
  const s = useStyles();
  // The parts are taken from `actions` at the tap, so the choice ends with the callback it began
  // with, even if the row has been drawn anew meanwhile. Undefined means that nothing was chosen,
  // so it can't serve as an action itself.
  const choose = async ({ items, label, onAction }: NonNullable<typeof actions>) => {
    const action = await showSingleChoice({ title: strings.selectAction, items, label });
    if (action !== undefined) onAction(action);
  };
  // The row and the button are siblings, so a tap on the button doesn't open the file. That makes
  // two tap areas on one card, which is why the outer View draws the box itself and BoxWidget
  // isn't used. `s.wide` lets a long title shrink, so that it can't push the button out.
  return (
    <View style={[s.item, s.box, s.withActions]}>
      <OnTapWidget testID="listBoxDefault" onTap={onTap} style={({ pressed }) => [s.row, s.wide, pressed && s.pressed]}>
        <QmFileThumbnail address={preview} icon={icon} />
        <View style={[s.wide, s.file]}><Lines {...texts} /></View>
      </OnTapWidget>
      {actions && (
        <OnTapWidget aria-label={`${strings.selectAction}: ${texts.title}`} style={s.more} onTap={() => void choose(actions)}>
          <QmAssets.moreIcon />
        </OnTapWidget>
      )}
    </View>
  );
}

interface EcommerceProps extends ListBoxProps {
  /** Address of a picture outside of the service. */
  picture?: string;
  /** Without a box there is no tap either. */
  boxed?: boolean;
}

/** Priced goods. */
export function ListBoxEcommerce({ picture, boxed = true, bottom, onTap, children, ...texts }: EcommerceProps) {
  const s = useStyles();
  // Both forms share this content; only the padding of the row differs, being tighter without a
  // box.
  const content = (
    <>
      <View style={boxed ? s.row : s.plainRow}>
        <ExternalThumbnail address={picture} />
        <View style={s.tall}>
          <View><Lines {...texts} /></View>
          {bottom}
        </View>
      </View>
      {children}
    </>
  );
  return <View style={s.item}>{boxed ? <BoxWidget testID="listBoxDefault" onTap={onTap}>{content}</BoxWidget> : content}</View>;
}

export function ListItemDateInfo({ label, date, icon }: { label: string; date?: Date; icon?: ReactNode }) {
  const s = useStyles();
  // Without a date the abbreviation for a missing value takes its place, so the second line is
  // there in either case.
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
  // Both texts share this style. Without a colour the second entry is false, which React Native
  // skips, so the theme's colour stays.
  const style = [text.number3, color !== undefined && { color }];
  // The label is nested in the amount's Text, so both flow on one line: by default the label has
  // size 12 and the amount 18. Each size comes after the shared style, or the theme's would win.
  return (
    <Text style={[style, { fontSize }]}>
      {label !== undefined && <Text style={[style, { fontSize: 12 }]}>{`${label} `}</Text>}
      {getLocalizedAmount(currency, amount)}
    </Text>
  );
}

export interface ListItemStat {
  /**
   * Formatted already; the number of its characters picks the font size.
   */
  value: string;
  /**
   * Serves as the key too, so it must be unique within a row.
   */
  label: string;
}

/** A row of figures at the bottom of a card. */
export function ListItemStatsWidget({ stats }: { stats: readonly ListItemStat[] }) {
  // The size steps add up. A value of 6 characters keeps the theme's size, one of 7 gets 16, and
  // one of 11 gets `long` and `longest` together: 13 wins as the later one, while the line height
  // of 28 stays.
  const s = useStyles();
  return (
    <>
      <DividerOnBoxWidget />
      <View style={s.stats}>
        {stats.map(({ value, label }) => (
          <View key={label} style={s.stat}>
            <Line testID={label} adjustsFontSizeToFit style={[s.value, value.length > 6 && s.long, value.length > 10 && s.longest]}>{value}</Line>
            <Text style={s.statLabel}>{label}</Text>
          </View>
        ))}
      </View>
    </>
  );
}

/** A plain row. Its subtitle may take several lines. */
export function ListItemWithSubtitle({ title, subtitle, third, onTap }: ItemProps) {
  // `Lines` isn't used here because it would cut the subtitle to one line. The title and the third
  // text still keep to one.
  const s = useStyles();
  return (
    <OnTapWidget testID="listsListItem" onTap={onTap} style={({ pressed }) => [s.plain, pressed && s.pressed]}>
      <Line style={s.title}>{title}</Line>
      {subtitle !== undefined && <Text style={[s.line, s.apart]}>{subtitle}</Text>}
      {third !== undefined && <Line style={s.line}>{third}</Line>}
    </OnTapWidget>
  );
}

interface MenuItemProps {
  icon: ReactNode;
  label: string;
  onTap: () => void;
  selected?: boolean;
  /** A short text on the icon, such as a count. */
  badge?: string;
}

/** A row of a menu. */
export function SelectableItemWidget({ icon, label, onTap, selected = false, badge }: MenuItemProps) {
  const s = useStyles();
  // The label includes the badge, so "Messages" with a badge of "3" is announced as "Messages 3".
  // The badge's text doesn't grow with the system's font size, because its circle has a fixed
  // height of 20. A selected row looks just like a pressed one.
  return (
    <OnTapWidget
      aria-label={badge === undefined ? label : `${label} ${badge}`} aria-current={selected ? 'page' : undefined} onTap={onTap}
      style={({ pressed }) => [s.menuItem, (selected || pressed) && s.pressed]}
    >
      <View>
        {icon}
        {badge !== undefined && <View style={s.badge}><Text allowFontScaling={false} style={s.badgeText}>{badge}</Text></View>}
      </View>
      <Text style={[s.title, s.wide]}>{label}</Text>
    </OnTapWidget>
  );
}

/**
 * Leaves 10 free on both sides, in line with the margin of the list items, while
 * DividerOnBoxWidget runs from edge to edge.
 */
export function DividerWidget() {
  const s = useStyles();
  return <View style={s.divider} />;
}

/** An upright line between buttons. */
export function HorizontalDividerWidget({ height }: { height: number }) {
  // The line has no content that could give it a height, so the caller has to.
  const s = useStyles();
  return <View style={[s.upright, { height }]} />;
}

/** Cuts a box in two. */
export function DividerOnBoxWidget() {
  const s = useStyles();
  return <View style={s.cut} />;
}

/**
 * Where styles are combined in an array, the later one wins, so `longest` has to follow `long`,
 * and `pressed` has to follow `box`.
 */
const useStyles = makeStyles((t) => ({
  item: { margin: 10 },
  box: t.widget.boxDecoration,
  pressed: { backgroundColor: t.colors.cloud_bunker, borderRadius: 8 },
  title: t.text.header3,
  line: { ...t.text.bodyText4, marginTop: 4 },
  apart: { marginTop: 6 },
  wide: { flex: 1, minWidth: 0 },
  row: { flexDirection: 'row', padding: 20, gap: 20 },
  underHeader: { paddingTop: 0 },
  plainRow: { flexDirection: 'row', paddingLeft: 10, paddingRight: 20, paddingTop: 8, paddingBottom: 5, gap: 20 },
  tall: { flex: 1, minHeight: 104, justifyContent: 'space-between', gap: 8 },
  block: { padding: 20 },
  bottom: { marginTop: 20 },
  withActions: { flexDirection: 'row', alignItems: 'flex-end' },
  file: { minHeight: 72 },
  more: { paddingLeft: 10, paddingRight: 14, paddingTop: 14, paddingBottom: 20 },
  labelRow: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  label: t.text.header4,
  stats: { flexDirection: 'row', paddingHorizontal: 12, paddingTop: 12, paddingBottom: 20 },
  stat: { flex: 1, alignItems: 'center', paddingHorizontal: 2 },
  value: { ...t.text.number2, padding: 8, textAlign: 'center' },
  long: { fontSize: 16, lineHeight: 28 },
  longest: { fontSize: 13 },
  statLabel: { ...t.text.bodyText6, textAlign: 'center' },
  plain: { paddingLeft: 10, paddingTop: 20, paddingBottom: 16 },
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
