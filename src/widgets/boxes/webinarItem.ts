// What lists, pages and funnels show of a webinar, and where it leads.
import type { Webinar } from '../../api/models/Webinar';
import { formatInt } from '../../format/numbers';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import type { ListItemStat } from './listItems';

/** Only for a live webinar does one register. */
export const webinarStats = ({ type, statistics: { visitors, registrants, attendees } }: Webinar, visits = strings.visits): ListItemStat[] => [
  { label: visits, value: formatInt(visitors) },
  ...(type === 'live' ? [{ label: strings.registrants, value: formatInt(registrants) }] : []),
  { label: strings.attendees, value: formatInt(attendees) },
];

export const openWebinar = (webinar: Webinar) =>
  (webinar.type === 'live' ? Navigation.webinarLiveDetails : Navigation.webinarOnDemandDetails).push(webinar);
