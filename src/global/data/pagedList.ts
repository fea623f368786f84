// A list that the service gives page by page. In a page's controller:
//   readonly tags = pagedList((page) => find(QmApi).tags.list({ page, name: this.search }));
//   onInit() { return [reaction(() => this.search, this.tags.reload)]; }
// The list page asks for the first page when it shows, and for the next one near the end of the rows. After a change or a
// removal at the service: `this.tags.change((tag) => tag.tagId === id, saved)`, `this.tags.remove((tag) => tag.tagId === id)`.
import { action, actionBound, compareStructural, computed, makeObservable, observable, observableRef, override, runInAction } from 'mobx';
import type { ApiListResult } from '../../api/RestClient';
import { find } from '../../navigation/scope';
import { ErrorController } from '../reporting/ErrorController';
import { Load } from './load';

export class PagedList<T> extends Load<ApiListResult<T>> {
  items: readonly T[] = [];
  /** How many there are in all, once the service has said so. */
  total?: number;
  /** The page to load next, or again after a failure; none at the end. */
  private next: number | undefined = 1;
  private perPage = 1;
  /** Rows that the service counted into the pages so far, and that are gone since. */
  private gone = 0;
  private readonly fetch: (page: number) => Promise<ApiListResult<T>>;

  constructor(fetch: (page: number) => Promise<ApiListResult<T>>) {
    super(() => fetch(this.place.page));
    this.fetch = fetch;
    makeObservable<this, 'next'>(this, {
      items: observableRef, total: observable, next: observable, isFirst: computed, set: override, reload: actionBound, refresh: override, renew: override,
      change: action, remove: action,
    });
  }

  /** Whether the first page isn't there yet, or is being loaded anew. */
  get isFirst() {
    return this.next === 1;
  }

  /** Loads the next page, unless there is none, one is on its way, or the last try has failed: then `run` tries again. */
  more = () => {
    if (this.latest === 0 || (this.state === 'done' && this.next !== undefined)) void this.run();
  };

  /** Starts again with nothing, as for another choice of filters. */
  reload() {
    this.items = [];
    this.total = undefined;
    return this.refresh();
  }

  /** Loads the first page anew; the rows stay until it is there. */
  override refresh() {
    this.next = 1;
    this.gone = 0;
    return this.run();
  }

  /**
   * Loads anew as far as the user has come, who hasn't asked for it: the rows stay also when that fails, unless one that `isNew` is missing
   * among them.
   */
  override async renew(isNew = false): Promise<void> {
    if (this.isFirst || !this.value) return this.refresh();
    const { items, value: { pagination: { currentPage } } } = this;
    try {
      const answers: ApiListResult<T>[] = [];
      // Nobody waits for it: one at a time, not a hundred at once.
      while (answers.length < currentPage) answers.push(await this.fetch(answers.length + 1));
      // What has come meanwhile may be newer.
      if (this.isFirst || items !== this.items) return await this.renew(isNew);
      runInAction(() => {
        const isWaiting = this.state !== 'done';
        this.next = 1;
        for (const answer of answers) this.set(answer);
        // The next page was cut from the rows as they were, or has failed.
        if (isWaiting) this.more();
      });
    } catch (error) {
      if (isNew) return this.refresh();
      find(ErrorController).captureException(error);
    }
  }

  override set(answer: ApiListResult<T>) {
    const { data, pagination: { currentPage, totalItems, totalPages } } = answer;
    const isLast = data.length === 0 || currentPage === totalPages || (currentPage > totalPages && !this.isFirst);
    // New ones move others on to the next page, which are here already.
    const last = this.isFirst ? [] : this.items.slice(-this.perPage);
    const rows = data.slice(this.place.skip).filter((row) => !last.some((one) => compareStructural(one, row)));
    this.items = this.isFirst ? data : [...this.items, ...rows];
    this.total = totalItems;
    this.next = isLast ? undefined : currentPage + 1;
    this.perPage = data.length || 1;
    this.gone = 0;
    super.set(answer);
  }

  change(test: (item: T) => boolean, changed: T) {
    this.items = this.items.map((item) => (test(item) ? changed : item));
  }

  remove(test: (item: T) => boolean) {
    const left = this.items.filter((item) => !test(item));
    const count = this.items.length - left.length;
    if (count === 0) return;
    this.items = left;
    if (!this.isFirst) this.gone += count;
    if (this.total !== undefined) this.total -= count;
    // A page that is on its way may have been cut before the removal; without rows nobody scrolls to the next one.
    if (this.state === 'loading' || (left.length === 0 && this.next !== undefined)) void this.run();
  }

  /** Where the next rows begin. What has gone moved them up, so that some may stand at the end of an earlier page. */
  private get place() {
    const before = ((this.next ?? 1) - 1) * this.perPage - this.gone;
    return { page: Math.floor(before / this.perPage) + 1, skip: before % this.perPage };
  }
}

/** The answer for a list that the app has as a whole. */
export const onlyPage = <T>(data: T[]): ApiListResult<T> => ({ data, pagination: { currentPage: 1, totalItems: data.length, totalPages: 1 } });

export const pagedList = <T>(fetch: (page: number) => Promise<ApiListResult<T>>): PagedList<T> => new PagedList(fetch);
