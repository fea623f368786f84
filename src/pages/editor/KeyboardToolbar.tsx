/*
 * Offers two ways out of typing, both through the EditorController, and keeps no state of its own.
 */
import { View } from 'react-native';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { HorizontalDividerWidget } from '../../widgets/boxes/listItems';
import { MenuButton } from '../../widgets/page/bottomBars';
import type { EditorController } from './EditorController';

/** Stands above the keyboard while a text of the message is written. */
export function KeyboardToolbar({ controller: c }: { controller: EditorController }) {
  const s = useStyles();
  // Hiding the keyboard gives up the selection, so no sheet follows. Showing the settings only
  // takes the focus from the text: the selection stays, and isSheetShown turns true once the
  // keyboard is down.
  return (
    <View role="toolbar" style={s.bar}>
      <MenuButton icon={<QmAssets.keyboardHideIcon />} label={strings.editorHideKeyboard} onTap={() => c.unselect()} />
      <HorizontalDividerWidget height={24} />
      <MenuButton icon={<QmAssets.arrowUpIcon />} label={strings.editorShowSettings} onTap={() => c.stopTyping()} />
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  bar: { ...t.widget.bottomSheetEditorDecoration, height: 52, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', paddingHorizontal: 4 },
}));
