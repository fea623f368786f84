/** Tells when another tab of the browser has changed what the app keeps. A phone has none. */
export const onOtherTab = (_listener: () => void): (() => void) => () => {};

/** Begins with what is kept by then. */
export const startAnew = () => {};
