import * as v from 'valibot';
import { boolean, date, optional, text } from '../reading';
import { AutoresponderSendSettings, TriggerSettings } from './Autoresponder';
import { MessageContent } from './Message';

const address = v.object({ fromFieldId: optional(text) });
const source = v.object({ resourceId: text, resourceType: v.literal('newsletter') });

/** What the user has written of a message that the service was asked to take, and has not answered for. */
export const UnansweredMessage = v.object({
  id: text, name: text, subject: text, campaignId: text, fromField: address, replyTo: optional(address), flags: v.array(text),
  design: optional(v.object({
    content: v.object({ ...MessageContent.entries, source: optional(source) }), editor: optional(text),
    picture: optional(v.object({ previewUrl: text, thumbnailUrl: text })),
  })),
  /** From when on the service may have it. */
  since: optional(date),
  /** Only newsletters have it. */
  time: optional(v.object({ schedule: boolean, timeZone: text, scheduledTime: date, kelvix: boolean, quenzo: boolean })),
  /** Only autoresponders have them. */
  sendSettings: optional(AutoresponderSendSettings), triggerSettings: optional(TriggerSettings),
});
export type UnansweredMessage = v.InferOutput<typeof UnansweredMessage>;
