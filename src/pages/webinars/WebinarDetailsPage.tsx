/*
 * Shows a webinar with its facts, its figures and the newsletters that invite to it. The page
 * opens with the webinar from its arguments and hands that to the controller. From then on it
 * reads c.item, so a refresh changes facts, figures and title together. The newsletters come
 * separately through c.newsletters, and the rest of the page doesn't wait for them. A tap on one
 * opens its own details.
 */
import { observer } from 'mobx-react-lite';
import { type MessageStatistics, rates } from '../../api/models/MessageStatistics';
import type { NewsletterDetails } from '../../api/models/Newsletter';
import { newsletterThumb } from '../../api/thumbnails';
import { toLongDateTimeFormat } from '../../format/dates';
import { formatInt, formatRatio } from '../../format/numbers';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { useTheme } from '../../styles/theme';
import { FactsBox } from '../../widgets/boxes/detailBoxes';
import { PagerItemPageBox } from '../../widgets/boxes/listBoxes';
import { ListItemDateInfo, ListItemStatsWidget } from '../../widgets/boxes/listItems';
import { SendSettingsIcon } from '../../widgets/boxes/NewsletterBox';
import { RelatedItemsBox } from '../../widgets/boxes/RelatedItemsBox';
import { webinarStats } from '../../widgets/boxes/webinarItem';
import { PerformanceBox } from '../../widgets/figures/PerformanceBox';
import { ShareButton } from '../../widgets/page/AddressButtons';
import { FiguresPage } from '../../widgets/page/FiguresPage';
import { thumbnailTag } from '../../widgets/pictures/Hero';
import { sendStatusText, webinarStatusText } from '../../widgets/texts/labels';
import { WebinarDetailsController } from './WebinarDetailsController';

export const WebinarDetailsPage = observer(() => {
  // The route is named after live webinars, but the page also handles those on demand: the type
  // decides, not the way here.
  const opened = useArgs(Navigation.webinarLiveDetails);
  const { colors } = useTheme();
  const c = useController(WebinarDetailsController, () => new WebinarDetailsController(opened));
  const { name, webinarUrl, startsOn, createdOn, type, campaigns, status } = c.item;
  const isLive = type === 'live';
  // A live webinar gives seven facts. One on demand has no row for the start, which leaves six. Of
  // the linked campaigns only the first is named, and without one the value is an empty text.
  const facts = [
    { label: strings.nameWithColon, value: name, maxLines: 3 },
    { label: strings.webinarUrlWithColon, value: webinarUrl, color: colors.see_dodgerBlue },
    ...(isLive ? [{ label: strings.startsOnWithColon, value: toLongDateTimeFormat(startsOn) }] : []),
    { label: strings.createdOnWithColon, value: toLongDateTimeFormat(createdOn), maxLines: 2 },
    { label: strings.typeWithColon, value: isLive ? strings.live : strings.onDemand },
    { label: strings.linkedListWithColon, value: campaigns[0]?.name ?? '' },
    { label: strings.statusWithColon, value: webinarStatusText(status) },
  ];
  // The same element goes onto the page and into the report, so both show the same figures.
  // PerformanceBox wants a title where webinarStats gives a label, hence the renaming.
  const performance = <PerformanceBox figures={webinarStats(c.item).map(({ label, value }) => ({ title: label, value }))} />;
  // Until the newsletters have arrived their value is undefined, and the box gets no children. An
  // empty array means that they were loaded and there are none, or that the user may not see them.
  return (
    <FiguresPage
      title={name} onRefresh={c.refresh} mainBox={<FactsBox facts={facts} />} actions={<ShareButton address={webinarUrl} element="webinar" />}
      report={{ element: isLive ? 'webinars live' : 'webinars on demand', figures: performance }}
    >
      {performance}
      <RelatedItemsBox testID="webinarNewsletterBox" title={strings.newsletters} height={240}>
        {c.newsletters.value?.map((one) => <Invitation key={one.newsletter.newsletterId} {...one} />)}
      </RelatedItemsBox>
    </FiguresPage>
  );
});

/**
 * One newsletter in the box, with the statistics that the controller loaded along with it.
 * Delivered is what was sent less what bounced: 200 sent and 8 bounced show 192. A newsletter
 * without statistics has the empty ones here, never undefined, so the figures need no check. The
 * tap passes on the newsletter as it was loaded, not just its id.
 */
function Invitation({ newsletter, statistics }: { newsletter: NewsletterDetails; statistics: MessageStatistics }) {
  const { newsletterId, name, subject, campaign, sendOn, sendMetrics, sendSettings } = newsletter;
  return (
    <PagerItemPageBox
      thumbnail={newsletterThumb(newsletterId)} heroTag={thumbnailTag(newsletterId)} title={name} subtitle={subject} third={campaign.name}
      bottom={<ListItemDateInfo icon={<SendSettingsIcon {...sendSettings} />} label={sendStatusText(sendMetrics.status)} date={sendOn} />}
      onTap={() => void Navigation.newsletterDetails.push({ newsletter })}
    >
      <ListItemStatsWidget
        stats={[
          { label: strings.delivered, value: formatInt(statistics.sent - statistics.bounced) },
          { label: strings.openRate, value: formatRatio(rates.open(statistics)) },
          { label: strings.clickRate, value: formatRatio(rates.click(statistics)) },
        ]}
      />
    </PagerItemPageBox>
  );
}
