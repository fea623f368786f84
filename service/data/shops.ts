/*
 * Makes up the shops of an account, their products and a history of orders. Products take their
 * shop from the list of goods, and orders are drawn day by day from the products that existed by
 * then. So shops and products must be there before orders, and the ages of all three have to fit
 * together.
 */
import { type Account, heldByShop, part } from '../account.ts';
import { Collection } from '../collection.ts';
import { iso } from '../dates.ts';
import { pictureUrl } from '../pictures/design.ts';
import type { Thing } from '../pictures/drawing.ts';
import { allGoods } from './goods.ts';

/**
 * What is bought and priced; a product has no price or stock of its own.
 */
export interface Variant {
  variantId: string;
  name: string;
  description: string;
  /** Without and with tax. */
  price: number;
  priceTax: number;
  quantity: number;
  position: number;
  /** What its picture shows; some have none. */
  thing?: Thing;
  createdOn: string;
  updatedOn: string;
}

export interface Product {
  productId: string;
  shopId: string;
  name: string;
  type: string;
  createdOn: string;
  updatedOn: string;
  variants: Variant[];
}

/**
 * One picture or none, so the image id is the variant's with "-1" after it.
 */
export const picturesOf = (origin: string, { variantId, thing }: Variant) =>
  (thing ? [{ imageId: `${variantId}-1`, href: '', src: pictureUrl(origin, [thing], variantId, 600), position: 1 }] : []);

export interface Order {
  orderId: string;
  shopId: string;
  status: string;
  totalPrice: number;
  totalPriceTax: number;
  processedAt: string;
  /**
   * The products and variants themselves, not copies; `quantity` is what was ordered, not the
   * stock.
   */
  bought: { product: Product; variant: Variant; quantity: number }[];
}

/**
 * Rounds to two decimals: 10 / 1.2 gives 8.33.
 */
const cents = (amount: number) => Math.round(amount * 100) / 100;

/**
 * The ages matter below: no product of Q2 may be older than 250 days, none of Q1 older than 540.
 */
export const shops = heldByShop('shopId', (account) => [
  { shopId: 'Q2', name: 'Fern & Clay Workshops', locale: 'en_IE', currency: 'EUR', createdOn: iso(account.ago(250)),
    updatedOn: iso(account.ago(6)) },
  { shopId: 'Q1', name: 'Fern & Clay', locale: 'en_GB', currency: 'GBP', createdOn: iso(account.ago(540)),
    updatedOn: iso(account.ago(0, 5)) },
]);

export const products = heldByShop('productId', (account): Product[] => {
  const random = account.random('products');
  // The goods' prices include tax, so 24 becomes 20 without it. Ids follow the order of the goods;
  // only then is the list turned round.
  return allGoods.map(({ shop, name, kind, description, thing, variants }, i) => {
    // `i` counts the goods of both shops. Q1 starts at 538 days and goes down by 24 for each
    // place; Q2 goes round between 248 and 73 days.
    const age = shop === 'Q1' ? 538 - i * 24 : 248 - (i % 6) * 35;
    const dates = { createdOn: iso(account.ago(age, i % 7)), updatedOn: iso(account.ago(random.int(0, 30), 2)) };
    return {
      productId: `R${i + 1}`, shopId: shop, name, type: kind, ...dates,
      variants: variants.map(([size, price], k) => ({
        variantId: `V${i + 1}-${k + 1}`, name: size === name ? name : `${name}, ${size.toLowerCase()}`, description,
        price: cents(price / 1.2), priceTax: price,
        quantity: random.int(0, 40), position: k + 1, ...dates,
        thing: kind === 'DigitalMedia' ? undefined : thing,
      })),
    };
  }).toReversed();
});

/** How lively each month is, from January on: spring and the weeks before Christmas are good. */
const seasons = [0.6, 0.7, 1.1, 1.5, 1.6, 1.1, 0.8, 0.7, 1, 1.1, 1.5, 1.9];

function makeOrders(account: Account): Order[] {
  if (account.person.kind !== 'shop') return [];
  const random = account.random('orders');
  const stock = products(account).items;
  // Ids have to wait until the orders of both shops are sorted together.
  const made: Omit<Order, 'orderId'>[] = [];
  for (const { shopId, createdOn } of shops(account).items) {
    const days = Math.floor((account.now.getTime() - Date.parse(createdOn)) / 86_400_000);
    for (let back = days; back >= 0; back--) {
      const date = account.ago(back);
      // A shop grows, and Sundays after the letter are the best days.
      const usual = shopId === 'Q1' ? 3.2 : 0.8;
      // Growth goes from 0.65 on the first day to 1.25 today. A Sunday in December at the end
      // gives Q1 3.2 * 1.9 * 1.25 * 1.6, about 12 orders.
      const lively = usual * seasons[date.getMonth()]! * (1.25 - (0.6 * back) / days) * (date.getDay() === 0 ? 1.6 : 0.9);
      // The fraction becomes a chance: 2.3 gives two orders on most days and three on about three
      // in ten.
      for (let i = Math.floor(lively + random.next()); i > 0; i--) {
        // The sum of three draws gathers the orders around noon and keeps the hour below 24, so
        // the day stays the same.
        date.setHours(Math.floor((random.next() + random.next() + random.next()) * 8), random.int(0, 59), random.int(0, 59));
        // Texts from `iso` sort by time, so they can be compared as they are.
        const offered = stock.filter((product) => product.shopId === shopId && product.createdOn < iso(date));
        // Drops orders later today than now, and those from before the shop had anything to sell.
        if (date > account.now || !offered.length) continue;
        // The Set removes a product drawn twice, so an order may have fewer lines than the number
        // picked.
        const bought = [...new Set(Array.from({ length: random.pick([1, 1, 1, 1, 2, 2, 3]) }, () => random.pick(offered)))]
          .map((product) => ({ product, variant: random.pick(product.variants), quantity: random.chance(0.18) ? 2 : 1 }));
        // Rounded once, after adding up, so that the lines' fractions don't pile up.
        const total = (price: 'price' | 'priceTax') =>
          cents(bought.reduce((sum, { variant, quantity }) => sum + variant[price] * quantity, 0));
        // The time is stored as text because `date` is set anew for the next order of the day. Of
        // the orders not cancelled, today's are new, those 1 or 2 days old processing, those 3 to
        // 5 days old shipped.
        made.push({
          shopId, bought, totalPrice: total('price'), totalPriceTax: total('priceTax'), processedAt: iso(date),
          status: random.chance(0.03) ? 'cancelled' : back < 1 ? 'new' : back < 3 ? 'processing' : back < 6 ? 'shipped' : 'completed',
        });
      }
    }
  }
  // Numbered from the oldest, 10001, and then turned round so that the newest comes first.
  return made.toSorted((a, b) => (a.processedAt < b.processedAt ? -1 : 1)).map((order, i) =>
    ({ orderId: String(10_001 + i), ...order })).toReversed();
}

export const orders = part((account) => new Collection('orderId', makeOrders(account)));
