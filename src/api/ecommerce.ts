/*
 * Reads shops, what lies under them and their sales statistics. Orders, products and variants are
 * addressed through their shop, so each of those calls needs the shop's identifier as well. The
 * lists share `named` for their filter, and the two statistics calls share `statisticsParams`.
 */
import type { ListFilter } from './listCalls';
import { EcommercePerformanceStatistics, EcommerceStatisticsOverTime, Order, Product, ProductVariant, Shop } from './models/Shop';
import { listParams, path, type RestClient } from './RestClient';
import { dateBounds, type TimeRange } from './timeRange';

/**
 * Moves the name into the query and leaves the paging beside it: { name: 'mug', page: 2 } becomes
 * { page: 2, query: { name: 'mug' } }. An empty name becomes undefined.
 */
const named = ({ name, ...rest }: ListFilter) => ({ ...rest, query: { name: name || undefined } });

/**
 * Several shops go out as one text, 'a' and 'b' as 'a,b', and the period goes by dates, not
 * moments.
 */
const statisticsParams = (shopIds: readonly string[], range?: Partial<TimeRange>) =>
  listParams({ query: { shopId: shopIds.join(','), orderDate: dateBounds(range) } });

export const ecommerceApi = (client: RestClient) => ({
  shops: (filter: ListFilter) => client.list(Shop, 'shops', named(filter)),
  orders: (shopId: string, filter: ListFilter) => client.list(Order, path`shops/${shopId}/orders`, named(filter)),
  order: (shopId: string, orderId: string) => client.get(Order, path`shops/${shopId}/orders/${orderId}`),
  products: (shopId: string, filter: ListFilter) => client.list(Product, path`shops/${shopId}/products`, named(filter)),
  product: (shopId: string, productId: string) => client.get(Product, path`shops/${shopId}/products/${productId}`),
  productVariant: (shopId: string, productId: string, variantId: string) =>
    client.get(ProductVariant, path`shops/${shopId}/products/${productId}/variants/${variantId}`),

  performance: (shopIds: readonly string[], range?: Partial<TimeRange>) =>
    client.get(EcommercePerformanceStatistics, 'statistics/ecommerce/performance', { params: statisticsParams(shopIds, range) }),
  /** Revenue and orders over time, in steps of the device's own days. */
  revenue: (shopIds: readonly string[], range?: Partial<TimeRange>) =>
    client.get(EcommerceStatisticsOverTime, 'statistics/ecommerce/revenue', {
      params: statisticsParams(shopIds, range), headers: { 'X-Time-Zone': Intl.DateTimeFormat().resolvedOptions().timeZone },
    }),
});
