// The kinds of value that the service sends. A model is one schema made of them, its reader and its type in one:
//   export const Tag = v.object({ tagId: text, name: text, createdAt: date });
//   export type Tag = v.InferOutput<typeof Tag>;
// The id of the thing stands first: by it lists tell their rows apart.
import { isValid } from 'date-fns/isValid';
import { parseISO } from 'date-fns/parseISO';
import * as v from 'valibot';

export type Schema<T> = v.GenericSchema<unknown, T>;

export const text = v.string();
/** A JSON integer. */
export const integer = v.pipe(v.number(), v.integer());
/** A JSON boolean. */
export const boolean = v.boolean();

const scalar = v.union([v.number(), v.string()]);
/** An identifier that arrives as a number or as its text. */
export const id = v.pipe(scalar, v.transform(String));
/** An integer that arrives as a number or as a text of digits. */
export const count = v.pipe(scalar, v.check((x) => /^[+-]?\d+$/.test(String(x)), 'Expected an integer'), v.transform(Number));
/** Money or a rate that arrives as a number or as its text. */
export const decimal = v.pipe(scalar, v.check((x) => String(x).trim() !== '' && Number.isFinite(Number(x)), 'Expected a number'), v.transform(Number));
/** ISO-8601, as local time; a text without an offset is local already. */
export const date = v.pipe(v.string(), v.transform((x) => parseISO(x)), v.check((x: Date) => isValid(x), 'Expected a date'));
/** True only for "true" and true; also false when missing. */
export const flag = v.pipe(v.optional(v.unknown(), false), v.transform((x) => String(x) === 'true'));
/** True only for "yes"; also false when missing. */
export const yesFlag = v.pipe(v.optional(v.unknown(), false), v.transform((x) => x === 'yes'));

/** Any value as its text. */
export const anyText = v.pipe(v.unknown(), v.transform(String));
/** The same, but undefined when missing. */
export const textForm = v.pipe(v.nullish(v.unknown()), v.transform((x) => (x === undefined || x === null ? undefined : String(x))));

/** Missing and null both read as undefined. */
export const optional = <T>(schema: Schema<T>) => v.pipe(v.nullish(schema), v.transform((x) => x ?? undefined));

/** A list; missing and null read as an empty one. */
export const listOf = <T>(item: Schema<T>) => v.nullish(v.array(item), () => []);

/** The values that there are, each as its text. */
export const texts = v.pipe(listOf(v.unknown()), v.transform((values) => values.filter((x) => x !== undefined && x !== null).map(String)));

/** The start of an interval that is written as "start/end". */
export const intervalStart = v.pipe(text, v.transform((x) => x.split('/', 1)[0]), date);

/** An answer of the service in another form than its model. It names the field and quotes nothing: reports of it leave the phone. */
export class ReadingError extends Error {
  override name = 'ReadingError';
}

/** In place of the library's own message, which holds the value. */
const message = ({ expected, type }: v.BaseIssue<unknown>) => `Expected ${expected ?? type}`;

export function read<T>(schema: Schema<T>, value: unknown, what = 'answer'): T {
  const result = v.safeParse(schema, value, { abortEarly: true, message });
  if (result.success) return result.output;
  const [issue] = result.issues;
  throw new ReadingError(`${what}: ${v.getDotPath(issue) ?? 'value'}: ${issue.message}`);
}
