import { QmApi } from '../../api/QmApi';
import { find } from '../../navigation/scope';
import { idle } from '../../navigation/views';
import { NotificationsService } from '../push/NotificationsService';
import { inSession } from '../session/inSession';
import { SettingsService } from '../settings/SettingsService';
import { RateAppController } from './RateAppController';

const day = 24 * 60 * 60 * 1000;

/**
 * Whether the dashboard offers each newsletter's statistics as a push message: to who doesn't get them, when the newest newsletter is of
 * the last day or is still to come.
 */
export async function isStatisticsOfferDue(): Promise<boolean> {
  // The user's own cards come first.
  await inSession(idle());
  // One question at a time.
  if (find(RateAppController).shouldShowRateAppWidget()) return false;
  if (find(SettingsService).flag('hideDashboardNotificationsPrompt')) return false;
  if (await find(NotificationsService).are24HMessageStatsEnabled()) return false;
  const newest = await find(QmApi).newsletters.latest();
  return !newest || (newest.sendOn !== undefined && newest.sendOn.getTime() >= Date.now() - day);
}
