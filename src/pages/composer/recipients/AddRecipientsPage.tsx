/*
 * Shows a tab of lists and a tab of segments above two shared buttons. The tabs and the buttons
 * use the same controller, so a tick on either tab changes the count on the apply button. The
 * other button goes on to picking single people.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { formatInt } from '../../../format/numbers';
import { CampaignsController } from '../../../global/account/CampaignsController';
import { strings } from '../../../l10n';
import { find } from '../../../navigation/scope';
import { makeStyles } from '../../../styles/theme';
import { QmButton, QmTextButton } from '../../../widgets/controls/buttons';
import { ButtonBar } from '../../../widgets/page/bottomBars';
import { TabBarPage } from '../../../widgets/page/TabBarPage';
import { useAddRecipients } from './AddRecipientsTabs';

/** Hands back lists and segments, or people of the chosen lists. */
export const AddRecipientsPage = () => (
  <TabBarPage
    white title={strings.addRecipients} bottomBar={() => <Buttons />}
    tabs={[{ title: strings.lists, page: 'addRecipientsListsTab' }, { title: strings.segments, page: 'addRecipientsSegmentsTab' }]}
  />
);

/**
 * An observer of its own, so that a new count redraws the buttons and not the page around them.
 */
const Buttons = observer(() => {
  const s = useStyles();
  const c = useAddRecipients();
  // Without the lists' counters the count is 0 and nothing is being counted, so the number is left
  // out instead of telling of 0 contacts.
  const isCounted = find(CampaignsController).hasSummaries && !c.isCounting;
  return (
    <ButtonBar>
      <View style={s.buttons}>
        <QmButton
          testID="applyButton" text={isCounted ? `${strings.apply_} (${formatInt(c.count)})` : strings.apply_} loading={c.isCounting}
          onTap={c.canApply ? c.apply : undefined}
        />
        <QmTextButton
          testID="newMessageSelectManuallyRecipientsText" text={strings.selectRecipientsManually}
          onTap={c.canSelectManually ? () => void c.selectManually() : undefined}
        />
      </View>
    </ButtonBar>
  );
});

const useStyles = makeStyles(() => ({ buttons: { alignItems: 'center', gap: 15, paddingVertical: 20 } }));
