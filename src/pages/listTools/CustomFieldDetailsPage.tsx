/*
 * Shows the facts of one custom field and, below them, its values. The page opens with the field
 * handed over by the list and has no state for loading, because everything it draws is read from
 * the controller's item, which is there from the start. Refreshing asks the service for the same
 * field by its id.
 */
import { observer } from 'mobx-react-lite';
import { type CustomFieldValue, customFieldAlias } from '../../api/models/CustomField';
import { QmApi } from '../../api/QmApi';
import { DetailsController } from '../../global/data/DetailsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { FactsBox } from '../../widgets/boxes/detailBoxes';
import { DetailsPage } from '../../widgets/page/DetailsPage';
import { customFieldFormatText, customFieldTypeText } from '../../widgets/texts/labels';
import { LinesBox } from './boxes';

export const CustomFieldDetailsPage = observer(() => {
  const opened = useArgs(Navigation.customFieldDetails);
  // isWhole states that the opened field is already complete, unlike the landing pages, whose list
  // items lack the details.
  const c = useController(DetailsController<CustomFieldValue>, () => new DetailsController({
    opened, isWhole: true, get: () => find(QmApi).customFields.get(opened.customFieldId),
  }));
  // The alias shown below is worked out from the name, not read from the field, and a field
  // without a format gets the text for "not available".
  const { name, valueType, format, hidden, values } = c.item;
  return (
    <DetailsPage title={strings.customField} titleStays onRefresh={c.refresh}>
      <FactsBox
        facts={[
          { label: strings.nameWithColon, value: name, maxLines: 3 },
          { label: strings.aliasWithColon, value: customFieldAlias({ name }), maxLines: 3 },
          { label: strings.valueTypeWithColon, value: customFieldTypeText(valueType) },
          { label: strings.fieldTypeWithColon, value: format ? customFieldFormatText(format) : strings.notAvailableAbbr },
          { label: strings.visibilityWithColon, value: hidden ? strings.disabled : strings.enabled },
        ]}
      />
      <LinesBox title={strings.values} lines={values} />
    </DetailsPage>
  );
});
