import type * as phone from './otherTabs';

export const onOtherTab: typeof phone.onOtherTab = (listener) => {
  // Node has no such events.
  globalThis.addEventListener?.('storage', listener);
  return () => globalThis.removeEventListener?.('storage', listener);
};

export const startAnew: typeof phone.startAnew = () => location.reload();
