/*
 * Shows one picked website with its figures for a period that can be changed on the card. It uses
 * ObjectCard directly instead of objectCard(), because it needs a controller with a period and a
 * second load. The website and its statistics load separately, so the box can show before its
 * figures do.
 */
import { observer } from 'mobx-react-lite';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useOwnController } from '../../../navigation/page';
import { ListBoxDefault } from '../../../widgets/boxes/listBoxes';
import { websiteItem, websiteStats } from '../../../widgets/boxes/websiteItem';
import { chooseTimeRange, TimeRangeChoiceWidget } from '../../../widgets/choice/filters';
import { bound } from '../../../widgets/controls/bound';
import type { CardProps } from './CardProps';
import { ObjectCard, type ObjectKind, pickedSettings } from './ObjectCard';
import { WebsiteController } from './WebsiteController';
import { WithFigures } from './WithFigures';

/**
 * Leaving the list without a choice gives undefined, which keeps the card's present website.
 */
const kind: ObjectKind = {
  title: 'websitePage', select: 'selectWebsite', pick: async () => (await Navigation.websiteBuilder.push())?.websiteId,
};

const View = observer(({ card }: CardProps) => {
  const c = useOwnController(() => new WebsiteController(card.id));
  // The filter on the card and the entry in its menu share this binding, so both change the same
  // field of the controller.
  const period = bound(c, 'timeRangeDef');
  return (
    <ObjectCard
      card={card} kind={kind} controller={c} filters={<TimeRangeChoiceWidget value={period} />}
      actions={[{ label: strings.selectTimeRange, run: () => chooseTimeRange(period) }]}
      open={(website) => Navigation.websiteDetails.push({ website, timeRangeDef: c.timeRangeDef, previewTagId: card.id })}
    >
      {(website, onTap) => (
        <WithFigures load={c.statistics} stats={websiteStats}>
          {(figures) => <ListBoxDefault {...websiteItem(website, card.id)} boxed={false} onTap={onTap}>{figures}</ListBoxDefault>}
        </WithFigures>
      )}
    </ObjectCard>
  );
});

export const websiteCard = {
  view: () => View,
  // When the user left the list, undefined is passed on and no period is added. Otherwise a pick
  // of W1 gives { itemId: 'W1', timeRange: 'last30Days' }, the same period that WebsiteController
  // falls back to.
  async settings() {
    const picked = await pickedSettings(kind);
    return picked && { ...picked, timeRange: 'last30Days' };
  },
};
