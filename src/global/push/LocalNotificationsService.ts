/*
 * Takes the payload of a tapped notification to the details page of its newsletter. It waits until
 * the session is ready, loads the newsletter and then fits the page into the current stack. Both
 * waits can outlast the tap's purpose: a new session stops it, and a later tap makes it give way.
 */
import { when } from 'mobx';
import { QmApi } from '../../api/QmApi';
import { Navigation } from '../../navigation/Navigation';
import { type Controller, find } from '../../navigation/scope';
import { routes } from '../../navigation/stack';
import { isUserAtWork } from '../../navigation/unsaved';
import { localNotifications } from '../../platform/localNotifications';
import { AnalyticsController } from '../reporting/AnalyticsController';
import { ErrorController } from '../reporting/ErrorController';
import { AuthController } from '../session/AuthController';
import { inSession } from '../session/inSession';
import { SettingsService } from '../settings/SettingsService';
import { newsletterIdOf } from './messageStatsPush';

/** Opens the newsletter of a tapped notification, once the main page stands. */
export class LocalNotificationsService implements Controller {
  /**
   * The number of the latest tap. A tap keeps its own number and compares it after loading, so of
   * taps 1 and 2 only the second goes on, whichever answer comes first.
   */
  private taps = 0;

  onInit() {
    return [localNotifications.onTap((payload) => void this.open(payload))];
  }

  private async open(payload: string) {
    const newsletterId = newsletterIdOf(payload);
    // Leaves before logging and counting, so a foreign payload or a tap while signed out doesn't
    // cancel one that is under way.
    if (!newsletterId || !find(SettingsService).oAuthToken) return;
    find(AnalyticsController).logEvent('notify_opened', { type: 'message_stats' });
    const tap = ++this.taps;
    try {
      const auth = find(AuthController);
      // At a cold start the tap can come before the main page, to which the stack goes back below.
      await inSession(when(() => auth.isReady));
      const newsletter = await find(QmApi).newsletters.get(newsletterId);
      // The user has tapped another one meanwhile.
      if (tap !== this.taps) return;
      // Going back would close the page with the unsaved work, so then the newsletter opens above
      // it.
      if (!isUserAtWork()) Navigation.main.backUntilMe();
      const { newsletterDetails } = Navigation;
      // Replacing keeps tapped newsletters from piling up while the user is at work.
      if (routes().at(-1)?.name === newsletterDetails.name) void newsletterDetails.replace({ newsletter });
      else void newsletterDetails.push({ newsletter });
    } catch (error) {
      // onInit drops the promise, so a failed request would otherwise be an unhandled rejection.
      find(ErrorController).captureException(error);
    }
  }
}
