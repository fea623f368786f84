import { hasStatus } from '../../api/ApiException';
import type { NotificationPermission } from '../../api/notifications';
import { QmApi } from '../../api/QmApi';
import { type Controller, find } from '../../navigation/scope';
import { onForeground } from '../../platform/foreground';
import { push, type PushData } from '../../platform/push';
import { ErrorController } from '../reporting/ErrorController';
import { inSession } from '../session/inSession';
import { oneAtATime } from '../session/oneAtATime';
import { SettingsService } from '../settings/SettingsService';
import { removeLeft } from './leftRegistration';
import { showPush } from './messageStatsPush';

/** This phone's registration for push messages. The stored token is the one that the service has accepted. */
export class NotificationsService implements Controller {
  /** Counts the changes of what the user gets, for whoever shows something that depends on it. */
  changes = 0;
  /** The last message that came while the app was on the screen. */
  latest?: PushData;
  private connections: (() => void)[] = [];
  /** Sent to the service in this session, which may know it even when no answer came. */
  private registered?: string;
  /** One change of the registration at a time: each starts from what the one before has stored. */
  private readonly inTurn = oneAtATime();

  onInit() {
    void this.followToken();
    return [onForeground(() => void this.followToken())];
  }

  onClose() {
    this.disconnect();
  }

  permission = () => inSession(push.permission());
  requestPermission = () => inSession(push.requestPermission());

  /** Registers the phone if it isn't yet, and gives the kinds of message that the user wants on it. */
  async getTokenAndPermissionsAndUpdateInQmIfNeeded(): Promise<NotificationPermission[]> {
    const token = await this.register();
    if (!token) return [];
    const known = await this.choicesOf(token);
    if (known) return known;
    // The service has forgotten this phone.
    find(SettingsService).fcmToken = undefined;
    await this.register();
    return find(QmApi).notifications.enabledPermissions(token);
  }

  async are24HMessageStatsEnabled(): Promise<boolean> {
    const token = await inSession(push.token());
    if (!token) return false;
    return (await this.choicesOf(token))?.includes('send_message_stats') ?? false;
  }

  async updateStatus(permission: NotificationPermission, on: boolean) {
    const token = find(SettingsService).fcmToken;
    if (!token) throw new Error('This phone is not registered for push messages');
    const { addPermission, deletePermission } = find(QmApi).notifications;
    await (on ? addPermission : deletePermission)(token, permission);
    this.changes++;
  }

  /** Removes the registration at the service. */
  clearToken(): Promise<void> {
    return this.inTurn(async () => {
      this.disconnect();
      const token = find(SettingsService).fcmToken;
      if (token) await find(QmApi).notifications.delete(token);
    });
  }

  /** Notes, while the session still stands, what it leaves at the service. */
  leaveSession() {
    const store = find(SettingsService);
    const { fcmToken, oAuthToken, xDomain, parentLogin } = store;
    const pushToken = this.registered ?? fcmToken;
    if (pushToken && oAuthToken && !store.leftRegistration) store.leftRegistration = { pushToken, oAuthToken, xDomain, parentLogin };
    this.registered = undefined;
    this.disconnect();
  }

  /**
   * Listens, and moves the registration when the system has renewed the token, also while the app was away. Without a registration it
   * removes what an earlier session has left. A failure is made up for next time.
   */
  async followToken() {
    try {
      if (!find(SettingsService).fcmToken) return await removeLeft();
      if (this.connections.length === 0) this.connect();
      await this.register();
    } catch (error) {
      find(ErrorController).captureException(error);
    }
  }

  /** Makes the service know the phone's token, and gives it. */
  private register(): Promise<string | undefined> {
    return this.inTurn(async () => {
      // When the service refuses that, the phone gets another token.
      await inSession(removeLeft());
      const token = await inSession(push.token());
      const store = find(SettingsService);
      const api = find(QmApi).notifications;
      const old = store.fcmToken;
      if (!token || old === token || !store.oAuthToken) return token;
      const choices = old === undefined ? undefined : await this.choicesOf(old);
      this.registered = token;
      await api.create(token);
      if (old && choices) {
        // A new registration has the statistics on and all else off.
        if (!choices.includes('send_message_stats')) await api.deletePermission(token, 'send_message_stats');
        await Promise.all(choices.filter((choice) => choice !== 'send_message_stats').map((choice) => api.addPermission(token, choice)));
        await api.delete(old);
      }
      store.fcmToken = token;
      this.connect();
      this.changes++;
      return token;
    });
  }

  /** What the user wants on the phone of the token; nothing when the service doesn't know it. */
  private async choicesOf(token: string): Promise<NotificationPermission[] | undefined> {
    try {
      return await find(QmApi).notifications.enabledPermissions(token);
    } catch (error) {
      if (hasStatus(error, 404)) return undefined;
      throw error;
    }
  }

  private connect() {
    this.disconnect();
    this.connections = [push.onToken(() => void this.followToken()), push.onMessage(this.receive)];
  }

  private disconnect() {
    this.connections.forEach((end) => end());
    this.connections = [];
  }

  private receive(data: PushData) {
    this.latest = data;
    void showPush(data);
  }
}
