/*
 * Joins a drop-down field to a searchable single choice of campaigns. A tap opens the choice, and
 * the result goes to the owner through onChoose. The field keeps no choice itself: it shows the
 * name in `campaign`, so a new one appears once the owner passes it back.
 */
import { observer } from 'mobx-react-lite';
import type { Campaign, CampaignRef } from '../../api/models/Campaign';
import { CampaignsController } from '../../global/account/CampaignsController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { type DropDownProps, QmDropDownWidget } from '../controls/fields';
import { showSingleChoice } from './singleChoice';

interface Props extends Omit<DropDownProps, 'onTap' | 'value'> {
  campaign?: CampaignRef;
  onChoose: (campaign: Campaign) => void;
}

/** A field that names one of the account's contact lists. */
export const CampaignDropDown = observer(({ campaign, onChoose, ...field }: Props) => {
  const choose = async () => {
    const { campaigns } = find(CampaignsController);
    // The current one is looked up by id, so a mere reference is enough to mark the full campaign
    // in the list.
    const chosen = await showSingleChoice({
      title: strings.selectList, items: campaigns, label: ({ name }) => name, search: true,
      selected: campaigns.find(({ campaignId }) => campaignId === campaign?.campaignId),
    });
    // Without a chosen campaign the owner hears nothing and the field stays as it was.
    if (chosen) onChoose(chosen);
  };
  return <QmDropDownWidget {...field} value={campaign?.name} onTap={() => void choose()} />;
});
