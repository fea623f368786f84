/*
 * The boxes that the account page is put together from. The address and business boxes are plain
 * functions of the account that they are handed. The sender box instead observes the page's
 * controller, so it draws itself again when the list of senders changes, and the last box only
 * leads on to other pages. None of them loads anything on its own, apart from the retry that the
 * sender box offers.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import type { Account } from '../../api/models/Account';
import { localizedCountryName, orNotAvailable } from '../../format/texts';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { makeStyles } from '../../styles/theme';
import { ItemValueWithTitleOnTop, ValuesBox } from '../../widgets/boxes/detailBoxes';
import { SettingsItem } from '../../widgets/boxes/SettingsItem';
import { QmTextButton } from '../../widgets/controls/buttons';
import { DetailsBox } from '../../widgets/page/DetailsPage';
import { Loaded } from '../../widgets/states/Loaded';
import { ErrorContent } from '../../widgets/states/states';
import { employeesText } from '../../widgets/texts/labels';
import type { AccountPageController } from './AccountPageController';

interface Props {
  account: Account;
}

/** A line that was left empty shows empty; one that the service doesn't know is not available. */
export const AddressBox = ({ account: { street, zipCode, city, state, countryCode, timeZone } }: Props) => (
  <ValuesBox
    title={strings.addressAndTime}
    values={[
      { title: strings.address, value: street ?? strings.notAvailableAbbr },
      { title: strings.zipPostalCode, value: zipCode ?? strings.notAvailableAbbr },
      { title: strings.city, value: city ?? strings.notAvailableAbbr },
      { title: strings.stateProvinceRegion, value: state ?? strings.notAvailableAbbr },
      { title: strings.country, value: localizedCountryName(countryCode.countryCode) },
      { title: strings.timeZone, value: `${timeZone.offset} - ${timeZone.name}` },
    ]}
  />
);

/**
 * Only the phone goes through ??, so an empty phone shows as an empty line, while the company and
 * the number of employees are left to orNotAvailable. The && keeps a missing number away from
 * employeesText: undefined is handed on as it is, and orNotAvailable gets to decide what shows.
 */
export const BusinessBox = ({ account: { companyName, phone, numberOfEmployees } }: Props) => (
  <ValuesBox
    title={strings.businessDetails}
    values={[
      { title: strings.company, value: orNotAvailable(companyName) },
      { title: strings.cellPhoneNumber, value: phone ?? strings.notAvailableAbbr },
      { title: strings.numberOfEmployees, value: orNotAvailable(numberOfEmployees && employeesText(numberOfEmployees)) },
    ]}
  />
);

/** The address that messages are sent from unless another one is chosen. */
export const DefaultSenderBox = observer(({ controller: { senders, defaultSender } }: { controller: AccountPageController }) => {
  const s = useStyles();
  // The sender is asked for before the state of the load, so as long as there is an address to
  // show, neither the placeholder nor the error takes its place. The function inside Loaded
  // ignores what was loaded: this branch is reached only without a sender, and then all it can
  // offer is to run the same load again.
  return (
    <DetailsBox title={strings.defaultEmailAddress}>
      {defaultSender
        ? (
          <>
            <ItemValueWithTitleOnTop title={defaultSender.name} value={defaultSender.email} />
            <View style={s.more}>
              <QmTextButton
                testID="showMoreButton" text={strings.showMore} of={strings.defaultEmailAddress} onTap={() => void Navigation.fromFields.push()}
              />
            </View>
          </>
        )
        : (
          <View style={s.instead}>
            <Loaded load={senders} height={88}>{() => <ErrorContent imageWidth={160} onRefresh={senders.run} />}</Loaded>
          </View>
        )}
    </DetailsBox>
  );
});

/**
 * It is an observer although it takes no props, so that what allowed reads can be followed. The
 * first item shows without a check, the second only with the 'consentFields' permission.
 */
export const PersonalizationBox = observer(() => (
  <DetailsBox title={strings.advanced}>
    <SettingsItem text={strings.predefinedTexts} onTap={() => void Navigation.predefinedTexts.push()} />
    {allowed('consentFields') && <SettingsItem text={strings.consentFields} onTap={() => void Navigation.consentFields.push()} />}
  </DetailsBox>
));

const useStyles = makeStyles(() => ({
  more: { alignItems: 'center', paddingTop: 12 },
  instead: { alignItems: 'center', paddingTop: 15 },
}));
