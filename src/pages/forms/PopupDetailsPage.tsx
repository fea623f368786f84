/*
 * Shows one popup with its facts, its picture and its figures for a chosen period. The route's
 * arguments supply the popup and the period to begin with, and the controller then provides the
 * item and the statistics that are rendered. The same facts and figures are put together a second
 * time as a report for sharing. Performance draws the figures in both places.
 */
import { observer } from 'mobx-react-lite';
import type { Popup, PopupStatistics } from '../../api/models/Popup';
import { QmApi } from '../../api/QmApi';
import { smallThumbnail } from '../../api/thumbnails';
import { toLongDateTimeFormat } from '../../format/dates';
import { formatInt, formatRatio } from '../../format/numbers';
import { PeriodDetailsController } from '../../global/data/DetailsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { bound } from '../../widgets/controls/bound';
import { PerformanceBox } from '../../widgets/figures/PerformanceBox';
import { PeriodFigures } from '../../widgets/figures/PeriodFigures';
import { SubscribedContactsButton } from '../../widgets/figures/SignUpsBox';
import { FiguresMainBox, FiguresPage } from '../../widgets/page/FiguresPage';
import { thumbnailTag } from '../../widgets/pictures/Hero';
import { popupStatusText, popupTypeText } from '../../widgets/texts/labels';

export const PopupDetailsPage = observer(() => {
  // The popup as the list knew it is named apart from the controller's item, which is what the
  // page displays.
  const { popup: opened, previewTagId, timeRangeDef } = useArgs(Navigation.popupDetails);
  const { popupId } = opened;
  // The opened popup goes in beside the function that fetches it by its id. The statistics have a
  // request of their own, because they depend on the range as well.
  const c = useController(PeriodDetailsController<Popup, PopupStatistics>, () => new PeriodDetailsController({
    opened, timeRangeDef, activity: ['popup', popupId], get: () => find(QmApi).forms.popup(popupId),
    // The range comes from the controller, so a change of the bound period below needs no new
    // controller.
    count: (range) => find(QmApi).forms.popupStatistics(popupId, range),
  }));
  // Read from the controller and not from the arguments, so that the observer renders again when
  // the item is replaced, for instance by a refresh.
  const { name, type, status, createdAt, updatedAt, thumbnailUrl } = c.item;
  const small = smallThumbnail(thumbnailUrl);
  // The box gets the large picture as its preview and the small one as its thumbnail; the preview
  // function swaps the two. The tag includes previewTagId, which lets the caller tell apart
  // several pictures of the same popup.
  const picture = { previewUrl: thumbnailUrl, thumbnailUrl: small, tag: thumbnailTag(popupId, previewTagId), useQMDomains: false };
  // A popup is small itself: in full, its small picture takes the place of the large one that the page has loaded.
  const preview = () => void Navigation.contentPreview.push({ ...picture, previewUrl: small, thumbnailUrl });
  // These rows are shared by the page and the report. The time of the last update is kept out of
  // them, since the page alone shows it.
  const facts = [
    { label: strings.nameWithColon, value: name, maxLines: 3 },
    { label: strings.typeWithColon, value: popupTypeText(type) },
    { label: strings.statusWithColon, value: popupStatusText(status) },
    { label: strings.createdAtWithColon, value: toLongDateTimeFormat(createdAt) },
  ];
  // A list of one or none, so that spreading it adds no empty row for a popup without an update
  // time.
  const updated = updatedAt ? [{ label: strings.updatedAtWithColon, value: toLongDateTimeFormat(updatedAt), maxLines: 2 }] : [];
  // Page and report spread the same picture and preview handler, and differ in their rows.
  const box = { picture, onPreview: preview };
  return (
    <FiguresPage
      title={name} onRefresh={c.refresh} onPreview={preview} mainBox={<FiguresMainBox {...box} rows={[...facts, ...updated]} />}
      // It can be shared without figures too.
      report={{ element: 'forms', header: <FiguresMainBox {...box} rows={facts} />, figures: <>{c.current && <Performance popupId={popupId} {...c.current} />}</> }}
    >
      <PeriodFigures period={bound(c, 'timeRangeDef')} load={c.statistics} height={420}>
        {(statistics) => statistics.clicks !== undefined && <Performance popupId={popupId} {...statistics} />}
      </PeriodFigures>
    </FiguresPage>
  );
});

/**
 * The service gives ctr in percent while formatRatio takes a fraction: 12.5 becomes 0.125. Clicks
 * can be missing, and their entry is then left out, which leaves three figures instead of four.
 * The page itself shows no box in that case, but the report still does. A click count of 0 is a
 * real value and stays, because the test is for undefined.
 */
const Performance = ({ popupId, views, clicks, ctr, leads }: PopupStatistics & { popupId: string }) => (
  <PerformanceBox
    figures={[
      { title: strings.views, value: formatInt(views), info: strings.popupVisitsInfoDialogDescription, testID: 'viewsCountText' },
      ...(clicks === undefined ? []
        : [{ title: strings.clicks, value: formatInt(clicks), info: strings.clicksInfoDialogDescription, testID: 'clicksCountText' }]),
      { title: strings.ctr, value: formatRatio(ctr / 100), info: strings.ctrInfoDialogDescription, testID: 'ctrCountText' },
      { title: strings.leads, value: formatInt(leads), info: strings.leadsInfoDialogDescription, testID: 'leadsCountText' },
    ]}
  >
    <SubscribedContactsButton count={leads} source={{ resourceType: 'popup', resourceId: popupId }} />
  </PerformanceBox>
);
