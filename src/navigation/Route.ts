import { backUntil, goBack, open, routes, scopeOf, type RouteEntry } from './stack';
import { hasUnsaved } from './unsaved';

/** A page of the app: what it takes when it opens and what it hands back when it closes. */
export class Route<Args = void, Result = void> {
  name = '';
  readonly screenName?: string;

  constructor(screenName?: string) {
    this.screenName = screenName;
  }

  /** Opens the page; resolves with its result, or with undefined when it closes without one. Opening the current route again does nothing. */
  push(args: Args): Promise<Result | undefined> {
    return routes().at(-1)?.name === this.name ? Promise.resolve(undefined) : this.pushAgain(args);
  }

  /** Opens the page also on a route of its own kind. */
  pushAgain(args: Args) {
    return this.open(args, (now) => now);
  }

  replace(args: Args) {
    return this.open(args, (now) => now.slice(0, -1));
  }

  replaceAll(args: Args) {
    return this.open(args, () => []);
  }

  /** Opens the page and removes the routes below it down to the first that passes the test. */
  pushAndRemoveUntil(args: Args, test: (name: string) => boolean) {
    return this.open(args, (now) => now.slice(0, now.findLastIndex((r) => test(r.name)) + 1));
  }

  /** Shows the page as the main page's section. */
  async openInNestedNav(args: Args): Promise<void> {
    void open(this.name, args, () => [], 'section');
  }

  /** Closes this page when it is on top, with its result. */
  back(result: Result) {
    const now = routes().at(-1);
    if (now?.name !== this.name) return;
    scopeOf(now.key).result = result;
    goBack();
  }

  /** Closes what is open above this page; only the page on top where something would be lost with the others. */
  backUntilMe() {
    if (hasUnsaved()) goBack();
    else backUntil(this.name);
  }

  private open(args: Args, keep: (now: RouteEntry[]) => RouteEntry[]) {
    return open(this.name, args, keep) as Promise<Result | undefined>;
  }
}
