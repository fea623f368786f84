/*
 * Describes autoresponders in a short form and, with content and click tracks added, in full. The
 * trigger and send schemas nest inside `Autoresponder`, whose entries the details then reuse, so a
 * change to a shared field reaches both. Each exported type is inferred from the schema of the
 * same name and follows it.
 */
import * as v from 'valibot';
import { count, date, decimal, flag, integer, optional, text, texts } from '../reading';
import { Status } from './common';
import { ClickTrack, MessageContent } from './Message';

/**
 * There is no fallback here: a trigger outside this list makes the whole autoresponder fail
 * validation.
 */
const TriggerSettingsType = v.picklist([
  'onday', 'linkClicked', 'mailOpened', 'subscribed', 'goal', 'customfield', 'triggered', 'birthday',
]);

/** What starts an autoresponder: for most, a day of the contact's cycle in one of the lists. */
export const TriggerSettings = v.object({ type: TriggerSettingsType, dayOfCycle: count, selectedCampaigns: texts });
export type TriggerSettings = v.InferOutput<typeof TriggerSettings>;

export const SendSettingsType = v.picklist(['delay', 'signup', 'immediately', 'custom']);
export type SendSettingsType = v.InferOutput<typeof SendSettingsType>;

/**
 * Names are matched exactly, capital first, so 'monday' would be refused.
 */
export const DayOfWeek = v.picklist(['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday']);
export type DayOfWeek = v.InferOutput<typeof DayOfWeek>;

/** When an autoresponder goes out once it has started: `delayInHours` belongs to delay, `sendAtHour` to custom. */
export const AutoresponderSendSettings = v.object({
  type: SendSettingsType, delayInHours: count, sendAtHour: count, recurrence: flag, quenzo: flag, excludedDaysOfWeek: v.array(DayOfWeek),
});
export type AutoresponderSendSettings = v.InferOutput<typeof AutoresponderSendSettings>;

/** The rates are fractions. */
const AutoresponderStatistics = v.object({ delivered: integer, openRate: decimal, clickRate: decimal });

export const Autoresponder = v.object({
  autoresponderId: text, campaignId: text, name: text, subject: text, status: Status, createdOn: date, editor: optional(text),
  triggerSettings: TriggerSettings, sendSettings: AutoresponderSendSettings, statistics: AutoresponderStatistics,
});
export type Autoresponder = v.InferOutput<typeof Autoresponder>;

/**
 * Spreads the entries, not the schema, to get one flat object. `replyTo` itself must be present
 * even when its `fromFieldId` is not.
 */
export const AutoresponderDetails = v.object({
  ...Autoresponder.entries, clickTracks: v.array(ClickTrack), content: MessageContent, fromField: v.object({ fromFieldId: text }),
  replyTo: v.object({ fromFieldId: optional(text) }), flags: v.array(text),
});
export type AutoresponderDetails = v.InferOutput<typeof AutoresponderDetails>;
