import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { EmptyContent, LoadingState } from '../states/states';
import { type FilterBarProps, FilterListWidget } from './FilterListWidget';
import { ScrollFrame } from './ScrollFrame';

interface Props extends Pick<FilterBarProps, 'element' | 'filters'> {
  /** None shows that there is nothing. */
  cards: readonly ReactNode[];
  /** Shows the wait in their place; boxes that load by themselves do without. */
  loading?: boolean;
  onRefresh: () => Promise<unknown>;
}

/** A few boxes that are loaded in one piece, such as a report. */
export function RefreshableCardsWithHeader({ cards, loading, onRefresh, ...bar }: Props) {
  const s = useStyles();
  return (
    <ScrollFrame onRefresh={onRefresh} header={bar.filters && <FilterListWidget {...bar} />}>
      {(scroll) => (
        <ScrollView {...scroll}>
          {loading ? <LoadingState /> : cards.length > 0
            ? <View style={s.cards}>{cards}</View>
            : <View style={s.empty}><EmptyContent message={strings.noResultsText} /></View>}
        </ScrollView>
      )}
    </ScrollFrame>
  );
}

const useStyles = makeStyles(() => ({
  cards: { paddingHorizontal: 20, paddingTop: 10, paddingBottom: 20, gap: 20 },
  empty: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
}));
