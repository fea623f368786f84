/*
 * Shows one consent field in two steps. What the list already knew, the name and the date of
 * creation, is there from the first frame, while the wording comes with the details that the
 * controller fetches by id. Until these have a value, NotYetLoaded takes the place of the text
 * box.
 */
import { observer } from 'mobx-react-lite';
import type { ConsentField, ConsentFieldDetails } from '../../../api/models/ConsentField';
import { QmApi } from '../../../api/QmApi';
import { toLongDateTimeFormat } from '../../../format/dates';
import { DetailsController } from '../../../global/data/DetailsController';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs, useController } from '../../../navigation/page';
import { find } from '../../../navigation/scope';
import { FactsBox, MessageDetailsTextRow, TextBox } from '../../../widgets/boxes/detailBoxes';
import { DetailsPage } from '../../../widgets/page/DetailsPage';
import { NotYetLoaded } from '../../../widgets/states/Loaded';

/** A statement with its present wording. */
export const ConsentFieldDetailsPage = observer(() => {
  const opened = useArgs(Navigation.consentField);
  // The two types differ: the list's item has no wording, so the details can't be filled from it
  // and have to be asked for.
  const c = useController(DetailsController<ConsentField, ConsentFieldDetails>, () => new DetailsController({
    opened, get: () => find(QmApi).consentFields.get(opened.gdprFieldId),
  }));
  // The date of creation below is read from the opened item, and the date of modification from the
  // latest version, so the second one appears only with the wording.
  const { value } = c.details;
  return (
    <DetailsPage title={strings.consentField} titleStays onRefresh={c.refresh}>
      <FactsBox
        facts={[
          { label: strings.nameWithColon, value: c.item.name, maxLines: 3 },
          { label: strings.createdOnWithColon, value: toLongDateTimeFormat(opened.createdOn) },
        ]}
      />
      {value
        ? (
          <TextBox title={strings.activeVersion} text={value.latestVersion.content}>
            <MessageDetailsTextRow label={strings.modifiedOnWithColon} value={toLongDateTimeFormat(value.latestVersion.createdOn)} />
          </TextBox>
        )
        : <NotYetLoaded load={c.details} />}
    </DetailsPage>
  );
});
