// The body of a list page:
//   <PagedListPage list={c.tags} search={bound(c, 'search')} row={(tag) => <TagRow tag={tag} onRemove={c.remove} />} />
// See FilterListWidget for the bar, choice/filters for its ready-made filters and listItems for rows.
import { LegendList } from '@legendapp/list/react-native';
import { observer } from 'mobx-react-lite';
import { type ReactElement, type ReactNode, useCallback, useEffect } from 'react';
import { ActivityIndicator, type NativeScrollEvent, ScrollView, Text, View } from 'react-native';
import type { PagedList } from '../../global/data/pagedList';
import { strings } from '../../l10n';
import { makeStyles, useTheme } from '../../styles/theme';
import { DividerWidget } from '../boxes/listItems';
import { QmTextButton } from '../controls/buttons';
import { EmptyContent, ErrorContent, LoadingState } from '../states/states';
import { byPlace } from './byPlace';
import { type FilterBarProps, FilterListWidget } from './FilterListWidget';
import { ScrollFrame } from './ScrollFrame';

interface Props<T> extends FilterBarProps {
  list: PagedList<T>;
  /** In place of loading only the list anew. */
  onRefresh?: () => Promise<unknown>;
  /** What it reads from controllers it follows by itself. A row with a state of its own takes the item's id as its `key`. */
  row: (item: T) => ReactNode;
  /** The text when a search finds nothing. */
  noMatch?: (search: string) => string;
  /** What is searched for, where the page has a search field of its own. */
  searched?: string;
  /** Stands above the filter bar, or in its place. */
  header?: ReactNode;
  /** Stands above the rows and scrolls with them. */
  top?: ReactElement;
  /** Lines between the rows. */
  divided?: boolean;
  /** Runs once the user sees the list as the service has it by now, and not only what a search has found in it. */
  onSeen?: (rows: readonly T[]) => void;
}

export const PagedListPage = observer(<T,>({ list, onRefresh = list.refresh, row, noMatch, searched, header, top, divided, onSeen, ...bar }: Props<T>) => {
  const s = useStyles();
  const { search, filters } = bar;
  useEffect(list.more, [list]);
  const isWhole = !list.isFirst && !search?.value;
  useEffect(() => {
    if (isWhole) onSeen?.(list.items);
  }, [isWhole, onSeen]);
  const renderItem = useCallback(({ item }: { item: T }) => <Row item={item} row={row} />, [row]);
  const rows = list.isFirst && list.state === 'error' ? [] : list.items;
  const above = top && <View style={s.top}>{top}</View>;
  const hasBar = search !== undefined || filters !== undefined;
  return (
    <ScrollFrame onRefresh={onRefresh} header={(hasBar || header) && <>{header}{hasBar && <FilterListWidget {...bar} />}</>}>
      {({ contentContainerStyle, style, ...scroll }) => {
        const content = [contentContainerStyle, s.content];
        if (rows.length === 0) {
          return (
            <ScrollView {...scroll} style={style} contentContainerStyle={content}>
              {above}
              <Instead list={list} onRefresh={onRefresh} search={search?.value ?? searched} noMatch={noMatch} />
            </ScrollView>
          );
        }
        return (
          <LegendList
            {...scroll} data={rows} renderItem={renderItem} keyExtractor={byPlace} extraData={row} recycleItems estimatedItemSize={80} contentContainerStyle={content} style={[s.list, style]}
            onEndReached={list.more} onEndReachedThreshold={1} keyboardShouldPersistTaps="handled" keyboardDismissMode="on-drag"
            ItemSeparatorComponent={divided ? Divider : undefined} ListHeaderComponent={above} ListFooterComponent={<Below list={list} />}
            onScroll={(event) => {
              scroll.onScroll(event);
              if (isNearEnd(event.nativeEvent)) list.more();
            }}
          />
        );
      }}
    </ScrollFrame>
  );
});

/** The list component tells of its end by itself, but can miss it where a quick scroll leads there. */
const isNearEnd = ({ contentSize, contentOffset, layoutMeasurement }: NativeScrollEvent) =>
  contentSize.height - contentOffset.y <= 2 * layoutMeasurement.height;

const Row = observer(<T,>({ item, row }: { item: T; row: (item: T) => ReactNode }) => {
  const s = useStyles();
  return <View style={s.row}>{row(item)}</View>;
});

const Divider = () => {
  const s = useStyles();
  return <View style={s.row}><DividerWidget /></View>;
};

interface InsteadProps<T> {
  list: PagedList<T>;
  onRefresh: () => Promise<unknown>;
  search?: string;
  noMatch?: (search: string) => string;
}

/** What shows while there are no rows. */
const Instead = observer(<T,>({ list, onRefresh, search, noMatch }: InsteadProps<T>) => {
  const s = useStyles();
  return (
    // There while a search goes on: a screen reader tells only what changes in a place that it knows.
    <View role="status" style={s.instead}>
      {list.state === 'loading' ? <LoadingState />
        : list.state === 'error' ? <ErrorContent onRefresh={onRefresh} />
        : <EmptyContent message={search && noMatch ? noMatch(search) : strings.noResultsText} />}
    </View>
  );
});

/** Below the rows: the next page is on its way, or has failed. */
const Below = observer(<T,>({ list }: { list: PagedList<T> }) => {
  const s = useStyles();
  const { colors } = useTheme();
  if (list.isFirst || list.state === 'done') return null;
  return (
    <View style={s.below}>
      {list.state === 'loading'
        ? <ActivityIndicator size={28} color={colors.see_dodgerBlue} />
        : (
          <>
            <Text style={s.failed}>{strings.itLooksLikeIssue}</Text>
            <QmTextButton text={strings.refresh} onTap={() => void list.run()} />
          </>
        )}
    </View>
  );
});

const useStyles = makeStyles((t) => ({
  list: { flex: 1 },
  content: { paddingBottom: 20 },
  row: { paddingHorizontal: 10 },
  top: { paddingHorizontal: 20, paddingVertical: 10 },
  instead: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 20 },
  below: { alignItems: 'center', gap: 8, padding: 20 },
  failed: { ...t.text.bodyText2, textAlign: 'center' },
}));
