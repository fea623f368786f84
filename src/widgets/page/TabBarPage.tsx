import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, Platform, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { type SceneRendererProps, TabView } from 'react-native-tab-view';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { Navigation, type PageName } from '../../navigation/Navigation';
import { PageView } from '../../navigation/Navigator';
import { useRoute } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { levelOf, onTopRoute } from '../../navigation/stack';
import { crashReporter } from '../../platform/crashReporter';
import { useTheme } from '../../styles/theme';
import { useReachable } from '../motion/reachable';
import { EmptyStateWidget } from '../states/states';
import { AppBarPage } from './appBars';
import { TabNames } from './TabNames';

export interface Tab {
  title: string;
  page: PageName;
}

interface Props {
  /** A text, or a view in its place. */
  title: ReactNode;
  /** Those that the user may see; they can change while the page is open, and all be gone. */
  tabs: readonly Tab[];
  tabToOpen?: PageName;
  bottomBar?: (tab?: PageName) => ReactNode;
  /** White or black all over, in place of the usual colour of pages. */
  white?: boolean;
}

function tellScreen(page: PageName) {
  const { screenName } = Navigation[page];
  if (screenName) find(AnalyticsController).sendCurrentScreen(screenName);
  crashReporter.addBreadcrumb({ category: 'navigation', type: 'navigation', message: `Tab selected: ${screenName ?? page}` });
}

// A browser scrolls what is only hidden when it brings something into view, and the tabs would leave their place.
const inPlace = Platform.OS === 'web' && ({ overflow: 'clip' } as unknown as ViewStyle);

interface TabPageProps extends Pick<SceneRendererProps, 'position'> {
  page: PageName;
  index: number;
  current: boolean;
}

/** The pages of the other tabs stay beside the screen. */
function TabPage({ page, index, current, position }: TabPageProps) {
  const [isHere, setHere] = useState(false);
  // After a swipe a browser's tab view tells of the new tab half a second late, and the user scrolls it at once.
  useEffect(() => {
    if (Platform.OS !== 'web') return undefined;
    const listener = position.addListener(({ value }) => setHere(Math.abs(value - index) < 0.02));
    return () => position.removeListener(listener);
  }, [position, index]);
  return <View ref={useReachable(current || isHere)} style={StyleSheet.absoluteFill}><PageView name={page} /></View>;
}

/** A section made of tabs, each of which is a page of the route table. */
export const TabBarPage = observer(({ title, tabs, tabToOpen, bottomBar, white }: Props) => {
  const { colors } = useTheme();
  const { width } = useWindowDimensions();
  const route = useRoute();
  const [chosen, choose] = useState(tabToOpen);
  // The first tab takes over from one that the user may not see any more.
  const current = (tabs.find(({ page }) => page === chosen) ?? tabs[0])?.page;
  useEffect(() => {
    if (!current) return;
    choose(current);
    Keyboard.dismiss();
    tellScreen(current);
    const around = levelOf(route.key) === 'section' ? 'main' : route.name;
    return onTopRoute((name) => {
      if (name === around) tellScreen(current);
    });
  }, [current]);

  const color = white ? colors.white_black : colors.cloud_bunker;
  return (
    <AppBarPage title={title} color={color} bottomBar={bottomBar?.(current)}>
      {current === undefined ? <EmptyStateWidget message={strings.noResultsText} /> : (
        <TabView
          // Else it takes the focus from the first field of a page that opens above.
          keyboardDismissMode="on-drag"
          lazy style={inPlace}
          navigationState={{ index: tabs.findIndex(({ page }) => page === current), routes: tabs.map((tab) => ({ key: tab.page, title: tab.title })) }}
          onIndexChange={(index) => choose(tabs[index]?.page)}
          initialLayout={{ width }}
          renderScene={({ route: { key }, position }) => (
            <TabPage page={key as PageName} index={tabs.findIndex(({ page }) => page === key)} current={key === current} position={position} />
          )}
          renderTabBar={(props) => <TabNames {...props} color={color} />}
        />
      )}
    </AppBarPage>
  );
});
