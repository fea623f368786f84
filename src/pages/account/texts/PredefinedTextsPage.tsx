/*
 * Lists the predefined texts, narrowed by search, by campaigns and by order, and opens one at a
 * tap. Campaigns and order live in a choice kept by the module, and the search text on the page's
 * controller. Both filters write into the choice, from which the list takes its next request.
 */
import { observer } from 'mobx-react-lite';
import { QmApi } from '../../../api/QmApi';
import { keptChoice, preparedChoice } from '../../../global/data/keptChoice';
import { ListController } from '../../../global/data/ListController';
import { strings } from '../../../l10n';
import type { SelectedCampaignsAndSort } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import { useOwnController } from '../../../navigation/page';
import { find } from '../../../navigation/scope';
import { ListItemWithSubtitle } from '../../../widgets/boxes/listItems';
import { CampaignsChoiceFilter, SortChoiceWidget } from '../../../widgets/choice/filters';
import { bound } from '../../../widgets/controls/bound';
import { PagedListPage } from '../../../widgets/list/PagedListPage';
import { AppBarPage } from '../../../widgets/page/appBars';

/**
 * At first no campaign is chosen and names run from A to Z.
 */
const kept = keptChoice<SelectedCampaignsAndSort>({ campaigns: [], sort: 'nameAsc' });

/** The texts that messages can insert. */
export const PredefinedTextsPage = observer(() => {
  const choice = kept();
  // The choice is wrapped in a function, so preparedChoice runs when the controller asks and sees
  // the filters as they are then; called once up front, it would hold on to the first ones. What
  // it yields reaches the service as a whole, in asked.
  const c = useOwnController(() => new ListController(() => preparedChoice(choice), (asked) => find(QmApi).predefinedFields.list(asked)));
  return (
    <AppBarPage title={strings.predefinedTexts}>
      <PagedListPage
        list={c.list} element="Predefined texts" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextPredefinedTexts} divided
        filters={
          <>
            <CampaignsChoiceFilter value={bound(choice, 'campaigns')} />
            <SortChoiceWidget value={bound(choice, 'sort')} options={['nameAsc', 'nameDesc']} />
          </>
        }
        row={(text) => <ListItemWithSubtitle title={text.name} subtitle={text.campaign.name} onTap={() => void Navigation.predefinedText.push(text)} />}
      />
    </AppBarPage>
  );
});
