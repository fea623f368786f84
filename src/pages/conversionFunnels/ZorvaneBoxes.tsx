/*
 * Draws a funnel's webinar and its products as boxes, from props alone. ProductsBox takes the
 * sales settings spread out as its props, so the currency comes once, beside the variants, and is
 * passed on to the price of each. A variant without images is listed without a picture address.
 */
import type { Webinar } from '../../api/models/Webinar';
import type { SalesSettings } from '../../api/models/Zorvane';
import { strings } from '../../l10n';
import { BoxWithTitleNoThumbnail } from '../../widgets/boxes/detailBoxes';
import { ListBoxEcommerce } from '../../widgets/boxes/listBoxes';
import { ListItemPriceAndDate, ListItemStatsWidget } from '../../widgets/boxes/listItems';
import { RelatedItemsBox } from '../../widgets/boxes/RelatedItemsBox';
import { openWebinar, webinarStats } from '../../widgets/boxes/webinarItem';
import { webinarStatusText } from '../../widgets/texts/labels';

export function WebinarBox({ webinar }: { webinar: Webinar }) {
  // A webinar can have several campaigns or none: the subtitle is the first one's name, or empty.
  // The date shown is the start, labelled with the status.
  const { name, campaigns, status, startsOn } = webinar;
  return (
    <BoxWithTitleNoThumbnail
      overline={strings.webinarLabel} name={name} subtitle={campaigns[0]?.name ?? ''} date={{ label: webinarStatusText(status), date: startsOn }}
      onTap={() => void openWebinar(webinar)}
    >
      <ListItemStatsWidget stats={webinarStats(webinar, strings.visitors)} />
    </BoxWithTitleNoThumbnail>
  );
}

/** What a funnel sells. */
export const ProductsBox = ({ currency = '', productVariants }: SalesSettings) => (
  <RelatedItemsBox testID="zorvaneProductVariantsBox" title={strings.products} height={140}>
    {productVariants.map(({ variantId, name, description, images, price, createdOn }) => (
      <ListBoxEcommerce
        key={variantId} boxed={false} picture={images[0]?.src} title={name} subtitle={description}
        bottom={<ListItemPriceAndDate amount={price} currency={currency} date={createdOn} />}
      />
    ))}
  </RelatedItemsBox>
);
