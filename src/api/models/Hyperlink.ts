import * as v from 'valibot';
import { integer, text } from '../reading';

/** The type of a link to a web address. The others, up to 12, lead to something in the account or act in another way. */
export const webLink = 0;

/** A link of an element in the web editor. The address stands between marks: see addHrefBrackets. */
export const Hyperlink = v.object({
  href: text,
  /** What a link leads to that has no web address. */
  id: v.nullish(text, null),
  target: v.fallback(v.picklist(['_self', '_blank']), '_self'),
  type: v.fallback(v.pipe(integer, v.minValue(webLink), v.maxValue(12)), webLink),
});
export type Hyperlink = v.InferOutput<typeof Hyperlink>;
