import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../../navigation/page';
import { QmAssets } from '../../../styles/QmAssets';
import { makeStyles } from '../../../styles/theme';
import { QmButton } from '../../../widgets/controls/buttons';
import { SendingLimitReachedWidget } from '../../../widgets/figures/MessageSummary';
import { ButtonBar, MenuButton } from '../../../widgets/page/bottomBars';
import { ComposerPage } from '../ComposerPage';
import { ContentCard } from '../ContentCard';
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
  const limits = c.sendingLimit.value;
  const canSave = c.hasContentChanged && !c.isSending;
  const save = (
    <MenuButton icon={<QmAssets.saveIcon />} label={strings.tooltipSaveAsDraft} loading={c.isSaving} onTap={canSave ? () => void c.saveDraft() : undefined} />
  );
  return (
    <ComposerPage title={strings.newMessage} actions={save} onBack={c.leave} isSending={c.isSending} bottomBar={c.isInDoubt && <Doubt onLook={c.lookForIt} />}>
      <GeneralInfoCard message={c} />
      <RecipientsCard recipients={c.recipients} />
      <ContentCard design={c.design} />
      <TrackingCard message={c} />
      {limits ? <SendingLimitReachedWidget limits={limits} /> : <SendSettingsCard time={c.time} />}
      <View style={s.button}>
        {limits
          ? <QmButton text={strings.tooltipSaveAsDraft} loading={c.isSaving} onTap={c.hasContentChanged ? c.saveDraftAndLeave : undefined} />
          : <QmButton testID="newMessageSendButton" text={strings.send} loading={c.isSending} onTap={c.isValid ? c.send : undefined} />}
      </View>
    </ComposerPage>
  );
});

/** Tells that nobody knows whether the newsletter was sent, before the user sends it once more. */
function Doubt({ onLook }: { onLook: () => Promise<void> }) {
  const s = useStyles();
  return (
    <ButtonBar>
      <View role="alert" style={s.doubt}>
        <Text style={s.title}>{strings.messageMayBeSent}</Text>
        <Text style={s.text}>{strings.messageMayBeSentInfo}</Text>
        <QmButton text={strings.goToTheNewsletterList} onTap={() => void onLook()} />
      </View>
    </ButtonBar>
  );
}

const useStyles = makeStyles((t) => ({
  button: { alignItems: 'center', paddingTop: 10 },
  doubt: { alignItems: 'center', gap: 10, padding: 20 },
  title: { ...t.text.header3, textAlign: 'center' },
  text: { ...t.text.bodyText2, textAlign: 'center', marginBottom: 10 },
}));
