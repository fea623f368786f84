// The frame of every card. A card is a view with a controller that lives as long as it (see LatestSubscribersCard):
//   <DashboardCard card={card} title={strings.latestBlogPost} load={c.post} height={258}>{(post) => <BlogPost post={post} />}</DashboardCard>
// Each kind of card has its line in cardTypes.
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, Text, View } from 'react-native';
import type { Load } from '../../../global/data/load';
import { DashboardController } from '../../../global/home/DashboardController';
import { AnalyticsController } from '../../../global/reporting/AnalyticsController';
import type { DashboardItem } from '../../../global/settings/SettingsService';
import { strings } from '../../../l10n';
import { find } from '../../../navigation/scope';
import { makeStyles } from '../../../styles/theme';
import { type ActionItem, ButtonWithActions } from '../../../widgets/controls/ButtonWithActions';
import { Loaded } from '../../../widgets/states/Loaded';
import { useLeaving } from './useLeaving';

interface Props<T> {
  card: DashboardItem;
  title: string;
  /** What the card shows. The frame runs it when the card appears, and again when the user refreshes the dashboard. */
  load: Load<T>;
  /** Until there is content; a card that loads again keeps the height that it had. */
  height: number;
  /** Stand in the card's menu above the removal. */
  actions?: readonly ActionItem[];
  /** Chips above the content. They stay while it loads, and when that fails. */
  filters?: ReactNode;
  /** What the card is about doesn't exist any more: the card goes by itself. */
  gone?: boolean;
  children: (value: T) => ReactNode;
}

export const DashboardCard = observer(<T,>({ card, title, load, height, actions = [], filters, gone = false, children }: Props<T>) => {
  const s = useStyles();
  const dashboard = find(DashboardController);
  useEffect(() => reaction(() => dashboard.refreshes, load.run, { fireImmediately: true }), [dashboard, load]);

  const lastHeight = useRef(height);
  const { look, leave } = useLeaving();
  const drop = () => leave(() => dashboard.remove(card.id));
  const remove = () => {
    find(AnalyticsController).logEvent('widget_removed', { widget_name: card.type });
    drop();
  };
  useEffect(() => {
    if (gone) drop();
  }, [gone]);
  return (
    <Animated.View
      role="region" aria-label={title} style={[s.card, load.state !== 'done' && { minHeight: lastHeight.current }, load.state === 'error' && s.failed, look]}
      onLayout={({ nativeEvent }) => {
        if (load.state === 'done') lastHeight.current = nativeEvent.layout.height;
      }}
    >
      <View style={s.header}>
        <Text role="heading" aria-level={2} style={s.title}>{title}</Text>
        <ButtonWithActions of={title} actions={[...actions, { label: strings.remove, run: remove }]} style={s.more} />
      </View>
      {filters && <View style={s.filters}>{filters}</View>}
      {!gone && <Loaded load={load}>{children}</Loaded>}
    </Animated.View>
  );
});

const useStyles = makeStyles((t) => ({
  card: { ...t.widget.boxDecoration, margin: 10, paddingBottom: 10 },
  failed: { paddingBottom: 20 },
  header: { flexDirection: 'row', alignItems: 'center', paddingLeft: 20 },
  title: { ...t.text.bodyText4, flex: 1, textTransform: 'uppercase' },
  more: { padding: 14 },
  filters: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 10, paddingHorizontal: 20, marginBottom: 20 },
}));
