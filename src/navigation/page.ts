import { createContext, useContext, useEffect, useState } from 'react';
import type { Route } from './Route';
import { type Controller, observed, type Scope, type Type } from './scope';
import { levelOf, type RouteEntry, scopeOf } from './stack';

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

/** A controller that lives as long as the view that asks for it, such as a box that can be removed from its page. */
export function useOwnController<T extends Controller>(make: () => T): T {
  const [controller] = useState(() => observed(make()));
  useEffect(() => {
    const ends = controller.onInit?.() ?? [];
    return () => {
      ends.forEach((stop) => stop());
      controller.onClose?.();
    };
  }, [controller]);
  return controller;
}

/** What the page was opened with. The route only tells the type, so a page behind several routes names any of them. */
export const useArgs = <Args, Result>(_of: Route<Args, Result>): Args => useScope().args as Args;

/** What a tap on a row does: it opens the item's page, or hands the item back where the list was opened to choose from. */
export function useOpenItem<T>(chooser: { back: (item: T) => void }, open: (item: T) => unknown): (item: T) => void {
  const isPicker = useIsPicker();
  return (item) => void (isPicker ? chooser.back(item) : open(item));
}

/** Whether this section of the main page was opened above other pages: it then hands back the item that is tapped. */
export const useIsPicker = (): boolean => levelOf(useRoute().key) === 'root';
