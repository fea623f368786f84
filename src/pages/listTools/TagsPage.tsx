/*
 * Lists the tags with search and sorting, and lets the user delete them from the row's menu. A
 * deletion goes through a confirmation, then the API, then the shared tag changes that the list
 * controller was given. Rows have no tap action, since there is nothing to open.
 */
import { observer } from 'mobx-react-lite';
import type { Tag } from '../../api/models/Tag';
import { QmApi } from '../../api/QmApi';
import type { Sort } from '../../api/Sort';
import { toLongDateTimeFormat } from '../../format/dates';
import { tagChanges } from '../../global/changes';
import { confirmDeletion, isDeleting } from '../../global/data/deletion';
import { keptChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { strings } from '../../l10n';
import { useOwnController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { ListItemWithSubtitle } from '../../widgets/boxes/listItems';
import { SortChoiceWidget } from '../../widgets/choice/filters';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';

/**
 * Tags are sorted by `createdAt` keys, unlike the segment list with its `createdOn` keys, so the
 * options can't be copied from one page to the other.
 */
const kept = keptChoice<{ sort: Sort }>({ sort: 'createdAtDesc' });

async function remove({ tagId }: Tag) {
  const deleted = await confirmDeletion({
    kind: 'tag', id: tagId, title: strings.deleteTagTitle, message: strings.deleteTagInfo, failed: strings.deleteTagError,
    run: () => find(QmApi).tags.delete(tagId),
  });
  // Reached with true only when the tag is really gone; after a cancelled or failed deletion
  // nothing is announced and the row stays.
  if (deleted) tagChanges.deleted(tagId);
}

export const TagsPage = observer(() => {
  const c = useOwnController(() => new ListController(kept, (asked) => find(QmApi).tags.list(asked), tagChanges));
  return (
    <PagedListPage
      list={c.list} element="tags" search={bound(c, 'search')} noMatch={strings.noResultsSearchTextTags} divided
      filters={<SortChoiceWidget value={bound(kept(), 'sort')} options={['createdAtAsc', 'createdAtDesc', 'nameAsc', 'nameDesc']} />}
      row={(tag) => (
        <ListItemWithSubtitle
          title={tag.name} subtitle={toLongDateTimeFormat(tag.createdAt)}
          actions={[{ label: strings.delete, run: () => remove(tag) }]} loading={isDeleting(tag.tagId)}
        />
      )}
    />
  );
});
