// What a browser needs for views that are dragged; a phone sorts these out by itself.
import { type RefObject, useEffect, useRef } from 'react';
import { Platform } from 'react-native';
import { elementOf, type ViewElement } from './reachable';

const keep = (event: { stopPropagation: () => void }) => event.stopPropagation();

/** `<View {...ownSwipe}>` is swiped sideways itself: tabs around it stay where they are. */
export const ownSwipe = Platform.OS === 'web' ? { onTouchMove: keep, onMouseMove: keep } : {};

/**
 * For the view that is dragged: a mouse that lets go after it would else click what lies below, and the page around would follow the pull.
 * `dragged` starts anew with each touch.
 */
export function useNoClickAfter(dragged: { get: () => boolean }): RefObject<ViewElement> {
  const view = useRef<ViewElement>(null);
  useEffect(() => {
    const element = elementOf(view.current);
    const ends = new AbortController();
    // The keyboard's clicks have no detail.
    element?.addEventListener('click', (event) => dragged.get() && event.detail > 0 && event.stopPropagation(), { capture: true, signal: ends.signal });
    element?.addEventListener('pointermove', (event) => dragged.get() && event.stopPropagation(), ends);
    return () => ends.abort();
  }, [dragged]);
  return view;
}

/** For a view that can be dragged up and down: meanwhile the browser neither scrolls nor opens its menu. */
export function useNoScrollWhile(view: RefObject<ViewElement>, isDragged: () => boolean) {
  useEffect(() => {
    const ends = new AbortController();
    for (const kind of ['touchmove', 'mousemove', 'contextmenu'])
      elementOf(view.current)?.addEventListener(kind, (event) => isDragged() && event.preventDefault(), { passive: false, signal: ends.signal });
    return () => ends.abort();
  }, []);
}

/** Calls back whenever a finger or the mouse lets go, which its own element doesn't hear once it has left the page. */
export function onLetGo(listener: () => void): () => void {
  const ends = new AbortController();
  if (Platform.OS === 'web') for (const kind of ['pointerup', 'pointercancel']) window.addEventListener(kind, listener, ends);
  return () => ends.abort();
}
