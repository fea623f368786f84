// The contact lists that a card is about. Its controller keeps the choice as `campaigns`, where none stand for all lists, those to come too.
import { CampaignsController, preparedCampaigns } from '../../../global/account/CampaignsController';
import { strings } from '../../../l10n';
import { find } from '../../../navigation/scope';
import { showMultiChoice } from '../../../widgets/choice/multiChoice';
import type { Bound } from '../../../widgets/controls/bound';
import type { ActionItem } from '../../../widgets/controls/ButtonWithActions';

/** The lists to ask the service for: of those that were chosen the ones that there still are, maybe none. */
export const cardCampaigns = (chosen: readonly string[]) => preparedCampaigns([], chosen.length > 0 ? chosen : undefined);

/** Lets the user choose. Undefined when the user left. */
export async function chooseCampaigns(chosen: readonly string[] = []): Promise<string[] | undefined> {
  const names = new Map(find(CampaignsController).campaigns.map(({ campaignId, name }) => [campaignId, name]));
  const items = [...names.keys()];
  const ids = await showMultiChoice({
    title: strings.selectLists, items, label: (id) => names.get(id) ?? '', allItem: strings.allLists, selected: cardCampaigns(chosen),
  });
  return ids?.length === items.length ? [] : ids;
}

/** The same in the menu of a card. */
export const selectLists = ({ value, set }: Bound<string[]>): ActionItem => ({
  label: strings.selectLists,
  async run() {
    const chosen = await chooseCampaigns(value);
    if (chosen) set(chosen);
  },
});
