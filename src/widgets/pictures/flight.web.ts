import { View } from 'react-native';
import { elementOf } from '../motion/reachable';
import type * as phone from './flight';

export const FlyingView = View as unknown as typeof phone.FlyingView;

/** The browser flies by itself: a page that is just opening keeps the app busy. */
export const useFlight: typeof phone.useFlight = (view) => ({
  fly(x, y, scale) {
    const picture = elementOf(view.current);
    const flight = picture?.animate({ transform: [`translate(${x}px, ${y}px) scale(${scale})`, 'none'] }, { duration: 300, easing: 'ease-in-out' });
    // The rows of a long list show nothing outside of themselves.
    const row = picture?.closest<HTMLElement>('[style*="contain:"]');
    if (!row || !flight) return;
    const { contain } = row.style;
    row.style.contain = 'none';
    flight.onfinish = () => {
      row.style.contain = contain;
    };
  },
  style: undefined,
});
