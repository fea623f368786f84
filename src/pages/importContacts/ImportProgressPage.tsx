/*
 * Shows how far an import has come and offers to stop it. Creating the controller with the route's
 * arguments sets the import going, and the observer follows its count. The controller moves on to
 * the summary by itself.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../navigation/page';
import { useUnsaved } from '../../navigation/unsaved';
import { makeStyles } from '../../styles/theme';
import { QmTextButton } from '../../widgets/controls/buttons';
import { GreatJobPage } from '../../widgets/page/GreatJobPage';
import { ItemsCounterWidget } from '../../widgets/states/TimerWidget';
import { ImportController } from './ImportController';

/**
 * Given as the back handler, so that going back does nothing while people are being added.
 */
const stay = () => {};

/** Runs an import. The user can't leave it, only stop it. */
export const ImportProgressPage = observer(() => {
  const s = useStyles();
  const args = useArgs(Navigation.multipleContactsImportProgress);
  const { key } = useRoute();
  // The controller compares this key with the route on top before it opens the summary.
  const c = useController(ImportController, () => new ImportController(args, key));
  // True for as long as the page exists, since an import under way can't be picked up again later.
  // The counter below rises when a person's turn begins, not when the answer arrives, and a second
  // try doesn't raise it.
  useUnsaved(() => true);
  return (
    <GreatJobPage text={strings.weAreAddingYourContacts} onBack={stay}>
      <ItemsCounterWidget current={c.started} total={args.contacts.length} />
      <View style={s.stop}>
        <QmTextButton testID="cancelMultipleContactsImportText" text={strings.cancelImport} onTap={c.canStop ? c.stop : undefined} />
      </View>
    </GreatJobPage>
  );
});

const useStyles = makeStyles(() => ({ stop: { marginTop: 20 } }));
