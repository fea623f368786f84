/*
 * Shows an order with its status, date, products and total. The controller gives the order that
 * the page was opened with until the loaded one arrives, so there is something to show at once.
 * Names and pictures of the variants load apart from the order, and each row looks up its own
 * through the controller. Amounts come from the order itself, while the currency comes from the
 * shop.
 */
import { observer } from 'mobx-react-lite';
import { Fragment } from 'react';
import { Text, View } from 'react-native';
import type { OrderVariant } from '../../api/models/Shop';
import { toLongDateTimeFormat } from '../../format/dates';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { makeStyles, useTheme } from '../../styles/theme';
import { ValuesBox } from '../../widgets/boxes/detailBoxes';
import { DividerOnBoxWidget, ListItemPriceInfo } from '../../widgets/boxes/listItems';
import { DetailsBox, DetailsPage } from '../../widgets/page/DetailsPage';
import { ExternalThumbnail } from '../../widgets/pictures/Thumbnails';
import { EcommerceOrderDetailsController } from './EcommerceOrderDetailsController';
import { VariantRow } from './VariantRow';

export const EcommerceOrderDetailsPage = observer(() => {
  const s = useStyles();
  const opened = useArgs(Navigation.ecommerceShopOrderDetails);
  const { currency } = opened.shop;
  const c = useController(EcommerceOrderDetailsController, () => new EcommerceOrderDetailsController(opened));
  // Read while rendering, so that the observer draws again when the loaded order takes the place
  // of the opened one.
  const { status, processedAt, selectedVariants, totalPrice } = c.order;
  // An order without a status loses that row instead of showing an empty one. The total is the
  // order's own totalPrice and isn't added up from the rows.
  return (
    <DetailsPage title={strings.orderDetails} titleStays onRefresh={c.refresh}>
      <ValuesBox
        values={[...(status ? [{ title: strings.status, value: status }] : []), { title: strings.createdOn, value: toLongDateTimeFormat(processedAt) }]}
      />
      <DetailsBox title={strings.products} wide>
        {selectedVariants.map((ordered, i) => (
          // The same variant can stand in an order twice.
          <Fragment key={i}>
            <OrderedVariant controller={c} ordered={ordered} currency={currency} />
            <DividerOnBoxWidget />
          </Fragment>
        ))}
        <View style={[s.sum, s.total]}>
          <Text style={s.label}>{strings.total}</Text>
          <ListItemPriceInfo amount={totalPrice} currency={currency} />
        </View>
      </DetailsBox>
    </DetailsPage>
  );
});

/**
 * Takes the controller and not the variant, so that the lookup happens inside the row.
 */
interface VariantProps {
  controller: EcommerceOrderDetailsController;
  ordered: OrderVariant;
  currency: string;
}

/**
 * As an observer of its own, a row follows its variant: when one arrives, the page around it
 * needn't be drawn again.
 */
const OrderedVariant = observer(({ controller: c, ordered, currency }: VariantProps) => {
  const s = useStyles();
  const { colors } = useTheme();
  const { quantity, price } = ordered;
  // Undefined while loading and after a failure. The row then has no name or picture but still
  // shows quantity and price, as those stand in the order.
  const variant = c.variant(ordered);
  // Shared by both amounts of the row. For a quantity of 3 at a price of 5 they read '3 x' with 5,
  // and then 15.
  const look = { currency, fontSize: 12, color: colors.slathe_lightSlathe };
  return (
    <VariantRow picture={<ExternalThumbnail address={variant?.images[0]?.src} />} name={variant?.name} maxLines={3}>
      <View style={s.sum}>
        <ListItemPriceInfo {...look} label={`${quantity} x`} amount={price} />
        <ListItemPriceInfo {...look} amount={quantity * price} />
      </View>
    </VariantRow>
  );
});

/**
 * The sum style lays out both the rows and the total. It wraps, so amounts too wide for one line
 * move to the next; total only adds the padding.
 */
const useStyles = makeStyles((t) => ({
  sum: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between', columnGap: 20 },
  total: { paddingHorizontal: 20, paddingTop: 15 },
  label: t.text.bodyText4,
}));
