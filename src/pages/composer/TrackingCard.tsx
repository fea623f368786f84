import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { bound } from '../../widgets/controls/bound';
import { SwitchInfoRow } from '../../widgets/controls/switches';
import { DetailsBox } from '../../widgets/page/DetailsPage';
import type { CreateMessageController } from './CreateMessageController';

interface Props {
  message: CreateMessageController;
}

/** What is to be known of those who get the message. */
export const TrackingCard = observer(({ message }: Props) => {
  const s = useStyles();
  return (
    <DetailsBox title={strings.tracking}>
      <View style={s.rows}>
        <TrackingRow message={message} field="clickTracking" label={strings.clicktracking} info={strings.clicktrackingTip} />
        {allowed('emailMarketingEcommerceTracking') && (
          <TrackingRow message={message} field="ecommerceTracking" label={strings.ecommerceTracking} info={strings.ecommerceTrackingTip} />
        )}
        {allowed('emailMarketingGoogleAnalyticsTracking') && (
          <TrackingRow
            message={message} field="googleAnalyticsTracking" label={strings.trackLinksGoogleAnalytics} info={strings.trackLinksGoogleAnalyticsTip}
          />
        )}
      </View>
    </DetailsBox>
  );
});

interface RowProps extends Props {
  field: 'clickTracking' | 'ecommerceTracking' | 'googleAnalyticsTracking';
  label: string;
  info: string;
}

const TrackingRow = observer(({ message, field, ...row }: RowProps) => {
  const { value, set } = bound(message, field);
  return <SwitchInfoRow {...row} value={value} onChange={set} />;
});

const useStyles = makeStyles(() => ({ rows: { gap: 20, marginTop: 16 } }));
