import type { Webinar } from '../../api/models/Webinar';
import type { SalesSettings } from '../../api/models/Zorvane';
import { formatInt } from '../../format/numbers';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { BoxWithTitleNoThumbnail } from '../../widgets/boxes/detailBoxes';
import { ListBoxEcommerce } from '../../widgets/boxes/listBoxes';
import { ListItemPriceAndDate, ListItemStatsWidget } from '../../widgets/boxes/listItems';
import { RelatedItemsBox } from '../../widgets/boxes/RelatedItemsBox';
import { webinarStatusText } from '../../widgets/texts/labels';

export function WebinarBox({ webinar }: { webinar: Webinar }) {
  const { name, campaigns, status, startsOn, type, statistics: { visitors, registrants, attendees } } = webinar;
  const isLive = type === 'live';
  return (
    <BoxWithTitleNoThumbnail
      overline={strings.webinarLabel} name={name} subtitle={campaigns[0]?.name ?? ''} date={{ label: webinarStatusText(status), date: startsOn }}
      onTap={() => void (isLive ? Navigation.webinarLiveDetails : Navigation.webinarOnDemandDetails).push(webinar)}
    >
      <ListItemStatsWidget
        stats={[
          { label: strings.visitors, value: formatInt(visitors) },
          ...(isLive ? [{ label: strings.registrants, value: formatInt(registrants) }] : []),
          { label: strings.attendees, value: formatInt(attendees) },
        ]}
      />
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
