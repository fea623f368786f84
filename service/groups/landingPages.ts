/*
 * Serves two generations of landing pages, each with its own store, fields and routes. Both draw
 * their figures from simulated traffic, which is made along with the page and evaluated at each
 * request. The newer kind can be counted over a range of dates; the older kind belongs to a
 * contact list and can have variants under test, whose figures are portions of the page's total.
 * The older pages are also entered as uses of lists when the module loads.
 */
import type { Context } from 'hono';
import { heldByShop } from '../account.ts';
import { asked, contains } from '../collection.ts';
import { designs } from '../data/designs.ts';
import { type ListRef, listRef, usesOfLists } from '../data/lists.ts';
import { askedDates, figures, makeTraffic, noTest, percent, portion, type Traffic, type Variants } from '../data/traffic.ts';
import { iso, type Range } from '../dates.ts';
import type { Api, Env } from '../env.ts';
import { picture } from '../pictures/answer.ts';
import { miniature } from '../pictures/design.ts';
import { notFound } from '../ServiceError.ts';
import { pageThumbnail } from './pictures.ts';

interface Lps {
  lpsId: string;
  name: string;
  path: string;
  status: 'published' | 'unpublished';
  createdAt: string;
  updatedAt: string;
  isChatsEnabled: boolean;
  traffic: Traffic;
}

const pages = heldByShop('lpsId', (account): Lps[] => {
  const page = (lpsId: string, name: string, path: string, rate: number, changed: number, status: Lps['status'] = 'published'): Lps => {
    // The age is four more than changed, so that a page is older than its last change: N2 is 55
    // old and was changed 51 ago.
    const traffic = makeTraffic(account, lpsId, rate, { age: changed + 4 });
    return { lpsId, name, path, status, traffic, isChatsEnabled: lpsId === 'N1', createdAt: traffic.createdOn,
      updatedAt: iso(account.ago(changed)) };
  };
  return [
    page('N6', 'Sunflower race', 'sunflowers', 0.2, 2, 'unpublished'),
    page('N5', 'Gifts with roots', 'gifts', 0.09, 12),
    page('N4', 'Forty kinds of bulbs', 'bulbs', 0.14, 30),
    page('N3', 'An evening at the wheel', 'wheel', 0.21, 8),
    page('N2', 'Balcony planner', 'balcony', 0.26, 51),
    page('N1', 'Houseplant first aid', 'first-aid', 0.34, 5),
  ];
});

function lpsStatistics({ traffic }: Lps, range: Range) {
  const { visits, leads, pageViews, uniqueVisitors } = figures(traffic, range);
  // Rounded to a whole number, unlike the rate of a popup.
  return { visits, leads, pageViews, uniqueVisitors, subscriptionRate: Math.round(percent(leads, visits)) };
}

/**
 * The range may be left out, as wholeLps does; the list hands over the one that was asked for.
 */
const shownLps = (c: Context<Env>, page: Lps, range: Range = {}) => {
  const { lpsId, name, path, status, createdAt, updatedAt, isChatsEnabled } = page;
  return {
    lpsId, name, domainUrl: `fernandclay.example/${path}`, thumbnailUrl: pageThumbnail(c, lpsId), status, createdAt, updatedAt,
    isChatsEnabled,
    statistics: lpsStatistics(page, range),
  };
};

/**
 * Adds the two steps of the page, numbered from 1: N1-1 is the sign-up at "/", N1-2 the thanks at
 * "/thank-you". Both take their status from the page as a whole.
 */
const wholeLps = (c: Context<Env>, page: Lps) => ({
  ...shownLps(c, page),
  pages: ['Sign-up', 'Thank you'].map((name, i) => ({
    uuid: `${page.lpsId}-${i + 1}`, name, url: i ? '/thank-you' : '/', redirectUrl: '', createdAt: page.createdAt,
    status: page.status === 'published' ? 'active' : 'inactive',
  })),
});

/** A page of the older kind. */
interface LandingPage {
  landingPageId: string;
  metaTitle: string;
  domain: string;
  subdomain: string;
  userDomain: string;
  userDomainPath: string;
  userDomainStatus: 'active' | 'inactive' | 'waiting' | null;
  campaign: ListRef;
  createdOn: string;
  /**
   * Null for a page that has not been changed since it was made, such as the draft O4.
   */
  updatedOn: string | null;
  status: 'enabled' | 'disabled' | 'draft';
  variants: Variants;
  traffic: Traffic;
}

/** How some pages differ from the others. */
const settings: Record<string, object> = {
  O2: { optin: 'double', metaNoindex: 'yes', thankYouPageType: 'custom_url', thankYouPageUrl: 'https://fernandclay.example/see-you-soon' },
};

