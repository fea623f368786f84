/*
 * The form for a contact list's postal address. Five parts are typed into text fields, while the
 * country is picked from a searchable list, and all six end up in the same controller. That
 * controller checks, saves and closes the page.
 */
import { observer } from 'mobx-react-lite';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../navigation/page';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import { QmDropDownWidget, QmTextField } from '../../widgets/controls/fields';
import { FormPage } from '../../widgets/page/FormPage';
import { CampaignPostalAddressEditController } from './CampaignPostalAddressEditController';

export const CampaignPostalAddressEditPage = observer(() => {
  const list = useArgs(Navigation.campaignPostalAddressEditPage);
  const { key } = useRoute();
  const c = useController(CampaignPostalAddressEditController, () => new CampaignPostalAddressEditController(list, key));
  // The drop-down has no text input of its own, so it reads and sets the field's text directly; a
  // chosen country thereby counts as a change like any typed text.
  const country = c.field('country').text;
  const chooseCountry = async () => {
    // The items are the country names in the app's language, and the name itself is stored, not a
    // code. A stored name that isn't among them therefore matches no item.
    const chosen = await showSingleChoice({
      title: strings.country, items: Object.values(strings.countries), label: (name) => name, selected: country.value, search: true,
    });
    // Closing the choice without picking leaves the country as it was.
    if (chosen) country.set(chosen);
  };
  return (
    <FormPage
      title={strings.campaignEditAddress} button={strings.save} buttonID="saveButton" onSend={c.isValid ? c.save : undefined}
      hasChanges={() => c.isChanged}
    >
      <QmTextField {...c.field('companyName')} label={strings.company} maxLength={64} testID="postalAddressCompanyTextField" />
      <QmTextField {...c.field('street')} label={strings.address} maxLength={128} testID="postalAddressStreetTextField" />
      <QmTextField {...c.field('city')} label={strings.city} maxLength={40} testID="postalAddressCityTextField" />
      <QmTextField {...c.field('zipCode')} label={strings.zipPostalCode} maxLength={10} testID="postalAddressZipCodeTextField" />
      <QmTextField {...c.field('state')} label={strings.stateProvinceRegion} maxLength={40} testID="postalAddressRegionTextField" />
      <QmDropDownWidget label={strings.country} value={country.value} onTap={() => void chooseCountry()} />
    </FormPage>
  );
});
