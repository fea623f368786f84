/*
 * Answers questions about language and clock from the browser's own settings. Components that use
 * useRegion render again after a languagechange event, because its count has then moved on.
 */
import { useSyncExternalStore } from 'react';
import type * as phone from './languages';

export const preferredLanguages: typeof phone.preferredLanguages = () => [...navigator.languages];

/**
 * The cycle is h23 or h24 for a 24-hour clock, h11 or h12 otherwise.
 */
export const isHour24: typeof phone.isHour24 = () =>
  new Intl.DateTimeFormat(undefined, { hour: 'numeric' }).resolvedOptions().hourCycle?.startsWith('h2') ?? false;

let changes = 0;

/**
 * Each subscriber adds a listener of its own, so one event can raise the count by several; only
 * the difference matters.
 */
function onChange(changed: () => void) {
  const listener = () => {
    changes++;
    changed();
  };
  addEventListener('languagechange', listener);
  return () => removeEventListener('languagechange', listener);
}

// Counted, since a browser takes long to answer its first question about a region.
export const useRegion: typeof phone.useRegion = () => useSyncExternalStore(onChange, () => String(changes));
