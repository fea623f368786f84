/*
 * Shows one funnel: its facts, figures, landing pages, webinar and products. The controller loads
 * these apart from each other, and as an observer the page fills in each part when it arrives.
 * Pulling to refresh runs the controller's refresh, which loads all of them again.
 */
import { observer } from 'mobx-react-lite';
import { toLongDateTimeFormat } from '../../format/dates';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { FactsBox } from '../../widgets/boxes/detailBoxes';
import { landingPageItem } from '../../widgets/boxes/landingPageItem';
import { PagerItemPageBox } from '../../widgets/boxes/listBoxes';
import { RelatedItemsBox } from '../../widgets/boxes/RelatedItemsBox';
import { PerformanceBox } from '../../widgets/figures/PerformanceBox';
import { FiguresPage } from '../../widgets/page/FiguresPage';
import { Loaded } from '../../widgets/states/Loaded';
import { statusText, zorvaneTypeText } from '../../widgets/texts/labels';
import { performanceMetrics } from './performanceMetrics';
import { ProductsBox, WebinarBox } from './ZorvaneBoxes';
import { ZorvaneDetailsController } from './ZorvaneDetailsController';

export const ZorvaneDetailsPage = observer(() => {
  const opened = useArgs(Navigation.zorvaneDetails);
  const c = useController(ZorvaneDetailsController, () => new ZorvaneDetailsController(opened));
  // The funnel that the page was opened with fills title and facts at once, and gives way to the
  // loaded details.
  const { name, createdOn, campaign, type, status } = c.details.value ?? c.zorvane;
  // Read here for the report, which has no figures until they are loaded; the box on the page goes
  // through Loaded instead, with a height of 380.
  const { value: statistics } = c.performance;
  // Only the details are asked for sales settings, so the products can't appear before these have
  // come.
  const { salesSettings } = c.details.value ?? {};
  const facts = [
    { label: strings.nameWithColon, value: name, maxLines: 3 },
    { label: strings.createdOnWithColon, value: toLongDateTimeFormat(createdOn), maxLines: 2 },
    { label: strings.linkedListWithColon, value: campaign.name, maxLines: 2 },
    { label: strings.typeWithColon, value: zorvaneTypeText(type) },
    { label: strings.statusWithColon, value: statusText(status) },
  ];
  // The box of landing pages is always passed on, even with no pages in it, while webinar and
  // products are left out until there is a value. A tapped landing page is handed over whole, not
  // just by its id.
  return (
    <FiguresPage
      title={name} onRefresh={c.refresh} mainBox={<FactsBox facts={facts} />}
      report={{ element: 'conversion funnels', figures: statistics && <PerformanceBox picture figures={performanceMetrics(type, statistics)} /> }}
    >
      <Loaded load={c.performance} height={380}>{(value) => <PerformanceBox figures={performanceMetrics(type, value)} />}</Loaded>
      <RelatedItemsBox testID="zorvaneLandingPagesBox" title={strings.landingPages} height={240}>
        {c.landingPages.map((landingPage) => (
          <PagerItemPageBox
            key={landingPage.landingPageId} {...landingPageItem(landingPage)} onTap={() => void Navigation.landingPageDetails.push({ landingPage })}
          />
        ))}
      </RelatedItemsBox>
      {c.webinar.value && <WebinarBox webinar={c.webinar.value} />}
      {salesSettings && <ProductsBox {...salesSettings} />}
    </FiguresPage>
  );
});
