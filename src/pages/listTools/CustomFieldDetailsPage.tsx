import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { customFieldAlias } from '../../api/models/CustomField';
import { QmApi } from '../../api/QmApi';
import { load } from '../../global/data/load';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { FactsBox } from '../../widgets/boxes/detailBoxes';
import { DetailsPage } from '../../widgets/page/DetailsPage';
import { customFieldFormatText, customFieldTypeText } from '../../widgets/texts/labels';
import { LinesBox } from './boxes';

export const CustomFieldDetailsPage = observer(() => {
  const opened = useArgs(Navigation.customFieldDetails);
  const [refreshed] = useState(() => load(() => find(QmApi).customFields.get(opened.customFieldId)));
  const { name, valueType, format, hidden, values } = refreshed.value ?? opened;
  return (
    <DetailsPage title={strings.customField} titleStays onRefresh={refreshed.refresh}>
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
