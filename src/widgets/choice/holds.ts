import { compareStructural } from 'mobx';

/** Whether an item is among the chosen ones. An equal one counts too: what was loaded again is still chosen. */
export const holds = <T>(chosen: readonly T[], item: T) =>
  chosen.includes(item) || (typeof item === 'object' && chosen.some((one) => compareStructural(one, item)));
