/*
 * Draws the billing details in one of two forms: a fixed box for the free plan, which needs no
 * data, or a pager over the pages that billingPages works out from the account's billing.
 */
import { View } from 'react-native';
import type { AccountBilling } from '../../api/models/AccountBilling';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { ItemValueWithTitleOnTop, ValuesBox } from '../../widgets/boxes/detailBoxes';
import { InfinityViewPager } from '../../widgets/motion/InfinityViewPager';
import { DetailsBox } from '../../widgets/page/DetailsPage';
import { billingPages } from './billingPages';

export const FreePlanBox = () => (
  <ValuesBox
    title={strings.billingDetails}
    values={[{ title: strings.currentPlan, value: strings.accountFree }, { title: strings.listSize, value: strings.upToNContacts(500) }]}
  />
);

/** The plan, and on a second page how it is paid for. */
export function BillingBox({ billing }: { billing: AccountBilling }) {
  const s = useStyles();
  // The index can serve as a page's key because billingPages returns its pages in a fixed order.
  // Within a page the title is the key, so two values of one page mustn't share a title.
  return (
    <DetailsBox title={strings.billingDetails} wide>
      <InfinityViewPager height={220} grows>
        {billingPages(billing).map((values, page) => (
          <View key={page} style={s.page}>{values.map((value) => <ItemValueWithTitleOnTop key={value.title} {...value} />)}</View>
        ))}
      </InfinityViewPager>
    </DetailsBox>
  );
}

const useStyles = makeStyles(() => ({ page: { paddingHorizontal: 20 } }));