export const landingPages = heldByShop('landingPageId', (account): LandingPage[] => {
  // The values in more are spread last and replace the usual ones, so a page names just what sets
  // it apart.
  const page = (landingPageId: string, metaTitle: string, list: string, status: LandingPage['status'],
    more: Partial<LandingPage> = {}): LandingPage => {
    const traffic = makeTraffic(account, landingPageId, 0.18, { age: 420 });
    // Each run of characters other than letters becomes one hyphen: "Open kiln day" gives
    // "open-kiln-day". Lowering comes first, or capitals would turn into hyphens too.
    return {
      landingPageId, metaTitle, domain: 'quillpages.example', subdomain: metaTitle.toLowerCase().replace(/[^a-z]+/g, '-'),
      userDomain: '', userDomainPath: '',
      userDomainStatus: null, campaign: listRef(account, list), createdOn: traffic.createdOn, updatedOn: iso(account.ago(150)), status,
      variants: noTest, traffic, ...more,
    };
  };
  return [
    page('O5', 'Dahlias by the armful', 'L2', 'disabled'),
    page('O4', 'Firs with roots', 'L2', 'draft', { updatedOn: null }),
    page('O3', 'Open kiln day', 'L3', 'enabled', { variants: { parts: [0.5, 0.5], winner: 0 } }),
    page('O2', 'Grow your own kitchen', 'L4', 'enabled',
      { userDomain: 'fernandclay.example', userDomainPath: 'kitchen', userDomainStatus: 'active' }),
    page('O1', 'Plants for people who travel', 'L1', 'enabled', { variants: { parts: [0.52, 0.48] } }),
  ];
});

/**
 * Fields set to undefined drop out of the JSON, which keeps the traffic and the raw parts from the
 * client. The test shows only as the string "true" or "false".
 */
const shownPage = (page: LandingPage) => ({ ...page, variants: undefined, traffic: undefined, testAB: String(page.variants.parts.length > 1) });

/**
 * Starts from the short view and puts readable variants where that one had blanked them. Sign-ups
 * alone are shared out in favour of the winner. In O1 no winner is set, so winner is false for
 * both variants. The settings of the page come last, which turns the opt-in of O2 from single to
 * double.
 */
function wholePage(page: LandingPage) {
  const { visits, uniqueVisitors, leads } = figures(page.traffic);
  return {
    ...shownPage(page),
    variants: page.variants.parts.map((_, i) => ({
      variantId: `${page.landingPageId}-${i}`, variant: i, visitors: portion(visits, page.variants, i),
      uniqueVisitors: portion(uniqueVisitors, page.variants, i),
      subscribed: portion(leads, page.variants, i, true), winner: i === page.variants.winner,
    })),
    optin: 'single', metaDescription: `${page.metaTitle}, by Fern & Clay in Bristol`, metaNoindex: 'no',
    thankYouPageType: 'stay_on_page', thankYouPageUrl: '', ...settings[page.landingPageId],
  };
}

export function landingPagesApi(api: Api) {
  // The second argument of show carries the range for the statistics of the whole list.
  api.get('/lps', (c) => pages(c).list(c, { show: (item, { stats }) => shownLps(c, item, stats) }));
  api.get('/lps/:id', (c) => c.json(wholeLps(c, pages(c).get(c.req.param('id')))));
  api.get('/statistics/lps/:id/performance', (c) => c.json(lpsStatistics(pages(c).get(c.req.param('id')), askedDates(c))));

  // A title asked for as "kiln" in quotation marks is searched as kiln; text without a pair of
  // them stays as it is.
  api.get('/landing-pages', (c) => landingPages(c).list(c, {
    // The text comes in quotation marks.
    filters: { metaTitle: ({ metaTitle }, [text = '']) => contains(metaTitle, text.replace(/^"(.*)"$/, '$1')) },
    show: shownPage,
  }));
  api.get('/landing-pages/:id', (c) => c.json(wholePage(landingPages(c).get(c.req.param('id')))));
  api.get('/landing-pages/:id/thumbnail', (c) => {
    const { landingPageId, variants } = landingPages(c).get(c.req.param('id'));
    // Without the filter v the first variant is shown. Text that is no number becomes NaN, finds
    // no part and is answered with notFound.
    const variant = Number(asked(c).filters.v?.[0] ?? 0);
    if (variants.parts[variant] === undefined) throw notFound();
    const design = designs.get(landingPageId)!;
    // A further variant differs by its seed alone, such as "O3 1"; its blocks stay the same. The
    // spread makes a copy, so the design in the shared map keeps its own seed.
    return picture(c, miniature(variant ? { ...design, seed: `${landingPageId} ${variant}` } : design));
  });
}

// Done on import, like the registration of the web forms, and uses the store itself, not a count
// taken at that moment.
usesOfLists.totalLandingPages = landingPages;
