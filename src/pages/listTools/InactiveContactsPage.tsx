/*
 * Lists contacts that were removed, are unconfirmed or could not be delivered to, one of these
 * types at a time. Type, campaigns and order come from a kept choice that the filters write into.
 * Type and campaigns become a search envelope, and the rest goes along as paging. The list also
 * follows the changes to contacts and renews itself after a deletion, so it needn't be reopened to
 * be up to date.
 */
import { observer } from 'mobx-react-lite';
import { QmApi } from '../../api/QmApi';
import type { Contact } from '../../api/models/Contact';
import { unsubscribedSearch } from '../../api/search/SearchEnvelope';
import type { Sort } from '../../api/Sort';
import { CampaignsController, preparedCampaigns } from '../../global/account/CampaignsController';
import { contactChanges } from '../../global/changes';
import { keptChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import type { PagedList } from '../../global/data/pagedList';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { strings } from '../../l10n';
import { useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ContactItem } from '../../widgets/boxes/ContactItem';
import { CampaignsChoiceFilter, SortChoiceWidget } from '../../widgets/choice/filters';
import { SingleChoiceWidget } from '../../widgets/choice/singleChoice';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { type InactiveType, inactiveTypeText } from '../../widgets/texts/labels';

const kept = keptChoice<{ sort: Sort; type: InactiveType; campaigns: string[] }>({ sort: 'emailAsc', type: 'removed', campaigns: [] });
/**
 * Copies the choice and replaces only the campaigns by their prepared form, so the kept choice
 * stays as the user left it.
 */
const asked = () => ({ ...kept(), campaigns: preparedCampaigns(kept().campaigns) });

/** A contact that is deleted anywhere in the app is an inactive one from then on. */
const newcomers = {
  // Returns what follow returns, to the list controller that was given this object. Other kinds of
  // change are passed over, and void drops the result of the renewal.
  keep: (list: PagedList<Contact>) => contactChanges.follow((change) => change.kind === 'deleted' && void list.renew(false, true)),
};

/**
 * An observer of its own, so a change to the choice can redraw the filters without the page around
 * them. The sort order is offered only when the CampaignsController doesn't ask to hide it; the
 * kept order is still part of the request then.
 */
const Filters = observer(() => (
  <>
    <CampaignsChoiceFilter value={bound(kept(), 'campaigns')} count="totalSubscribers" />
    {!find(CampaignsController).shouldHideSorting && (
      <SortChoiceWidget value={bound(kept(), 'sort')} options={['emailAsc', 'emailDesc', 'nameAsc', 'nameDesc']} />
    )}
    <SingleChoiceWidget
      title={strings.subscriberTypeSelectTitle} items={['removed', 'unconfirmed', 'undelivered']} label={inactiveTypeText} value={bound(kept(), 'type')}
      onTap={() => find(AnalyticsController).logEvent('Inactive Contacts', { element: 'subscriber_type' })}
    />
  </>
));

/** Those who get no messages any more, or not yet. */
export const InactiveContactsPage = observer(() => {
  // Takes campaigns and type out for the envelope; what is left, the order included, is the second
  // argument of the search.
  const c = useOwnController(() => new ListController(
    asked, ({ campaigns, type, ...paging }) => find(QmApi).contacts.search(unsubscribedSearch(campaigns, type), paging), newcomers,
  ));
  return <PagedListPage list={c.list} element="Inactive Contacts" divided filters={<Filters />} row={(contact) => <ContactItem contact={contact} />} />;
});
