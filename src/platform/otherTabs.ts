/** Tells when another tab of the browser has changed what the app keeps. A phone has none. */
export const onOtherTab = (_listener: () => void): (() => void) => () => {};

/** Begins with what is kept by then. */
export const startAnew = () => {};

/** Does what one tab at a time may do, unless another one has done it by then. */
export const inTurn = (_name: string, _isDone: () => boolean, work: () => Promise<void>): Promise<void> => work();
