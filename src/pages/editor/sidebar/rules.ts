import * as v from 'valibot';
import type { CurrentElement } from './CurrentElement';
import type { Rule } from './SidebarItem';

/** Whether controls show that depend on the element: the first rule that fits decides, and without one they don't. */
export const isShown = (rules: readonly Rule[], element: CurrentElement): boolean =>
  rules.find(({ property, value = null }) => (property === undefined ? null : element.get(property, v.unknown()) ?? null) === value)?.output ?? false;
