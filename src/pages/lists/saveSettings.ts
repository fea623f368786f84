// Every change of a contact list's settings goes out from here, one at a time. Who makes its body from the last answer
// (see `campaignChanges`) when its turn comes, takes nothing back that a quick change before it has set:
//   await saveSettings((api) => api.updatePostal(id, { ...this.details.postal, city }))
import { observable } from 'mobx';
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

/** Sends the change and tells every open page; true when it is saved. A failure is reported and told by its text. */
export function saveSettings(send: (api: QmApi['campaigns']) => Promise<CampaignDetails>, failed = strings.updateCampaignError): Promise<boolean> {
  return inTurn(async () => {
    try {
      const saved = await send(find(QmApi).campaigns);
      find(CampaignsController).updateCampaign(saved);
      campaignChanges.changed(saved);
      return true;
    } catch (error) {
      find(ErrorController).captureException(error);
      showErrorSnackBar(failed);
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
  await saveSettings((api) => api.setDefault(campaignId));
  nextDefaults.delete(campaignId);
}
