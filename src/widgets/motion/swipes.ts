// What a browser needs for views that are dragged; a phone sorts these out by itself.
import { type RefObject, useEffect, useRef } from 'react';
import { Platform } from 'react-native';
import { elementOf, type ViewElement } from './reachable';

const keep = (event: { stopPropagation: () => void }) => event.stopPropagation();

/** `<View {...ownSwipe}>` is swiped sideways itself: tabs around it stay where they are. */
export const ownSwipe = Platform.OS === 'web' ? { onTouchMove: keep, onMouseMove: keep } : {};

/** A finger is never quite still: until it has gone this far, it taps. */
export const still = 10;

/** Whether the touch has become more than a tap. */
let isSpent = false;

/** The touch has done something by itself, such as lifting a card: it taps nothing any more. */
export function spendTouch() {
  isSpent = true;
}

/** For the whole app: a mouse that lets go after it has dragged something would click what lies below. */
export function tapOnlyWhenStill(): () => void {
  if (Platform.OS !== 'web') return () => {};
  const ends = new AbortController();
  const first = { capture: true, signal: ends.signal };
  let start = { x: 0, y: 0 };
  addEventListener('pointerdown', (event) => {
    isSpent = false;
    start = event;
    // A mouse selects a text that can be copied, and drags nothing along.
    if (event.pointerType === 'mouse' && getComputedStyle(event.target as Element).userSelect === 'text') event.stopPropagation();
  }, first);
  addEventListener('pointermove', ({ x, y, buttons }) => {
    if (buttons > 0 && Math.hypot(x - start.x, y - start.y) > still) isSpent = true;
  }, first);
  // The keyboard's clicks have no detail.
  addEventListener('click', (event) => isSpent && event.detail > 0 && event.stopPropagation(), first);
  return () => ends.abort();
}

/** For a view that is dragged itself: the page around it would follow the pull. `dragged` starts anew with each touch. */
export function useOwnPull(dragged: { get: () => boolean }): RefObject<ViewElement> {
  const view = useRef<ViewElement>(null);
  useEffect(() => {
    const ends = new AbortController();
    elementOf(view.current)?.addEventListener('pointermove', (event) => dragged.get() && event.stopPropagation(), ends);
    return () => ends.abort();
  }, [dragged]);
  return view;
}

/** For a view that is held and then follows the finger, such as a chart: the views around it let go, and hear no more of this touch. */
export function takeTouch(view: ViewElement) {
  const element = elementOf(view);
  if (!element) return;
  element.dispatchEvent(new PointerEvent('pointercancel', { bubbles: true }));
  const ends = new AbortController();
  for (const kind of ['pointermove', 'touchmove', 'mousemove']) element.addEventListener(kind, keep, ends);
  const stop = onLetGo(() => {
    ends.abort();
    stop();
  });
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
