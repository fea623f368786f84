/*
 * Draws one contact list as a row with its name, default badge, number of contacts and creation
 * date. Tapping opens the statistics and the menu leads to the settings or makes the list the
 * default, each only with the matching permission.
 */
import { observer } from 'mobx-react-lite';
import type { CampaignWithSummary } from '../../api/models/Campaign';
import { toLongDateTimeFormat } from '../../format/dates';
import { allowed } from '../../global/account/ACLController';
import { CampaignsController } from '../../global/account/CampaignsController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { ListItemWithSubtitle } from '../../widgets/boxes/listItems';
import { DefaultBadge } from './DefaultBadge';
import { isBecomingDefault, makeDefault } from './saveSettings';

export const CampaignItem = observer(({ campaign }: { campaign: CampaignWithSummary }) => {
  const { campaignId, name, isDefault, createdOn, campaignSummary } = campaign;
  const actions = [
    { label: strings.listSettings, run: () => Navigation.campaignSettings.push(campaign) },
    { label: strings.makeDefault, run: () => makeDefault(campaignId) },
  ];
  // The number of contacts is left out until the controller has summaries, so that no count is
  // shown that isn't known. Without the permission for statistics the row has no tap action, and
  // it shows as loading while its list is becoming the default.
  return (
    <ListItemWithSubtitle
      title={name} badge={isDefault && <DefaultBadge />}
      subtitle={find(CampaignsController).hasSummaries ? strings.numberOfContacts(campaignSummary.totalSubscribers) : undefined}
      third={toLongDateTimeFormat(createdOn)}
      onTap={allowed('emailMarketingStatistics') ? () => void Navigation.campaignStatistics.push(campaign) : undefined}
      actions={allowed('addContactListAndContact') ? actions : undefined} loading={isBecomingDefault(campaignId)}
    />
  );
});
