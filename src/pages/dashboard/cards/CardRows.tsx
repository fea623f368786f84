/*
 * Draws a short list inside a card. The caller's row function turns each item into an icon, a
 * title, lines of text and a tap action, and dividers go between the rows. An empty list gives a
 * message instead.
 */
import { Fragment, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import { makeStyles } from '../../../styles/theme';
import { DividerWidget } from '../../../widgets/boxes/listItems';
import { OnTapWidget } from '../../../widgets/controls/OnTapWidget';
import { EmptyStateSmallWidget } from '../../../widgets/states/states';

interface Row {
  /** At most 44 wide. */
  icon: ReactNode;
  title: string;
  /** Those without a text are left out. */
  lines: readonly (string | undefined)[];
  /**
   * May return a promise. Nobody waits for it, so a failure has to be handled inside.
   */
  onTap: () => unknown;
}

interface Props<T> {
  items: readonly T[];
  row: (item: T) => Row;
  /** The text when there are none. */
  empty: string;
}

/** The few things that a card lists. */
export function CardRows<T>({ items, row, empty }: Props<T>) {
  // Stands before the early return, since hooks must run in the same order on every render, with
  // or without items.
  const s = useStyles();
  if (items.length === 0) return <EmptyStateSmallWidget message={empty} />;
  // Rows are keyed by place and lines by their text, so the lines of one row need to differ from
  // each other.
  return items.map(row).map(({ icon, title, lines, onTap }, i) => (
    <Fragment key={i}>
      {i > 0 && <DividerWidget />}
      <OnTapWidget onTap={() => void onTap()} style={({ pressed }) => [s.row, pressed && s.pressed]}>
        <View style={s.icon}>{icon}</View>
        <View style={s.texts}>
          <Text numberOfLines={1} style={s.title}>{title}</Text>
          {lines.filter(Boolean).map((line) => <Text key={line} numberOfLines={1} style={s.line}>{line}</Text>)}
        </View>
      </OnTapWidget>
    </Fragment>
  ));
}

const useStyles = makeStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingHorizontal: 20, paddingVertical: 10 },
  pressed: { backgroundColor: t.colors.cloud_bunker },
  icon: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
  title: t.text.header3,
  line: { ...t.text.bodyText4, marginTop: 2 },
}));
