import { ActivityIndicator, Text, View } from 'react-native';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { useTap } from '../controls/buttons';
import { OnTapWidget } from '../controls/OnTapWidget';

interface Props {
  /** Says what the text is of. */
  caption?: string;
  text: string;
  /** Leads on to something: the row ends with an arrow, or a spinner while the promise of the action runs. */
  onTap?: () => unknown;
}

/** A row of the account and the settings: an entry to another page, or a value. */
export function SettingsItem({ caption, text, onTap }: Props) {
  const s = useStyles();
  const { colors } = useTheme();
  const { waiting, tap } = useTap({ onTap });
  const content = (
    <>
      {caption !== undefined && <Text style={s.caption}>{caption}</Text>}
      <View style={s.line}>
        <Text style={s.text}>{text}</Text>
        {waiting ? <ActivityIndicator size={20} color={colors.see_dodgerBlue} /> : tap && <QmAssets.arrowRightIcon size={20} />}
      </View>
    </>
  );
  if (!tap) return <View style={s.row}>{content}</View>;
  return (
    <OnTapWidget aria-busy={waiting} onTap={tap} hitPadding={{ horizontal: 8, vertical: 7 }} style={({ pressed }) => [s.row, pressed && s.pressed]}>
      {content}
    </OnTapWidget>
  );
}

const useStyles = makeStyles((t) => ({
  row: { marginTop: 14, paddingVertical: 4 },
  pressed: { opacity: 0.6 },
  caption: { ...t.text.bodyText4, marginBottom: 4 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 20 },
  text: { ...t.text.bodyText1SB, flex: 1, minWidth: 0 },
}));
