/*
 * Has the browser ask before the page is left, if hasUnsaved answers true at that very moment.
 */
import type * as phone from './closing';

export const askBeforeClosing: typeof phone.askBeforeClosing = (hasUnsaved) => {
  const ask = (event: BeforeUnloadEvent) => {
    // Cancelling the event is what brings up the browser's own question.
    if (hasUnsaved()) event.preventDefault();
  };
  addEventListener('beforeunload', ask);
  return () => removeEventListener('beforeunload', ask);
};
