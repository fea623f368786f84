/*
 * Stacks boxes in a pull-to-refresh scroll view, with a filter bar over its top only where
 * `filters` is given. ScrollFrame hands its scroll props, ref and top padding to the render
 * function. All of them must reach the ScrollView, or the header would cover the first box and
 * wouldn't move with the content.
 */
import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { EmptyContent } from '../states/states';
import { type FilterBarProps, FilterListWidget } from './FilterListWidget';
import { ScrollFrame } from './ScrollFrame';

interface Props extends Pick<FilterBarProps, 'element' | 'filters'> {
  /** Boxes that load by themselves. Without any it says that there is nothing. */
  children?: ReactNode;
  onRefresh: () => Promise<unknown>;
}

/** A few boxes under each other, such as a report. */
export function RefreshableCardsWithHeader({ children, onRefresh, ...bar }: Props) {
  // The names `element` and `filters` stay together in `bar`, which goes on to the filter bar
  // whole.
  const s = useStyles();
  return (
    <ScrollFrame onRefresh={onRefresh} header={bar.filters && <FilterListWidget {...bar} />}>
      {(scroll) => (
        <ScrollView {...scroll}>
          {children ? <View style={s.cards}>{children}</View> : <View style={s.empty}><EmptyContent message={strings.noResultsText} /></View>}
        </ScrollView>
      )}
    </ScrollFrame>
  );
}

const useStyles = makeStyles(() => ({
  cards: { flexGrow: 1, paddingHorizontal: 20, paddingTop: 10, paddingBottom: 20, gap: 20 },
  empty: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
}));
