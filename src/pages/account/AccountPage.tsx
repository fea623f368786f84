import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { displayName, signedInPerson } from '../../api/models/Account';
import { localizedCountryName, orNotAvailable } from '../../format/texts';
import { AccountController } from '../../global/AccountController';
import { AuthController } from '../../global/AuthController';
import { ErrorController } from '../../global/ErrorController';
import { strings } from '../../l10n';
import { find, findOrNull } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { AppBarPage } from '../../widgets/appBars';
import { DetailsBottomBar, MenuButton } from '../../widgets/bottomBars';
import { QmTextButton } from '../../widgets/buttons';
import { ItemValueWithTitleOnTop } from '../../widgets/detailBoxes';
import { DetailsBox, DetailsPage } from '../../widgets/DetailsPage';
import { employeesText } from '../../widgets/labels';
import { PersonBox } from '../../widgets/PersonBox';
import { LoadingState } from '../../widgets/states';

const logout = () => void find(AuthController).logout();
const refresh = () => find(AccountController).reload().catch((error: unknown) => find(ErrorController).captureException(error));

/** Who is signed in, and the way out. */
export const AccountPage = observer(() => {
  const account = findOrNull(AccountController)?.account;
  if (!account) return null;
  const { countryCode, timeZone, numberOfEmployees } = account;
  const rows = (values: Record<string, string | undefined>) =>
    Object.entries(values).map(([title, value]) => <ItemValueWithTitleOnTop key={title} title={title} value={orNotAvailable(value)} />);
  const name = displayName(account);
  if (find(AuthController).signingOut) return <AppBarPage title={name}><LoadingState /></AppBarPage>;
  return (
    <DetailsPage
      title={name} onRefresh={refresh}
      bottomBar={<DetailsBottomBar><MenuButton testID="logoutMenuButton" icon={<QmAssets.logOutIcon />} label={strings.toolTipLogout} onTap={logout} /></DetailsBottomBar>}
    >
      <PersonBox name={name} email={signedInPerson(account).email}>
        <View style={{ alignItems: 'center', marginTop: 12 }}><QmTextButton text={strings.logOut} onTap={logout} /></View>
      </PersonBox>
      {!account.subUser && (
        <>
          <DetailsBox title={strings.addressAndTime}>
            {rows({
              [strings.address]: account.street,
              [strings.zipPostalCode]: account.zipCode,
              [strings.city]: account.city,
              [strings.stateProvinceRegion]: account.state,
              [strings.country]: localizedCountryName(countryCode.countryCode),
              [strings.timeZone]: `${timeZone.offset} - ${timeZone.name}`,
            })}
          </DetailsBox>
          <DetailsBox title={strings.businessDetails}>
            {rows({
              [strings.company]: account.companyName,
              [strings.cellPhoneNumber]: account.phone,
              [strings.numberOfEmployees]: numberOfEmployees && employeesText(numberOfEmployees),
            })}
          </DetailsBox>
        </>
      )}
    </DetailsPage>
  );
});
