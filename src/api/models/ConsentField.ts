import * as v from 'valibot';
import { date, text } from '../reading';

/** A statement that contacts agree to. */
export const ConsentField = v.object({ gdprFieldId: text, name: text, createdOn: date });
export type ConsentField = v.InferOutput<typeof ConsentField>;

/** With its present wording, which is as old as its `createdOn` says. */
export const ConsentFieldDetails = v.object({
  ...ConsentField.entries, latestVersion: v.object({ gdprFieldVersionId: text, content: text, createdOn: date }),
});
export type ConsentFieldDetails = v.InferOutput<typeof ConsentFieldDetails>;
