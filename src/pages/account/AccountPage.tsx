/*
 * Puts the account page together from its boxes and decides who sees which. The account comes from
 * the app-wide AccountController, while billing and senders come from the page's own controller
 * and arrive later. Pulling to refresh runs that controller's refresh, which covers all three.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { displayName, isFreeTrialAccount, isOrvexAccount, signedInPerson } from '../../api/models/Account';
import { AccountController } from '../../global/account/AccountController';
import { allowed } from '../../global/account/ACLController';
import { AuthController } from '../../global/session/AuthController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useController } from '../../navigation/page';
import { find, findOrNull } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { PersonBox } from '../../widgets/boxes/PersonBox';
import { QmTextButton } from '../../widgets/controls/buttons';
import { DetailsBottomBar, MenuButton } from '../../widgets/page/bottomBars';
import { DetailsPage } from '../../widgets/page/DetailsPage';
import { AddressBox, BusinessBox, DefaultSenderBox, PersonalizationBox } from './AccountBoxes';
import { AccountPageController } from './AccountPageController';
import { BillingBox, FreePlanBox } from './BillingBox';

/**
 * Shared by the button under the person and the one in the bottom bar. The controller is looked up
 * at the tap, not when the module loads.
 */
const logout = () => find(AuthController).logout();

/** Who is signed in, what the service knows of the account, and the way out. A helper sees nothing of the owner's. */
export const AccountPage = observer(() => {
  const c = useController(AccountPageController);
  const account = findOrNull(AccountController)?.account;
  // There may be no AccountController, or one without an account; then nothing is drawn. The hook
  // above has to stay ahead of this return, since React needs the same hooks at each render.
  if (!account) return null;
  const name = displayName(account);
  const isOwner = !account.subUser;
  // This stays undefined until the load has a value, and the billing box is left out that long. A
  // free trial account doesn't wait for it, as FreePlanBox needs no billing.
  const billing = c.billing.value;
  return (
    <DetailsPage
      title={name} onRefresh={c.refresh}
      actions={<MenuButton icon={<QmAssets.settingsIcon />} label={strings.tooltipSettings} onTap={() => void Navigation.settings.push()} />}
      bottomBar={<DetailsBottomBar><MenuButton testID="logoutMenuButton" icon={<QmAssets.logOutIcon />} label={strings.toolTipLogout} onTap={logout} /></DetailsBottomBar>}
    >
      <PersonBox name={name} email={signedInPerson(account).email}>
        <View style={styles.logOut}><QmTextButton text={strings.logOut} onTap={logout} /></View>
      </PersonBox>
      {isOwner && <AddressBox account={account} />}
      {isOwner && <BusinessBox account={account} />}
      {allowed('fromFieldsModify') && <DefaultSenderBox controller={c} />}
      {isOwner && <PersonalizationBox />}
      {isOwner && (isFreeTrialAccount(account) ? <FreePlanBox /> : !isOrvexAccount(account) && billing && <BillingBox billing={billing} />)}
    </DetailsPage>
  );
});

const styles = StyleSheet.create({ logOut: { alignItems: 'center', marginTop: 12 } });
