/** A value after a step up or down. One that is already beyond its limits doesn't move further out, nor jumps back. */
export function stepped(value: number, by: number, maximum: number): number {
  if (by < 0) return value > 0 ? Math.max(value + by, 0) : value;
  return value < maximum ? Math.min(value + by, maximum) : value;
}

/** How far each step goes once a button has been held for so many milliseconds. */
export const stepAfter = (held: number): number => (held < 1000 ? 1 : held < 3000 ? 6 : held < 5000 ? 16 : 46);
