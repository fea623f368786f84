/*
 * Lays out the editor around one EditorController: actions in a bar, the web editor in the middle,
 * the sheet at the bottom. The state of opening decides what the middle shows, and the
 * controller's flags decide which actions can be tapped. Taps go to the controller, and since the
 * page is an observer, the flags it changes draw the page again.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { SandboxedPage } from '../../platform/sandboxedPage';
import { settings } from '../../settings';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { AppBarAskToBackButton, AppBarPage } from '../../widgets/page/appBars';
import { MenuButton } from '../../widgets/page/bottomBars';
import { ErrorStateWidget, LoadingState } from '../../widgets/states/states';
import { addElement } from './AddElementSheet';
import { EditorController } from './EditorController';
import { EditorSheet } from './EditorSheet';
import { KeyboardToolbar } from './KeyboardToolbar';
import { showMore } from './MoreMenu';

/** Designs a message: the service's web editor draws it, and a sheet below holds the controls of the element that is selected there. */
export const EditorPage = observer(() => {
  const s = useStyles();
  const { colors } = useTheme();
  const args = useArgs(Navigation.createNewsletterHtmlMessage);
  const c = useController(EditorController, () => new EditorController(args));
  // Adding and the menu need an opened editor. Undo and redo go by their own flags, which start as
  // false and change with the bridge's messages.
  const isOpen = c.opening.state === 'done';
  const actions = (
    <>
      <MenuButton icon={<QmAssets.addIcon />} label={strings.editorAddElementTooltip} onTap={isOpen ? () => void addElement(c) : undefined} />
      <MenuButton icon={<QmAssets.undoIcon />} label={strings.editorUndoTooltip} onTap={c.canUndo ? () => void c.undo() : undefined} />
      <MenuButton icon={<QmAssets.redoIcon />} label={strings.editorRedoTooltip} onTap={c.canRedo ? () => void c.redo() : undefined} />
      <MenuButton icon={<QmAssets.moreIcon />} label={strings.editorMoreTooltip} onTap={isOpen ? () => showMore(c) : undefined} />
    </>
  );
  // While loading, the web page is already mounted and the cover, drawn after it, lies on top.
  // After an error the page is taken out, and a new run that leaves the error state mounts it
  // afresh. Something to undo counts as a change when the back button is tapped.
  return (
    <AppBarPage
      leading={<AppBarAskToBackButton hasChanges={() => c.canUndo} />} actions={actions}
      barLast bottomBar={<>{c.isKeyboardUp && <KeyboardToolbar controller={c} />}<EditorSheet controller={c} /></>}
    >
      {c.opening.state === 'error'
        ? <ErrorStateWidget onRefresh={c.opening.run} />
        : <SandboxedPage page={{ address: `${settings.appsHost}/` }} title={strings.newMessage} scripts={c.bridge.scripts} background={colors.cloud_bunker} />}
      {c.opening.state === 'loading' && <View style={s.cover}><LoadingState /></View>}
    </AppBarPage>
  );
});

/**
 * It needs a background of its own, or the half loaded page would show through.
 */
const useStyles = makeStyles((t) => ({ cover: { ...StyleSheet.absoluteFill, backgroundColor: t.colors.cloud_bunker } }));
