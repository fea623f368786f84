/*
 * Shows notifications at once and tells a listener which ones were tapped. The payload travels
 * inside the notification's data: show puts it there, and payloadOf takes it out again, whether
 * the tap started the app or came while it ran.
 */
import * as Notifications from 'expo-notifications';

const channel = { channelId: 'app.quillmere.newsletter_stats', name: '24h newsletter stats' };

interface LocalNotification {
  /** A notification replaces the one with the same id. */
  id: string;
  title: string;
  body: string;
  /** What a tap hands back. */
  payload: string;
}

const payloadOf = (response: Notifications.NotificationResponse) => String(response.notification.request.content.data?.payload);

export const localNotifications = {
  async show({ id, title, body, payload }: LocalNotification) {
    // Without a handler, a notification that comes while the app is in the foreground isn't shown.
    Notifications.setNotificationHandler({
      handleNotification: async () => ({ shouldShowBanner: true, shouldShowList: true, shouldPlaySound: true, shouldSetBadge: false }),
    });
    // Awaited first, so that the channel exists when the trigger below names it. Setting it again
    // for each notification does no harm.
    await Notifications.setNotificationChannelAsync(channel.channelId, { name: channel.name, importance: Notifications.AndroidImportance.DEFAULT });
    // A trigger with nothing but a channel has no time to wait for, so it fires immediately.
    await Notifications.scheduleNotificationAsync({
      identifier: id, content: { title, body, data: { payload } }, trigger: { channelId: channel.channelId },
    });
  },

  /** Tells the payload of each tapped notification, first of the one that started the app. */
  onTap(listener: (payload: string) => void): () => void {
    const launched = Notifications.getLastNotificationResponse();
    if (launched) {
      // Forgotten before the listener runs, or a later onTap would tell the same tap again.
      Notifications.clearLastNotificationResponse();
      listener(payloadOf(launched));
    }
    const subscription = Notifications.addNotificationResponseReceivedListener((response) => {
      // A tap in the running app is remembered as the last response too, and the next onTap would
      // take it for the one that started the app.
      Notifications.clearLastNotificationResponse();
      listener(payloadOf(response));
    });
    return () => subscription.remove();
  },

  clear: () => void Notifications.dismissAllNotificationsAsync(),
};
