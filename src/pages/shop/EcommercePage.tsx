/*
 * Gives the section of online stores its tab page, and the list of stores that can be searched and
 * sorted. The sort order lives in a choice outside the component, while the search text belongs to
 * the list's controller. Both the controller and the sort control work on that same choice. A tap
 * on a row opens the store.
 */
import { observer } from 'mobx-react-lite';
import { QmApi } from '../../api/QmApi';
import type { Sort } from '../../api/Sort';
import { keptChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ListBoxNoThumbnail } from '../../widgets/boxes/listBoxes';
import { ListItemDateInfo } from '../../widgets/boxes/listItems';
import { SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { TabBarPage } from '../../widgets/page/TabBarPage';

/** The section of online stores. */
export const EcommercePage = () => (
  <TabBarPage title={strings.ecommerceTools} tabs={[{ title: strings.manageStore, page: 'manageStoreTab' }]} bottomBar={() => <MainBottomBar />} />
);

/**
 * Made once for the module, so the chosen order outlasts a page that is closed and opened again.
 */
const kept = keptChoice<{ sort: Sort }>({ sort: 'createdOnDesc' });

export const ManageStorePage = observer(() => {
  // The controller gets kept itself and hands what is asked for to the request; QmApi is looked up
  // at each request and not when the page is built.
  const c = useOwnController(() => new ListController(kept, (asked) => find(QmApi).ecommerce.shops(asked)));
  // Search is bound to the controller but sort to the kept choice, which is why the two differ in
  // how long they last. A row passes the whole shop on, so the next page has it without a request.
  return (
    <PagedListPage
      list={c.list} element="Ecommerce stores" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextStores}
      filters={<SortChoiceWidget value={bound(kept(), 'sort')} options={['createdOnAsc', 'createdOnDesc', 'nameAsc', 'nameDesc']} />}
      row={(shop) => (
        <ListBoxNoThumbnail
          title={shop.name} bottom={<ListItemDateInfo label={strings.createdOn} date={shop.createdOn} />} onTap={() => void Navigation.ecommerceShop.push(shop)}
        />
      )}
    />
  );
});
