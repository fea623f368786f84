/*
 * Builds a shop's sample webinars and serves them as a list and one by one. The records are made
 * from day offsets and visitor numbers, by `live` for events with a date and by `recorded` for
 * those on demand. The routes only read them, and `webinars` is exported so that other groups can
 * look one up by its id.
 */
import { type Account, heldByShop } from '../account.ts';
import { separated } from '../collection.ts';
import { DAY } from '../counters.ts';
import { type ListRef, listRef, lists } from '../data/lists.ts';
import { newsletters } from '../data/newsletters.ts';
import { iso } from '../dates.ts';
import type { Api } from '../env.ts';

interface Webinar {
  webinarId: string;
  name: string;
  webinarUrl: string;
  status: 'finished' | 'upcoming' | 'published' | 'unpublished';
  type: 'live' | 'on_demand';
  startsOn: string;
  createdOn: string;
  statistics: { registrants: number; visitors: number; attendees: number };
  campaigns: ListRef[];
  newsletters: { newsletterId: string }[];
}

/** The newsletters that went to a list in the three weeks before a moment: the invitation and its reminder. */
function invitations(account: Account, list: string, before: Date) {
  // The bounds are texts, as `sendOn` is, so the comparison below goes by characters; it follows
  // time only while they share one format.
  const [from, to] = [iso(new Date(before.getTime() - 21 * DAY)), iso(before)];
  const sent = newsletters(account).items.filter(({ type, campaign }) => type === 'broadcast' && campaign.campaignId === list);
  // A newsletter without a `sendOn` counts as an empty string, which is never greater than `from`,
  // and so drops out.
  return sent.filter(({ sendOn = '' }) => sendOn > from && sendOn < to).slice(0, 2).map(({ newsletterId }) => ({ newsletterId }));
}

export const webinars = heldByShop('webinarId', (account): Webinar[] => {
  // The live webinars share this generator and draw in the order of the list below: a past one
  // draws twice, a coming one once. An entry put in between therefore moves the draws of those
  // after it.
  const random = account.random('webinars');
  // `days` counts back from now, so a negative number lies ahead: -9 is upcoming, 18 is finished.
  const live = (webinarId: string, name: string, days: number, hour: number, list: string, visitors: number): Webinar => {
    const startsOn = account.ago(days);
    // The hour is in the time zone of the process.
    startsOn.setHours(hour, 0, 0, 0);
    // A draw between 0 and 1 puts the registrants at 38 to 48 per cent of the visitors: for 212
    // visitors, 81 to 102.
    const registrants = Math.round(visitors * (0.38 + random.next() * 0.1));
    // Creation lies 24 days before the start, but at least one day ago: -9 gives 15 days ago.
    // Without that floor a webinar more than 24 days ahead would be created in the future.
    return {
      webinarId, name, webinarUrl: `https://rooms.quillmere.example/${webinarId.toLowerCase()}`,
      status: days > 0 ? 'finished' : 'upcoming', type: 'live',
      startsOn: iso(startsOn), createdOn: iso(account.ago(Math.max(days + 24, 1))), campaigns: [listRef(account, list)],
      newsletters: invitations(account, list, startsOn),
      statistics: { visitors, registrants, attendees: days > 0 ? Math.round(registrants * (0.5 + random.next() * 0.15)) : 0 },
    };
  };
  const recorded = (webinarId: string, name: string, days: number, status: Webinar['status'], visitors: number, linked = ['L4']): Webinar => {
    // Fixed shares, so no draw is used up: 934 visitors give 402 registrants and 326 attendees.
    const registrants = Math.round(visitors * 0.43);
    const createdOn = iso(account.ago(days));
    return {
      webinarId, name, webinarUrl: `https://rooms.quillmere.example/${webinarId.toLowerCase()}`, status, type: 'on_demand',
      startsOn: createdOn, createdOn,
      campaigns: linked.map((list) => listRef(account, list)), newsletters: [],
      statistics: { visitors, registrants, attendees: Math.round(registrants * 0.81) },
    };
  };
  return [
    live('B7', 'Ask Olivia: bring your sick plant', -9, 19, 'L1', 212),
    live('B6', 'A balcony in one evening', -23, 19, 'L3', 58),
    live('B5', 'Terrariums that do not rot', 18, 19, 'L3', 391),
    live('B4', 'Pots, glazes and happy accidents', 75, 18, 'L3', 264),
    live('B3', 'The winter window', 148, 19, 'L1', 618),
    recorded('B2', 'Repotting, step by step', 205, 'published', 934),
    recorded('B1', 'How to talk to a monstera', 260, 'unpublished', 0, []),
  ];
});

export function webinarsApi(api: Api) {
  api.get('/webinars', (c) => webinars(c).list(c, {
    filters: {
      campaignId({ campaigns }, wanted) {
        const ids = separated(wanted);
        // Whoever asks for all lists means every webinar, also one that has none.
        return ids.length === lists(c).items.length || campaigns.some(({ campaignId }) => ids.includes(campaignId));
      },
    },
  }));
  api.get('/webinars/:id', (c) => c.json(webinars(c).get(c.req.param('id'))));
}
