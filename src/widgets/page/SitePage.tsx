// The page of something that stands on the web with figures of its visits. Each kind describes itself:
//   const c = useController(PeriodDetailsController<Lps, LpsStatistics>, () => new PeriodDetailsController({ opened: lps, … }));
//   <SitePage of={c} tag={thumbnailTag(lps.lpsId, previewTagId)} address={clickableDomain(c.item)} shareElement="lps" reportElement="landing pages" />
import { observer } from 'mobx-react-lite';
import type { Lps, LpsStatistics } from '../../api/models/Lps';
import { smallThumbnail } from '../../api/thumbnails';
import { toLongDateTimeFormat } from '../../format/dates';
import { formatInt } from '../../format/numbers';
import type { PeriodDetailsController } from '../../global/data/DetailsController';
import { openUrl } from '../../global/device/otherApps';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { bound } from '../controls/bound';
import { PerformanceBox } from '../figures/PerformanceBox';
import { PeriodFigures } from '../figures/PeriodFigures';
import { popupStatusText } from '../texts/labels';
import { AddressButtons } from './AddressButtons';
import { FiguresMainBox, FiguresPage } from './FiguresPage';

/**
 * Only the fields that the page reads, so a controller of another type with these fields fits as
 * well.
 */
type Site = Pick<Lps, 'name' | 'domainUrl' | 'thumbnailUrl' | 'status' | 'createdAt' | 'updatedAt'>;
type Statistics = Pick<LpsStatistics, 'pageViews' | 'visits' | 'uniqueVisitors'>;

interface Props {
  of: PeriodDetailsController<Site, Statistics>;
  /** Of the thumbnail. */
  tag: string;
  /** Where visitors find it once it is published. */
  address: string;
  // What it is called in the usage statistics.
  shareElement: string;
  /**
   * Goes to the report's button, whereas `shareElement` goes to the address buttons, which log it
   * with each share.
   */
  reportElement: string;
  /** Whether its report can go out while there are no figures. */
  reportsAlone?: boolean;
}

/**
 * Being published decides three things here: whether the address buttons appear, whether the row
 * with the address can be tapped, and whether the preview gets a domain.
 */
export const SitePage = observer(({ of: c, tag, address, shareElement, reportElement, reportsAlone }: Props) => {
  const { name, domainUrl, thumbnailUrl, status, createdAt, updatedAt } = c.item;
  const isPublished = status === 'published';
  // Used twice: the main box draws it, and the preview receives the same fields, `tag` included,
  // along with the domain.
  const picture = { previewUrl: thumbnailUrl, thumbnailUrl: smallThumbnail(thumbnailUrl), tag, useQMDomains: false };
  const preview = () => void Navigation.contentPreview.push({ ...picture, domain: isPublished ? address : undefined });
  // Rows whose value is an empty text are dropped when the main box is built, so a site without a
  // `domainUrl` shows four rows in place of five. The labels must differ from each other, since
  // `FiguresMainBox` uses them as keys.
  const rows = [
    { label: strings.nameWithColon, value: name, maxLines: 3 },
    { label: strings.websiteUrlWithColon, value: domainUrl, onTap: isPublished ? () => void openUrl(address) : undefined },
    { label: strings.createdAtWithColon, value: toLongDateTimeFormat(createdAt) },
    { label: strings.modifiedOnWithColon, value: toLongDateTimeFormat(updatedAt), maxLines: 2 },
    { label: strings.statusWithColon, value: popupStatusText(status) },
  ];
  // Falsy until `c.current` has a value, and `FiguresPage` turns that into a report button that
  // isn't ready. With `reportsAlone` a fragment goes round it: a React element is truthy even when
  // it holds nothing, so the button is ready at once.
  const figures = c.current && <Visits picture statistics={c.current} />;
  // The figures appear twice, from different sources: the report takes the picture made from
  // `c.current`, while the page itself draws them through `PeriodFigures` from the load
  // `c.statistics`, with the period bound to the controller's `timeRangeDef`.
  return (
    <FiguresPage
      title={name} onRefresh={c.refresh} onPreview={preview}
      mainBox={<FiguresMainBox picture={picture} onPreview={preview} rows={rows.filter((row) => row.value !== '')} />}
      actions={isPublished && <AddressButtons address={address} element={shareElement} />}
      report={{ element: reportElement, figures: reportsAlone ? <>{figures}</> : figures }}
    >
      <PeriodFigures period={bound(c, 'timeRangeDef')} load={c.statistics} height={338}>{(statistics) => <Visits statistics={statistics} />}</PeriodFigures>
    </FiguresPage>
  );
});

/**
 * Counts that are undefined become 0: statistics with only `visits: 12` hand 0, 12 and 0 to
 * `formatInt`. `picture` is passed on for the report and left out on the page.
 */
const Visits = ({ statistics: { pageViews = 0, visits = 0, uniqueVisitors = 0 }, picture }: { statistics: Statistics; picture?: boolean }) => (
  <PerformanceBox
    picture={picture}
    figures={[
      { title: strings.pageViews, value: formatInt(pageViews), info: strings.websitesPageViewsInfoDialogDescription, testID: 'pageViewsCountText' },
      { title: strings.visits, value: formatInt(visits), info: strings.landingPageVisitsInfoDialogDescription, testID: 'visitsCountText' },
      {
        title: strings.uniqueVisitors, value: formatInt(uniqueVisitors), info: strings.websitesUniqueVisitorsInfoDialogDescription,
        testID: 'uniqueVisitorsCountText',
      },
    ]}
  />
);
