/*
 * Lists the imports, filtered by campaign and sorted by one of many orders, without a search. The
 * filters write into a kept choice, from which the controller makes each request. A tapped row
 * hands the import itself to the details page, so its status and figures can be shown there at
 * once.
 */
import { observer } from 'mobx-react-lite';
import { QmApi } from '../../api/QmApi';
import type { Sort } from '../../api/Sort';
import { toLongDateTimeFormat } from '../../format/dates';
import { preparedCampaigns } from '../../global/account/CampaignsController';
import { keptChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ListItemWithSubtitle } from '../../widgets/boxes/listItems';
import { CampaignsChoiceFilter, SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { StatusBoxWidget } from '../../widgets/states/indicators';
import { importStatusText } from '../../widgets/texts/labels';

/**
 * Starts with the newest imports and no campaign picked. Held outside the component, so it lasts
 * beyond one visit to the page.
 */
const kept = keptChoice<{ sort: Sort; campaigns: string[] }>({ sort: 'createdOnDesc', campaigns: [] });
/**
 * The orders offered, in this sequence; 'as const' keeps them as literal values, not plain
 * strings.
 */
const orders = [
  'createdOnAsc', 'createdOnDesc', 'finishedOnAsc', 'finishedOnDesc', 'campaignNameAsc', 'campaignNameDesc', 'uploadedContactsAsc',
  'uploadedContactsDesc', 'updatedContactsAsc', 'updatedContactsDesc', 'addedContactsAsc', 'addedContactsDesc', 'invalidContactsAsc',
  'invalidContactsDesc',
] as const;

export const ImportsPage = observer(() => {
  // Calls kept() inside the function, so the values are read when a request is made and not when
  // the page opens. The request names the campaigns campaignIds, while the choice and its filter
  // call them campaigns.
  const c = useOwnController(() => new ListController(
    () => ({ sort: kept().sort, campaignIds: preparedCampaigns(kept().campaigns) }), (asked) => find(QmApi).imports.list(asked),
  ));
  return (
    <PagedListPage
      list={c.list} element="imports" divided
      filters={(
        <>
          <CampaignsChoiceFilter value={bound(kept(), 'campaigns')} count="totalSubscribers" />
          <SortChoiceWidget value={bound(kept(), 'sort')} options={orders} />
        </>
      )}
      row={(one) => (
        <ListItemWithSubtitle
          title={one.campaign.name} badge={<StatusBoxWidget text={importStatusText(one.status)} />}
          subtitle={strings.uploadedNContacts(one.statistics.uploaded)} third={toLongDateTimeFormat(one.createdOn)}
          onTap={() => void Navigation.importDetails.push(one)}
        />
      )}
    />
  );
});
