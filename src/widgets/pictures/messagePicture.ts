import type { autoresponderThumb, newsletterThumb } from '../../api/thumbnails';
import type { MessagePicture } from '../../global/statistics/MessageController';
import { thumbnailTag } from './Hero';

/** For the page of a message or a form that opens from its thumbnail: `messagePicture(newsletterThumb, newsletterId, previewTagId)`. */
export const messagePicture = (thumb: typeof newsletterThumb | typeof autoresponderThumb, id: string, previewTagId?: string): MessagePicture => ({
  previewUrl: thumb(id, 'default'), thumbnailUrl: thumb(id), tag: thumbnailTag(id, previewTagId), useQMDomains: true,
});
