// What the user would lose with an open page: something half-written, or under way. The page, or a piece that it is made of, says so:
//   useUnsaved(() => c.isChanged);
import { useEffect, useEffectEvent } from 'react';

const pages = new Set<() => boolean>();

/** While such a page is open, nobody but the user closes it. */
export const isUserAtWork = () => pages.size > 0;

/** Whether something would be lost now. */
export const hasUnsaved = () => [...pages].some((has) => has());

/** For the end of a session: what it leaves open can't be saved any more. */
export const giveUpUnsaved = () => pages.clear();

/** Until what it returns is called. */
export function keepUnsaved(has: () => boolean): () => void {
  pages.add(has);
  return () => void pages.delete(has);
}

export function useUnsaved(has: () => boolean) {
  const hasNow = useEffectEvent(has);
  useEffect(() => keepUnsaved(() => hasNow()), []);
}
