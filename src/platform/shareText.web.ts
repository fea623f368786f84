/*
 * Shares a text through the browser's share sheet or, where there is none, puts it on the
 * clipboard.
 */
import { setStringAsync } from 'expo-clipboard';
import { record } from './probe';
import type * as phone from './shareText';

/** Browsers without a share sheet copy the text. */
export const shareText: typeof phone.shareText = async (text) => {
  record('shareText', text);
  if (!navigator.share) return void (await setStringAsync(text));
  await navigator.share({ text }).catch((error: Error) => {
    // Closing the sheet rejects with AbortError, which counts as done; other failures reach the
    // caller.
    if (error.name !== 'AbortError') throw error;
  });
};
