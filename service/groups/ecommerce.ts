/*
 * Shows shops with their orders and products, and answers sales figures across shops. The first
 * half hides internal fields and checks that an item belongs to the shop in the path. For the
 * statistics, chosen() turns the asked shops' orders into payments in one currency, and income()
 * adds them up for a period. The performance route compares two periods of equal length, and the
 * revenue route divides one period into slots.
 */
import type { Context } from 'hono';
import { asked, contains, listed, separated } from '../collection.ts';
import { type Order, orders, picturesOf, type Product, products, shops, type Variant } from '../data/shops.ts';
import { bounds, iso, oldest, type Range, slots, type Step } from '../dates.ts';
import type { Api, Env } from '../env.ts';
import { notFound } from '../ServiceError.ts';

/**
 * A key set to undefined is left out of the JSON, which is how `thing`, and `shopId` below, are
 * kept from the client.
 */
const shownVariant = (c: Context<Env>, variant: Variant) =>
  ({ ...variant, thing: undefined, images: picturesOf(new URL(c.req.url).origin, variant) });

const shownProduct = (c: Context<Env>, product: Product) => ({
  ...product, shopId: undefined, variants: product.variants.map((one) => shownVariant(c, one)),
});

/**
 * Each bought item is reduced to its variant, a link and the quantity. The prices are those the
 * variant holds, for one piece.
 */
const shownOrder = (c: Context<Env>, { shopId, bought, ...order }: Order) => ({
  ...order,
  selectedVariants: bought.map(({ product: { productId }, variant: { variantId, price, priceTax }, quantity }) => ({
    variantId, href: `${new URL(c.req.url).origin}/v3/shops/${shopId}/products/${productId}/variants/${variantId}`, price, priceTax,
    quantity,
  })),
});

/** One of the shop's own things; another shop's counts as unknown. */
function ofShop<T extends { shopId: string }>(c: Context<Env>, item: T): T {
  if (item.shopId !== c.req.param('shop')) throw notFound();
  return item;
}

interface Payment {
  time: number;
  amount: number;
}

/** What was paid in a period, given in ms. */
function income(payments: Payment[], from: number, to: number) {
  // The start belongs to the period and the end doesn't, so a payment on the border of two
  // adjoining periods counts once, in the later.
  const found = payments.filter(({ time }) => time >= from && time < to);
  // Rounded to whole cents, since adding fractions leaves traces: 0.1 + 0.2 would show as
  // 0.30000000000000004.
  return { orders: found.length, revenue: Math.round(found.reduce((sum, { amount }) => sum + amount, 0) * 100) / 100 };
}

/** What a currency is worth in pounds. */
const worth = (currency?: string) => (currency === 'EUR' ? 0.86 : 1);

/**
 * A fraction with four decimals: 120 after 100 gives 0.2, and 75 gives -0.25. With nothing before
 * there is no ratio, and the answer is 0.
 */
const change = (now: number, before: number) => (before ? Math.round((now / before - 1) * 10_000) / 10_000 : 0);

/** The step of a series, chosen as the app chooses the one of its charts; today's bound means the present moment. */
function stepOf({ from, to }: Range, since: Date): Step {
  const [start] = bounds({ from });
  const [end] = bounds({ from: to });
  const now = Date.now();
  const today = new Date(now).setHours(0, 0, 0, 0);
  const hours = Math.trunc(((end >= today || !to ? now : end) - (from ? start : since.getTime())) / 3_600_000);
  // Up to 24 hours go by hour, up to 60 days by day and longer periods by month. Hours are cut to
  // whole ones first, so 24 hours and 50 minutes still go by hour.
  return hours / 24 > 60 ? 'month' : hours <= 24 ? 'hour' : 'day';
}

