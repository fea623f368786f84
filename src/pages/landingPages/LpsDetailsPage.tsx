/*
 * Shows one landing page of the current kind together with its statistics for a period. The
 * controller starts from the opened item and period, and loads the page and the figures by
 * separate calls; SitePage draws all of it from the controller.
 */
import { observer } from 'mobx-react-lite';
import { clickableDomain, type Lps, type LpsStatistics } from '../../api/models/Lps';
import { QmApi } from '../../api/QmApi';
import { PeriodDetailsController } from '../../global/data/DetailsController';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { SitePage } from '../../widgets/page/SitePage';
import { thumbnailTag } from '../../widgets/pictures/Hero';

/** A landing page of the current kind. */
export const LpsDetailsPage = observer(() => {
  const { lps: opened, previewTagId, timeRangeDef } = useArgs(Navigation.lpsDetails);
  const { lpsId } = opened;
  const c = useController(PeriodDetailsController<Lps, LpsStatistics>, () => new PeriodDetailsController({
    opened, timeRangeDef, activity: ['newLandingPage', lpsId], get: () => find(QmApi).landingPages.get(lpsId),
    // Takes the period as an argument, so the figures can be counted for another range without
    // fetching the page again.
    count: (range) => find(QmApi).landingPages.statistics(lpsId, range),
  }));
  return (
    <SitePage of={c} tag={thumbnailTag(lpsId, previewTagId)} address={clickableDomain(c.item)} shareElement="lps" reportElement="landing pages" />
  );
});
