/*
 * Shows a website with its statistics for a period, which it takes over from the page before. The
 * controller loads the website and its figures by separate requests, and SitePage draws what the
 * controller holds.
 */
import { observer } from 'mobx-react-lite';
import { clickableFixedDomain, type Website, type WebsiteStatistics } from '../../api/models/Website';
import { QmApi } from '../../api/QmApi';
import { PeriodDetailsController } from '../../global/data/DetailsController';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { SitePage } from '../../widgets/page/SitePage';
import { thumbnailTag } from '../../widgets/pictures/Hero';

/** Loads the website anew at once: whether it is published decides what the page offers. */
class WebsiteDetailsController extends PeriodDetailsController<Website, WebsiteStatistics> {
  override onInit() {
    // Not awaited, so the start goes on with the website that was handed over. What the base class
    // returns has to be passed on, as it would be without this override.
    void this.details.run();
    return super.onInit();
  }
}

export const WebsiteDetailsPage = observer(() => {
  const { website: opened, previewTagId, timeRangeDef } = useArgs(Navigation.websiteDetails);
  const { websiteId } = opened;
  const c = useController(WebsiteDetailsController, () => new WebsiteDetailsController({
    opened, timeRangeDef, activity: ['website', websiteId], get: () => find(QmApi).websites.get(websiteId),
    count: (range) => find(QmApi).websites.statistics(websiteId, range),
  }));
  // The address is made from c.item and not from the opened website, so it follows what was loaded
  // anew.
  return (
    <SitePage
      of={c} tag={thumbnailTag(websiteId, previewTagId)} address={clickableFixedDomain(c.item)} shareElement="landing_page" reportElement="website"
      reportsAlone
    />
  );
});
