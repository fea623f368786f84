import { Text, View } from 'react-native';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget } from '../controls/OnTapWidget';

/** Takes the place of a page's title while people are selected. A tap gives the selection up. */
export function SelectionTitle({ count, onClear }: { count: number; onClear: () => void }) {
  const s = useStyles();
  const text = strings.selectedContactsAppBarTitle(count);
  return (
    <OnTapWidget aria-label={`${text}, ${strings.clear}`} onTap={onClear} hitPadding={8} style={s.selection}>
      <QmAssets.xIcon />
      <Text style={s.count}>{text}</Text>
    </OnTapWidget>
  );
}

/** The same for a page where only the cross, at the right, gives the selection up. */
export function SelectionBar({ count, onClear }: { count: number; onClear: () => void }) {
  const s = useStyles();
  return (
    <View style={s.bar}>
      <Text role="heading" aria-level={1} style={s.count}>{strings.selectedContactsAppBarTitle(count)}</Text>
      <OnTapWidget aria-label={strings.clear} onTap={onClear} hitPadding={12}><QmAssets.xIcon /></OnTapWidget>
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  selection: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 12 },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  count: t.text.header1,
}));
