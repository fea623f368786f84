import { createContext, useContext } from 'react';
import type { Route } from './Route';
import { type Scope, type Type } from './scope';
import { type RouteEntry, scopeOf } from './stack';

/** The route that the views around here belong to. */
export const PageContext = createContext<RouteEntry | undefined>(undefined);

export function useRoute(): RouteEntry {
  const route = useContext(PageContext);
  if (!route) throw new Error('Only pages and the views in them have a route');
  return route;
}

const useScope = (): Scope => scopeOf(useRoute().key);

/** The page's controller: made on its first use, closed with the route. A tag tells apart several of one type. */
export const useController = <T extends object>(type: Type<T>, make: () => T = () => new (type as new () => T)(), tag?: unknown): T =>
  useScope().put(type, make, tag);

/** What the page was opened with. */
export const useArgs = <Args, Result>(_of: Route<Args, Result>): Args => useScope().args as Args;
