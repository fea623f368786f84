import * as v from 'valibot';
import { date, text } from '../reading';

export const SuppressionList = v.object({ suppressionId: text, name: text, createdOn: date });
export type SuppressionList = v.InferOutput<typeof SuppressionList>;

/** A list with its rules: addresses that match one of them get no mail. */
export const SuppressionListDetails = v.object({ ...SuppressionList.entries, masks: v.array(text) });
export type SuppressionListDetails = v.InferOutput<typeof SuppressionListDetails>;
