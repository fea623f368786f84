import { CampaignsController } from '../../../global/account/CampaignsController';
import { strings } from '../../../l10n';
import { find } from '../../../navigation/scope';
import { showMultiChoice } from '../../../widgets/choice/multiChoice';

/** Lets the user choose the contact lists that a card is about; a new card starts with all. Undefined when the user left. */
export function chooseCampaigns(selected?: readonly string[]): Promise<string[] | undefined> {
  const names = new Map(find(CampaignsController).campaigns.map(({ campaignId, name }) => [campaignId, name]));
  const items = [...names.keys()];
  return showMultiChoice({
    title: strings.selectLists, items, label: (id) => names.get(id) ?? '', allItem: strings.allLists, selected: selected ?? items,
  });
}
