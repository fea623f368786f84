/*
 * Lists the account's newsletters in two tabs, one for drafts and one for the rest. Both tabs run
 * on one hook, which takes a settings object with the type to ask for, the details page to open
 * and the test of which newsletters belong there. The hook hands back a list controller and a
 * choice of lists and sort order, and the filters write straight into that choice. Changes made
 * elsewhere in the app reach the list through the shared newsletter changes. The newsletters tab
 * also loads the sending limit and shows a notice above its list when there is something to say.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import type { Newsletter } from '../../api/models/Newsletter';
import { QmApi } from '../../api/QmApi';
import { reachedSendingLimit } from '../../global/account/AccountController';
import { allowed } from '../../global/account/ACLController';
import { newsletterChanges } from '../../global/changes';
import { isWhole, keptChoice, preparedChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { load } from '../../global/data/load';
import { strings } from '../../l10n';
import type { SelectedCampaignsAndSort } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useIsPicker, useOpenItem, useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { onForeground } from '../../platform/foreground';
import { ListBoxDefault } from '../../widgets/boxes/listBoxes';
import { ListItemDateInfo } from '../../widgets/boxes/listItems';
import { NewsletterBox } from '../../widgets/boxes/NewsletterBox';
import { SendingLimitReachedWidget } from '../../widgets/boxes/SendingLimitReachedWidget';
import { CampaignsChoiceFilter, SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { thumbnailTag } from '../../widgets/pictures/Hero';
import { unsentThumb } from '../../widgets/pictures/messagePicture';

/**
 * The two tabs split on this test, one taking it and the other its opposite, so a newsletter
 * belongs to exactly one of them, whatever its status.
 */
const isDraft = ({ sendMetrics }: Newsletter) => sendMetrics.status === 'draft';

const newsletters = {
  type: 'broadcast', tab: 'newslettersTab', details: 'newsletterDetails', holds: (one: Newsletter) => !isDraft(one),
  kept: keptChoice<SelectedCampaignsAndSort>({ campaigns: [], sort: 'sendOnDesc' }),
} as const;
const drafts = {
  type: 'draft', tab: 'draftsTab', details: 'draftDetails', holds: isDraft,
  kept: keptChoice<SelectedCampaignsAndSort>({ campaigns: [], sort: 'createdOnDesc' }),
} as const;

/**
 * The settings must come as one of the two constants, since type, tab, details and holds have to
 * agree: with a wrong holds, a changed newsletter would be judged by the other tab's rule.
 */
function useNewsletters({ type, tab, details, holds, kept }: typeof newsletters | typeof drafts) {
  const isPicker = useIsPicker();
  const args = useArgs(Navigation.emailMarketing);
  // The initializer runs on the first render alone, so the filters and the requests work on one
  // and the same object, and arguments that change later don't replace it.
  const [choice] = useState(() => kept(isPicker, args?.choice));
  // The request is built in a function, so that it takes the choice as it stands at the time of
  // the call and not as it was on the first render.
  const c = useOwnController(() => new ListController(
    () => ({ type, ...preparedChoice(choice) }),
    (asked) => find(QmApi).newsletters.list(asked),
    { keep: (list) => newsletterChanges.keep(list, holds) },
  ));
  // Among what was searched for or chosen before, a new one may not show.
  useEffect(() => newsletterChanges.follow((change) => {
    // Leaves the page alone in a picker, for edits and deletions, and for a newsletter of the
    // other tab. A draft added while the drafts are searched for some text passes the whole test,
    // and the tab opens afresh with an empty choice. Without search text and with a whole choice
    // there is nothing to reset.
    if (isPicker || change.kind !== 'added' || !holds(change.now) || (c.search === '' && isWhole(kept, choice))) return;
    void Navigation.emailMarketing.openInNestedNav({ tabToOpen: tab, choice: {} });
  }), []);
  const open = useOpenItem(Navigation.emailMarketing, (newsletter: Newsletter) => Navigation[details].push({ newsletter }));
  // The thumbnails of the section below stay where they are.
  return { c, choice, open, previewTagId: isPicker ? 'picker' : undefined };
}

class SendingLimitController {
  readonly reached = load(reachedSendingLimit);

  onInit() {
    // Not awaited, so that the page doesn't wait for the limit: the value is read while rendering,
    // and the notice stays away until there is one.
    void this.reached.run();
    // A new day has a new limit, and so has another plan.
    return [onForeground(this.reached.refresh)];
  }
}

/** The tab of newsletters that went out, are being sent or wait for their time. */
export const NewslettersPage = observer(() => {
  const { c, choice, open, previewTagId } = useNewsletters(newsletters);
  const args = useArgs(Navigation.emailMarketing);
  const limits = useOwnController(() => new SendingLimitController()).reached.value;
  return (
    <PagedListPage
      list={c.list} element="newsletters" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextNewsletters} onSeen={args?.onSeen}
      top={limits && <SendingLimitReachedWidget limits={limits} />}
      filters={
        <>
          <CampaignsChoiceFilter value={bound(choice, 'campaigns')} count="totalNewsletters" />
          <SortChoiceWidget value={bound(choice, 'sort')} options={['nameAsc', 'nameDesc', 'sendOnAsc', 'sendOnDesc']} />
        </>
      }
      row={(newsletter) => <NewsletterBox newsletter={newsletter} previewTagId={previewTagId} onTap={() => open(newsletter)} />}
    />
  );
});

/** The tab of drafts. */
export const DraftsPage = observer(() => {
  const { c, choice, open, previewTagId } = useNewsletters(drafts);
  // Without the right to view newsletters a draft still shows in the list, but its row gets no tap
  // handler.
  return (
    <PagedListPage
      list={c.list} element="drafts" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextDrafts}
      filters={
        <>
          <CampaignsChoiceFilter value={bound(choice, 'campaigns')} />
          <SortChoiceWidget value={bound(choice, 'sort')} options={['createdOnAsc', 'createdOnDesc', 'nameAsc', 'nameDesc']} />
        </>
      }
      row={(draft) => (
        <ListBoxDefault
          testID="draftsListItem" thumbnail={unsentThumb(draft.newsletterId)} relative heroTag={thumbnailTag(draft.newsletterId, previewTagId)}
          title={draft.name} subtitle={draft.campaign.name} bottom={<ListItemDateInfo label={strings.createdLabel} date={draft.createdOn} />}
          onTap={allowed('newsletterView') ? () => open(draft) : undefined}
        />
      )}
    />
  );
});
