// Pictures are kept by their address, on the phone for good. Those of messages that can still change get another one with each start of
// the app, each time a page is drawn down, and with each change that the app learns of. What makes the difference stands behind a "#",
// which never reaches the service:
//   <ListBoxDefault thumbnail={autoresponderThumb(autoresponderId)} relative … />
import { observable, reaction, runInAction } from 'mobx';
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

/** When the pictures were last wanted as they are by then. */
const since = observable.box(Date.now());
export const renewPictures = () => runInAction(() => since.set(Date.now()));
export const onRenewal = (listener: () => void) => reaction(() => since.get(), listener);

/** What messages say, by their ids, and how often the app has learnt something new of it. */
const known = observable.map<string, { text: string; changes: number }>({}, { deep: false });

/** Also what is first learnt may be new: somebody else can have changed the message since its row got the picture. */
function learn(id: string, { subject, content }: Message) {
  const text = subject + bestContent(content);
  const before = known.get(id);
  if (before?.text !== text) known.set(id, { text, changes: (before?.changes ?? 0) + 1 });
}

for (const changes of [newsletterChanges, autoresponderChanges]) changes.follow((change) => 'now' in change && learn(change.id, change.now));

/** For the page of a message: somebody else may have changed what it says. */
export const followContent = (id: string, details: () => Message | undefined) => reaction(details, (now) => now && learn(id, now));

const changing = (thumb: Thumb): Thumb => (id, size) => {
  // No row shows the large one: it is as new as what the page reads first.
  const changes = known.get(id)?.changes ?? (size === 'default' ? 1 : 0);
  return `${thumb(id, size)}#${since.get()}.${changes}`;
};

export const autoresponderThumb = changing(thumbnails.autoresponderThumb);
/** Of a draft, or of what a workflow sends. */
export const unsentThumb = changing(thumbnails.newsletterThumb);
export const thumbOf = ({ type }: Newsletter): Thumb => (type === 'broadcast' || type === 'splittest' ? thumbnails.newsletterThumb : unsentThumb);

/** The large picture and the small one. */
export const picturesOf = (thumb: Thumb, id: string) => ({ previewUrl: thumb(id, 'default'), thumbnailUrl: thumb(id) });

/** For the page of a message or a form that opens from its thumbnail: `messagePicture(autoresponderThumb, autoresponderId, previewTagId)`. */
export const messagePicture = (thumb: Thumb, id: string, previewTagId?: string): MessagePicture =>
  ({ ...picturesOf(thumb, id), tag: thumbnailTag(id, previewTagId), useQMDomains: true });
