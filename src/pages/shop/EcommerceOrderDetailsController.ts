import type { Order, OrderVariant, ProductVariant } from '../../api/models/Shop';
import { QmApi } from '../../api/QmApi';
import { type Load, load } from '../../global/data/load';
import type { EcommerceOrderDetailsPageArgs } from '../../navigation/arguments';
import { type Controller, find } from '../../navigation/scope';

const keyOf = ({ productId, variantId }: OrderVariant) => `${productId}_${variantId}`;

/** An order, and what the store tells of the variants in it. Each loads by itself: one that is gone leaves the others. */
export class EcommerceOrderDetailsController implements Controller {
  private readonly opened: EcommerceOrderDetailsPageArgs;
  private readonly loading = load(() => find(QmApi).ecommerce.order(this.opened.shop.shopId, this.opened.order.orderId));
  private readonly variants = new Map<string, Load<ProductVariant>>();

  constructor(opened: EcommerceOrderDetailsPageArgs) {
    this.opened = opened;
    for (const ordered of opened.order.selectedVariants) {
      const { productId, variantId } = ordered;
      this.variants.set(keyOf(ordered), load(() => find(QmApi).ecommerce.productVariant(opened.shop.shopId, productId, variantId)));
    }
  }

  onInit() {
    for (const part of [this.loading, ...this.variants.values()]) void part.run();
  }

  get order(): Order {
    return this.loading.value ?? this.opened.order;
  }

  /** Nothing until it is loaded. */
  variant(ordered: OrderVariant): ProductVariant | undefined {
    return this.variants.get(keyOf(ordered))?.value;
  }

  /** What a product is called hardly changes: only variants that are missing are asked for again. */
  async refresh() {
    const missing = [...this.variants.values()].filter(({ state }) => state === 'error');
    await Promise.all([this.loading, ...missing].map((part) => part.refresh()));
  }
}
