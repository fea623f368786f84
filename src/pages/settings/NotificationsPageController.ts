import type { NotificationPermission } from '../../api/notifications';
import { load } from '../../global/data/load';
import { showErrorSnackBar } from '../../global/overlays';
import { NotificationsService } from '../../global/push/NotificationsService';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { strings } from '../../l10n';
import { type Controller, find } from '../../navigation/scope';
import { onForeground } from '../../platform/foreground';
import { openAppSettings } from '../../platform/permissions';

/** The kinds that the page offers, as the analytics call them. */
const names = { send_message_stats: 'message_stats', marketing: 'marketing' } satisfies { [P in NotificationPermission]?: string };
export type OfferedPermission = keyof typeof names;

export class NotificationsPageController implements Controller {
  /** What the user gets on this phone; nothing while the phone doesn't let the app notify. */
  readonly enabled = load(async (): Promise<NotificationPermission[] | undefined> => {
    if (!(await this.isAllowed())) return undefined;
    return find(NotificationsService).getTokenAndPermissionsAndUpdateInQmIfNeeded();
  });
  private hasAsked = false;

  onInit() {
    void this.enabled.run();
    // The user can come from the phone's settings.
    return [onForeground(() => void this.enabled.refresh())];
  }

  /** A refused change is told. */
  async turn(permission: OfferedPermission, on: boolean) {
    try {
      await find(NotificationsService).updateStatus(permission, on);
    } catch (error) {
      find(ErrorController).captureException(error);
      showErrorSnackBar(strings.notificationsUpdateError);
      return;
    }
    find(AnalyticsController).logEvent(on ? 'notify_on' : 'notify_off', { type: names[permission] });
    const others = this.enabled.value?.filter((one) => one !== permission);
    if (others) this.enabled.set(on ? [...others, permission] : others);
  }

  openSettings() {
    find(AnalyticsController).logEvent('notify_go_to_settings');
    return openAppSettings();
  }

  /** Asks the user where that wasn't done since the page has opened. */
  private async isAllowed(): Promise<boolean> {
    const permission = await find(NotificationsService).permission();
    if (permission === 'granted' || (permission === 'denied' && this.hasAsked)) return permission === 'granted';
    this.hasAsked = true;
    find(AnalyticsController).logEvent('notify_ask_for_permission');
    const answer = await find(NotificationsService).requestPermission();
    if (answer !== 'undetermined') find(AnalyticsController).logEvent(answer === 'granted' ? 'notify_enabled' : 'notify_disabled');
    return answer === 'granted';
  }
}
