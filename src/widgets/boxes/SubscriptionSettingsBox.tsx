import type { OptIn, ThankYouPageType } from '../../api/models/common';
import { strings } from '../../l10n';
import { thankYouPageText } from '../texts/labels';
import { type ValueProps, ValuesBox } from './detailBoxes';

/** The page that a visitor is led to, and its address where the account has named one. */
export const pageValues = (type: ThankYouPageType, url: string | undefined, page: Omit<ValueProps, 'value'>, urlTestID?: string): ValueProps[] => [
  { ...page, value: thankYouPageText(type) },
  ...(type === 'custom_url' && url ? [{ title: strings.customUrl, value: url, testID: urlTestID }] : []),
];

interface Props {
  optin: OptIn;
  thankYouType: ThankYouPageType;
  thankYouUrl?: string;
  more?: readonly ValueProps[];
}

/** What happens when somebody signs up by a form or a page. */
export const SubscriptionSettingsBox = ({ optin, thankYouType, thankYouUrl, more = [] }: Props) => (
  <ValuesBox
    title={strings.subscriptionSettings}
    values={[
      { title: strings.confirmedOptIn, value: optin === 'double' ? strings.yes : strings.no, testID: 'confirmedOptInValue' },
      ...pageValues(thankYouType, thankYouUrl, { title: strings.thankYouPage, testID: 'thankYouPageValue' }, 'customUrlValue'),
      ...more,
    ]}
  />
);
