/*
 * Shows one online store in two tabs, its products and its orders, and opens the details of the
 * row that the user taps. The store comes in whole as the page's arguments, and gives the title,
 * the shopId for the requests and the currency of the prices. Each tab builds a ListController
 * from its kept sort order and a request for this store. The sort widget is bound to that same
 * kept order, so the filter and the list work on one shared state.
 */
import { observer } from 'mobx-react-lite';
import { cheapestVariant, type Order, type Product, type Shop } from '../../api/models/Shop';
import { QmApi } from '../../api/QmApi';
import type { Sort } from '../../api/Sort';
import { keptChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ListBoxEcommerce, ListBoxNoThumbnail } from '../../widgets/boxes/listBoxes';
import { ListItemPriceAndDate } from '../../widgets/boxes/listItems';
import { SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { TabBarPage } from '../../widgets/page/TabBarPage';
import { productTypeText } from '../../widgets/texts/labels';

/** One online store. */
export function EcommerceStorePage() {
  const { name } = useArgs(Navigation.ecommerceShop);
  return (
    <TabBarPage
      title={name}
      tabs={[{ title: strings.products, page: 'ecommerceShopProductsTab' }, { title: strings.orders, page: 'ecommerceShopOrdersTab' }]}
    />
  );
}

// The order holds for every store.
const keptForProducts = keptChoice<{ sort: Sort }>({ sort: 'createdOnDesc' });
/**
 * Kept apart from the order of the products: sorting one tab leaves the other as it is. A shared
 * one could also bring in a sort by name, which the orders don't offer.
 */
const keptForOrders = keptChoice<{ sort: Sort }>({ sort: 'createdOnDesc' });

export const EcommerceStoreProductsPage = observer(() => {
  const shop = useArgs(Navigation.ecommerceShop);
  // The kept order knows nothing of the store, so the request has to add the shopId itself to what
  // the controller asks for.
  const c = useOwnController(() => new ListController(keptForProducts, (asked) => find(QmApi).ecommerce.products(shop.shopId, asked)));
  return (
    <PagedListPage
      list={c.list} element="Ecommerce store products" search={bound(c, 'search')} noMatch={strings.noResultsSearchProducts}
      filters={<SortChoiceWidget value={bound(keptForProducts(), 'sort')} options={['createdOnAsc', 'createdOnDesc', 'nameAsc', 'nameDesc']} />}
      row={(product) => <ProductItem product={product} shop={shop} />}
    />
  );
});

export const EcommerceStoreOrdersPage = observer(() => {
  const shop = useArgs(Navigation.ecommerceShop);
  const c = useOwnController(() => new ListController(keptForOrders, (asked) => find(QmApi).ecommerce.orders(shop.shopId, asked)));
  return (
    <PagedListPage
      list={c.list} element="Ecommerce store orders"
      filters={<SortChoiceWidget value={bound(keptForOrders(), 'sort')} options={['createdOnAsc', 'createdOnDesc']} />}
      row={(order) => <OrderItem order={order} shop={shop} />}
    />
  );
});

/**
 * A product with several variants tells their number and the price of the cheapest after a "from":
 * at 12, 9 and 15 it shows three variants, from 9. With a single variant the price stands alone.
 * The picture is the first image of the first variant, whichever is the cheapest. Without variants
 * or images it stays undefined instead of failing.
 */
function ProductItem({ product, shop }: { product: Product; shop: Shop }) {
  const { name, type, variants, createdOn } = product;
  const isVaried = variants.length > 1;
  return (
    <ListBoxEcommerce
      picture={variants[0]?.images[0]?.src} title={name} subtitle={productTypeText(type)} third={isVaried ? strings.nVariants(variants.length) : undefined}
      bottom={
        <ListItemPriceAndDate
          label={isVaried ? strings.from : undefined} amount={cheapestVariant(product)?.price} currency={shop.currency} date={createdOn}
        />
      }
      onTap={() => void Navigation.ecommerceShopProductDetails.push({ product, shop })}
    />
  );
}

/**
 * The amount is the order's own total and not a sum made here, while the currency comes from the
 * store.
 */
const OrderItem = ({ order, shop }: { order: Order; shop: Shop }) => (
  <ListBoxNoThumbnail
    title={strings.nProducts(order.selectedVariants.length)} subtitle={order.status}
    bottom={<ListItemPriceAndDate amount={order.totalPrice} currency={shop.currency} date={order.processedAt} />}
    onTap={() => void Navigation.ecommerceShopOrderDetails.push({ order, shop })}
  />
);
