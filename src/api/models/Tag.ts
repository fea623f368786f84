/*
 * Reads tags, either as a bare reference or with the creation date added.
 */
import * as v from 'valibot';
import { date, text } from '../reading';

export const TagRef = v.object({ tagId: text, name: text });
export type TagRef = v.InferOutput<typeof TagRef>;

export const Tag = v.object({ ...TagRef.entries, createdAt: date });
export type Tag = v.InferOutput<typeof Tag>;
