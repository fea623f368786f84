/*
 * Reads shops, their products and orders, and the sales figures of a period or a chart. Products
 * nest variants and those nest images, while an order carries its own variant schema with the
 * price and quantity of the order. `cheapestVariant` works on a product that has been read, and
 * gives undefined for one without variants.
 */
import * as v from 'valibot';
import { count, date, decimal, integer, intervalStart, listOf, optional, text } from '../reading';

export const Shop = v.object({ shopId: text, name: text, locale: text, currency: text, createdOn: date, updatedOn: date });
export type Shop = v.InferOutput<typeof Shop>;

/** An ordered product; only its link names the product that it is a variant of. */
export const OrderVariant = v.pipe(
  v.object({
    variantId: text, price: decimal, priceTax: decimal, quantity: integer,
    href: v.pipe(text, v.transform((link) => /products\/(.*?)\/variants/.exec(link)?.[1]?.trim()), text),
  }),
  v.transform(({ href: productId, ...rest }) => ({ ...rest, productId })),
);
/**
 * This is the shape after the transform: `productId` is there and `href` is gone. A link holding
 * `products/p7/variants/v2` gives `p7`. A link without that pattern gives undefined, which the
 * closing `text` of the pipe still has to accept.
 */
export type OrderVariant = v.InferOutput<typeof OrderVariant>;

export const Order = v.object({
  orderId: text, status: optional(text), totalPrice: decimal, totalPriceTax: decimal, processedAt: date,
  selectedVariants: listOf(OrderVariant),
});
export type Order = v.InferOutput<typeof Order>;

export const ProductVariant = v.object({
  variantId: text, name: text, description: text, price: decimal, priceTax: decimal, quantity: integer, position: integer,
  images: listOf(v.object({ imageId: text, src: text, position: integer })), createdOn: date, updatedOn: date,
});
/**
 * `position` is read as it comes; nothing here sorts variants or images by it.
 */
export type ProductVariant = v.InferOutput<typeof ProductVariant>;

export const Product = v.object({
  productId: text, name: text, type: text, createdOn: date, updatedOn: date, variants: listOf(ProductVariant),
});
export type Product = v.InferOutput<typeof Product>;

/** Of equal lowest prices the last one counts. */
export const cheapestVariant = ({ variants }: Product) =>
  variants.reduce<ProductVariant | undefined>((best, one) => (best && best.price < one.price ? best : one), undefined);

/**
 * A missing or null currency reads as an empty text, so both statistics below have a string in any
 * case.
 */
const currency = v.nullish(text, '');

/** The figures of a period. Trends are fractions of the figure in the period before. */
export const EcommercePerformanceStatistics = v.object({
  currency, order: v.object({ orders: count, ordersTrend: decimal, avgOrderRevenue: decimal, avgOrderRevenueTrend: decimal }),
  revenue: v.object({ revenue: decimal, revenueTrend: decimal }),
});
export type EcommercePerformanceStatistics = v.InferOutput<typeof EcommercePerformanceStatistics>;

/** One point of a chart. */
export const EcommerceStatistics = v.object({ timeInterval: intervalStart, revenue: decimal, orders: count });
export type EcommerceStatistics = v.InferOutput<typeof EcommerceStatistics>;

/**
 * The currency is given once for the whole series, not with each point.
 */
export const EcommerceStatisticsOverTime = v.object({ currency, timeSeries: v.array(EcommerceStatistics) });
export type EcommerceStatisticsOverTime = v.InferOutput<typeof EcommerceStatisticsOverTime>;
