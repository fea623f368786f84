/*
 * Lists the landing pages of the older kind, with a search and filters for campaigns, status and
 * order. The filters write into a kept choice, and the list controller turns that choice into the
 * request for the service. A tapped row either goes to the details page or serves the route for
 * adding to the dashboard, and rows can't be tapped at all without the permission to view landing
 * pages.
 */
import { observer } from 'mobx-react-lite';
import { fixedDomain, fixedUserDomain, type LandingPageStatus } from '../../api/models/LandingPage';
import { QmApi } from '../../api/QmApi';
import { landingPageThumb } from '../../api/thumbnails';
import { allowed } from '../../global/account/ACLController';
import { keptChoice, preparedChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import type { SelectedCampaignsAndSort } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { useOpenItem, useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { ListBoxDefault } from '../../widgets/boxes/listBoxes';
import { ListItemDateInfo } from '../../widgets/boxes/listItems';
import { CampaignsChoiceFilter, SortChoiceWidget, StatusChoiceFilter } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { thumbnailTag } from '../../widgets/pictures/Hero';
import { landingPageStatusText } from '../../widgets/texts/labels';

/**
 * Serves both as the options of the status filter and as its first value, so at the start both
 * statuses are chosen. The order here is the order of the options.
 */
const statuses: LandingPageStatus[] = ['enabled', 'disabled'];
/**
 * Held outside the component, so the choice outlives the page being closed and opened again.
 */
const kept = keptChoice<SelectedCampaignsAndSort & { statuses: LandingPageStatus[] }>({ campaigns: [], statuses, sort: 'createdOnDesc' });

/** The landing pages of the older kind. */
export const LegacyLandingPagesPage = observer(() => {
  const choice = kept();
  // The choice is handed over as a function and prepared each time that function is called, so a
  // request is made from the filters as they are then. The controller's search text is bound apart
  // from it.
  const c = useOwnController(() => new ListController(() => preparedChoice(choice), (asked) => find(QmApi).landingPages.legacyList(asked)));
  // Names the two ways on from a row: the dashboard route and the push of the details page. The
  // details page gets the list item itself and can show it before its own request is answered.
  const open = useOpenItem(Navigation.landingPagesLegacyAddToDashboard, (landingPage) => Navigation.landingPageDetails.push({ landingPage }));
  return (
    <PagedListPage
      list={c.list} element="landing pages legacy" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextLandingPages}
      filters={
        <>
          <CampaignsChoiceFilter value={bound(choice, 'campaigns')} count="totalLandingPages" />
          <StatusChoiceFilter testID="landingPageStatus" value={bound(choice, 'statuses')} items={statuses} label={landingPageStatusText} />
          <SortChoiceWidget value={bound(choice, 'sort')} options={['metaTitleAsc', 'metaTitleDesc', 'createdOnAsc', 'createdOnDesc']} />
        </>
      }
      row={(page) => (
        <ListBoxDefault
          thumbnail={landingPageThumb(page.landingPageId)} relative heroTag={thumbnailTag(page.landingPageId)} title={page.metaTitle}
          subtitle={fixedUserDomain(page) ?? fixedDomain(page)} third={page.campaign.name}
          bottom={<ListItemDateInfo icon={page.testAB && <QmAssets.abTestIcon />} label={landingPageStatusText(page.status)} date={page.createdOn} />}
          onTap={allowed('landingPageView') ? () => open(page) : undefined}
        />
      )}
    />
  );
});
