/*
 * Gives the browser a pull to refresh made from pointer events. The component renders a sign and
 * the content, and `follow` attaches listeners to their elements and moves both by direct style
 * changes. A touch starts at pointerdown, becomes a pull once it has clearly gone down, and on
 * release either springs back or rests while the refresh runs. The browser's own scrolling is kept
 * apart through `touchAction`, switched as the content leaves or reaches its top.
 */
import { useEffect, useRef, useState } from 'react';
import { ActivityIndicator, View, type ViewStyle } from 'react-native';
import { makeStyles, useTheme } from '../../styles/theme';
import { elementOf, type ViewElement } from '../motion/reachable';
import { useOwnPull } from '../motion/swipes';
import { renewPictures } from '../pictures/messagePicture';
import type * as phone from './PullToRefresh';

/**
 * Height of the sign, where the content rests during a refresh, and the length that a pull must
 * exceed to start one.
 */
const restsAt = 56;

/** A browser has no such control: a finger or the mouse draws the content down. */
export const PullToRefresh: typeof phone.PullToRefresh = ({ onRefresh, top = 0, bottom = 0, onScroll, children }) => {
  const s = useStyles();
  const { colors } = useTheme();
  const [pull] = useState(newPull);
  const frame = useOwnPull(pull);
  const content = useRef<ViewElement>(null);
  const sign = useRef<ViewElement>(null);
  // The listeners are attached once, so they read the newest `onRefresh` from this ref, which is
  // updated after every render.
  const refresh = useRef(onRefresh);
  useEffect(() => {
    refresh.current = onRefresh;
  });
  useEffect(() => pull.follow(elementOf(content.current)!, elementOf(sign.current)!, () => refresh.current()), [pull]);
  return (
    <View ref={frame} style={s.frame}>
      <View ref={sign} aria-hidden style={[s.sign, { top }]}>
        <View style={s.disc}><ActivityIndicator size={22} color={colors.see_dodgerBlue} /></View>
      </View>
      <View ref={content} style={s.content}>
        {children({
          contentContainerStyle: { flexGrow: 1, touchAction: 'pan-down' } as ViewStyle,
          // What the keyboard comes to doesn't stay behind the bars.
          style: { scrollPaddingTop: top, scrollPaddingBottom: bottom } as ViewStyle,
          scrollEventThrottle: 16, onScroll: ({ nativeEvent }) => onScroll?.(nativeEvent.contentOffset.y),
        })}
      </View>
    </View>
  );
};

function newPull() {
  let pulled = false;
  return {
    /** Whether the last touch was a pull. */
    get: () => pulled,
    /** Moves the elements by their own styles: nothing renders meanwhile. */
    follow(content: HTMLElement, sign: HTMLElement, refresh: () => Promise<unknown>) {
      let start: PointerEvent | undefined;
      let length = 0;
      let refreshing = false;

      // At 56 the sign is fully in place and opaque; at 28 it sits 28 higher with an opacity of
      // 20/48, about 0.42; at 0 it is hidden.
      const draw = (to: number, duration = 0) => {
        length = to;
        const transition = `transform ${duration}ms, opacity ${duration}ms`;
        Object.assign(content.style, { transition, transform: to > 0 ? `translateY(${to}px)` : 'none' });
        Object.assign(sign.style, {
          transition, transform: `translateY(${to - restsAt}px)`, opacity: (to - 8) / (restsAt - 8), display: to > 0 ? 'flex' : 'none',
        });
      };
      const end = (refreshes: boolean) => {
        if (!start) return;
        // Cleared first, so a further pointerup or cancel for the same touch does nothing.
        start = undefined;
        draw(refreshes ? restsAt : 0, 250);
        if (!refreshes) return;
        refreshing = true;
        renewPictures();
        // `finally` puts the content back after a failed refresh too.
        void refresh().finally(() => {
          refreshing = false;
          draw(0, 250);
        });
      };
      content.addEventListener('pointerdown', (event) => {
        if (!event.isPrimary) return;
        pulled = false;
        // Other mouse buttons, a running refresh or content that isn't at its top start no pull;
        // without `start`, moves and release are ignored.
        start = event.button > 0 || refreshing || isScrolled(event.target as Element) ? undefined : event;
      });
      content.addEventListener('pointermove', (event) => {
        // A mouse may have let go elsewhere.
        if (!start || !event.isPrimary || event.buttons === 0) return;
        const down = event.clientY - start.clientY;
        const aside = Math.abs(event.clientX - start.clientX);
        if (!pulled) {
          // Up to 12 pixels the direction stays open. Then 20 down and 6 aside is a pull, while 5
          // down and 14 aside, or any move up, gives this touch up for good.
          if (Math.max(Math.abs(down), aside) < 12) return;
          if (down < aside) {
            start = undefined;
            return;
          }
          pulled = true;
          // Keeps the moves and the release coming here even when the pointer leaves the content.
          content.setPointerCapture(event.pointerId);
        }
        // The content follows at half the pointer's way and stops at 112. Passing 56 therefore
        // takes a pull of more than 112 pixels.
        draw(Math.max(0, Math.min(restsAt * 2, down / 2)));
      });
      content.addEventListener('pointerup', (event) => event.isPrimary && end(length > restsAt));
      content.addEventListener('pointercancel', () => end(false));
      // A mouse would take pictures along instead.
      content.addEventListener('dragstart', (event) => event.preventDefault());
      // Scroll events of inner elements don't bubble, so they are caught on the way down.
      content.addEventListener('scroll', leavePullAtTop, true);
    },
  };
}

/**
 * Asks the touched element and all its ancestors, so a scrolled view nested inside the content
 * prevents the pull as well.
 */
const isScrolled = (element: Element | null): boolean => element !== null && (element.scrollTop > 0 || isScrolled(element.parentElement));

/** At its top a browser must leave the pull to us, and only there. */
function leavePullAtTop({ target }: Event) {
  const { scrollTop, firstElementChild } = target as Element;
  const style = (firstElementChild as HTMLElement | null)?.style;
  // Views inside that scroll by themselves have none.
  if (style?.touchAction) style.touchAction = scrollTop > 0 ? 'auto' : 'pan-down';
}

const useStyles = makeStyles((t) => ({
  frame: { flex: 1, overflow: 'hidden' },
  // A mouse that pulls would mark texts.
  content: { flex: 1, userSelect: 'none' },
  sign: { position: 'absolute', left: 0, right: 0, height: restsAt, alignItems: 'center', justifyContent: 'center', display: 'none' },
  disc: { padding: 7, borderRadius: 18, backgroundColor: t.colors.white_graphite, ...t.widget.defaultBoxShadows },
}));
