import type * as phone from './otherTabs';

export const onOtherTab: typeof phone.onOtherTab = (listener) => {
  // Node has no such events.
  globalThis.addEventListener?.('storage', listener);
  // For what was changed while this tab was starting.
  listener();
  return () => globalThis.removeEventListener?.('storage', listener);
};

export const startAnew: typeof phone.startAnew = () => {
  // The user before could still do something while the page is fetched.
  document.body.inert = true;
  location.reload();
};

/** Longer than a tab that gets on waits for an answer. */
const patience = 20_000;

export const inTurn: typeof phone.inTurn = async (name, isDone, work) => {
  let done: Promise<void> | undefined;
  const once = () => (done ??= isDone() ? Promise.resolve() : work());
  // Only a secure origin has locks. Who gets none goes on without.
  await navigator.locks?.request(name, { signal: AbortSignal.timeout(patience) }, once).catch(() => {});
  await once();
};
