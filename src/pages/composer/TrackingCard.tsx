/*
 * Shows a switch for each kind of tracking the account may set, and writes a turned switch
 * straight into the `Tracking` it was given. Clicks can be switched in any case, the other two
 * where `allowed` says so, by the same permissions with which `Tracking` reads them from the
 * flags. The card keeps no state of its own.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { bound } from '../../widgets/controls/bound';
import { SwitchInfoRow } from '../../widgets/controls/switches';
import { DetailsBox } from '../../widgets/page/DetailsPage';
import type { Tracking } from './Tracking';

interface Props {
  /**
   * Changed in place: there is no callback, so whoever passes it reads the outcome from the same
   * object.
   */
  tracking: Tracking;
}

/** What is to be known of those who get the message. */
export const TrackingCard = observer(({ tracking }: Props) => {
  const s = useStyles();
  return (
    <DetailsBox title={strings.tracking}>
      <View style={s.rows}>
        <TrackingRow tracking={tracking} field="clicks" label={strings.clicktracking} info={strings.clicktrackingTip} />
        {allowed('emailMarketingEcommerceTracking') && (
          <TrackingRow tracking={tracking} field="ecommerce" label={strings.ecommerceTracking} info={strings.ecommerceTrackingTip} />
        )}
        {allowed('emailMarketingGoogleAnalyticsTracking') && (
          <TrackingRow
            tracking={tracking} field="googleAnalytics" label={strings.trackLinksGoogleAnalytics} info={strings.trackLinksGoogleAnalyticsTip}
          />
        )}
      </View>
    </DetailsBox>
  );
});

interface RowProps extends Props {
  /**
   * The fields of `Tracking` that can be switched. Open rates have none, since `flags` has
   * `openrate` in any case.
   */
  field: 'clicks' | 'ecommerce' | 'googleAnalytics';
  label: string;
  info: string;
}

const TrackingRow = observer(({ tracking, field, ...row }: RowProps) => {
  const { value, set } = bound(tracking, field);
  return <SwitchInfoRow {...row} value={value} onChange={set} />;
});

const useStyles = makeStyles(() => ({ rows: { gap: 20, marginTop: 16 } }));
