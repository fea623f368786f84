// What most list pages are: rows that the user searches and orders. The order stays as it is left until the sign-out or the app's end:
//   const kept = keptChoice<{ sort: Sort }>({ sort: 'nameAsc' });
//   const c = useOwnController(() => new ListController(kept, (asked) => find(QmApi).tags.list(asked), tagChanges));
// The page shows `c.list`, with `bound(c, 'search')` and `bound(kept(), 'sort')` in its filters.
import { compareStructural, reaction } from 'mobx';
import type { ApiListResult } from '../../api/RestClient';
import type { Controller } from '../../navigation/scope';
import { type PagedList, pagedList } from './pagedList';

type Fetch<T, Choice> = (asked: Choice & { page: number; name: string }) => Promise<ApiListResult<T>>;

/** Starts the list anew with each other choice or search, and keeps it up to date with what `changes` tells. */
export class ListController<T, Choice extends object> implements Controller {
  search = '';
  readonly list: PagedList<T>;
  private readonly choice: () => Choice;
  private readonly changes?: { keep: (list: PagedList<T>) => () => void };

  constructor(choice: () => Choice, fetch: Fetch<T, Choice>, changes?: ListController<T, Choice>['changes']) {
    this.choice = choice;
    this.list = pagedList((page) => fetch({ ...choice(), name: this.search, page }));
    this.changes = changes;
  }

  onInit() {
    const reload = reaction(() => ({ ...this.choice(), search: this.search }), this.list.reload, { equals: compareStructural });
    return [reload, this.list.end, ...(this.changes ? [this.changes.keep(this.list)] : [])];
  }
}
