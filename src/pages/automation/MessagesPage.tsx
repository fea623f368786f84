/*
 * Lists the messages that belong to automations, with a search, a filter by campaigns and a choice
 * of order. The filters write into a kept choice, the list controller turns that choice into
 * requests, and a tapped row hands its whole message to the details page.
 */
import { observer } from 'mobx-react-lite';
import { QmApi } from '../../api/QmApi';
import { allowed } from '../../global/account/ACLController';
import { keptChoice, preparedChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import type { SelectedCampaignsAndSort } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ListBoxDefault } from '../../widgets/boxes/listBoxes';
import { ListItemDateInfo } from '../../widgets/boxes/listItems';
import { CampaignsChoiceFilter, SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { thumbnailTag } from '../../widgets/pictures/Hero';
import { unsentThumb } from '../../widgets/pictures/messagePicture';

/**
 * Begins with no campaign picked and the newest messages first. It is made once for the module,
 * outside the component, so its life doesn't depend on the page being mounted.
 */
const kept = keptChoice<SelectedCampaignsAndSort>({ campaigns: [], sort: 'createdOnDesc' });

/** The tab of messages that workflows send. */
export const MessagesPage = observer(() => {
  const choice = kept();
  // `type` is written after the spread, so whatever the list asks for, the request stays limited
  // to automation messages.
  const c = useOwnController(() => new ListController(
    () => preparedChoice(choice), (asked) => find(QmApi).newsletters.list({ ...asked, type: 'automation' }),
  ));
  // Without the right to view newsletters `onTap` is undefined, and a tap on a row opens nothing.
  return (
    <PagedListPage
      list={c.list} element="automation messages" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextMessages}
      filters={
        <>
          <CampaignsChoiceFilter value={bound(choice, 'campaigns')} />
          <SortChoiceWidget value={bound(choice, 'sort')} options={['nameAsc', 'nameDesc', 'createdOnAsc', 'createdOnDesc']} />
        </>
      }
      row={(message) => (
        <ListBoxDefault
          thumbnail={unsentThumb(message.newsletterId)} relative heroTag={thumbnailTag(message.newsletterId)} title={message.name}
          subtitle={message.campaign.name} bottom={<ListItemDateInfo label={strings.createdLabel} date={message.createdOn} />}
          onTap={allowed('newsletterView') ? () => void Navigation.messageDetails.push(message) : undefined}
        />
      )}
    />
  );
});
