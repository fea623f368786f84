/*
 * Draws the boxes of the contact list settings: general information, postal address, notifications
 * and confirmation of sign-ups. The boxes get the loaded details as a prop and keep no state of
 * their own. A switch or choice calls the settings controller, which saves it, and the texts are
 * edited on pages of their own that are opened with the same details.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { type CampaignDetails, postalAddress } from '../../api/models/CampaignDetails';
import type { FromField } from '../../api/models/FromField';
import { toLongDateTimeFormat } from '../../format/dates';
import { orNotAvailable } from '../../format/texts';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { makeStyles } from '../../styles/theme';
import { ItemValueWithTitleOnTop } from '../../widgets/boxes/detailBoxes';
import { showMultiChoice } from '../../widgets/choice/multiChoice';
import { QmTextButton } from '../../widgets/controls/buttons';
import { QmDropDownWidget } from '../../widgets/controls/fields';
import { InfoIconWidget } from '../../widgets/controls/InfoIconWidget';
import { SwitchInfoRow } from '../../widgets/controls/switches';
import { DetailsBox } from '../../widgets/page/DetailsPage';
import { Loaded } from '../../widgets/states/Loaded';
import type { CampaignSettingsController } from './CampaignSettingsController';

interface Props {
  details: CampaignDetails;
}

/**
 * For the boxes that can save something right here; the general information only links to its form
 * and does without the controller.
 */
type SettingsProps = Props & { controller: CampaignSettingsController };

export function GeneralInfoBox({ details }: Props) {
  const s = useStyles();
  const { campaignId, profile, languageCode, createdOn } = details;
  return (
    <DetailsBox title={strings.generalInfo}>
      <ItemValueWithTitleOnTop title={strings.listToken} value={campaignId} />
      <ItemValueWithTitleOnTop title={strings.listTitle} value={orNotAvailable(profile.title)} />
      <ItemValueWithTitleOnTop title={strings.listDescription} value={orNotAvailable(profile.description)} />
      <ItemValueWithTitleOnTop title={strings.language} value={languageCode} information={strings.listSettingsLanguageInfo} />
      <ItemValueWithTitleOnTop title={strings.createdOn} value={toLongDateTimeFormat(createdOn)} />
      <View style={s.link}>
        <QmTextButton text={strings.campaignEditGeneralInfo} onTap={() => void Navigation.campaignGeneralInfoEditPage.push(details)} />
      </View>
    </DetailsBox>
  );
}

/**
 * The switch saves at once through the controller, while the address itself is edited on another
 * page, whose link needs a permission.
 */
export const PostalAddressBox = observer(({ controller: c, details }: SettingsProps) => {
  const s = useStyles();
  const { postal } = details;
  return (
    <DetailsBox title={strings.postalAddress}>
      <View style={s.switch}>
        <SwitchInfoRow label={strings.showInMessageFooter} value={postal.addPostalToMessages} onChange={c.setPostalInMessages} />
      </View>
      <ItemValueWithTitleOnTop testID="addressText" title={strings.address} value={postalAddress(postal)} />
      {allowed('addContactListAndContact') && (
        <View style={s.link}>
          <QmTextButton text={strings.campaignEditAddress} onTap={() => void Navigation.campaignPostalAddressEditPage.push(details)} />
        </View>
      )}
    </DetailsBox>
  );
});

/**
 * Works for recipients and sender addresses alike, since both carry a `fromFieldId`; the two are
 * matched by it.
 */
const idOf = ({ fromFieldId }: { fromFieldId: string }) => fromFieldId;

/** Who hears of new subscribers, of the addresses that can. */
export const NotificationsBox = observer(({ controller: c, details }: SettingsProps) => {
  const s = useStyles();
  const { status, recipients } = details.subscriptionNotifications;
  // Only a loaded and empty list hides the box. While the addresses are loading or have failed the
  // value is undefined, so the box stays and `Loaded` shows the state.
  if (c.fromFields.value?.length === 0) return null;
  const enabled = status === 'enabled';
  const chooseFrom = async (fromFields: FromField[]) => {
    // Recipients hold ids only, so the choice is built from the loaded addresses and the ones
    // whose id is a recipient are ticked. With recipients 1 and 2 and addresses 1, 2 and 3, the
    // first two start out selected.
    const shown = recipients.map(idOf);
    const selected = fromFields.filter((one) => shown.includes(idOf(one)));
    const chosen = await showMultiChoice({ title: strings.sendTo, items: fromFields, label: ({ email }) => email, selected });
    // A cancelled choice saves nothing. The ids shown before go along with the chosen ones, so the
    // controller can tell what the user changed from what was changed elsewhere meanwhile.
    if (chosen) void c.setRecipients(shown, chosen.map(idOf));
  };
  const info = <InfoIconWidget title={strings.notifications} description={strings.subscriptionsNotificationsInfo} />;
  // The recipients appear only while notifications are enabled, and the boxes inside `Loaded` can
  // rely on the addresses being there.
  return (
    <DetailsBox title={strings.notifications} action={info}>
      <Loaded load={c.fromFields} height={105}>
        {(fromFields) => (
          <>
            <View style={s.switch}>
              <SwitchInfoRow
                label={strings.sendSubscriptionsNotifications} value={enabled}
                onChange={(on) => c.setNotifications(on ? 'enabled' : 'disabled')}
              />
            </View>
            {enabled && (
              <View style={s.recipients}>
                <QmDropDownWidget label={strings.sendTo} value={recipientsText(recipients, fromFields)} onTap={() => void chooseFrom(fromFields)} />
              </View>
            )}
          </>
        )}
      </Loaded>
    </DetailsBox>
  );
});

/**
 * Sums up the recipients in one line: none gives the prompt to select, one gives its email, and
 * three give the first email followed by the text for 2 more.
 */
function recipientsText([first, ...others]: { fromFieldId: string }[], fromFields: FromField[]) {
  if (!first) return strings.selectEmailAddress;
  // A recipient may be missing from the loaded addresses, which hold active ones only; then the
  // text for an unavailable value takes the place of the email.
  const email = orNotAvailable(fromFields.find(({ fromFieldId }) => fromFieldId === first.fromFieldId)?.email);
  return others.length > 0 ? email + strings.plusNMore(others.length) : email;
}

/** Which ways of signing up ask for a confirmation. */
export const ConfirmationBox = ({ controller: c, details: { optinTypes } }: SettingsProps) => {
  // Each switch is on when its way of signing up is 'double'. The two are saved separately, and
  // the controller keeps the other one's value.
  const s = useStyles();
  const info = <InfoIconWidget title={strings.additionalConfirmation} description={strings.additionalConfirmationInfo} />;
  return (
    <DetailsBox title={strings.additionalConfirmation} action={info}>
      <View style={s.switch}>
        <SwitchInfoRow label={strings.web} value={optinTypes.webform === 'double'} onChange={(on) => c.setOptIn('webform', on)} />
      </View>
      <View style={s.switch}>
        <SwitchInfoRow label={strings.originApi} value={optinTypes.api === 'double'} onChange={(on) => c.setOptIn('api', on)} />
      </View>
    </DetailsBox>
  );
};

/**
 * Spacing shared by all boxes here, so a change shows in each box that uses the style.
 */
const useStyles = makeStyles(() => ({
  switch: { marginTop: 20 },
  recipients: { marginTop: 15 },
  link: { alignItems: 'center', marginTop: 15 },
}));
