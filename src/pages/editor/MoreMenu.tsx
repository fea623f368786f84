/*
 * Opens a sheet with a fixed list of entries, each an icon and a label, after the controller has
 * let go of the selected element.
 */
import { View } from 'react-native';
import { showEditorSheet } from '../../global/overlays';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { useTheme } from '../../styles/theme';
import { SelectableItemWidget } from '../../widgets/boxes/listItems';
import type { EditorController } from './EditorController';

/** What will be done with the whole message; nothing of it can be done yet. */
function MoreMenu() {
  const { colors } = useTheme();
  const color = colors.see_dodgerBlue;
  return (
    <View style={{ paddingVertical: 10 }}>
      <SelectableItemWidget icon={<QmAssets.sendMessageIcon color={color} />} label={strings.sendMessage} />
      <SelectableItemWidget icon={<QmAssets.messageStyleIcon color={color} />} label={strings.messageStyle} />
      <SelectableItemWidget icon={<QmAssets.eyeIcon color={color} />} label={strings.preview} />
      <SelectableItemWidget icon={<QmAssets.saveIcon color={color} />} label={strings.saveAndExit} />
    </View>
  );
}

export function showMore(c: EditorController) {
  // Comes before the menu opens: it sends changes that still wait and clears the selection, so the
  // element's own sheet doesn't stay up beneath the menu.
  c.unselect();
  void showEditorSheet(() => <MoreMenu />);
}
