import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { QmApi } from '../../../api/QmApi';
import { toLongDateTimeFormat } from '../../../format/dates';
import { load } from '../../../global/data/load';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs } from '../../../navigation/page';
import { find } from '../../../navigation/scope';
import { FactsBox, MessageDetailsTextRow, TextBox } from '../../../widgets/boxes/detailBoxes';
import { DetailsPage } from '../../../widgets/page/DetailsPage';
import { Loaded } from '../../../widgets/states/Loaded';

/** A statement with its present wording. */
export const ConsentFieldDetailsPage = observer(() => {
  const opened = useArgs(Navigation.consentField);
  const [details] = useState(() => load(() => find(QmApi).consentFields.get(opened.gdprFieldId)));
  useEffect(() => void details.run(), [details]);
  const { value } = details;
  return (
    <DetailsPage title={strings.consentField} titleStays onRefresh={details.refresh}>
      <FactsBox
        facts={[
          { label: strings.nameWithColon, value: (value ?? opened).name, maxLines: 3 },
          { label: strings.createdOnWithColon, value: toLongDateTimeFormat(opened.createdOn) },
        ]}
      />
      {value
        ? (
          <TextBox title={strings.activeVersion} text={value.latestVersion.content}>
            <MessageDetailsTextRow label={strings.modifiedOnWithColon} value={toLongDateTimeFormat(value.latestVersion.createdOn)} />
          </TextBox>
        )
        : <Loaded load={details}>{() => null}</Loaded>}
    </DetailsPage>
  );
});
