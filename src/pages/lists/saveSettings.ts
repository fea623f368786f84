// Every change of a contact list's settings goes out from here, one at a time. The service takes an address or a profile only as a
// whole: each is made from the list as it is by then, and takes nothing back that a colleague or a quick change before has set.
//   await saveSettings(id, ({ postal }, api) => api.updatePostal(id, { ...postal, city }))
import { observable } from 'mobx';
import { isRefusal } from '../../api/ApiException';
import type { CampaignDetails } from '../../api/models/CampaignDetails';
import { QmApi } from '../../api/QmApi';
import { CampaignsController } from '../../global/account/CampaignsController';
import { campaignChanges } from '../../global/changes';
import { showErrorSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { onNewSession } from '../../global/session/inSession';
import { oneAtATime } from '../../global/session/oneAtATime';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';

const inTurn = oneAtATime();

export type Change = (now: CampaignDetails, api: QmApi['campaigns']) => Promise<CampaignDetails>;
type Get = () => Promise<CampaignDetails>;

/**
 * Sends the change and tells every open page; true when it is saved. A failure is reported and told by its text.
 * `toReplace` gives the list as it is now, or nothing where the user leaves it so.
 */
export function saveSettings(
  campaignId: string, change: Change, failed = strings.updateCampaignError, toReplace: (get: Get) => Promise<CampaignDetails | undefined> = (get) => get(),
): Promise<boolean> {
  return inTurn(async () => {
    const api = find(QmApi).campaigns;
    let hasSetOut = false;
    try {
      const now = await toReplace(() => api.get(campaignId));
      if (!now) {
        campaignChanges.reload();
        return false;
      }
      hasSetOut = true;
      const saved = await change(now, api);
      find(CampaignsController).updateCampaign(saved);
      campaignChanges.changed(saved);
      return true;
    } catch (error) {
      find(ErrorController).captureException(error);
      showErrorSnackBar(failed);
      // It may have worked all the same.
      if (hasSetOut && !isRefusal(error)) campaignChanges.lookAnew(campaignId);
      return false;
    }
  });
}

const nextDefaults = observable.set<string>();
onNewSession(() => nextDefaults.clear());

/** Whether the list is just becoming the default one: its buttons then wait. */
export const isBecomingDefault = (campaignId: string): boolean => nextDefaults.has(campaignId);

export async function makeDefault(campaignId: string) {
  find(AnalyticsController).logEvent('list_make_as_default');
  nextDefaults.add(campaignId);
  await saveSettings(campaignId, (_, api) => api.setDefault(campaignId));
  nextDefaults.delete(campaignId);
}
