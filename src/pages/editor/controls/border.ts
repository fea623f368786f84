/*
 * Makes changed copies of a border, and translates between corner radii and three named shapes.
 * The helpers keep no state and leave their input untouched, so a control can send the result as
 * the new value of the whole property.
 */
import type { CurrentElement } from '../sidebar/CurrentElement';
import { Border, type BorderLineType, type BorderRadius, ColorQmEditor } from '../sidebar/properties';

// A border is edited on all of its sides at once.
export const withWidth = (border: Border, width: number): Border =>
  ({ ...border, widthTop: width, widthRight: width, widthBottom: width, widthLeft: width });

export const withLineType = (border: Border, type: BorderLineType): Border =>
  ({ ...border, styleTop: type, styleRight: type, styleBottom: type, styleLeft: type });

export function withColor(border: Border, value: string): Border {
  // All four sides share this one object, and the origin of the earlier colours is dropped.
  const color = { value };
  return { ...border, colorTop: color, colorRight: color, colorBottom: color, colorLeft: color };
}

/** Some borders keep their colours beside them. */
export const borderColor = (element: CurrentElement, propertyName: string): string | undefined =>
  (element.get(propertyName, Border)?.colorTop ?? element.get(`${propertyName}[colorTop]`, ColorQmEditor))?.value;

/**
 * A radius of 0 also turns the corners off, which is how shapeOf knows a sharp shape again.
 */
const corners = (radius: number): BorderRadius =>
  ({ isEnabled: radius > 0, isLocked: false, topLeft: radius, topRight: radius, bottomLeft: radius, bottomRight: radius });

export const shapes = { sharp: corners(0), soft: corners(5), rounded: corners(999) };
export type Shape = keyof typeof shapes;

/** Undefined for corners of another kind. */
export function shapeOf({ isEnabled, topLeft, topRight, bottomLeft, bottomRight }: BorderRadius): Shape | undefined {
  // Goes before the radii: corners that are off may still hold 5 or 999.
  if (!isEnabled) return 'sharp';
  const hasAll = (radius: number) => [topLeft, topRight, bottomLeft, bottomRight].every((one) => one === radius);
  // These numbers repeat those in shapes and must change together with them. Corners of 5, 5, 6
  // and 5 match neither and give undefined.
  return hasAll(5) ? 'soft' : hasAll(999) ? 'rounded' : undefined;
}
