import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { displayName, signedInPerson } from '../../api/models/Account';
import { localizedCountryName, orNotAvailable } from '../../format/texts';
import { AccountController } from '../../global/account/AccountController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { AuthController } from '../../global/session/AuthController';
import { strings } from '../../l10n';
import { find, findOrNull } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { ItemValueWithTitleOnTop } from '../../widgets/boxes/detailBoxes';
import { PersonBox } from '../../widgets/boxes/PersonBox';
import { QmTextButton } from '../../widgets/controls/buttons';
import { AppBarPage } from '../../widgets/page/appBars';
import { DetailsBottomBar, MenuButton } from '../../widgets/page/bottomBars';
import { DetailsBox, DetailsPage } from '../../widgets/page/DetailsPage';
import { LoadingState } from '../../widgets/states/states';
import { employeesText } from '../../widgets/texts/labels';

const logout = () => void find(AuthController).logout();
const refresh = () => find(AccountController).reload().catch((error: unknown) => find(ErrorController).captureException(error));

const Row = ({ title, value }: { title: string; value?: string }) => <ItemValueWithTitleOnTop title={title} value={orNotAvailable(value)} />;

/** Who is signed in, and the way out. */
export const AccountPage = observer(() => {
  const account = findOrNull(AccountController)?.account;
  if (!account) return null;
  const { countryCode, timeZone, numberOfEmployees } = account;
  const name = displayName(account);
  if (find(AuthController).signingOut) return <AppBarPage title={name}><LoadingState /></AppBarPage>;
  return (
    <DetailsPage
      title={name} onRefresh={refresh}
      bottomBar={<DetailsBottomBar><MenuButton testID="logoutMenuButton" icon={<QmAssets.logOutIcon />} label={strings.toolTipLogout} onTap={logout} /></DetailsBottomBar>}
    >
      <PersonBox name={name} email={signedInPerson(account).email}>
        <View style={styles.logOut}><QmTextButton text={strings.logOut} onTap={logout} /></View>
      </PersonBox>
      {!account.subUser && (
        <>
          <DetailsBox title={strings.addressAndTime}>
            <Row title={strings.address} value={account.street} />
            <Row title={strings.zipPostalCode} value={account.zipCode} />
            <Row title={strings.city} value={account.city} />
            <Row title={strings.stateProvinceRegion} value={account.state} />
            <Row title={strings.country} value={localizedCountryName(countryCode.countryCode)} />
            <Row title={strings.timeZone} value={`${timeZone.offset} - ${timeZone.name}`} />
          </DetailsBox>
          <DetailsBox title={strings.businessDetails}>
            <Row title={strings.company} value={account.companyName} />
            <Row title={strings.cellPhoneNumber} value={account.phone} />
            <Row title={strings.numberOfEmployees} value={numberOfEmployees && employeesText(numberOfEmployees)} />
          </DetailsBox>
        </>
      )}
    </DetailsPage>
  );
});

const styles = StyleSheet.create({ logOut: { alignItems: 'center', marginTop: 12 } });
