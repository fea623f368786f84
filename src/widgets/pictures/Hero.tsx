// A picture that two pages share flies from its place on the one to its place on the other, and back:
//   <Hero tag={`gravatar_${contactId}`}><GravatarWidget … /></Hero>
// The picture itself moves, so nothing is left over when a page goes in the middle of it.
import { type ComponentRef, type ReactNode, useContext, useLayoutEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import { PageContext } from '../../navigation/page';
import { isShown, onLeave, onTopRoute } from '../../navigation/stack';
import { useMotion } from '../motion/motion';

/** Joins the thumbnail of a thing with that of its page. The second part tells apart several thumbnails of the same thing. */
export const thumbnailTag = (id: string, previewTagId = '') => `thumbnail_${id}${previewTagId}`;

interface Place {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Standing {
  tag: string;
  route: string;
  place: () => Place | undefined;
  fly: (from: Place) => void;
}

const standing = new Set<Standing>();
/** Where the shared pictures stood on the page that the user has just left. */
let left = new Map<string, Place>();

onLeave(() => {
  left = new Map();
  for (const { tag, route, place } of standing) {
    const now = isShown(route) ? place() : undefined;
    if (now && now.width > 0) left.set(tag, now);
  }
});

function arrive({ tag, route, fly }: Standing) {
  const from = left.get(tag);
  if (!from || !isShown(route)) return;
  left.delete(tag);
  fly(from);
}

onTopRoute(() => standing.forEach(arrive));

const flightFrom = (translateX: number, translateY: number, scale: number) => ({
  animationName: { from: { transform: [{ translateX }, { translateY }, { scale }] } }, animationDuration: 300, animationTimingFunction: 'ease-in-out',
}) as const;

const filling = { flex: 1 };

interface Props {
  tag: string;
  /** It takes the free room, not that of the picture. */
  fill?: boolean;
  children: ReactNode;
}

export function Hero({ tag, fill, children }: Props) {
  const route = useContext(PageContext)?.key;
  const still = useReducedMotion();
  const view = useRef<ComponentRef<typeof View>>(null);
  const [flight, setFlight] = useState<ReturnType<typeof flightFrom>>();

  useLayoutEffect(() => {
    if (route === undefined) return;
    // The element of the browser, and since its new architecture the phone's view too.
    const place = () => (view.current as unknown as Element | null)?.getBoundingClientRect();
    const fly = (from: Place) => {
      const to = place();
      if (still || !to || to.width === 0) return;
      const x = from.x + from.width / 2 - to.x - to.width / 2;
      const y = from.y + from.height / 2 - to.y - to.height / 2;
      setFlight(flightFrom(x, y, from.width / to.width));
    };
    const self = { tag, route, place, fly };
    standing.add(self);
    arrive(self);
    return () => void standing.delete(self);
  }, [tag, route, still]);

  const motion = useMotion(flight);
  return (
    <Animated.View style={[fill && filling, motion]}>
      <View ref={view} style={fill && filling}>{children}</View>
    </Animated.View>
  );
}
