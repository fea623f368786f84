/*
 * Shows the contacts of one segment as a paged, sortable list. The segment arrives as the route's
 * argument, a list controller asks the API for its contacts, and a tapped row opens that contact's
 * details. Users who may modify newsletters also get a bottom bar button that starts a message to
 * the segment.
 */
import { observer } from 'mobx-react-lite';
import { QmApi } from '../../api/QmApi';
import type { Sort } from '../../api/Sort';
import { allowed } from '../../global/account/ACLController';
import { contactChanges } from '../../global/changes';
import { keptChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { ContactItem } from '../../widgets/boxes/ContactItem';
import { contactOrders, SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { AppBarPage } from '../../widgets/page/appBars';
import { DetailsBottomBar } from '../../widgets/page/bottomBars';
import { sendMessageToSegment } from './sendMessageToSegment';

/**
 * Held at module level, so the chosen order isn't tied to one mounting of the page. The filter
 * below writes the same `sort` that the controller works with.
 */
const kept = keptChoice<{ sort: Sort }>({ sort: 'nameAsc' });

/** The contacts that a segment fits just now. */
export const SegmentContactsPage = observer(() => {
  const segment = useArgs(Navigation.segmentContacts);
  // The request takes the id from the route's segment, so the controller serves that one segment
  // only.
  const c = useOwnController(() =>
    new ListController(kept, (asked) => find(QmApi).segments.contacts(segment.segmentId, asked), contactChanges));
  const send = { testID: 'sendIcon', icon: <QmAssets.sendIcon />, label: strings.sendMessage, onTap: () => sendMessageToSegment(segment) };
  return (
    <AppBarPage title={strings.segmentContacts} bottomBar={allowed('newsletterModify') && <DetailsBottomBar fab={send} />}>
      <PagedListPage
        list={c.list} element="Segment Contacts" divided filters={<SortChoiceWidget value={bound(kept(), 'sort')} options={contactOrders} />}
        row={(contact) => <ContactItem contact={contact} onTap={() => void Navigation.contactDetails.push(contact)} />}
      />
    </AppBarPage>
  );
});
