/*
 * Holds a shop's sample funnels and works out three answers from them: a short one for the list, a
 * whole one for a single funnel, and its performance. A record names its pages, webinar and
 * product by id only, and these are looked up in the collections of the same request. `short` and
 * `performance` both count through `traffic`, and `whole` builds on `short`.
 */
import type { Context } from 'hono';
import { heldByShop } from '../account.ts';
import { type ListRef, listRef } from '../data/lists.ts';
import { picturesOf, products, shops, type Variant } from '../data/shops.ts';
import { figures, percent } from '../data/traffic.ts';
import { iso } from '../dates.ts';
import type { Api, Env } from '../env.ts';
import { landingPages } from './landingPages.ts';
import { webinars } from './webinars.ts';

/** A conversion funnel: pages that lead to a sign-up, a webinar or a sale. */
interface Zorvane {
  /**
   * The id has to be unique within the shop, as the routes find a funnel by it.
   */
  zorvaneId: string;
  name: string;
  campaign: ListRef;
  type: string;
  status: 'enabled' | 'disabled';
  createdOn: string;
  /** Its landing pages, of the older kind. */
  pages: string[];
  /**
   * When this is set, `traffic` counts by the webinar and leaves the landing pages aside.
   */
  webinar?: string;
  product?: string;
  /** The part of its contacts that buys. */
  buyers: number;
}

const zorvanes = heldByShop('zorvaneId', (account): Zorvane[] => {
  // `more` is spread last, so it replaces the defaults: enabled, no pages, no buyers. A funnel
  // that sells needs both `product` and `buyers`; Z7 has a product but no buyers, so its revenue
  // is 0.
  const funnel = (zorvaneId: string, name: string, list: string, type: string, age: number, more: Partial<Zorvane> = {}): Zorvane =>
    ({ zorvaneId, name, campaign: listRef(account, list), type, status: 'enabled', createdOn: iso(account.ago(age)), pages: [],
      buyers: 0, ...more });
  return [
    funnel('Z9', 'Repotting, step by step', 'L4', 'webinar_free', 203, { pages: ['O2'], webinar: 'B2' }),
    funnel('Z8', 'Ten per cent for newcomers', 'L1', 'lead_promo', 95, { pages: ['O2', 'O4'] }),
    funnel('Z7', 'Dahlias, next summer', 'L2', 'sales_promo', 9, { status: 'disabled', pages: ['O4'], product: 'R10' }),
    funnel('Z6', 'The winter window', 'L1', 'webinar_free', 170, { pages: ['O3'], webinar: 'B3' }),
    funnel('Z5', 'Ask Olivia, live', 'L3', 'webinar_paid', 60, { pages: ['O3'], webinar: 'B5', product: 'R24', buyers: 0.4 }),
    funnel('Z4', 'Kitchen herbs in one click', 'L4', 'sales_quick', 230, { pages: ['O2'], product: 'R7', buyers: 0.34 }),
    funnel('Z3', 'Plants for people who travel', 'L1', 'lead', 380, { pages: ['O1'] }),
    funnel('Z2', 'First-aid guide', 'L1', 'lead_magnet', 410, { pages: ['O1', 'O2'] }),
    funnel('Z1', 'Rain pots', 'L2', 'sales', 415, { pages: ['O2', 'O4', 'O5'], product: 'R12', buyers: 0.52 }),
  ];
});

/**
 * The webinar is tried first: Z9 has page O2 as well, yet its counts come from webinar B2.
 */
function traffic(c: Context<Env>, { pages, webinar, createdOn }: Zorvane) {
  if (webinar) {
    const { visitors, registrants } = webinars(c).get(webinar).statistics;
    // A webinar has no page views of its own, so they are derived from its visitors: the 934 of B2
    // give 1308 page views and 803 unique visitors, and its 402 registrants are the leads.
    return { visits: visitors, leads: registrants, pageViews: Math.round(visitors * 1.4), uniqueVisitors: Math.round(visitors * 0.86) };
  }
  // Counting starts when the funnel was made, so what an older page drew before that stays out. A
  // page used by several funnels counts in each of them.
  const all = pages.map((id) => figures(landingPages(c).get(id).traffic, { from: createdOn }));
  // The sum starts at 0, so a funnel without pages or webinar would show zeros instead of failing.
  const sum = (name: 'visits' | 'leads' | 'pageViews' | 'uniqueVisitors') => all.reduce((total, one) => total + one[name], 0);
  return { visits: sum('visits'), leads: sum('leads'), pageViews: sum('pageViews'), uniqueVisitors: sum('uniqueVisitors') };
}

