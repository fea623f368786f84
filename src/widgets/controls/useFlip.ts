import { useState } from 'react';

/** Gets the new value. A change that takes time, or may not come about, returns its promise. */
export type OnFlip = (value: boolean) => unknown;

/**
 * Lets a control show the new value from the tap on, before its parent does. While a promise is on its way no other tap counts; then the
 * control shows what the parent says, so that a refused change goes back by itself.
 */
export function useFlip(value: boolean, onChange?: OnFlip) {
  const [flipped, setFlipped] = useState<{ from: boolean; to: boolean; waiting: boolean }>();
  const waiting = flipped?.waiting ?? false;
  if (flipped && !waiting && flipped.from !== value) setFlipped(undefined);
  const shown = flipped?.to ?? value;

  const flip = () => {
    if (waiting) return;
    const change = onChange?.(!shown);
    const takesTime = change instanceof Promise;
    setFlipped({ from: value, to: !shown, waiting: takesTime });
    if (takesTime) void change.finally(() => setFlipped(undefined));
  };
  return { shown, waiting, flip: onChange && flip };
}
