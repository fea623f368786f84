import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../navigation/page';
import { makeStyles } from '../../styles/theme';
import { QmTextButton } from '../../widgets/controls/buttons';
import { AppBarPage, useOwnBack } from '../../widgets/page/appBars';
import { ItemsCounterWidget } from '../../widgets/states/TimerWidget';
import { ImportController } from './ImportController';

const stay = () => {};

/** Runs an import. The user can't leave it, only stop it. */
export const ImportProgressPage = observer(() => {
  const s = useStyles();
  const args = useArgs(Navigation.multipleContactsImportProgress);
  const { key } = useRoute();
  const c = useController(ImportController, () => new ImportController(args, key));
  useOwnBack(stay);
  return (
    <AppBarPage leading={null}>
      <View style={s.page}>
        <Text role="heading" aria-level={1} testID="greatJobText" style={s.title}>{strings.greatJob}</Text>
        <Text style={s.text}>{strings.weAreAddingYourContacts}</Text>
        <ItemsCounterWidget current={c.started} total={args.contacts.length} />
        <View style={s.stop}>
          <QmTextButton testID="cancelMultipleContactsImportText" text={strings.cancelImport} onTap={c.canStop ? c.stop : undefined} />
        </View>
      </View>
    </AppBarPage>
  );
});

const useStyles = makeStyles((t) => ({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20, gap: 10 },
  title: { ...t.text.header1, textAlign: 'center' },
  text: { ...t.text.bodyText2, textAlign: 'center' },
  stop: { marginTop: 20 },
}));
