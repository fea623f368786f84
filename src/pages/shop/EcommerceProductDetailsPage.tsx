/*
 * Shows a product of a store with its variants and their prices. The page starts from the product
 * it was opened with, and DetailsController gets it from the service by the ids of shop and
 * product. A variant with a picture opens a preview of it on a tap. The shop from the arguments
 * provides the currency for all prices.
 */
import { observer } from 'mobx-react-lite';
import { Fragment } from 'react';
import type { Product, ProductVariant } from '../../api/models/Shop';
import { QmApi } from '../../api/QmApi';
import { toLongDateTimeFormat } from '../../format/dates';
import { orNotAvailable } from '../../format/texts';
import { DetailsController } from '../../global/data/DetailsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ValuesBox } from '../../widgets/boxes/detailBoxes';
import { DividerOnBoxWidget, ListItemPriceInfo } from '../../widgets/boxes/listItems';
import { DetailsBox, DetailsPage } from '../../widgets/page/DetailsPage';
import { Hero, thumbnailTag } from '../../widgets/pictures/Hero';
import { ExternalThumbnail } from '../../widgets/pictures/Thumbnails';
import { productTypeText } from '../../widgets/texts/labels';
import { VariantRow } from './VariantRow';

export const EcommerceProductDetailsPage = observer(() => {
  const { product: opened, shop } = useArgs(Navigation.ecommerceShopProductDetails);
  // The opened product serves as the first item, so name and variants can be drawn before any
  // answer.
  const c = useController(DetailsController<Product>, () => new DetailsController({
    opened, get: () => find(QmApi).ecommerce.product(shop.shopId, opened.productId),
  }));
  const { name, type, createdOn, variants } = c.item;
  // The description is taken from the first variant; a product without variants gets the text for
  // a missing value, and its box of variants is left out. Dividers stand before every variant but
  // the first, so three variants have two.
  return (
    <DetailsPage title={name} onRefresh={c.refresh}>
      <ValuesBox
        values={[
          { title: strings.name, value: name },
          { title: strings.type, value: orNotAvailable(productTypeText(type)) },
          { title: strings.createdOn, value: toLongDateTimeFormat(createdOn) },
          { title: strings.description, value: orNotAvailable(variants[0]?.description) },
        ]}
      />
      {variants.length > 0 && (
        <DetailsBox title={strings.variants} wide>
          {variants.map((variant, i) => (
            <Fragment key={variant.variantId}>
              {i > 0 && <DividerOnBoxWidget />}
              <Variant variant={variant} currency={shop.currency} />
            </Fragment>
          ))}
        </DetailsBox>
      )}
    </DetailsPage>
  );
});

function Variant({ variant: { variantId, name, price, images }, currency }: { variant: ProductVariant; currency: string }) {
  // The first picture stands for the variant. With no pictures this is undefined, and the row is
  // still drawn.
  const picture = images[0]?.src;
  // The row and the preview get the same tag, which is how the picture can be matched between
  // them. It is built from the variant's id to keep the rows apart.
  const tag = thumbnailTag(variantId);
  // Without a picture there is no handler, so the row has nothing to open. There is just one
  // address for a picture, so it serves as both thumbnail and preview.
  const preview = picture === undefined ? undefined
    : () => void Navigation.contentPreview.push({ previewUrl: picture, thumbnailUrl: picture, tag, useQMDomains: false });
  return (
    <VariantRow picture={<Hero tag={tag}><ExternalThumbnail address={picture} /></Hero>} name={name} maxLines={2} onTap={preview}>
      <ListItemPriceInfo amount={price} currency={currency} />
    </VariantRow>
  );
}
