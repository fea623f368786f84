/*
 * The settings page of one contact list. The head shows picture, name and either the default badge
 * or a button to make the list the default; below it come the settings boxes once the details are
 * known. The controller supplies both parts, and pulling to refresh loads its data again.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { makeStyles } from '../../styles/theme';
import { PictureBox } from '../../widgets/boxes/PictureBox';
import { QmTextButton } from '../../widgets/controls/buttons';
import { DetailsPage } from '../../widgets/page/DetailsPage';
import { OvalNetworkImageWidget } from '../../widgets/pictures/GravatarWidget';
import { NotYetLoaded } from '../../widgets/states/Loaded';
import { ConfirmationBox, GeneralInfoBox, NotificationsBox, PostalAddressBox } from './CampaignSettingsBoxes';
import { CampaignSettingsController } from './CampaignSettingsController';
import { DefaultBadge } from './DefaultBadge';
import { isBecomingDefault, makeDefault } from './saveSettings';

export const CampaignSettingsPage = observer(() => {
  const s = useStyles();
  const opened = useArgs(Navigation.campaignSettings);
  const c = useController(CampaignSettingsController, () => new CampaignSettingsController(opened));
  // `campaign` is there from the start, but `details` can be undefined, so the head uses the first
  // and the boxes wait for the second.
  const { campaign: { campaignId, name, isDefault }, details, loading } = c;
  // While they load anew after a lost answer they stay in their place.
  const isUnknown = loading.isInDoubt && loading.state === 'error';
  // The button for the default needs a permission and is busy while the change runs; the badge is
  // shown to everybody. The boxes give way to the loading or error state when there are no
  // details, or when those at hand are in doubt and loading them anew has failed.
  return (
    <DetailsPage title={name} onRefresh={c.refresh}>
      <PictureBox picture={<OvalNetworkImageWidget name={name} secondary="" address={details?.profile.logo || undefined} size={64} />} name={name}>
        <View style={s.default}>
          {isDefault && <DefaultBadge />}
          {!isDefault && allowed('addContactListAndContact') && (
            <QmTextButton
              testID="makeCampaignDefaultFromDetailsButton" text={strings.makeDefault} loading={isBecomingDefault(campaignId)} onTap={() => makeDefault(campaignId)}
            />
          )}
        </View>
      </PictureBox>
      {details && !isUnknown
        ? (
          <>
            <GeneralInfoBox details={details} />
            <PostalAddressBox controller={c} details={details} />
            <NotificationsBox controller={c} details={details} />
            <ConfirmationBox controller={c} details={details} />
          </>
        )
        : <NotYetLoaded load={loading} />}
    </DetailsPage>
  );
});

/**
 * Keeps the badge and the button in the same place under the name, so swapping one for the other
 * doesn't move it.
 */
const useStyles = makeStyles(() => ({ default: { alignItems: 'center', marginTop: 8 } }));
