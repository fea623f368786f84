/*
 * Shows one predefined text with its alias, its linked list and its value. All of it is read from
 * the controller's item, and pulling to refresh fetches that by id again.
 */
import { observer } from 'mobx-react-lite';
import { type PredefinedField, predefinedFieldAlias } from '../../../api/models/PredefinedField';
import { QmApi } from '../../../api/QmApi';
import { DetailsController } from '../../../global/data/DetailsController';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs, useController } from '../../../navigation/page';
import { find } from '../../../navigation/scope';
import { FactsBox, TextBox } from '../../../widgets/boxes/detailBoxes';
import { DetailsPage } from '../../../widgets/page/DetailsPage';

export const PredefinedTextDetailsPage = observer(() => {
  const opened = useArgs(Navigation.predefinedText);
  // The list's item and the fetched one have the same type, which isWhole goes with. So the value
  // can be drawn from the opened item at once, and there is no placeholder for a part still to
  // come, as a consent field has.
  const c = useController(DetailsController<PredefinedField>, () => new DetailsController({
    opened, isWhole: true, get: () => find(QmApi).predefinedFields.get(opened.predefinedFieldId),
  }));
  const text = c.item;
  return (
    <DetailsPage title={strings.predefinedTexts} titleStays onRefresh={c.refresh}>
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
