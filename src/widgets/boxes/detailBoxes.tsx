// What the boxes of details pages are made of. Their values can be selected, to copy them.
import { type ReactElement, type ReactNode, useContext, useState } from 'react';
import { Text, View } from 'react-native';
import { replacing } from '../../global/overlays';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { QmTextButton } from '../controls/buttons';
import { InfoIconWidget } from '../controls/InfoIconWidget';
import { OnTapWidget } from '../controls/OnTapWidget';
import { BoxTitle, DetailsBox } from '../page/DetailsPage';
import { BoxWidget, ListItemDateInfo } from './listItems';

interface BoxProps {
  /** The kind of thing; it shows in capitals. */
  overline: string;
  name: string;
  subtitle: string;
  date: { label: string; date?: Date };
  onTap: () => void;
  children?: ReactNode;
}

/** The card of a related thing. */
export function BoxWithTitleNoThumbnail({ overline, name, subtitle, date, onTap, children }: BoxProps) {
  const s = useStyles();
  return (
    <BoxWidget onTap={onTap}>
      <View style={s.box}>
        <Text numberOfLines={1} style={s.overline}>{overline.toUpperCase()}</Text>
        <View style={s.names}>
          <Text numberOfLines={1} style={s.name}>{name}</Text>
          <Text numberOfLines={1} style={s.small}>{subtitle}</Text>
        </View>
        <ListItemDateInfo {...date} />
      </View>
      {children}
    </BoxWidget>
  );
}

/** Shows the first three rows, and all of them when asked. */
export function ExpandableColumn({ rows }: { rows: readonly ReactNode[] }) {
  const s = useStyles();
  const title = useContext(BoxTitle);
  const [expanded, setExpanded] = useState(false);
  return (
    <View>
      {expanded ? rows : rows.slice(0, 3)}
      {rows.length > 3 && (
        <View style={s.more}>
          <QmTextButton
            testID="showMoreButton" of={title} text={expanded ? strings.showLess : strings.showMore} onTap={replacing(() => setExpanded(!expanded))}
          />
        </View>
      )}
    </View>
  );
}

export interface ValueProps {
  title: string;
  value: string;
  /** Explains the value; text with markup. */
  information?: string;
  testID?: string;
}

export function ItemValueWithTitleOnTop({ title, value, information, testID }: ValueProps) {
  const s = useStyles();
  return (
    <View style={s.item}>
      <View style={s.titleRow}>
        <Text style={[s.small, s.wide]}>{title}</Text>
        {information !== undefined && <InfoIconWidget title={title} description={information} />}
      </View>
      <Text testID={testID} selectable style={s.value}>{value}</Text>
    </View>
  );
}

export interface MessageDetailsRow {
  /** With its colon. */
  label: string;
  /** A text, or a badge. */
  value: string | ReactElement;
  maxLines?: number;
  color?: string;
  /** Makes the text a link. */
  onTap?: () => void;
}

/** A value of one line that finds no room beside its label stands below it, a long one as soon as it would get less than half of the row. */
export function MessageDetailsTextRow({ label, value, maxLines = 1, color, onTap }: MessageDetailsRow) {
  const s = useStyles();
  const isText = typeof value === 'string';
  const style = [onTap ? s.link : s.small, maxLines > 2 ? s.half : s.shrink, color !== undefined && { color }];
  const text = <Text numberOfLines={maxLines} selectable={!onTap} style={style}>{value}</Text>;
  return (
    <View style={[s.textRow, maxLines !== 2 && s.wrapped, !isText && s.badgeRow]}>
      <Text style={s.label}>{label}</Text>
      {!isText ? value : onTap ? <OnTapWidget role="link" hitPadding={6} onTap={onTap} style={s.shrink}>{text}</OnTapWidget> : text}
    </View>
  );
}

/** What a page says first of its thing. */
export function FactsBox({ facts }: { facts: readonly MessageDetailsRow[] }) {
  const s = useStyles();
  return <DetailsBox><View style={s.facts}>{facts.map((fact) => <MessageDetailsTextRow key={fact.label} {...fact} />)}</View></DetailsBox>;
}

/** The same with titles on top, which longer values need. */
export function ValuesBox({ title, values }: { title?: string; values: readonly ValueProps[] }) {
  const s = useStyles();
  return (
    <DetailsBox title={title}>
      <View style={title === undefined && s.values}>{values.map((value, i) => <ItemValueWithTitleOnTop key={i} {...value} />)}</View>
    </DetailsBox>
  );
}

/** A text under its title; what there is to say of it stands between them. */
export function TextBox({ title, text, children }: { title: string; text: string; children?: ReactNode }) {
  const s = useStyles();
  return <DetailsBox title={title}><View style={s.text}>{children}<Text selectable style={s.lines}>{text}</Text></View></DetailsBox>;
}

const useStyles = makeStyles((t) => ({
  box: { padding: 20, gap: 20 },
  overline: { ...t.text.bodyText4, color: t.colors.lightSlathe_lightSlathe },
  names: { gap: 4 },
  name: t.text.header3,
  small: t.text.bodyText4,
  more: { alignItems: 'center', paddingTop: 12 },
  item: { marginTop: 15, gap: 4 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  wide: { flex: 1, minWidth: 0 },
  value: t.text.bodyText1SB,
  textRow: { flexDirection: 'row', columnGap: 4, maxWidth: '100%' },
  wrapped: { flexWrap: 'wrap' },
  badgeRow: { alignItems: 'center' },
  label: { ...t.text.bodyText4, color: t.colors.graphite_white },
  link: t.text.link1,
  shrink: { flexShrink: 1, minWidth: 0 },
  half: { flexGrow: 1, flexBasis: '50%', minWidth: 0 },
  facts: { gap: 8 },
  text: { gap: 8, marginTop: 8 },
  lines: { ...t.text.bodyText2, color: t.colors.slathe_pidgeon, lineHeight: 24 },
  // Without a title above, the first one needs no room there.
  values: { marginTop: -15 },
}));
