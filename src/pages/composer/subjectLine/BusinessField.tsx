/*
 * Shows the chosen kind of business as a dropdown; a tap opens the picker page, and what that
 * hands back goes into the bound value.
 */
import { observer } from 'mobx-react-lite';
import { strings } from '../../../l10n';
import type { BusinessPickerArgs } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import type { Bound } from '../../../widgets/controls/bound';
import { QmDropDownWidget } from '../../../widgets/controls/fields';

/** The kind of business that a text is written for: `<BusinessField choice={bound(c, 'business')} />` */
export const BusinessField = observer(({ choice }: { choice: Bound<BusinessPickerArgs> }) => {
  const choose = async () => {
    const chosen = await Navigation.businessPicker.push(choice.value);
    // Without a result the old value stays. One that lacks a businessType is still an object, and
    // is set.
    if (chosen) choice.set(chosen);
  };
  return (
    <QmDropDownWidget
      testID="aiSelectBusinessDropdown" label={strings.whatBuisness} value={choice.value.businessType?.name ?? '-'}
      hint={strings.businessPickerDescription} onTap={() => void choose()}
    />
  );
});
