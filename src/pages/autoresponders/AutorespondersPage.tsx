/*
 * Lists the autoresponders with a search, filters by campaign and status, and a choice of order.
 * The same page serves as a section of the app and as a picker; the picker has no bottom bar and
 * doesn't react to new autoresponders. One choice object ties it together: the filters write to
 * it, the list controller reads it for its requests, and the effect checks whether it still lets
 * everything through.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import type { Status } from '../../api/models/common';
import { QmApi } from '../../api/QmApi';
import { allowed } from '../../global/account/ACLController';
import { autoresponderChanges } from '../../global/changes';
import { isWhole, keptChoice, preparedChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import type { SelectedCampaignsAndSort } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useIsPicker, useOpenItem, useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { AutoresponderBox } from '../../widgets/boxes/AutoresponderBox';
import { CampaignsChoiceFilter, SortChoiceWidget, StatusChoiceFilter } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { AppBarPage } from '../../widgets/page/appBars';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { statusText } from '../../widgets/texts/labels';

const allStatuses: readonly Status[] = ['enabled', 'disabled'];
/**
 * The statuses are copied into the choice. The filter reads its options from `allStatuses`, and
 * sharing one array would let a change of the choice alter the options.
 */
const kept = keptChoice<SelectedCampaignsAndSort & { statuses: Status[] }>({ campaigns: [], statuses: [...allStatuses], sort: 'dayOfCycleAsc' });

const BottomBar = observer(() => {
  const create = { label: strings.createAutoresponder, onTap: () => void Navigation.createAutoresponder.push() };
  return <MainBottomBar add={allowed('autoresponderModify') ? create : undefined} />;
});

/** The section of autoresponders. Opened above other pages, it hands back the one that the user taps. */
export const AutorespondersPage = observer(() => {
  const isPicker = useIsPicker();
  const args = useArgs(Navigation.autoresponders);
  // The initializer runs once per mounting, so the filters, the list and the effect work on the
  // same object. Later changes of the route's arguments don't replace it.
  const [choice] = useState(() => kept(isPicker, args?.choice));
  const c = useOwnController(() => new ListController(
    () => preparedChoice(choice), (asked) => find(QmApi).autoresponders.list(asked), autoresponderChanges,
  ));
  // Among what was searched for or chosen before, a new one may not show.
  useEffect(() => autoresponderChanges.follow(({ kind }) => {
    // With the search 'sale', an added autoresponder opens the section afresh with an empty
    // choice. With no search and a whole choice the list stays as it is, and so it does for
    // changes of another kind. The effect has no dependencies, so it subscribes once; that works
    // because `c.search` and `choice` are read when a change arrives, not when the page was drawn.
    if (isPicker || kind !== 'added' || (c.search === '' && isWhole(kept, choice))) return;
    void Navigation.autoresponders.openInNestedNav({ choice: {} });
  }), []);
  const open = useOpenItem(Navigation.autoresponders, (autoresponder) => Navigation.autoresponderDetails.push({ autoresponder }));
  // In a picker `bottomBar` is false, so there is no way to create an autoresponder from there.
  return (
    <AppBarPage title={strings.autoresponders} bottomBar={!isPicker && <BottomBar />}>
      <PagedListPage
        list={c.list} element="autoresponders" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextAutoresponders} onSeen={args?.onSeen}
        filters={
          <>
            <CampaignsChoiceFilter value={bound(choice, 'campaigns')} count="totalActiveAutoresponders" />
            <StatusChoiceFilter value={bound(choice, 'statuses')} items={allStatuses} label={statusText} />
            <SortChoiceWidget
              value={bound(choice, 'sort')}
              options={[
                'nameAsc', 'nameDesc', 'dayOfCycleAsc', 'dayOfCycleDesc', 'createdOnAsc', 'createdOnDesc', 'deliveredAsc', 'deliveredDesc',
                'openRateAsc', 'openRateDesc', 'clickRateAsc', 'clickRateDesc',
              ]}
            />
          </>
        }
        row={(autoresponder) => (
          // The thumbnails of the section below stay where they are.
          <AutoresponderBox autoresponder={autoresponder} previewTagId={isPicker ? 'picker' : undefined} onTap={() => open(autoresponder)} />
        )}
      />
    </AppBarPage>
  );
});
