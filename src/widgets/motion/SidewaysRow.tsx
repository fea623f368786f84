import { type ComponentRef, type RefObject, useEffect, useRef } from 'react';
import { Platform, ScrollView, type ScrollViewProps } from 'react-native';

export type RowElement = ComponentRef<typeof ScrollView> | null;

/** A row that goes on beyond the screen's side, such as that of the filters. In a browser the wheel of a mouse moves it too, which knows only up and down. */
export function SidewaysRow({ ref, ...props }: ScrollViewProps & { ref?: RefObject<RowElement> }) {
  const own = useRef<RowElement>(null);
  const row = ref ?? own;
  useEffect(() => {
    if (Platform.OS !== 'web') return;
    const element = row.current as unknown as HTMLElement;
    const turn = (event: WheelEvent) => {
      const before = element.scrollLeft;
      if (event.deltaX === 0) element.scrollLeft += event.deltaY;
      // At the row's end the page goes on.
      if (element.scrollLeft !== before) event.preventDefault();
    };
    // A browser takes for visible what stands in the row by its edge only.
    const show = ({ target }: FocusEvent) => {
      const around = element.getBoundingClientRect();
      const { left, right } = (target as Element).getBoundingClientRect();
      element.scrollLeft += Math.min(0, left - around.left) + Math.max(0, right - around.right);
    };
    element.addEventListener('wheel', turn, { passive: false });
    element.addEventListener('focusin', show);
    return () => {
      element.removeEventListener('wheel', turn);
      element.removeEventListener('focusin', show);
    };
  }, [row]);
  return <ScrollView ref={row} horizontal showsHorizontalScrollIndicator={false} {...props} />;
}
