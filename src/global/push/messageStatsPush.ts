/*
 * Turns the push message about a newsletter's first day into a notification of the phone. A
 * message passes three stages: showPush compares it with what SettingsService holds, a schema
 * checks the JSON inside it, and the notification leaves with a payload that carries the
 * newsletter's id. The payload is built and taken apart with the same prefix, so both directions
 * have to change together.
 */
import * as v from 'valibot';
import { read, text } from '../../api/reading';
import { stringsFor } from '../../l10n';
import { find } from '../../navigation/scope';
import { preferredLanguages } from '../../platform/languages';
import { localNotifications } from '../../platform/localNotifications';
import type { PushData } from '../../platform/push';
import { AnalyticsController } from '../reporting/AnalyticsController';
import { ErrorController } from '../reporting/ErrorController';
import { SettingsService } from '../settings/SettingsService';

/** Marks such messages among others. */
export const messageStatsKey = 'SEND_MESSAGE_STATS_IN_24H';
/** How a newsletter did in its first 24 hours. */
const MessageStatsPush = v.object({ id: text, subject: text, open_percentage: text, click_percentage: text });
export type MessageStatsPush = v.InferOutput<typeof MessageStatsPush>;

/**
 * `loc-args` is JSON text. A missing one becomes the string 'undefined', which JSON.parse rejects,
 * so callers have to expect a throw.
 */
export const messageStatsOf = (data: PushData): MessageStatsPush => read(MessageStatsPush, JSON.parse(String(data['loc-args'])), 'push message');

const payloadPrefix = '24hNewsletterStats_';
/**
 * '24hNewsletterStats_42' gives '42'; a payload without the prefix gives undefined.
 */
export const newsletterIdOf = (payload: string) => (payload.startsWith(payloadPrefix) ? payload.slice(payloadPrefix.length) : undefined);

/** Shows a push message as a notification of the phone, unless it is of another kind or may be for somebody else. Never fails. */
export async function showPush(data: PushData): Promise<void> {
  const { oAuthToken, fcmToken, leftRegistration } = find(SettingsService);
  if (data['loc-key'] !== messageStatsKey || !oAuthToken || !fcmToken || leftRegistration) return;
  find(AnalyticsController).logEvent('notify_delivered', { type: 'message_stats' });
  try {
    const stats = messageStatsOf(data);
    const strings = await stringsFor(preferredLanguages(), 'de');
    // The id joins the values with commas, such as '7,Hi,40,5', so the same stats delivered twice
    // carry the same id.
    await localNotifications.show({
      id: Object.values(stats).join(),
      title: strings.notification24hMessageStatsTitle,
      body: strings.notification24hMessageStatsDescription({ clickRate: stats.click_percentage, openRate: stats.open_percentage }),
      payload: payloadPrefix + stats.id,
    });
  } catch (error) {
    find(ErrorController).captureException(error);
  }
}
