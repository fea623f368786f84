// The open routes and what lives with them. Every operation sets a level's whole list of routes; a route whose key is
// gone has closed, however it went, and its opener gets the result.
import { attempt, Scope } from './scope';

export interface RouteEntry {
  key: string;
  name: string;
}

/** The routes of the app, and inside its main page the current section. */
export type Level = 'root' | 'section';

/** Whoever shows the routes: the app's navigators, or a plain list in tests. */
interface Stacks {
  get(level: Level): RouteEntry[] | undefined;
  set(level: Level, routes: RouteEntry[]): void;
}

const scopes = new Map<string, Scope>();
const listeners = { root: new Set<(name: string) => void>(), section: new Set<(name: string) => void>() };
const leaving = new Set<() => void>();
const left = new Set<(route: RouteEntry) => void>();
const top: { [L in Level]?: string } = {};
let stacks = unshown();
let opened = 0;

/** A plain list: the navigators begin with what was opened before they were there. */
function unshown(): Stacks {
  let list: RouteEntry[] = [];
  return {
    get: (level) => (level === 'root' ? list : undefined),
    set(_, next) {
      list = next;
      sweep();
    },
  };
}

export function showStacks(shown: Stacks = unshown()) {
  stacks = shown;
}

export const routes = (level: Level = 'root'): RouteEntry[] => stacks.get(level) ?? [];

/** Where a route stands that is open or just opening. */
export const levelOf = (key: string): Level => (routes().some((r) => r.key === key) ? 'root' : 'section');

/** The user sees this route, or would without what stands above the pages. */
export const isShown = (key: string): boolean => {
  const now = routes().at(-1);
  return now?.key === key || (now?.name === 'main' && routes('section').at(-1)?.key === key);
};

/** Calls before another route comes to the top, while the old one still stands. */
export function onLeave(listener: () => void): () => void {
  leaving.add(listener);
  return () => leaving.delete(listener);
}

/**
 * Tells each route that closes while the app's first one stays: its user has gone back, or on to somewhere else. A start, a sign-in and a
 * sign-out replace the first one too, and tell nothing.
 */
export function onUserLeft(listener: (route: RouteEntry) => void): () => void {
  left.add(listener);
  return () => left.delete(listener);
}

function show(level: Level, next: RouteEntry[]) {
  leaving.forEach(attempt);
  const before = routes(level);
  stacks.set(level, next);
  if (before[0]?.key !== next[0]?.key) return;
  const gone = before.filter(({ key }) => !next.some((r) => r.key === key));
  gone.forEach((route) => left.forEach((listener) => attempt(() => listener(route))));
}

/** What lives with a route. The first route has no opener, so its scope is made when it first shows. */
export function scopeOf(key: string): Scope {
  const found = scopes.get(key) ?? new Scope();
  scopes.set(key, found);
  return found;
}

/** Closes the scopes of routes that are gone. The navigators call it after every change. */
export function sweep() {
  const live = new Set([...routes('root'), ...routes('section')].map((r) => r.key));
  for (const [key, scope] of [...scopes].reverse()) {
    if (live.has(key)) continue;
    scopes.delete(key);
    scope.close();
  }
  for (const level of ['root', 'section'] as const) {
    const now = routes(level).at(-1);
    if (now?.key === top[level]) continue;
    top[level] = now?.key;
    if (now) listeners[level].forEach((listener) => attempt(() => listener(now.name)));
  }
}

/** Tells the name of each route that comes to the top, also when one above it has closed. */
export function onTopRoute(listener: (name: string) => void, level: Level = 'root'): () => void {
  listeners[level].add(listener);
  return () => listeners[level].delete(listener);
}

/** Opens a route on what `keep` leaves of the level's routes; resolves with the route's result when it closes. */
export function open(name: string, args: unknown, keep: (routes: RouteEntry[]) => RouteEntry[], level: Level = 'root'): Promise<unknown> {
  const before = stacks.get(level);
  if (!before) return Promise.resolve(undefined);
  const key = `${name}-${++opened}`;
  return new Promise((resolve) => {
    scopes.set(key, new Scope(args, resolve));
    show(level, [...keep(before), { key, name }]);
  });
}

/** Closes the top route, or the one with the key wherever it stands by now, unless it is the only one. */
export function goBack(from = routes().at(-1)?.key): boolean {
  const staying = routes().filter(({ key }) => key !== from);
  if (staying.length === 0 || staying.length === routes().length) return false;
  show('root', staying);
  return true;
}

export function backUntil(name: string) {
  const at = routes().findLastIndex((r) => r.name === name);
  if (at >= 0 && at < routes().length - 1) show('root', routes().slice(0, at + 1));
}
