/*
 * Shows an editor for a message's HTML under an app bar with a save button. The HTML comes in as
 * the route's argument and goes into a controller, which the toolbar and the sandboxed page share.
 * When opening fails, an error that can run it again takes the place of both.
 */
import { observer } from 'mobx-react-lite';
import { View } from 'react-native';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs, useController } from '../../../navigation/page';
import { SandboxedPage } from '../../../platform/sandboxedPage';
import { QmAssets } from '../../../styles/QmAssets';
import { lightTheme, makeStyles, ThemeScope, useTheme } from '../../../styles/theme';
import { useTap } from '../../../widgets/controls/buttons';
import { AppBarAskToBackButton, AppBarPage } from '../../../widgets/page/appBars';
import { MenuButton } from '../../../widgets/page/bottomBars';
import { ErrorStateWidget } from '../../../widgets/states/states';
import { EditorToolbar } from './EditorToolbar';
import { TextMessageController } from './TextMessageController';

/** Writes the text of a message, new or not, and hands it back. */
export const TextMessagePage = observer(() => {
  const s = useStyles();
  const { colors } = useTheme();
  const html = useArgs(Navigation.createNewsletterMessage);
  const c = useController(TextMessageController, () => new TextMessageController(html));
  // Read while rendering, so that the observer can follow it: without content the tap gets no
  // handler. `next` is handed over without its object, as is `opening.run` below, so neither may
  // rely on `this` from the call.
  const { waiting, tap } = useTap({ onTap: c.hasContent ? c.next : undefined });
  const done = (
    <MenuButton
      testID="applyButton" icon={<QmAssets.tickIcon size={24} color={colors.see_dodgerBlue} />} label={strings.save}
      loading={waiting} onTap={tap}
    />
  );
  // `hasChanges` is a function, so it reads the content when it is called and not as it was at
  // this render.
  return (
    <AppBarPage title={strings.newMessage} leading={<AppBarAskToBackButton hasChanges={() => c.hasContent} />} actions={done}>
      {c.opening.state === 'error'
        ? <ErrorStateWidget onRefresh={c.opening.run} />
        : (
          // A message has its own colours, which are made for white paper.
          <ThemeScope theme={lightTheme}>
            <EditorToolbar controller={c} />
            <View style={s.message}><SandboxedPage page={{ html: c.page }} title={strings.newMessage} scripts={c.scripts} /></View>
          </ThemeScope>
        )}
    </AppBarPage>
  );
});

const useStyles = makeStyles(() => ({ message: { flex: 1 } }));