const short = (c: Context<Env>, zorvane: Zorvane) => {
  // Fields are picked by name to keep `pages`, `webinar`, `product` and `buyers` out of the
  // answer.
  const { zorvaneId, name, campaign, type, status, createdOn } = zorvane;
  const { visits, leads, pageViews } = traffic(c, zorvane);
  // What the list calls visitors are page views.
  return { zorvaneId, name, campaign, type, status, createdOn,
    statistics: { subscribers: leads, successRatio: Math.round(percent(leads, visits)), visitors: pageViews } };
};

/**
 * `thing` is needed for the pictures but not by the client; as undefined it is left out of the
 * JSON. It must follow the spread, which would otherwise bring it back. The previous price repeats
 * the present one.
 */
const offered = (origin: string, variant: Variant) => ({
  ...variant, url: `https://fernandclay.example/shop/${variant.variantId}`, previousPrice: variant.price,
  previousPriceTax: variant.priceTax,
  barcode: '', sku: variant.variantId, externalId: '',
  images: picturesOf(origin, variant), thing: undefined,
});

function whole(c: Context<Env>, zorvane: Zorvane) {
  const { origin } = new URL(c.req.url);
  // Without a product this is undefined, and spreading undefined adds nothing, so `salesSettings`
  // is then missing altogether rather than empty.
  const product = zorvane.product && products(c).get(zorvane.product);
  // The statistics that `short` brings along are blanked here, since they have a route of their
  // own.
  return {
    ...short(c, zorvane), statistics: undefined,
    landingPages: zorvane.pages.map((landingPageId) =>
      ({ landingPageId, href: `${origin}/v3/landing-pages/${landingPageId}`, type: 'signup' })),
    ...(zorvane.webinar && { webinar: { webinarId: zorvane.webinar, href: `${origin}/v3/webinars/${zorvane.webinar}` } }),
    ...(product && {
      salesSettings: {
        shop: { shopId: product.shopId, href: `${origin}/v3/shops/${product.shopId}` }, currency: shops(c).get(product.shopId).currency,
        productVariants: product.variants.map((variant) => offered(origin, variant)),
      },
    }),
  };
}

function performance(c: Context<Env>, zorvane: Zorvane) {
  const { visits, leads, pageViews, uniqueVisitors } = traffic(c, zorvane);
  // With `buyers` at 0.52, 150 leads make 78 customers.
  const customers = Math.round(leads * zorvane.buyers);
  const product = zorvane.product && products(c).get(zorvane.product);
  // Customers are taken to buy one of the first variant, so a product needs at least one. Rounding
  // happens in hundredths: 78 customers at 12.95 give 1010.1. The `roi` below is then 1010.1 / 25,
  // rounded to 40, / 10, which is 4.
  const amount = product ? Math.round(product.variants[0]!.priceTax * customers * 100) / 100 : 0;
  // The registrants are the same number as the leads for such a funnel; the attendees come in only
  // here.
  const registered = zorvane.webinar && webinars(c).get(zorvane.webinar).statistics;
  return {
    totalPageViews: pageViews, uniqueVisitors, newContacts: leads, listGrowth: leads, customers,
    successRatio: percent(leads, visits),
    ...(product && { revenue: { amount, currency: shops(c).get(product.shopId).currency }, roi: Math.round(amount / 25) / 10 }),
    ...(registered && { registrants: registered.registrants, attendees: registered.attendees }),
    applicableStatistics: [],
  };
}

export function zorvanesApi(api: Api) {
  // The records have no `createdAt`, so sorting by that name is pointed at `createdOn`.
  api.get('/zorvanes', (c) => zorvanes(c).list(c, { orders: { createdAt: (item) => item.createdOn }, show: (item) => short(c, item) }));
  api.get('/zorvanes/:id', (c) => c.json(whole(c, zorvanes(c).get(c.req.param('id')))));
  api.get('/zorvanes/:id/statistics', (c) => c.json(performance(c, zorvanes(c).get(c.req.param('id')))));
}
