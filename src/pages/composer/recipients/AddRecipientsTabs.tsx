/*
 * Provides the two tabs on which recipients are ticked: the account's lists, filtered on the
 * device, and the segments, asked of the service. Each tab has its own searchable rows, but the
 * ticks go to the one controller they share, so a search doesn't touch them. Both are drawn by the
 * same component, which puts the search field above the list.
 */
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactNode } from 'react';
import { View } from 'react-native';
import type { CampaignWithSummary } from '../../../api/models/Campaign';
import { QmApi } from '../../../api/QmApi';
import { CampaignsController } from '../../../global/account/CampaignsController';
import { ListController } from '../../../global/data/ListController';
import { onlyPage } from '../../../global/data/pagedList';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs, useController, useOwnController } from '../../../navigation/page';
import { find } from '../../../navigation/scope';
import { makeStyles } from '../../../styles/theme';
import { ChoiceSearchWidget } from '../../../widgets/choice/ChoiceSearchWidget';
import { MultiChoiceItem } from '../../../widgets/choice/items';
import { bound } from '../../../widgets/controls/bound';
import { PagedListPage } from '../../../widgets/list/PagedListPage';
import { AddRecipientsController } from './AddRecipientsController';

/** The page and its tabs share it. */
export function useAddRecipients() {
  const given = useArgs(Navigation.addRecipients);
  return useController(AddRecipientsController, () => new AddRecipientsController(given));
}

interface ListRow {
  name: string;
  lists: readonly CampaignWithSummary[];
}

/** Above many lists stands a row for all of them. */
function listRows(campaigns: readonly CampaignWithSummary[], search: string): ListRow[] {
  // Each row carries an array, here of one list, so that the same code ticks and counts a single
  // list or all of them. An empty search matches every name; otherwise upper and lower case
  // matter.
  const found = campaigns.filter(({ name }) => name.includes(search)).map((list) => ({ name: list.name, lists: [list] }));
  // 10 lists give 10 rows, 11 give 12. During a search the row for all is left out, as it would
  // also tick lists that aren't in sight.
  return campaigns.length > 10 && search === '' ? [{ name: strings.allLists, lists: campaigns }, ...found] : found;
}

export const AddRecipientsListsTab = observer(() => {
  const c = useAddRecipients();
  const account = find(CampaignsController);
  // The rows come from the account's lists in a single page, so a search sends no request for
  // them.
  const rows = useOwnController(() => new ListController(
    () => ({}), async ({ name }) => onlyPage(listRows(account.campaigns, name)),
    // The counters come while the user is choosing: the rows stay where they are.
    { keep: ({ refresh }) => reaction(() => account.campaigns, refresh) },
  ));
  const sizeOf = (lists: ListRow['lists']) => lists.reduce((sum, { campaignSummary }) => sum + campaignSummary.totalSubscribers, 0);
  // Refreshing reloads the account, and the reaction above then renews the rows. The row for all
  // lists shows as ticked only while each list is, so unticking one clears it too.
  return (
    <Searched
      list={rows} onRefresh={c.refresh} noMatch={strings.noResultsSearchTextLists}
      row={({ name, lists }) => (
        <MultiChoiceItem
          label={name} subtitle={account.hasSummaries ? strings.numberOfContacts(sizeOf(lists)) : undefined}
          ticked={lists.every(c.lists.has)} onChange={(ticked) => c.tickLists(lists, ticked)}
        />
      )}
    />
  );
});

export const AddRecipientsSegmentsTab = observer(() => {
  const c = useAddRecipients();
  const segments = useOwnController(() => new ListController(() => ({ sort: 'nameAsc' as const }), (asked) => find(QmApi).segments.list(asked)));
  // The controller deals with its own errors, so the segments are loaded anew even when the lists
  // can't be.
  const refresh = async () => {
    await c.refresh();
    await segments.list.refresh();
  };
  return (
    <Searched
      list={segments} onRefresh={refresh} noMatch={strings.noResultsSearchTextSegments}
      row={(segment) => (
        <MultiChoiceItem label={segment.name} ticked={c.segments.has(segment)} onChange={(ticked) => c.segments.tick(segment, ticked)} />
      )}
    />
  );
});

interface SearchedProps<T> {
  list: ListController<T, object>;
  onRefresh: () => Promise<unknown>;
  noMatch: (search: string) => string;
  row: (item: T) => ReactNode;
}

/**
 * The comma in `<T,>` lets the parser read a type parameter here and not a JSX tag.
 */
const Searched = observer(<T,>({ list, ...rest }: SearchedProps<T>) => {
  const s = useStyles();
  return (
    <PagedListPage
      {...rest} list={list.list} searched={list.search}
      header={<View style={s.search}><ChoiceSearchWidget search={bound(list, 'search')} /></View>}
    />
  );
});

const useStyles = makeStyles(() => ({ search: { paddingHorizontal: 20, paddingTop: 18, paddingBottom: 10 } }));
