/*
 * Lays out a set of choices in two ways: a sheet that renders every row at once, and a full page
 * with a close button, a virtualized list and an optional search. Both leave the drawing of a row
 * to the caller and know nothing of what is selected or what a tap does. Both say so when there is
 * nothing to show.
 */
import { LegendList } from '@legendapp/list/react-native';
import { type ReactElement, type ReactNode, useState } from 'react';
import { Text, View } from 'react-native';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { OnTapWidget } from '../controls/OnTapWidget';
import { byPlace } from '../list/byPlace';
import { EmptyStateSmallWidget, EmptyStateWidget } from '../states/states';
import { ChoiceSearchWidget } from './ChoiceSearchWidget';

interface Props<T> {
  title: string;
  items: readonly T[];
  row: (item: T) => ReactElement;
  /** Stands above the rows, but not while the user searches. */
  first?: ReactElement;
  /**
   * Stands outside the scrolling list of the page, so it stays in view.
   */
  footer?: ReactNode;
}

/** The choices in a sheet, where all of them fit. */
export function ChoiceSheet<T>({ title, items, row, first, footer }: Props<T>) {
  // Nothing scrolls here and each row is mounted, which suits short lists only. Rows are keyed by
  // their place.
  const s = useStyles();
  return (
    <View style={s.sheet}>
      <Text role="heading" aria-level={2} style={s.sheetTitle}>{title}</Text>
      {first}
      {items.length > 0 ? items.map((item, i) => <View key={i}>{row(item)}</View>) : <EmptyStateSmallWidget message={strings.noResultsText} />}
      {footer && <View style={s.sheetFooter}>{footer}</View>}
    </View>
  );
}

interface PageProps<T> extends Props<T> {
  /**
   * Read only by the search; what a row shows comes from `row`.
   */
  label: (item: T) => string;
  /** Offers a search by label; `focus` starts with it. */
  search?: boolean | 'focus';
  close: () => void;
}

/** The choices on a page of their own. */
export function ChoicePage<T>({ title, items, label, row, first, footer, search, close }: PageProps<T>) {
  const s = useStyles();
  const { colors } = useTheme();
  const [text, setText] = useState('');
  const sought = text.toLowerCase();
  // Upper and lower case count the same, so "NEWS" finds "My newsletter". Spaces count as typed.
  // With an empty field the items pass through unfiltered.
  const found = text ? items.filter((item) => label(item).toLowerCase().includes(sought)) : items;
  // The list is mounted only when something is found. Therefore `first`, being its header, is
  // missing from a page without items, whereas the sheet still shows it.
  return (
    <View role="dialog" aria-modal aria-label={title} tabIndex={-1} style={s.page}>
      <View style={s.head}>
        <OnTapWidget aria-label={strings.close} style={s.close} onTap={close}>
          <QmAssets.xIcon size={24} color={colors.slathe_lightSlathe} />
        </OnTapWidget>
        <Text role="heading" aria-level={2} numberOfLines={2} style={s.title}>{title}</Text>
      </View>
      {search && (
        <View style={s.search}>
          <ChoiceSearchWidget search={{ value: text, set: setText }} autoFocus={search === 'focus'} />
        </View>
      )}
      <EmptyStateWidget message={found.length > 0 ? undefined : strings.noResultsText} />
      {found.length > 0 && (
        <LegendList
          // Each search begins at its top.
          key={text}
          data={found} keyExtractor={byPlace} renderItem={({ item }) => <View style={s.row}>{row(item)}</View>} extraData={row} estimatedItemSize={50}
          ListHeaderComponent={text || !first ? undefined : <View style={s.row}>{first}</View>}
          style={s.list} contentContainerStyle={s.rows} keyboardShouldPersistTaps="handled"
        />
      )}
      {footer && <View style={s.footer}>{footer}</View>}
    </View>
  );
}

/**
 * The list takes the height left between head and footer, which keeps the footer at the bottom.
 * The page can take focus by code, and a width of zero hides the outline that would bring.
 */
const useStyles = makeStyles((t) => ({
  sheet: { paddingHorizontal: 10, paddingTop: 10, paddingBottom: 40 },
  sheetTitle: { ...t.text.header2, padding: 10, marginBottom: 4 },
  sheetFooter: { alignItems: 'center', marginTop: 20 },
  page: { flex: 1, outlineWidth: 0 },
  head: { flexDirection: 'row', alignItems: 'center', paddingRight: 24 },
  close: { padding: 20 },
  title: { ...t.text.header2, flex: 1, minWidth: 0 },
  search: { paddingLeft: 20, paddingRight: 20, paddingBottom: 15 },
  list: { flex: 1 },
  rows: { paddingBottom: 20 },
  row: { paddingHorizontal: 10 },
  footer: { alignItems: 'center', borderTopWidth: 1, borderColor: t.colors.silver_slathe, paddingTop: 20, paddingBottom: 14, paddingHorizontal: 10 },
}));
