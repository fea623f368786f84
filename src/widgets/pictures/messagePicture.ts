// Pictures are kept by their address, on the phone for good. Those of messages that can still change get another one with each start of
// the app, and with each change that it learns of. What makes the difference stands behind a "#", which never reaches the service:
//   <ListBoxDefault thumbnail={autoresponderThumb(autoresponderId)} relative … />
import { observable, reaction } from 'mobx';
import { bestContent, type MessageContent } from '../../api/models/Message';
import type { Newsletter } from '../../api/models/Newsletter';
import * as thumbnails from '../../api/thumbnails';
import { autoresponderChanges, newsletterChanges } from '../../global/changes';
import type { MessagePicture } from '../../global/statistics/MessageController';
import { thumbnailTag } from './Hero';

type Thumb = typeof thumbnails.newsletterThumb;

interface Message {
  subject: string;
  content: MessageContent;
}

const start = Date.now();
/** What messages say, by their ids, and how often that has changed since the start. */
const known = observable.map<string, { text: string; changes: number }>({}, { deep: false });

function learn(id: string, { subject, content }: Message, first: 0 | 1) {
  const text = subject + bestContent(content);
  const before = known.get(id);
  if (before?.text !== text) known.set(id, { text, changes: before ? before.changes + 1 : first });
}

// What is first heard of by a change has changed: its picture may show already.
for (const changes of [newsletterChanges, autoresponderChanges]) changes.follow((change) => 'now' in change && learn(change.id, change.now, 1));

/** For the page of a message: somebody else may have changed what it says. */
export const followContent = (id: string, details: () => Message | undefined) =>
  reaction(details, (now) => now && learn(id, now, 0));

const changing = (thumb: Thumb): Thumb => (id, size) => `${thumb(id, size)}#${start}.${known.get(id)?.changes ?? 0}`;

export const autoresponderThumb = changing(thumbnails.autoresponderThumb);
/** Of a draft, or of what a workflow sends. */
export const unsentThumb = changing(thumbnails.newsletterThumb);
export const thumbOf = ({ type }: Newsletter): Thumb => (type === 'broadcast' || type === 'splittest' ? thumbnails.newsletterThumb : unsentThumb);

/** The large picture and the small one. */
export const picturesOf = (thumb: Thumb, id: string) => ({ previewUrl: thumb(id, 'default'), thumbnailUrl: thumb(id) });

/** For the page of a message or a form that opens from its thumbnail: `messagePicture(autoresponderThumb, autoresponderId, previewTagId)`. */
export const messagePicture = (thumb: Thumb, id: string, previewTagId?: string): MessagePicture =>
  ({ ...picturesOf(thumb, id), tag: thumbnailTag(id, previewTagId), useQMDomains: true });
