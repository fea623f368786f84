/*
 * Registers a phone for push messages and switches the kinds of message on and off. The calls
 * identify the phone by its token in the path. Reading turns the service's three flags into a list
 * of the allowed names, the same names that adding and deleting take.
 */
import * as v from 'valibot';
import { boolean } from './reading';
import { path, type RestClient } from './RestClient';

const NotificationPermissions = v.object({ send_message_stats: boolean, daily_subscription_stats: boolean, marketing: boolean });
/** A kind of push message that the user allows on one phone. */
export type NotificationPermission = keyof v.InferOutput<typeof NotificationPermissions>;

/**
 * Flags of true, false and true give `send_message_stats` and `marketing`. The cast holds because
 * `v.object` drops keys that it doesn't declare.
 */
const enabledPermissions = v.pipe(
  NotificationPermissions,
  v.transform((flags) => (Object.keys(flags) as NotificationPermission[]).filter((name) => flags[name])),
);

/** The service knows a phone by its push token. */
export const notificationsApi = (client: RestClient) => ({
  // Registering names one permission, the message statistics; others are added by `addPermission`.
  create: (pushToken: string) =>
    client.command(path`mobile/${pushToken}/notification`, { device: 'android', permission: 'send_message_stats', action: 'add' }),
  delete: (pushToken: string) => client.delete(path`mobile/${pushToken}/notification`),
  enabledPermissions: (pushToken: string) => client.get(enabledPermissions, path`mobile/${pushToken}/permissions`),
  addPermission: (pushToken: string, permission: NotificationPermission) =>
    client.command(path`mobile/${pushToken}/permissions`, { permission, action: 'add' }),
  // Removing one permission is a command with the action "delete"; `client.delete` is used for the
  // phone's whole registration.
  deletePermission: (pushToken: string, permission: NotificationPermission) =>
    client.command(path`mobile/${pushToken}/permissions`, { permission, action: 'delete' }),
});
