// A view that is held for a moment follows the finger then, or the mouse. Until that it can be tapped, and the page around it scrolls:
//   <View {...useHold({ isMovable, onHold, onMove, onDrop })}>
import { useEffect, useEffectEvent, useMemo, useRef } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { onLetGo, spendTouch, still, useNoScrollWhile, useOwnPull } from './swipes';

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

/** As long as a long press takes elsewhere. What follows the finger inside, such as a chart, takes it sooner. */
const delay = 500;

export function useHold({ isMovable, onHold, onMove, onDrop }: Hold) {
  const touch = useRef<Touch>(undefined);
  const held = useRef(false);
  const view = useOwnPull(useMemo(() => ({ get: () => held.current }), []));
  const isDragged = () => touch.current !== undefined && held.current;
  useNoScrollWhile(view, isDragged);

  const end = () => {
    const wasDragged = isDragged();
    clearTimeout(touch.current?.timer);
    touch.current = undefined;
    if (wasDragged) onDrop();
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
      spendTouch();
      onHold();
    }, delay);
    touch.current = { x, y, timer };
    return false;
  };
  const follow = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent) => {
    const now = touch.current;
    if (now && !held.current && Math.hypot(pageX - now.x, pageY - now.y) > still) end();
    return isDragged();
  };
  return {
    ref: view,
    onStartShouldSetResponderCapture: begin,
    // What was touched inside, such as a button, lets go of the finger then.
    onMoveShouldSetResponderCapture: follow,
    onResponderMove: ({ nativeEvent: { pageY } }: GestureResponderEvent) => touch.current && onMove(pageY - touch.current.y, pageY),
    onResponderTerminationRequest: () => false,
    onResponderRelease: end,
    onResponderTerminate: end,
    onTouchEnd: end,
    onTouchCancel: end,
  };
}
