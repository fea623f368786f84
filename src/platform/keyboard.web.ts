import type * as phone from './keyboard';
import { probe } from './probe';

/** A browser doesn't tell, only a test does. */
export const onKeyboard: typeof phone.onKeyboard = (handler) => {
  probe().moveKeyboard = handler;
  return () => delete probe().moveKeyboard;
};
