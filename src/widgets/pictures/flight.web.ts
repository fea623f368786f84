import { View } from 'react-native';
import { elementOf } from '../motion/reachable';
import type * as phone from './flight';

export const FlyingView = View as unknown as typeof phone.FlyingView;

/** The browser flies by itself: a page that is just opening keeps the app busy. */
export const useFlight: typeof phone.useFlight = (view) => ({
  fly(x, y, scale) {
    const picture = elementOf(view.current);
    if (!picture) return;
    const flight = picture.animate({ transform: [`translate(${x}px, ${y}px) scale(${scale})`, 'none'] }, { duration: 300, easing: 'ease-in-out' });
    // Its page comes back into sight just now. Chromium overlooks that for what moves, unless its own style changes too.
    picture.style.visibility = 'inherit';
    // The rows of a long list show nothing outside of themselves.
    const row = picture.closest<HTMLElement>('[style*="contain:"]');
    const contain = row?.style.contain ?? '';
    row?.style.setProperty('contain', 'none');
    flight.onfinish = () => {
      picture.style.visibility = '';
      row?.style.setProperty('contain', contain);
    };
  },
  style: undefined,
});
