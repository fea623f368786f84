/*
 * Draws one tappable row with an icon, a title and lines below it. The caller says which row is
 * first, and a divider is put above all others, so none stands at either end of the list.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { DividerWidget } from '../../widgets/listItems';
import { OnTapWidget } from '../../widgets/OnTapWidget';

interface Props {
  /** 44 wide. */
  icon: ReactNode;
  title: string;
  /**
   * Each is cut off after one line of its own, and may repeat another, as keys go by position.
   */
  lines: readonly string[];
  /**
   * May be async: its result is dropped.
   */
  onTap: () => unknown;
  /** The others have a line above them. */
  first: boolean;
}

/** One of several things that a card lists. */
export function CardRow({ icon, title, lines, onTap, first }: Props) {
  const s = useStyles();
  return (
    <>
      {!first && <DividerWidget />}
      <OnTapWidget onTap={() => void onTap()} style={({ pressed }) => [s.row, pressed && s.pressed]}>
        <View style={s.icon}>{icon}</View>
        <View style={s.texts}>
          <Text numberOfLines={1} style={s.title}>{title}</Text>
          {lines.map((line, i) => <Text key={i} numberOfLines={1} style={s.line}>{line}</Text>)}
        </View>
      </OnTapWidget>
    </>
  );
}

/**
 * Texts begin 78 from the left: 20 of padding, 44 of icon, 14 of gap.
 */
const useStyles = makeStyles((t) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingHorizontal: 20, paddingVertical: 10 },
  pressed: { backgroundColor: t.colors.cloud_bunker },
  icon: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
  title: t.text.header3,
  line: { ...t.text.bodyText4, marginTop: 2 },
}));
