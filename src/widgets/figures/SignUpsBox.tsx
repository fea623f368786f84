import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { formatInt, formatRatio } from '../../format/numbers';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import type { SubscribersArguments } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { QmTextButton } from '../controls/buttons';
import { PerformanceBox } from './PerformanceBox';

interface Props {
  visits: number;
  contacts: number;
  /** What the three figures tell. */
  infos: readonly [visits: string, contacts: string, subscriptionRate: string];
  /** What they signed up by. Without it, as on a picture, nothing can be tapped. */
  source?: SubscribersArguments;
}

/** How many came to a form or a page, and how many of them signed up there. */
export const SignUpsBox = ({ visits, contacts, infos, source }: Props) => (
  <PerformanceBox
    picture={!source}
    figures={[
      { title: strings.visits, value: formatInt(visits), info: infos[0], testID: 'visitsCountText' },
      { title: strings.contacts, value: formatInt(contacts), info: infos[1], testID: 'contactsCountText' },
      { title: strings.subscriptionRate, value: formatRatio(contacts / visits), info: infos[2], testID: 'subscriptionPercentageRate' },
    ]}
  >
    {source && <SubscribedContactsButton count={contacts} source={source} />}
  </PerformanceBox>
);

/** Leads to those who signed up, for those who may see all contacts. */
export const SubscribedContactsButton = observer(({ count, source }: { count: number; source: SubscribersArguments }) =>
  count > 0 && allowed('contactsViewAllLists') && (
    <View style={{ alignItems: 'center' }}>
      <QmTextButton testID="showSubscribedContactsButton" text={strings.showSubscribedContacts} onTap={() => void Navigation.subscribedList.push(source)} />
    </View>
  ));
