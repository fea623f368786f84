import { type ComponentRef, useLayoutEffect, useRef } from 'react';
import { Platform, type View } from 'react-native';

export type ViewElement = ComponentRef<typeof View> | null;

/** The view's element in a browser; a phone has none. */
export const elementOf = (view: ViewElement) => (Platform.OS === 'web' ? (view as unknown as HTMLElement | null) : null);

function setReachable(view: ViewElement, reachable: boolean) {
  const element = elementOf(view);
  if (element) element.inert = !reachable;
}

/** For a view that can be out of the user's sight: in a browser no focus gets into it then. On a phone `aria-hidden` does it. */
export function useReachable(reachable: boolean) {
  const view = useRef<ViewElement>(null);
  useLayoutEffect(() => setReachable(view.current, reachable), [reachable]);
  return view;
}
