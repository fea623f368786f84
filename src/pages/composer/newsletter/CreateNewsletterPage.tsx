/*
 * Draws the form on which a newsletter is put together and sent. One controller, made from the
 * route's arguments and key, holds the message; each card gets it or one of its parts, and the
 * page reads flags back from it to decide what can be tapped. When the controller has a sending
 * limit, the send settings and the send button give way to a notice and a button that saves the
 * draft and leaves.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../../navigation/page';
import { QmAssets } from '../../../styles/QmAssets';
import { makeStyles } from '../../../styles/theme';
import { SendingLimitReachedWidget } from '../../../widgets/boxes/SendingLimitReachedWidget';
import { QmButton } from '../../../widgets/controls/buttons';
import { MenuButton } from '../../../widgets/page/bottomBars';
import { ComposerPage } from '../ComposerPage';
import { ContentCard } from '../ContentCard';
import { Doubt } from '../Doubt';
import { GeneralInfoCard } from '../GeneralInfoCard';
import { RecipientsCard } from '../recipients/RecipientsCard';
import { SendSettingsCard } from '../sendTime/SendSettingsCard';
import { TrackingCard } from '../TrackingCard';
import { CreateNewsletterController } from './CreateNewsletterController';

/** The wizard of a newsletter. */
export const CreateNewsletterPage = observer(() => {
  const s = useStyles();
  const args = useArgs(Navigation.createNewsletter);
  const { key } = useRoute();
  const c = useController(CreateNewsletterController, () => new CreateNewsletterController(args, key));
  // As long as this is empty, the page shows the normal controls for sending.
  const limits = c.sendingLimit.value;
  // While a send runs, the save button gets no handler, so that no draft is saved beside it from
  // here.
  const canSave = c.hasContentChanged && !c.isSending;
  const save = (
    <MenuButton icon={<QmAssets.saveIcon />} label={strings.tooltipSaveAsDraft} loading={c.isSaving} onTap={canSave ? () => void c.saveDraft() : undefined} />
  );
  const doubt = <Doubt title={strings.messageMayBeSent} text={strings.messageMayBeSentInfo} button={strings.goToTheNewsletterList} onLook={c.lookForIt} />;
  // The controller's methods are handed over bare, so they have to stay bound to it. `hasChanges`
  // is a function, so that it is asked at the moment of leaving and not fixed at this render.
  return (
    <ComposerPage
      title={strings.newMessage} actions={save} onBack={c.leave} hasChanges={() => c.hasContentChanged} isSending={c.isSending}
      bottomBar={c.isInDoubt && doubt}
    >
      <GeneralInfoCard message={c} />
      <RecipientsCard recipients={c.recipients} />
      <ContentCard design={c.design} />
      <TrackingCard tracking={c.tracking} />
      {limits ? <SendingLimitReachedWidget limits={limits} /> : <SendSettingsCard time={c.time} />}
      <View style={s.button}>
        {limits
          ? <QmButton text={strings.tooltipSaveAsDraft} loading={c.isSaving} onTap={c.hasContentChanged ? c.saveAndLeave : undefined} />
          : <QmButton testID="newMessageSendButton" text={strings.send} loading={c.isSending} onTap={c.isValid ? c.send : undefined} />}
      </View>
    </ComposerPage>
  );
});

const useStyles = makeStyles(() => ({ button: { alignItems: 'center', paddingTop: 10 } }));
