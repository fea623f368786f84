/*
 * Runs the API functions against testClient, which records the address of each request in `sent`
 * and answers with what the function handed to it returns. The first two tests compare the
 * recorded addresses in order, so they pin down how filters, periods and paging become a query.
 * The others feed in raw answers and check what reading makes of them, such as numbers from text,
 * defaults for absent parts and ids taken out of a link. The models and helpers are tried together
 * with the API that uses them, not apart from it.
 */
import { expect, test } from 'vitest';
import { apiDateFormat } from './apiDates';
import { ecommerceApi } from './ecommerce';
import { formsApi } from './forms';
import { idTranslatorApi } from './idTranslator';
import { landingPagesApi } from './landingPages';
import { fixedUserDomain, LandingPage } from './models/LandingPage';
import { cheapestVariant, Product } from './models/Shop';
import { read } from './reading';
import { testClient } from './testClient';
import { websitesApi } from './websites';
import { zorvanesApi } from './zorvanes';

const day = '2024-05-01T00:00:00+0200';
/**
 * Months count from 0 here, so 4 is May. Requests carry both ends as plain days, 2024-05-01 and
 * 2024-05-31.
 */
const range = { from: new Date(2024, 4, 1), to: new Date(2024, 4, 31) };

test('lists are asked by what was chosen', async () => {
  const { client, sent } = testClient();
  // The paging all these lists but the zorvanes share: those ask for 20 a page.
  const paging = '&page=1&perPage=50';
  await zorvanesApi(client).list({ name: 'a&b=c', types: ['sales', 'lead'], statuses: ['enabled'], sort: 'createdOnDesc' });
  await landingPagesApi(client).list({ name: '', statuses: ['published', 'unpublished'], range });
  await landingPagesApi(client).legacyList({ name: '', statuses: ['enabled', 'draft'], campaignIds: ['c1', 'c2'] });
  await landingPagesApi(client).legacyList({ name: 'offer', statuses: ['enabled'], campaignIds: [] });
  await formsApi(client).list({ name: '', statuses: ['unpublished'], campaignIds: [] });
  await formsApi(client).popups({});
  const today = apiDateFormat(new Date());
  // The calls are awaited one by one, so the addresses stand in call order. Choosing both
  // published and unpublished sends no status at all, while the legacy list sends its statuses
  // joined by a comma. A lone unpublished goes out as disabled, and popups without a range are
  // asked from 1970-01-01 until today.
  expect(sent.map(({ to }) => to)).toEqual([
    'zorvanes?query[type][]=sales&query[type][]=lead&query[name]=a%26b%3Dc&query[status]=enabled&sort[createdOn]=desc&page=1&perPage=20',
    `lps?stats[from]=2024-05-01&stats[to]=2024-05-31${paging}`,
    `landing-pages?query[metaTitle]=%22%22&query[status]=enabled,draft&query[campaignId]=c1,c2${paging}`,
    `landing-pages?query[metaTitle]=%22offer%22&query[status]=enabled&query[campaignId]=${paging}`,
    `forms?query[name]=&query[campaignId]=&query[status]=disabled${paging}`,
    `popups?stats[from]=1970-01-01&stats[to]=${today}${paging}`,
  ]);
});

test('statistics are asked for a period or for all time', async () => {
  // Only addresses with yre in them get real figures. The others get a null, which must read as an
  // absent figure and so leaves the landing page's statistics empty.
  const { client, sent } = testClient(({ to }) => to.includes('yre') ? { pageViews: 1, visits: 1, uniqueVisitors: 1 } : { visits: null });
  expect(await landingPagesApi(client).statistics('p')).toEqual({});
  await landingPagesApi(client).statistics('p', range);
  await websitesApi(client).statistics('w');
  // The same answer has nothing about orders, so reading it fails. The request is still recorded,
  // which is why its address is among those expected below.
  await expect(ecommerceApi(client).performance(['a', 'b'], { to: range.to })).rejects.toThrow(/order/);
  expect(sent.map(({ to }) => to)).toEqual([
    'statistics/lps/p/performance?query[date][from]=1970-01-01',
    'statistics/lps/p/performance?query[date][from]=2024-05-01&query[date][to]=2024-05-31',
    'statistics/yre/w/performance',
    'statistics/ecommerce/performance?query[shopId]=a,b&query[orderDate][to]=2024-05-31&page=1&perPage=50',
  ]);
});

/**
 * A landing page as the service sends it, with testAB as text. Each row below replaces only the
 * path and status of the own domain.
 */
const page = {
  landingPageId: 'l', metaTitle: 'May', domain: 'pages.example', subdomain: 'shop', userDomain: 'shop.example', userDomainPath: 'promo',
  campaign: { campaignId: 'c1', name: 'Shop' }, createdOn: day, status: 'enabled', testAB: 'true', userDomainStatus: 'active',
};

// The address needs an active domain: waiting or null gives none. A slash at the start of the path
// isn't doubled, so /promo and promo give the same address.
test.each([
  ['promo', 'active', 'shop.example/promo'],
  ['promo/summer', 'active', 'shop.example/promo/summer'],
  ['/promo', 'active', 'shop.example/promo'],
  ['promo', 'waiting', undefined],
  ['promo', null, undefined],
])('the path %s on an own domain that is %s', (userDomainPath, userDomainStatus, address) => {
  expect(fixedUserDomain(read(LandingPage, { ...page, userDomainPath, userDomainStatus }))).toBe(address);
});

test('an order names the products of its variants', async () => {
  const order = { orderId: 'o', totalPrice: '12.50', totalPriceTax: 15, processedAt: day };
  const variant = { variantId: 'v', price: 1, priceTax: 1, quantity: 2, href: 'https://api/v3/shops/S/products/ P /variants/v' };
  // An address that ends in bare gets the order without selectedVariants, which must read as an
  // empty list. The price '12.50' must become the number 12.5.
  const { client } = testClient(({ to }) => (to.endsWith('bare') ? order : { ...order, selectedVariants: [variant] }));
  expect(await ecommerceApi(client).order('S', 'bare')).toMatchObject({ totalPrice: 12.5, selectedVariants: [] });
  // The product's id stands only in the link, between products/ and /variants, and loses the
  // blanks around it: ' P ' becomes P.
  expect((await ecommerceApi(client).order('S', 'o')).selectedVariants).toEqual([{ variantId: 'v', price: 1, priceTax: 1, quantity: 2, productId: 'P' }]);
});

test('of equally cheap variants the last one stands for the product', () => {
  // The index serves as id, so the prices 5, 3, 3 belong to '0', '1', '2' and the tie is between
  // '1' and '2'.
  const variants = [5, 3, 3].map((price, i) =>
    ({ variantId: String(i), name: '', description: '', price, priceTax: price, quantity: 1, position: i, createdOn: day, updatedOn: day }));
  const product = read(Product, { productId: 'P', name: '', type: 'Service', createdOn: day, updatedOn: day, variants });
  expect(cheapestVariant(product)?.variantId).toBe('2');
  expect(cheapestVariant({ ...product, variants: [] })).toBeUndefined();
});

// Either map may come as an empty array or be missing. The id is found in whichever map has the
// file, and a number becomes text: 12 gives '12'.
test.each([
  [{ yreToApi: { f: 12 }, apiToYre: {} }, '12'],
  [{ yreToApi: [], apiToYre: { f: '12' } }, '12'],
  [{ yreToApi: [] }, undefined],
])('the editor knows a file by the id in %o', async (answer, id) => {
  expect(await idTranslatorApi(testClient(() => answer).client).storageId('f')).toBe(id);
});
