/** In the browser: asks before the app is closed or loaded anew, if there is something to lose. The phone keeps it running. */
export const askBeforeClosing = (_hasUnsaved: () => boolean): (() => void) => () => {};
