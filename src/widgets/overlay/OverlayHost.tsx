// Stands around the pages and shows what global/overlays opens above them.
import { observer } from 'mobx-react-lite';
import { type ReactNode, type RefObject, useEffect, useMemo, useRef, useState } from 'react';
import { type GestureResponderEvent, Platform, StyleSheet, View } from 'react-native';
import { overlays } from '../../global/overlays';
import { useView } from '../../navigation/views';
import { onBackButton } from '../../platform/backButton';
import { tapOnlyWhenStill } from '../motion/swipes';
import { Layer } from './Layer';
import { keepFieldInView, onEscape, pressBySpace } from './modal';
import { useFocusOfPages } from './pageFocus';

const nowhere = { pageX: 0, pageY: 0 };

/** What moves above the pages is large, and the first page shows without it. */
export const overlaysView = () => import('./Overlays').then((m) => m.Overlays);

export const OverlayHost = observer(({ children }: { children: ReactNode }) => {
  const { topRoute, list, snackBars, replaced } = overlays;
  const Overlays = useView(overlaysView, list.length + snackBars.length > 0);
  // The pages stay in use until an overlay can be seen.
  const top = Overlays && overlays.top;
  const covered = top !== undefined;
  // Asked before the pages' own handlers, which are older than the newest overlay.
  useEffect(() => (covered ? onBackButton(overlays.back) : undefined), [covered]);
  useEffect(() => onEscape(overlays.back), []);
  useEffect(tapOnlyWhenStill, []);
  useEffect(keepFieldInView, []);
  useEffect(pressBySpace, []);
  useFocusOfPages(covered);
  const [begun, ended] = [useRef(nowhere), useRef(nowhere)];
  const noteTap = (place: typeof begun) => ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    place.current = { pageX, pageY };
    return false;
  };
  return (
    <View style={StyleSheet.absoluteFill} onStartShouldSetResponderCapture={noteTap(begun)} {...{ onMouseUp: noteTap(ended) }}>
      <Layer active={!covered}>{children}</Layer>
      {Overlays && <Overlays />}
      <Shield shown={`${topRoute} ${top?.id}`} lastTap={begun} opens={covered} />
      {/* A browser gives a tap to what is there when the finger leaves: what it has begun before a snack bar came still counts. */}
      <Shield shown={`${replaced}`} lastTap={Platform.OS === 'web' ? ended : begun} />
    </View>
  );
});

/** How far from the first tap of a quick double one the second may be. */
const reach = 40;

/**
 * Takes the second tap of a quick double one: it was meant for what the first has opened, closed or changed.
 * And all taps into a sheet that has only begun to rise: they would hit another row than the one that was meant.
 */
function Shield({ shown, lastTap, opens }: { shown: string; lastTap: RefObject<{ pageX: number; pageY: number }>; opens?: boolean }) {
  const [settled, settle] = useState(shown);
  useEffect(() => {
    const timer = setTimeout(() => settle(shown), 300);
    return () => clearTimeout(timer);
  }, [shown]);
  // The next tap may already be on its way somewhere else.
  const { pageX, pageY } = useMemo(() => lastTap.current, [shown]);
  if (shown === settled) return null;
  const place = opens ? { inset: 0 } : { left: pageX - reach, top: pageY - reach, width: 2 * reach, height: 2 * reach };
  // A double click would select the text that is nearest.
  const style = { position: 'absolute', userSelect: 'none', ...place } as const;
  return <View style={style} />;
}
