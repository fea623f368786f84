import { observer } from 'mobx-react-lite';
import { createElement } from 'react';
import { View } from 'react-native';
import Animated, { useAnimatedRef, useSharedValue } from 'react-native-reanimated';
import Sortable from 'react-native-sortables';
import { DashboardController } from '../../global/home/DashboardController';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import type { DashboardItem } from '../../global/settings/SettingsService';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { makeStyles } from '../../styles/theme';
import { PullToRefresh } from '../../widgets/list/PullToRefresh';
import { useNoClickAfter } from '../../widgets/motion/swipes';
import { AppBarPage } from '../../widgets/page/appBars';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { EmptyContent } from '../../widgets/states/states';
import { type ShownCard, shownCards } from './cardTypes';

const renderItem = ({ item: { view, fixed, ...card } }: { item: ShownCard }) => (
  <Sortable.Handle mode={fixed ? 'fixed-order' : 'draggable'}>{createElement(view, { card })}</Sortable.Handle>
);

export const DashboardPage = observer(() => {
  const s = useStyles();
  const dashboard = find(DashboardController);
  const scroller = useAnimatedRef<Animated.ScrollView>();
  const cards = shownCards(dashboard.items);
  const lifted = useSharedValue(false);
  const frame = useNoClickAfter(lifted);

  const add = async () => {
    const card = await Navigation.dashboardAddItem.push();
    if (!card) return;
    find(AnalyticsController).logEvent('widget_added', { widget_name: card.type });
    dashboard.add(card);
    setTimeout(() => scroller.current?.scrollToEnd(), 300);
  };
  const move = (from: number, moved: DashboardItem[]) => {
    find(AnalyticsController).logEvent('widget_moved', { widget_name: cards[from]?.type });
    dashboard.arrange(moved.map(({ id }) => id));
  };
  return (
    <AppBarPage title={strings.dashboard} bottomBar={<MainBottomBar add={{ label: strings.addNewWidget, onTap: () => void add() }} />}>
      <PullToRefresh onRefresh={async () => dashboard.refresh()}>
        {(scroll) => (
          <Animated.ScrollView {...scroll} ref={scroller}>
            {cards.length === 0
              ? <View style={s.empty}><EmptyContent title={strings.customizeYourDashboard} message={strings.emptyDashboardText} /></View>
              : (
                <View ref={frame} style={s.cards} onPointerDown={() => lifted.set(false)}>
                  <Sortable.Grid
                    data={cards} renderItem={renderItem} keyExtractor={({ id }) => id} scrollableRef={scroller}
                    customHandle sortEnabled={cards.filter(({ fixed }) => !fixed).length > 1} dragActivationDelay={300}
                    activeItemScale={1.06} inactiveItemOpacity={1} overDrag="vertical" enableActiveItemSnap={false}
                    itemExiting={null} itemsLayoutTransitionMode="reorder"
                    onDragStart={() => lifted.set(true)}
                    onDragEnd={({ fromIndex, toIndex, data }) => fromIndex !== toIndex && move(fromIndex, data)}
                  />
                </View>
              )}
          </Animated.ScrollView>
        )}
      </PullToRefresh>
    </AppBarPage>
  );
});

const useStyles = makeStyles(() => ({
  cards: { padding: 10 },
  empty: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 40 },
}));
