// Pulled down at its top, the scrolling view inside refreshes:
//   <PullToRefresh onRefresh={c.refresh}>{(scroll) => <ScrollView {...scroll}>…</ScrollView>}</PullToRefresh>
import { type ReactElement, useState } from 'react';
import { RefreshControl, type RefreshControlProps, type ScrollViewProps, type ViewStyle } from 'react-native';
import { useTheme } from '../../styles/theme';
import { renewPictures } from '../pictures/messagePicture';

/** What the scrolling view inside takes. */
export interface ScrollProps extends Required<Pick<ScrollViewProps, 'onScroll' | 'scrollEventThrottle'>> {
  refreshControl?: ReactElement<RefreshControlProps>;
  contentContainerStyle: ViewStyle;
  style?: ViewStyle;
}

interface Props {
  onRefresh: () => Promise<unknown>;
  /** Height of what lies over the top of the scrolling view; the sign of the refresh shows below it. */
  top?: number;
  /** Height of what lies over its bottom. A browser's keyboard leaves nothing behind it. */
  bottom?: number;
  /** Follows how far the content is scrolled. */
  onScroll?: (y: number) => void;
  children: (scroll: ScrollProps) => ReactElement;
}

export function PullToRefresh({ onRefresh, top = 0, onScroll, children }: Props) {
  const [refreshing, setRefreshing] = useState(false);
  const refresh = () => {
    setRefreshing(true);
    renewPictures();
    void onRefresh().finally(() => setRefreshing(false));
  };
  return children({
    refreshControl: <Sign refreshing={refreshing} onRefresh={refresh} top={top} />, contentContainerStyle: { flexGrow: 1 },
    scrollEventThrottle: 16, onScroll: ({ nativeEvent }) => onScroll?.(nativeEvent.contentOffset.y),
  });
}

/** A long list adds the room above its rows to `progressViewOffset`: `top` has it already. */
function Sign({ top, ...props }: RefreshControlProps & { top: number }) {
  const { colors } = useTheme();
  return <RefreshControl {...props} progressViewOffset={top} colors={[colors.see_dodgerBlue]} progressBackgroundColor={colors.white_graphite} />;
}
