/*
 * Shows the dashboard's cards, or a hint when there are none, and passes changes on to
 * DashboardController. New cards come from the page that add opens, new orders from MovableCards.
 * Both changes are logged before they are made.
 */
import { observer } from 'mobx-react-lite';
import { type ComponentRef, useRef } from 'react';
import { ScrollView, View } from 'react-native';
import { DashboardController } from '../../global/home/DashboardController';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { makeStyles } from '../../styles/theme';
import { PullToRefresh } from '../../widgets/list/PullToRefresh';
import { AppBarPage } from '../../widgets/page/appBars';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { EmptyContent } from '../../widgets/states/states';
import { shownCards } from './cardTypes';
import { MovableCards } from './MovableCards';

export const DashboardPage = observer(() => {
  const s = useStyles();
  const dashboard = find(DashboardController);
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  // A ref and not state: it changes with the scrolling, and must not redraw the page each time.
  // MovableCards reads it to scroll along with a dragged card.
  const scrolled = useRef(0);
  const cards = shownCards(dashboard.items);

  const add = async () => {
    const card = await Navigation.dashboardAddItem.push();
    // The other page was closed without a card.
    if (!card) return;
    find(AnalyticsController).logEvent('widget_added', { widget_name: card.type });
    dashboard.add(card);
    // The new card has to be laid out before the end of the page includes it, hence the delay. The
    // page may be gone by then, which the optional call allows for.
    setTimeout(() => scroller.current?.scrollToEnd(), 300);
  };
  // Called only for an order that differs from the former one; it holds the ids of all cards
  // shown, not just the moved one.
  const move = (id: string, order: readonly string[]) => {
    find(AnalyticsController).logEvent('widget_moved', { widget_name: cards.find((card) => card.id === id)?.type });
    dashboard.arrange(order);
  };
  return (
    <AppBarPage title={strings.dashboard} bottomBar={<MainBottomBar add={{ label: strings.addNewWidget, onTap: () => void add() }} />}>
      <PullToRefresh onRefresh={async () => dashboard.refresh()} onScroll={(y) => (scrolled.current = y)}>
        {(scroll) => (
          <ScrollView {...scroll} ref={scroller}>
            {cards.length === 0
              ? <View style={s.empty}><EmptyContent title={strings.customizeYourDashboard} message={strings.emptyDashboardText} /></View>
              : <MovableCards cards={cards} scroller={scroller} scrolled={scrolled} onMoved={move} />}
          </ScrollView>
        )}
      </PullToRefresh>
    </AppBarPage>
  );
});

const useStyles = makeStyles(() => ({
  empty: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 40 },
}));
