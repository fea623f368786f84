/*
 * Sends newsletter statistics as a push message through FCM and keeps the latest such message that
 * this phone received. To send, it looks up the newest newsletter of the default campaign, turns
 * its total rates into text and posts the result under the `loc-key` by which `show` recognises it
 * on arrival.
 */
import { reaction } from 'mobx';
import { FcmApi } from '../../api/FcmApi';
import { type MessageStatistics, rates } from '../../api/models/MessageStatistics';
import { QmApi } from '../../api/QmApi';
import { CampaignsController } from '../../global/account/CampaignsController';
import { DashboardController } from '../../global/home/DashboardController';
import { showErrorSnackBar, showTitledSnackBar } from '../../global/overlays';
import { type MessageStatsPush, messageStatsKey, messageStatsOf } from '../../global/push/messageStatsPush';
import { NotificationsService } from '../../global/push/NotificationsService';
import { ErrorController } from '../../global/reporting/ErrorController';
import { serviceClient } from '../../global/session/session';
import { type Controller, find, findOrNull } from '../../navigation/scope';
import type { PushData } from '../../platform/push';
import { settings } from '../../settings';

/** As the service writes it: 25.0, 33.25, and 0.0 where nothing was delivered. */
export function percentage(ratio: number): string {
  // With nothing delivered the ratio is 0 / 0, so NaN, and 2 / 0 is Infinity: both count as 0.
  const percent = Number.isFinite(ratio) ? ratio * 100 : 0;
  // A whole number needs its decimal added: 0.25 becomes 25 and then '25.0'. Others stay
  // unrounded, so 1 / 3 becomes '33.33333333333333'.
  return Number.isInteger(percent) ? percent.toFixed(1) : String(percent);
}

const statsPush = (id: string, subject: string, statistics: MessageStatistics): MessageStatsPush =>
  ({ id, subject, open_percentage: percentage(rates.open(statistics)), click_percentage: percentage(rates.click(statistics)) });

export class DebugNotificationsController implements Controller {
  friendToken = '';
  latest?: MessageStatsPush;
  // Without a server key: it would be in every copy of the app.
  private readonly pushService = new FcmApi(serviceClient({ address: () => settings.pushHost, headers: () => ({ Authorization: 'key=' }) }));

  onInit() {
    // MobX runs `show` only when the latest push changes, not for one that is there at the start.
    return [reaction(() => find(NotificationsService).latest, this.show)];
  }

  /** Sends the statistics of the newest newsletter to the phone of the token. */
  async sendStats(token: string) {
    try {
      // The statistics are awaited before `send` is called, so where they are missing nothing goes
      // out and the snack bar below tells why.
      await this.pushService.send(token, { 'loc-key': messageStatsKey, 'loc-args': await newestStats() });
      showTitledSnackBar('Message sent', 'Message sent');
    } catch (error) {
      find(ErrorController).captureException(error);
      showErrorSnackBar(`Message not sent: ${error instanceof Error ? error.message : ''}`);
    }
  }

  /** Removes the phone's registration at the service only. */
  async clearRegistration() {
    try {
      await find(NotificationsService).clearToken();
      // Comes after the token is cleared and isn't waited for. Without a dashboard there is
      // nothing to refresh.
      void findOrNull(DashboardController)?.statisticsOffer.refresh();
      showTitledSnackBar('Clear Token in QM API', 'Done');
    } catch (error) {
      find(ErrorController).captureException(error);
    }
  }

  private show(data?: PushData) {
    // Pushes with another key leave the last statistics in place.
    if (data?.['loc-key'] === messageStatsKey) this.latest = messageStatsOf(data);
  }
}

async function newestStats(): Promise<MessageStatsPush> {
  // Having no default campaign ends in the same error as having no newsletter.
  const list = find(CampaignsController).defaultCampaign;
  const newsletter = list && (await find(QmApi).newsletters.latest([list.campaignId]));
  if (!newsletter) throw new Error('There is no newsletter yet');
  const [statistics] = await find(QmApi).newsletters.statistics(newsletter.newsletterId, 'total');
  if (!statistics) throw new Error('The newsletter has no statistics');
  return statsPush(newsletter.newsletterId, newsletter.subject, statistics);
}