function chosen(c: Context<Env>) {
  const { filters, ranges } = asked(c);
  const ids = separated(filters.shopId);
  // No ids in the filter means all shops; ids that match none are ignored.
  const own = shops(c).items.filter(({ shopId }) => !ids.length || ids.includes(shopId));
  const since = oldest(own.map(({ createdOn }) => createdOn));
  // Several shops are counted in the currency of the oldest.
  const currency = own.at(-1)?.currency;
  // Cancelled orders bring no income. Amounts go through pounds into the common currency: 100 EUR
  // become 86 beside an older shop in pounds, and 86 pounds become 100 beside an older one in EUR.
  const paid = own.flatMap((shop) => orders(c).items.filter(({ shopId, status }) => status !== 'cancelled' && shopId === shop.shopId)
    .map(({ processedAt, totalPriceTax }) => ({ time: Date.parse(processedAt), amount: totalPriceTax * worth(shop.currency) / worth(currency) })));
  return { currency, paid, since, range: ranges.orderDate ?? {} };
}

export function ecommerceApi(api: Api) {
  api.get('/shops', (c) => shops(c).list(c));
  api.get('/shops/:shop', (c) => c.json(shops(c).get(c.req.param('shop'))));

  api.get('/shops/:shop/orders', (c) => {
    const { shopId } = shops(c).get(c.req.param('shop'));
    // The name filter finds an order by part of its id or of the name of any variant bought in it.
    return listed(c, orders(c).items.filter((order) => order.shopId === shopId), {
      filters: { name: (order, [part = '']) => contains(order.orderId, part)
        || order.bought.some(({ variant }) => contains(variant.name, part)) },
      orders: { name: (order) => order.orderId, createdOn: (order) => order.processedAt },
      show: (order) => shownOrder(c, order),
    });
  });
  api.get('/shops/:shop/orders/:id', (c) => c.json(shownOrder(c, ofShop(c, orders(c).get(c.req.param('id'))))));

  api.get('/shops/:shop/products', (c) => {
    const { shopId } = shops(c).get(c.req.param('shop'));
    return listed(c, products(c).items.filter((product) => product.shopId === shopId), { show: (product) => shownProduct(c, product) });
  });
  api.get('/shops/:shop/products/:id', (c) => c.json(shownProduct(c, ofShop(c, products(c).get(c.req.param('id'))))));
  api.get('/shops/:shop/products/:id/variants/:variant', (c) => {
    // Checking the product's shop is enough, as the variant is only looked for within that
    // product.
    const variant = ofShop(c, products(c).get(c.req.param('id'))).variants.find(({ variantId }) => variantId === c.req.param('variant'));
    if (!variant) throw notFound();
    return c.json(shownVariant(c, variant));
  });

  api.get('/statistics/ecommerce/performance', (c) => {
    const { currency, paid, since, range } = chosen(c);
    const [first, last] = bounds(range);
    // Limits the period to the time from the oldest chosen shop until now, so an open range gets
    // real ends and a length that can be compared.
    const from = Math.max(first, since.getTime());
    const to = Math.min(last, Date.now());
    const now = income(paid, from, to);
    // The period of the same length just before: for the 8th to the 15th that is the 1st to the
    // 8th.
    const before = income(paid, from - (to - from), from);
    // No orders give an average of 0 instead of a division by zero; 100 over 3 orders gives 33.33.
    const average = ({ orders: count, revenue }: typeof now) => (count ? Math.round((revenue / count) * 100) / 100 : 0);
    return c.json({
      currency,
      order: {
        orders: now.orders, ordersTrend: change(now.orders, before.orders),
        avgOrderRevenue: average(now), avgOrderRevenueTrend: change(average(now), average(before)),
      },
      revenue: { revenue: now.revenue, revenueTrend: change(now.revenue, before.revenue) },
    });
  });

  api.get('/statistics/ecommerce/revenue', (c) => {
    const { currency, paid, since, range } = chosen(c);
    // Slots without payments stay in the series with 0 orders and 0 revenue.
    const timeSeries = slots(stepOf(range, since), range, since)
      .map(({ start, end }) => ({ timeInterval: `${iso(start)}/${iso(end)}`, ...income(paid, start.getTime(), end.getTime()) }));
    return c.json({ currency, timeSeries });
  });
}
