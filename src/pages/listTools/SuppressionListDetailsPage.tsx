/*
 * Shows one suppression list: its name and creation date at once from the route's argument, and
 * its rules after the details are loaded. The controller fetches the details by id and ties them
 * to the shared suppression list changes, so that a rule added on the page above can appear here.
 * The button for a new rule passes the loaded details on to that page.
 */
import { observer } from 'mobx-react-lite';
import type { SuppressionList, SuppressionListDetails } from '../../api/models/SuppressionList';
import { QmApi } from '../../api/QmApi';
import { toLongDateTimeFormat } from '../../format/dates';
import { suppressionListChanges } from '../../global/changes';
import { DetailsController } from '../../global/data/DetailsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { FactsBox } from '../../widgets/boxes/detailBoxes';
import { DetailsBottomBar } from '../../widgets/page/bottomBars';
import { DetailsPage } from '../../widgets/page/DetailsPage';
import { NotYetLoaded } from '../../widgets/states/Loaded';
import { LinesBox } from './boxes';

/** Follows the rules that are added on the page above. */
class SuppressionListController extends DetailsController<SuppressionList, SuppressionListDetails> {
  /**
   * The base class sets itself up first, then the loaded details are bound to the changes of this
   * one list.
   */
  override onInit() {
    super.onInit();
    return [suppressionListChanges.keepOne(this.details, this.item)];
  }
}

export const SuppressionListDetailsPage = observer(() => {
  const opened = useArgs(Navigation.suppressionListDetails);
  // These come from the opened item and not from the answer, so the facts box is filled even while
  // the details are loading or have failed.
  const { suppressionId, name, createdOn } = opened;
  const c = useController(SuppressionListController, () => new SuppressionListController({
    opened, get: () => find(QmApi).suppressionLists.get(suppressionId),
  }));
  const { value } = c.details;
  // Stays undefined until the details are there, because the page for a new rule is opened with
  // them; without it there is no bottom bar.
  const add = value && {
    testID: 'plusMenuButton', icon: <QmAssets.plusButtonWhite />, label: strings.addNewRule, onTap: () => void Navigation.suppressionListAddRule.push(value),
  };
  return (
    <DetailsPage title={strings.suppressionList} titleStays onRefresh={c.refresh} bottomBar={add && <DetailsBottomBar fab={add} />}>
      <FactsBox
        facts={[
          { label: strings.nameWithColon, value: name, maxLines: 3 },
          { label: strings.createdAtWithColon, value: toLongDateTimeFormat(createdOn) },
        ]}
      />
      {value && !c.details.isInDoubt ? <LinesBox title={strings.rules} lines={value.masks} /> : <NotYetLoaded load={c.details} />}
    </DetailsPage>
  );
});
