// A list that the service gives page by page. In a page's controller:
//   readonly tags = pagedList((page) => find(QmApi).tags.list({ page, name: this.search }));
//   onInit() { return [reaction(() => this.search, this.tags.reload), tagChanges.keep(this.tags), this.tags.end]; }
// The list page asks for the first page when it shows, and for the next one near the end of the rows. After a change or a
// removal at the service: `this.tags.change((tag) => tag.tagId === id, saved)`, `this.tags.remove((tag) => tag.tagId === id)`.
import { action, actionBound, computed, makeObservable, observable, observableRef, override, runInAction } from 'mobx';
import type { ApiListResult } from '../../api/RestClient';
import { find } from '../../navigation/scope';
import { ErrorController } from '../reporting/ErrorController';
import { Load } from './load';
import { followed, joined, nextPage, none, replaced, type Rows } from './rows';

export class PagedList<T> extends Load<ApiListResult<T>> {
  /** Whether the first page isn't there yet, or is being loaded anew. */
  isFirst = true;
  private rows: Rows<T> = none;
  /** What the newest renewal is for, while it goes on. */
  private renewal?: { isNew: boolean; onlyAdded: boolean };
  private readonly fetch: (page: number) => Promise<ApiListResult<T>>;

  constructor(fetch: (page: number) => Promise<ApiListResult<T>>) {
    super(() => fetch(nextPage(this.isFirst ? none : this.rows) ?? 1));
    this.fetch = fetch;
    makeObservable<this, 'rows'>(this, {
      rows: observableRef, isFirst: observable, items: computed, total: computed, set: override, reload: actionBound, refresh: override, renew: override,
      change: action, remove: action,
    });
  }

  get items(): readonly T[] {
    return this.rows.items;
  }

  /** How many there are in all, once the service has said so. */
  get total(): number | undefined {
    return this.rows.total;
  }

  /** Loads the next page, unless there is none, one is on its way, or the last try has failed: then `run` tries again. */
  more = () => {
    if (this.latest === 0 || (this.state === 'done' && nextPage(this.rows))) void this.run();
  };

  /** Starts again with nothing, as for another choice of filters. */
  reload() {
    this.rows = none;
    return this.refresh();
  }

  /** Loads the first page anew; the rows stay until it is there. */
  override refresh() {
    this.end();
    this.isFirst = true;
    return this.run();
  }

  /**
   * Loads anew as far as the user has come, who hasn't asked for it: the rows stay also when that fails, unless one that `isNew` is missing
   * among them. Where others were `onlyAdded`, it is done once they are found.
   */
  override async renew(isNew = false, onlyAdded = false): Promise<void> {
    if (this.isFirst) return this.refresh();
    // It also does what an older one was for, which ends.
    const renewal = { isNew: isNew || !!this.renewal?.isNew, onlyAdded: onlyAdded && this.renewal?.onlyAdded !== false };
    this.renewal = renewal;
    try {
      let read: Rows<T> = none;
      let answer: ApiListResult<T>;
      let found: Rows<T> | undefined;
      do {
        const page = nextPage(read) ?? 1;
        // Nobody waits for it: one at a time, not a hundred at once.
        answer = await this.fetch(page).catch(() => this.fetch(page));
        if (renewal !== this.renewal) return;
        read = joined(read, answer);
        found = renewal.onlyAdded ? followed(read, this.rows) : undefined;
      } while (!found && nextPage(read) && read.items.length < this.items.length);
      runInAction(() => {
        const isWaiting = this.state !== 'done';
        this.end();
        this.rows = found ?? read;
        super.set(answer);
        // The next page was cut from the rows as they were, or has failed.
        if (isWaiting) this.more();
      });
    } catch (error) {
      if (renewal !== this.renewal) return;
      this.end();
      if (renewal.isNew) return this.refresh();
      find(ErrorController).captureException(error);
    }
  }

  /** Ends a renewal that still goes on, once the page has closed. */
  end = () => {
    this.renewal = undefined;
  };

  override set(answer: ApiListResult<T>) {
    const before = this.isFirst ? none : this.rows;
    this.rows = joined(before, answer);
    this.isFirst = false;
    super.set(answer);
    // Without further rows nobody scrolls on.
    if (this.items.length === before.items.length) this.more();
  }

  change(test: (item: T) => boolean, changed: T) {
    this.replace(test, [changed]);
  }

  remove(test: (item: T) => boolean) {
    this.replace(test, []);
  }

  private replace(test: (item: T) => boolean, others: T[]) {
    const rows = replaced(this.rows, test, others);
    if (rows === this.rows) return;
    this.rows = rows;
    // What is on its way may be older.
    if (this.state === 'loading') void this.run();
    else if (this.items.length === 0) this.more();
    if (this.renewal) void this.renew(false, true);
  }
}

/** The answer for a list that the app has as a whole. */
export const onlyPage = <T>(data: T[]): ApiListResult<T> => ({ data, pagination: { currentPage: 1, totalItems: data.length, totalPages: 1 } });

export const pagedList = <T>(fetch: (page: number) => Promise<ApiListResult<T>>): PagedList<T> => new PagedList(fetch);
