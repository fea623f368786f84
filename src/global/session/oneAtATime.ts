import { onNewSession } from './inSession';

/** A queue for what begins with the answer to the change before it: `const inTurn = oneAtATime();`, then `await inTurn(async () => …)`. */
export function oneAtATime() {
  let last: Promise<unknown> = Promise.resolve();
  onNewSession(() => (last = Promise.resolve()));
  return <T>(work: () => Promise<T>): Promise<T> => {
    const done = last.then(work);
    last = done.catch(() => {});
    return done;
  };
}
