import type { Padding } from '../sidebar/properties';

const padding = (vertical: number, horizontal: number): Padding => ({ top: vertical, bottom: vertical, left: horizontal, right: horizontal });

/** The sizes that a button is offered in. */
export const sizes = { S: padding(8, 12), M: padding(12, 20), L: padding(18, 44) };
export const sizeNames = ['S', 'M', 'L'] as const;

/** Undefined for a size of its own. */
export const sizeOf = ({ top, bottom, left, right }: Padding) =>
  sizeNames.find((name) => top === sizes[name].top && bottom === sizes[name].bottom && left === sizes[name].left && right === sizes[name].right);
