// A view that is held for a moment follows the finger then, or the mouse. Until that it can be tapped, and the page around it scrolls:
//   <View {...useHold({ isMovable, onHold, onMove, onDrop })}>
import { useEffect, useEffectEvent, useMemo, useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { onLetGo, useNoClickAfter, useNoScrollWhile } from './swipes';

export interface Hold {
  isMovable: boolean;
  onHold: () => void;
  /** How far it was dragged down since it was touched, and how far down the window that is. */
  onMove: (by: number, at: number) => void;
  onDrop: () => void;
}

interface Touch {
  x: number;
  y: number;
  timer: ReturnType<typeof setTimeout>;
}

const delay = 300;
/** A finger is never quite still. */
const still = 10;

export function useHold({ isMovable, onHold, onMove, onDrop }: Hold) {
  const touch = useRef<Touch>(undefined);
  /** Since the last touch began: a click comes after its end. */
  const held = useRef(false);
  const view = useNoClickAfter(useMemo(() => ({ get: () => held.current }), []));
  useNoScrollWhile(view, () => held.current && touch.current !== undefined);

  const end = () => {
    const ended = touch.current;
    touch.current = undefined;
    clearTimeout(ended?.timer);
    if (ended && held.current) onDrop();
  };
  const letGo = useEffectEvent(end);
  useEffect(() => {
    const stop = onLetGo(letGo);
    return () => {
      stop();
      clearTimeout(touch.current?.timer);
    };
  }, []);
  const begin = ({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent) => {
    end();
    held.current = false;
    if (!isMovable) return false;
    const timer = setTimeout(() => {
      held.current = true;
      onHold();
    }, delay);
    touch.current = { x, y, timer };
    return false;
  };
  const isHeld = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    const now = touch.current;
    if (now && !held.current && Math.hypot(pageX - now.x, pageY - now.y) > still) end();
    return held.current;
  };
  return {
    ref: view,
    onStartShouldSetResponderCapture: begin,
    // What was touched inside, such as a button, lets go of the finger then.
    onMoveShouldSetResponderCapture: isHeld,
    onResponderMove: ({ nativeEvent: { pageY } }: GestureResponderEvent) => touch.current && onMove(pageY - touch.current.y, pageY),
    onResponderTerminationRequest: () => false,
    onResponderRelease: end,
    onResponderTerminate: end,
    onTouchEnd: end,
    onTouchCancel: end,
  };
}
