/*
 * Lists the segments with search, sorting and a menu on each row. The list controller fetches
 * pages through the API and is given the segment changes, and `remove` reports a finished deletion
 * to those same changes. A tap opens the contacts of the segment, while messages and deletion are
 * offered in the row's menu according to the user's permissions.
 */
import { observer } from 'mobx-react-lite';
import type { Segment } from '../../api/models/Segment';
import { QmApi } from '../../api/QmApi';
import type { Sort } from '../../api/Sort';
import { toLongDateTimeFormat } from '../../format/dates';
import { allowed } from '../../global/account/ACLController';
import { segmentChanges } from '../../global/changes';
import { confirmDeletion, isDeleting } from '../../global/data/deletion';
import { keptChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ListItemWithSubtitle } from '../../widgets/boxes/listItems';
import { SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { sendMessageToSegment } from './sendMessageToSegment';

/**
 * The controller and the sort filter share this one object; the value here is the order used until
 * another is chosen.
 */
const kept = keptChoice<{ sort: Sort }>({ sort: 'createdOnDesc' });

async function remove({ segmentId }: Segment) {
  // The id given here is the one that `isDeleting` is asked about in the row, which is how the row
  // shows that it's busy.
  const deleted = await confirmDeletion({
    kind: 'segment', id: segmentId, title: strings.deleteSegmentTitle, message: strings.deleteSegmentInfo, failed: strings.deleteSegmentError,
    run: () => find(QmApi).segments.delete(segmentId),
  });
  // Announced only after a confirmed and successful deletion, so a cancelled or failed one leaves
  // the list as it is.
  if (deleted) segmentChanges.deleted(segmentId);
}

export const SegmentsPage = observer(() => {
  const c = useOwnController(() => new ListController(kept, (asked) => find(QmApi).segments.list(asked), segmentChanges));
  // The permissions are nested: without `segmentsModify` a row gets no menu at all, and with it
  // `newsletterModify` decides whether sending comes before deletion.
  const actionsOf = (segment: Segment) => [
    ...(allowed('newsletterModify') ? [{ label: strings.sendMessage, run: () => sendMessageToSegment(segment) }] : []),
    { label: strings.delete, run: () => remove(segment) },
  ];
  return (
    <PagedListPage
      list={c.list} element="segments" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextSegments} divided
      filters={<SortChoiceWidget value={bound(kept(), 'sort')} options={['createdOnAsc', 'createdOnDesc', 'nameAsc', 'nameDesc']} />}
      row={(segment) => (
        <ListItemWithSubtitle
          title={segment.name} subtitle={toLongDateTimeFormat(segment.createdAt)} onTap={() => void Navigation.segmentContacts.push(segment)}
          actions={allowed('segmentsModify') ? actionsOf(segment) : undefined} loading={isDeleting(segment.segmentId)}
        />
      )}
    />
  );
});
