import { useState } from 'react';
import { useUnsaved } from '../../navigation/unsaved';

/** Tells while the promise of `onSend` is on its way: what the user changed then would no longer go out. */
export function useSending(onSend: (() => Promise<unknown>) | undefined) {
  const [isSending, setSending] = useState(false);
  useUnsaved(() => isSending);
  const send = onSend && (() => {
    setSending(true);
    return onSend().finally(() => setSending(false));
  });
  return { isSending, send };
}
