/*
 * Draws the wizard in which an autoresponder is made or changed, and keeps no state of its own.
 * The controller is built from the route's arguments and key, the cards read its fields, and taps
 * go back to it. Both components are observers, so a change of a controller field that they read
 * draws them again. Saving goes through the buttons at the end, and while a save is in doubt the
 * bottom bar offers to look for the autoresponder in the list.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../../navigation/page';
import { makeStyles } from '../../../styles/theme';
import { QmButton, QmTextButton } from '../../../widgets/controls/buttons';
import { ComposerPage } from '../ComposerPage';
import { ContentCard } from '../ContentCard';
import { Doubt } from '../Doubt';
import { GeneralInfoCard } from '../GeneralInfoCard';
import { TrackingCard } from '../TrackingCard';
import { AutoresponderSettingsCard } from './AutoresponderSettingsCard';
import { CreateAutoresponderController } from './CreateAutoresponderController';

/** The wizard of an autoresponder. */
export const CreateAutoresponderPage = observer(() => {
  const args = useArgs(Navigation.createAutoresponder);
  const { key } = useRoute();
  const c = useController(CreateAutoresponderController, () => new CreateAutoresponderController(args, key));
  const doubt = (
    <Doubt title={strings.autoresponderMayBeSaved} text={strings.autoresponderMayBeSavedInfo} button={strings.goToAutoresponders} onLook={c.lookForIt} />
  );
  // The title follows the arguments, so a new autoresponder that got its id by a save still reads
  // as one being created.
  return (
    <ComposerPage
      title={args?.message ? strings.editAutoresponder : strings.createAutoresponder} onBack={c.leave} hasChanges={() => c.hasContentChanged}
      isSending={c.isSaving} bottomBar={c.isInDoubt && doubt}
    >
      <GeneralInfoCard message={c} />
      <AutoresponderSettingsCard sendSettings={c.sendSettings} triggerSettings={c.triggerSettings} onEdit={() => void c.openEditSendSettings()} />
      <ContentCard design={c.design} />
      <TrackingCard tracking={c.tracking} />
      <SaveButtons controller={c} />
    </ComposerPage>
  );
});

/** One that is switched on stays so; any other can be saved with or without. */
const SaveButtons = observer(({ controller: c }: { controller: CreateAutoresponderController }) => {
  const s = useStyles();
  // A save that doesn't publish. With an enabled autoresponder the single button spins for it;
  // otherwise the text button does, and the upper one spins only while publishing.
  const isSavedAsItIs = c.isSaving && !c.isPublishing;
  // Without a handler during a save, a second tap can't start another one.
  const canSave = c.isValid && !c.isSaving;
  return (
    <View style={s.buttons}>
      <QmButton
        testID="autoresponderDetailsSaveAndPublishButton" text={c.isEnabled ? strings.save : strings.saveAndPublish}
        loading={c.isPublishing || (c.isEnabled && isSavedAsItIs)} onTap={canSave ? c.saveAndPublish : undefined}
      />
      {!c.isEnabled && (
        <QmTextButton
          testID="autoresponderDetailsSaveAndExitButton" text={strings.saveAndExit} loading={isSavedAsItIs} onTap={canSave ? c.saveAndExit : undefined}
        />
      )}
    </View>
  );
});

const useStyles = makeStyles(() => ({ buttons: { alignItems: 'center', gap: 10, paddingTop: 10 } }));
