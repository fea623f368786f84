import * as v from 'valibot';
import { date, text } from '../reading';

/** A saved search for contacts, and so the service calls it. */
export const Segment = v.pipe(
  v.object({ searchContactId: text, name: text, createdOn: date }),
  v.transform(({ searchContactId, name, createdOn }) => ({ segmentId: searchContactId, name, createdAt: createdOn })),
);
export type Segment = v.InferOutput<typeof Segment>;
