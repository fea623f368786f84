/*
 * Maps a website to the props of a list card, and its statistics to a row of figures. The two are
 * separate because they read different objects, so a card can be drawn without statistics at hand.
 */
import type { Website, WebsiteStatistics } from '../../api/models/Website';
import { smallThumbnail } from '../../api/thumbnails';
import { formatInt } from '../../format/numbers';
import { strings } from '../../l10n';
import { thumbnailTag } from '../pictures/Hero';
import { popupStatusText } from '../texts/labels';
import { ListItemDateInfo, type ListItemStat } from './listItems';

/** What the list and a card say of a website: <ListBoxDefault {...websiteItem(website)} onTap={…} /> */
export const websiteItem = ({ websiteId, name, domainUrl, thumbnailUrl, status, updatedAt }: Website, previewTagId?: string) => ({
  thumbnail: smallThumbnail(thumbnailUrl), heroTag: thumbnailTag(websiteId, previewTagId), title: name, subtitle: domainUrl,
  bottom: <ListItemDateInfo label={popupStatusText(status)} date={updatedAt} />,
});

/**
 * The figures stand in this order from left to right. ListItemStatsWidget uses each label as a
 * React key, so the labels must differ.
 */
export const websiteStats = ({ pageViews, visits, uniqueVisitors }: WebsiteStatistics): ListItemStat[] => [
  { label: strings.pageViews, value: formatInt(pageViews) },
  { label: strings.visits, value: formatInt(visits) },
  { label: strings.uniqueVisitors, value: formatInt(uniqueVisitors) },
];
