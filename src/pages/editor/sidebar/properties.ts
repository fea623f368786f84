// What the properties of an element are made of: element.get('padding', Padding). They go back to the web editor in the same form.
import * as v from 'valibot';
import { Hyperlink, webLink } from '../../../api/models/Hyperlink';
import { boolean, integer, optional, text } from '../../../api/reading';

const number = v.number();
const color = v.object({ value: text, origin: optional(text) });
const transparent = { value: 'transparent', origin: 'custom' };

/** "#RRGGBB" or "transparent"; the latter also where the property is missing. */
export const ColorQmEditor = v.nullish(color, transparent);
export type ColorQmEditor = v.InferOutput<typeof ColorQmEditor>;

const BorderLineType = v.fallback(v.picklist(['none', 'solid', 'dashed', 'dotted']), 'none');
export type BorderLineType = v.InferOutput<typeof BorderLineType>;

/** Switched off where it is missing. A colour that isn't in it can stand in a property beside it, such as "border[colorTop]". */
export const Border = v.nullish(
  v.object({
    colorTop: optional(color), colorRight: optional(color), colorBottom: optional(color), colorLeft: optional(color),
    styleTop: BorderLineType, styleRight: BorderLineType, styleBottom: BorderLineType, styleLeft: BorderLineType,
    widthTop: number, widthRight: number, widthBottom: number, widthLeft: number,
    isEnabled: boolean,
  }),
  {
    colorTop: transparent, colorRight: transparent, colorBottom: transparent, colorLeft: transparent,
    styleTop: 'none', styleRight: 'none', styleBottom: 'none', styleLeft: 'none',
    widthTop: 0, widthRight: 0, widthBottom: 0, widthLeft: 0,
    isEnabled: false,
  },
);
export type Border = v.InferOutput<typeof Border>;

export const BorderRadius = v.object({
  isEnabled: boolean, isLocked: boolean, topLeft: integer, topRight: integer, bottomLeft: integer, bottomRight: integer,
});
export type BorderRadius = v.InferOutput<typeof BorderRadius>;

export const Padding = v.object({ top: number, bottom: number, left: number, right: number });
export type Padding = v.InferOutput<typeof Padding>;

export const AlignType = v.fallback(v.picklist(['left', 'center', 'right']), 'left');
export type AlignType = v.InferOutput<typeof AlignType>;

/** Leads nowhere where it is missing. */
export const ElementLink = v.nullish(Hyperlink, { href: '', target: '_self', type: webLink });

/** The address of the picture; null where there is none. */
export const PictureAddress = v.pipe(v.nullish(v.object({ data: v.object({ src: text }) })), v.transform((source) => source?.data.src || null));
