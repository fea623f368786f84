/*
 * Draws the two fields that say where a new subscription goes: the list and the day of its
 * autoresponder cycle. Both read from and write to the one subscription they are given, and being
 * observers they follow its changes.
 */
import { observer } from 'mobx-react-lite';
import type { Autoresponder } from '../../api/models/Autoresponder';
import { strings } from '../../l10n';
import { CampaignDropDown } from '../../widgets/choice/CampaignDropDown';
import { LoadedDropDown } from '../../widgets/choice/LoadedDropDown';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import type { NewSubscription } from './NewSubscription';

interface Props {
  to: NewSubscription;
}

export const ListField = observer(({ to }: Props) => (
  <CampaignDropDown testID="contactListDropdown" label={strings.list} campaign={to.campaign} error={to.error('campaign')} onChoose={to.chooseCampaign} />
));

/**
 * Also names the null row of the choice, which stands for no cycle.
 */
const cycleText = (autoresponder: Autoresponder | null) =>
  (autoresponder ? strings.dayN({ day: autoresponder.triggerSettings.dayOfCycle, name: autoresponder.name }) : strings.noCycle);

export const CycleField = observer(({ to }: Props) => {
  const { state, value = [] } = to.autoresponders;
  const choose = async (offered: Autoresponder[]) => {
    // The null row lets the user go without a cycle, so undefined is left to mean that nothing was
    // chosen.
    const chosen = await showSingleChoice({
      title: strings.addToAutoResponderCycle, items: [null, ...offered], label: cycleText, selected: to.autoresponder ?? null, search: true,
    });
    // Null clears the autoresponder, whereas a dismissed choice leaves it as it was.
    if (chosen !== undefined) to.chooseAutoresponder(chosen ?? undefined);
  };
  return (
    <LoadedDropDown
      testID="contactAutoresponderDayDropdown" label={strings.addToAutoResponderCycle} error={to.error('dayOfCycle')} load={to.autoresponders}
      value={state === 'done' && value.length > 0 ? cycleText(to.autoresponder ?? null) : strings.notAvailableAbbr} onChoose={choose}
    />
  );
});
