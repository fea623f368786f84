import { observer } from 'mobx-react-lite';
import type { Autoresponder } from '../../api/models/Autoresponder';
import { CampaignsController } from '../../global/account/CampaignsController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { LoadedDropDown } from '../../widgets/choice/LoadedDropDown';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import { QmDropDownWidget } from '../../widgets/controls/fields';
import type { NewSubscription } from './NewSubscription';

interface Props {
  to: NewSubscription;
}

export const ListField = observer(({ to }: Props) => {
  const choose = async () => {
    const { campaigns } = find(CampaignsController);
    const chosen = await showSingleChoice({
      title: strings.selectList, items: campaigns, label: ({ name }) => name, search: true,
      selected: campaigns.find(({ campaignId }) => campaignId === to.campaign?.campaignId),
    });
    if (chosen) to.chooseCampaign(chosen);
  };
  return (
    <QmDropDownWidget
      testID="contactListDropdown" label={strings.list} value={to.campaign?.name} error={to.error('campaign')} onTap={() => void choose()}
    />
  );
});

const cycleText = (autoresponder: Autoresponder | null) =>
  (autoresponder ? strings.dayN({ day: autoresponder.triggerSettings.dayOfCycle, name: autoresponder.name }) : strings.noCycle);

export const CycleField = observer(({ to }: Props) => {
  const { state, value = [] } = to.autoresponders;
  const choose = async (offered: Autoresponder[]) => {
    const chosen = await showSingleChoice({
      title: strings.addToAutoResponderCycle, items: [null, ...offered], label: cycleText, selected: to.autoresponder ?? null, search: true,
    });
    if (chosen !== undefined) to.chooseAutoresponder(chosen ?? undefined);
  };
  return (
    <LoadedDropDown
      testID="contactAutoresponderDayDropdown" label={strings.addToAutoResponderCycle} error={to.error('dayOfCycle')} load={to.autoresponders}
      value={state === 'done' && value.length > 0 ? cycleText(to.autoresponder ?? null) : strings.notAvailableAbbr} onChoose={choose}
    />
  );
});
