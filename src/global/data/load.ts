// Loads what a page shows. In its controller:
//   readonly tag = load(() => find(QmApi).tags.get(this.tagId));
//   onInit() { void this.tag.run(); }
// The page reads `tag.state` ('loading', 'done' or 'error') and `tag.value`; `tag.run` also is its retry,
// and `tag.refresh` loads anew while the old value goes on showing; where that may still hold and nobody has asked, take `tag.renew`.
// Run it again when a choice changes: only the answer to the newest run counts.
import { action, actionBound, makeObservable, observable, observableRef } from 'mobx';
import { isRefusal } from '../../api/ApiException';
import { find } from '../../navigation/scope';
import { ErrorController } from '../reporting/ErrorController';

export type LoadingState = 'loading' | 'done' | 'error';

export class Load<T> {
  state: LoadingState = 'loading';
  /** The last answer; it stays while a newer one is on its way. */
  value?: T;
  /** Why the last try has failed. */
  failure?: unknown;
  /** Whether the value may be wrong, since the answer to a change was lost: what it says of a state then doesn't show. */
  isInDoubt = false;
  private readonly work: () => Promise<T>;
  protected latest = 0;
  /** Whether a newer value is needed that hasn't come yet: its failure shows. */
  private isAwaited = false;

  constructor(work: () => Promise<T>) {
    this.work = work;
    makeObservable(this, { state: observable, value: observableRef, isInDoubt: observable, set: action, refresh: actionBound, renew: actionBound });
  }

  /** Never fails: a failure is reported and shows in `state`. */
  run = (): Promise<void> => this.start('loading');

  /** The same, but what is there goes on showing until the new value comes. */
  refresh(): Promise<void> {
    return this.start(this.state === 'done' ? 'done' : 'loading');
  }

  /** The same where the user hasn't asked for it: what is there stays also when that fails, but not once the service says that it is gone. */
  renew(): Promise<void> {
    return this.state === 'done' ? this.start('done', false) : this.refresh();
  }

  /** Loads anew what nobody knows any more. */
  doubt(): Promise<void> {
    this.isInDoubt = true;
    return this.run();
  }

  private async start(state: LoadingState, isAsked = true): Promise<void> {
    const run = ++this.latest;
    this.isAwaited ||= isAsked;
    this.state = state;
    try {
      const value = await this.work();
      if (run === this.latest) this.set(value);
    } catch (error) {
      find(ErrorController).captureException(error);
      if (run !== this.latest || (!this.isAwaited && !isRefusal(error))) return;
      this.failure = error;
      this.state = 'error';
    }
  }

  /** Takes over a value that is known without loading, such as a saved change; a load under way is older and dropped. */
  set(value: T) {
    this.latest++;
    this.value = value;
    this.isAwaited = false;
    this.isInDoubt = false;
    this.state = 'done';
  }
}

export const load = <T>(work: () => Promise<T>): Load<T> => new Load(work);
