// A picture that two pages share flies from its place on the one to its place on the other, and back:
//   <Hero tag={`gravatar_${contactId}`}><GravatarWidget … /></Hero>
// The picture itself moves, so nothing is left over when a page goes in the middle of it.
import { type ReactNode, useContext, useLayoutEffect, useRef } from 'react';
import { AccessibilityInfo } from 'react-native';
import { PageContext } from '../../navigation/page';
import { isShown, onLeave, onTopRoute } from '../../navigation/stack';
import type { ViewElement } from '../motion/reachable';
import { FlyingView, useFlight } from './flight';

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
  flyFrom: (from: Place) => void;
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

function arrive({ tag, route, flyFrom }: Standing) {
  const from = left.get(tag);
  if (!from || !isShown(route)) return;
  left.delete(tag);
  flyFrom(from);
}

onTopRoute(() => standing.forEach(arrive));

/** The user has asked the system for less motion. */
let isStill = false;
const follow = (reduced: boolean) => {
  isStill = reduced;
};
void AccessibilityInfo.isReduceMotionEnabled().then(follow);
AccessibilityInfo.addEventListener('reduceMotionChanged', follow);

const filling = { flex: 1 };

interface Props {
  tag: string;
  /** It takes the free room, not that of the picture. */
  fill?: boolean;
  children: ReactNode;
}

export function Hero({ tag, fill, children }: Props) {
  const route = useContext(PageContext)?.key;
  const view = useRef<ViewElement>(null);
  const { fly, style } = useFlight(view);

  useLayoutEffect(() => {
    if (route === undefined) return;
    // The element of the browser, and since its new architecture the phone's view too.
    const place = () => (view.current as unknown as Element | null)?.getBoundingClientRect();
    const flyFrom = (from: Place) => {
      const to = place();
      if (isStill || !to || to.width === 0) return;
      const x = from.x + from.width / 2 - to.x - to.width / 2;
      const y = from.y + from.height / 2 - to.y - to.height / 2;
      fly(x, y, from.width / to.width);
    };
    const self = { tag, route, place, flyFrom };
    standing.add(self);
    arrive(self);
    return () => void standing.delete(self);
  }, [tag, route]);

  return <FlyingView ref={view} style={[fill && filling, style]}>{children}</FlyingView>;
}
