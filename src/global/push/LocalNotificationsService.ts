import { when } from 'mobx';
import { QmApi } from '../../api/QmApi';
import { Navigation, type PageName } from '../../navigation/Navigation';
import { type Controller, find } from '../../navigation/scope';
import { routes } from '../../navigation/stack';
import { localNotifications } from '../../platform/localNotifications';
import { AnalyticsController } from '../reporting/AnalyticsController';
import { ErrorController } from '../reporting/ErrorController';
import { AuthController } from '../session/AuthController';
import { inSession } from '../session/inSession';
import { SettingsService } from '../settings/SettingsService';
import { newsletterIdOf } from './messageStatsPush';

/** Here users write messages, which would be lost if the page closed. */
const writing: readonly string[] = ['createNewsletter', 'createAutoresponder', 'createNewsletterHtmlMessage'] satisfies PageName[];

/** Opens the newsletter of a tapped notification, once the main page stands. */
export class LocalNotificationsService implements Controller {
  onInit() {
    return [localNotifications.onTap((payload) => void this.open(payload))];
  }

  private async open(payload: string) {
    const newsletterId = newsletterIdOf(payload);
    if (!newsletterId || !find(SettingsService).oAuthToken) return;
    find(AnalyticsController).logEvent('notify_opened', { type: 'message_stats' });
    try {
      const auth = find(AuthController);
      await inSession(when(() => auth.isReady));
      const newsletter = await find(QmApi).newsletters.get(newsletterId);
      if (!routes().some(({ name }) => writing.includes(name))) Navigation.main.backUntilMe();
      void Navigation.newsletterDetails.pushAgain({ newsletter });
    } catch (error) {
      find(ErrorController).captureException(error);
    }
  }
}
