/*
 * Turns a landing page into the props of a list card, so the same texts, date and figures appear
 * wherever it is spread. It is a plain function without hooks and can be called inside a loop or a
 * condition. The caller adds what depends on the place, such as the tap.
 */
import { fixedDomain, type LandingPageDetails, totalContacts, totalVisitors } from '../../api/models/LandingPage';
import { landingPageThumb } from '../../api/thumbnails';
import { formatInt, formatRatio } from '../../format/numbers';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { thumbnailTag } from '../pictures/Hero';
import { landingPageStatusText } from '../texts/labels';
import { ListItemDateInfo, ListItemStatsWidget } from './listItems';

/** What a card or a related item says of a landing page of the older kind: <PagerItemPageBox {...landingPageItem(page)} onTap={…} /> */
export function landingPageItem(page: LandingPageDetails, previewTagId?: string) {
  // The rate below needs both totals again: 30 contacts from 120 visitors give 0.25, while a page
  // without either hands NaN to formatRatio.
  const [visitors, contacts] = [totalVisitors(page), totalContacts(page)];
  return {
    thumbnail: landingPageThumb(page.landingPageId), heroTag: thumbnailTag(page.landingPageId, previewTagId),
    title: page.metaTitle, subtitle: fixedDomain(page), third: page.campaign.name,
    bottom: <ListItemDateInfo icon={page.testAB && <QmAssets.abTestIcon />} label={landingPageStatusText(page.status)} date={page.createdOn} />,
    children: (
      <ListItemStatsWidget
        stats={[
          { label: strings.visitors, value: formatInt(visitors) },
          { label: strings.contacts, value: formatInt(contacts) },
          { label: strings.subscriptionRate, value: formatRatio(contacts / visitors) },
        ]}
      />
    ),
  };
}
