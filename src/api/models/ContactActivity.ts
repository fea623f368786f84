import * as v from 'valibot';
import { date, optional, text } from '../reading';

const activityTypes = ['send', 'open', 'click', 'undefined'] as const;
export type ContactActivityType = (typeof activityTypes)[number];

/** What a contact did with a message. */
export const ContactActivity = v.object({
  activity: v.fallback(v.picklist(activityTypes), 'undefined'),
  subject: text,
  createdOn: date,
  previewUrl: text,
  /** The message. */
  resource: v.object({ resourceId: optional(text), resourceType: optional(text), href: optional(text) }),
  /** The clicked link; without values unless one was clicked. */
  clickTrack: v.object({ id: optional(text), name: optional(text), url: optional(text) }),
});
export type ContactActivity = v.InferOutput<typeof ContactActivity>;
