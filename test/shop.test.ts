/*
 * Walks through the pages of stores, products and orders in a real browser page, and compares what
 * they show with what was asked of the service. The first journey relies on the data that the
 * harness serves, while the others pass their own shop to a page and answer or hold back requests
 * through routes. A route has to be set before the page that sends its request opens. The helpers
 * at the top read rows by test id, and the builders below them make shops, variants and products
 * that share one date.
 */
import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { button, journey, openFromMenu, openPage, phoneCalls } from './harness.ts';

const stores = (page: Page) => page.getByTestId('listBoxNoThumbnail');
/** Of the tab that shows. */
const products = (page: Page) => page.getByTestId('listBoxDefault');
/**
 * The name is the first line of a row's text, and whatever follows it in the row is dropped.
 */
const names = async (page: Page) => (await products(page).allInnerTexts()).map((text) => text.split('\n')[0]!);

journey('finds a store, and orders the products of all stores by one choice', async ({ page, control }) => {
  await openFromMenu(page, 'Ecommerce tools');
  await stores(page).nth(1).waitFor();
  // The whole list is compared, so a second request for stores, or another order or page size,
  // would fail here.
  expect((await control.seen('GET', 'shops')).map(({ query }) => query)).toEqual([{ 'sort[createdOn]': 'desc', page: '1', perPage: '50' }]);
  await button(page, 'Search').click();
  // These characters have a meaning in a query string, so the text must come back unchanged in the
  // message below.
  await page.getByRole('searchbox').fill('a&b=c d');
  await page.getByText('any stores matching a&b=c d').waitFor();
  await page.getByRole('searchbox').fill('workshops');
  // A click needs a locator that matches one element, so this also proves that the search left a
  // single store.
  await stores(page).click();

  await button(page, 'Order by: Created on').click();
  await page.getByRole('radio', { name: 'Name' }).first().click();
  await expect.poll(() => names(page)).toEqual(['A greener home', 'Ask Olivia, live', 'Evening at the wheel', 'Terrarium evening', 'Wreath morning']);
  await button(page, 'Back').click();
  await page.getByRole('searchbox').fill('');
  // With the search emptied the second store is there again, and it must open with the order
  // chosen in the first.
  await stores(page).nth(1).click();
  await button(page, 'Order by: Name').waitFor();
  await expect.poll(() => names(page)).toContain('Boston fern');
  await page.getByRole('tab', { name: 'Orders' }).click();
  await page.getByText('1 product').first().waitFor();
  expect((await phoneCalls(page, 'showScreen')).map(([name]) => name)).toEqual(expect.arrayContaining(['Ecommerce stores', 'Ecommerce products', 'Ecommerce orders']));
});

const date = '2026-03-07T10:30:00+0000';
const shop = { shopId: 'Q1', name: 'Fern & Clay', locale: 'en_US', currency: 'USD', createdOn: new Date(date), updatedOn: new Date(date) };
/**
 * The price also makes the id and the name, so variants of one product need different prices.
 */
const variant = (price: number) => ({
  variantId: `V${price}`, name: `Pot for ${price}`, description: '', price, priceTax: price, quantity: 1, position: 1, images: [], createdOn: date, updatedOn: date,
});
const product = (productId: string, type: string, prices: number[]) => ({ productId, name: productId, type, createdOn: date, updatedOn: date, variants: prices.map(variant) });

journey('tells the lowest price of a product with variants', async ({ page }) => {
  // The lowest price stands in the middle, so taking the first or the last variant would not give
  // "from $5.00". The others cover one variant, a type without a wording of its own, and neither
  // type nor variants.
  const told = [product('Pots', 'PhysicalGoods', [10, 5, 7]), product('Jug', 'Antiques', [12]), product('Plan', '', [])];
  const headers = { currentpage: '1', totalcount: '3', totalpages: '1' };
  await page.route('**/shops/Q1/products?*', (route) => route.fulfill({ json: told, headers }));
  await page.route('**/shops/Q1/products/Pots', (route) => route.fulfill({ json: told[0] }));
  await button(page, 'Open main menu').waitFor();
  await openPage(page, 'ecommerceShop', shop);
  // Empty lines and the last line of each row are left out of the comparison.
  const texts = async () => (await products(page).allInnerTexts()).map((text) => text.split('\n').filter(Boolean).slice(0, -1));
  await expect.poll(texts).toEqual([['Pots', 'Physical product', '3 variants', 'from $5.00'], ['Jug', 'Antiques', '$12.00'], ['Plan']]);
  await products(page).first().click();
  const variants = page.getByRole('region', { name: 'Variants' });
  // Each match runs from a dollar sign to the end of its line. The variants keep the order in
  // which they were told, unlike the price in the list, which is the lowest.
  await expect.poll(async () => (await variants.innerText()).match(/\$.*/g)).toEqual(['$10.00', '$5.00', '$7.00']);
});

journey('shows an order at once, and the names of its products as far as there are any', async ({ page, control }) => {
  const bought = (variantId: string, quantity: number, price: number) => ({ productId: 'R12', variantId, quantity, price, priceTax: price });
  const order = {
    orderId: '10001', totalPrice: 49.97, totalPriceTax: 49.97, processedAt: new Date(date),
    selectedVariants: [bought('gone', 1, 10), bought('V12-1', 3, 9.99), bought('V12-1', 1, 10)],
  };
  // The order cannot be fetched again, so what shows must come from the order handed to the page.
  await page.route('**/shops/Q1/orders/10001', (route) => route.abort());
  let answer = () => {};
  // The answer for V12-1 waits for this promise, which gives time to see the lines without a
  // product name.
  const held = new Promise<void>((resolve) => (answer = resolve));
  await page.route('**/variants/V12-1', async (route) => {
    await held;
    await route.continue();
  });
  await button(page, 'Open main menu').waitFor();
  await openPage(page, 'ecommerceShopOrderDetails', { order, shop });
  const lines = async () => (await page.getByRole('region', { name: 'Products' }).innerText()).split('\n').filter(Boolean).slice(1);
  // Each amount is quantity times price: 3 x 9.99 is 29.97, and 10 + 29.97 + 10 makes the total of
  // 49.97.
  const [first, second, third, total] = [['1 x $10.00', '$10.00'], ['3 x $9.99', '$29.97'], ['1 x $10.00', '$10.00'], ['Total', '$49.97']] as const;
  await expect.poll(lines).toEqual([...first, ...second, ...third, ...total]);
  answer();
  // The first line stays without a name because its variant "gone" has none to tell, and it must
  // not hold up the others.
  await expect.poll(lines).toEqual([...first, 'Rain pot, 12 cm', ...second, 'Rain pot, 12 cm', ...third, ...total]);
  // Three lines name two different variants, so V12-1 is asked for once though two lines show it.
  expect(await control.seen('GET', 'shops/Q1/products/R12/variants/*')).toHaveLength(2);
  expect(await page.getByText('Status').count()).toBe(0);
});
