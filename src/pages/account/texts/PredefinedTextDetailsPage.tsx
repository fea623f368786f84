import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { predefinedFieldAlias } from '../../../api/models/PredefinedField';
import { QmApi } from '../../../api/QmApi';
import { load } from '../../../global/data/load';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs } from '../../../navigation/page';
import { find } from '../../../navigation/scope';
import { FactsBox, TextBox } from '../../../widgets/boxes/detailBoxes';
import { DetailsPage } from '../../../widgets/page/DetailsPage';

export const PredefinedTextDetailsPage = observer(() => {
  const opened = useArgs(Navigation.predefinedText);
  const [refreshed] = useState(() => load(() => find(QmApi).predefinedFields.get(opened.predefinedFieldId)));
  const text = refreshed.value ?? opened;
  return (
    <DetailsPage title={strings.predefinedTexts} titleStays onRefresh={refreshed.refresh}>
      <FactsBox
        facts={[
          { label: strings.nameWithColon, value: text.name, maxLines: 3 },
          { label: strings.aliasWithColon, value: predefinedFieldAlias(text) },
          { label: strings.linkedListWithColon, value: text.campaign.name },
        ]}
      />
      <TextBox title={strings.value} text={text.value} />
    </DetailsPage>
  );
});
