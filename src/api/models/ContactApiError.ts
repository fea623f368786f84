import * as v from 'valibot';
import { integer, listOf, optional, text } from '../reading';

const fieldName = v.union([text, v.pipe(v.array(text), v.minLength(1), v.transform(([first]) => first as string))]);
const ContextError = v.object({ fieldName, errorDescription: optional(text) });

const json = v.pipe(text, v.parseJson());
const ContactApiError = v.pipe(json, v.object({
  code: optional(integer), message: optional(text), context: listOf(v.union([ContextError, v.pipe(json, ContextError)])),
}));
/** Why the service refused a contact or a sender address. */
export type ContactApiError = v.InferOutput<typeof ContactApiError>;

/** Reads the body of a refusal with status 400. One that can't be read tells nothing: no code, no message, no fields. */
export function contactApiError(body = ''): ContactApiError {
  const result = v.safeParse(ContactApiError, body);
  return result.success ? result.output : { context: [] };
}
