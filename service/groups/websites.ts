/*
 * Holds a shop's sample websites and serves them with figures drawn from their traffic. A record
 * keeps its whole `traffic`, from which `statistics` works out three totals for a range. The list
 * and the single website go through `shown`, which adds those totals and a thumbnail; the
 * performance route answers with the totals alone, for the dates asked.
 */
import type { Context } from 'hono';
import { heldByShop } from '../account.ts';
import { askedDates, figures, makeTraffic, type Traffic } from '../data/traffic.ts';
import { iso, type Range } from '../dates.ts';
import type { Api, Env } from '../env.ts';
import { pageThumbnail } from './pictures.ts';

interface Website {
  websiteId: string;
  name: string;
  domainUrl: string;
  status: 'published' | 'unpublished';
  isChatsEnabled: boolean;
  createdAt: string;
  updatedAt: string;
  traffic: Traffic;
}

const websites = heldByShop('websiteId', (account): Website[] => {
  const site = (websiteId: string, name: string, domainUrl: string, age: number, changed: number, visitors: number): Website => {
    // `age` is handed to the traffic, and `createdAt` is then read back from it, so the website
    // and its traffic share one beginning. With 0 visitors the website counts as unpublished.
    const traffic = makeTraffic(account, websiteId, 1, { age, visitors });
    return {
      websiteId, name, domainUrl, status: visitors ? 'published' : 'unpublished', isChatsEnabled: websiteId === 'Y1', traffic,
      createdAt: traffic.createdOn, updatedAt: iso(account.ago(changed)),
    };
  };
  return [
    site('Y4', 'Gift cards', '', 2, 2, 0),
    site('Y3', 'Wedding flowers', 'weddings.fernandclay.example', 12, 1, 0),
    site('Y2', 'Workshops', 'workshops.fernandclay.example', 410, 16, 23),
    site('Y1', 'Fern & Clay', 'fernandclay.example', 705, 3, 141),
  ];
});

function statistics({ traffic }: Website, range: Range) {
  // The three are picked by name because `figures` gives more than these, leads among them.
  const { pageViews, visits, uniqueVisitors } = figures(traffic, range);
  return { pageViews, visits, uniqueVisitors };
}

/**
 * `traffic` is set to undefined after the spread, and JSON leaves such a key out, so the raw
 * traffic stays inside. An empty range sets no bounds.
 */
const shown = (c: Context<Env>, website: Website, range: Range = {}) => ({
  ...website, traffic: undefined, thumbnailUrl: pageThumbnail(c, website.websiteId), statistics: statistics(website, range),
});

export function websitesApi(api: Api) {
  api.get('/websites', (c) => websites(c).list(c, { show: (item, { stats }) => shown(c, item, stats) }));
  api.get('/websites/:id', (c) => c.json(shown(c, websites(c).get(c.req.param('id')))));
  api.get('/statistics/yre/:id/performance', (c) => c.json(statistics(websites(c).get(c.req.param('id')), askedDates(c))));
}
