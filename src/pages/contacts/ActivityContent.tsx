/*
 * Shows one activity of a contact as a row: an icon in a circle, and beside it what was done, the
 * subject of the message and the time. The kind of activity picks icon and title from a table, and
 * a kind that isn't in it gets neither.
 */
import { Text, View } from 'react-native';
import type { ContactActivity, ContactActivityType } from '../../api/models/ContactActivity';
import { toLongDateTimeFormat } from '../../format/dates';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import type { TextKey } from '../../widgets/texts/labels';

/**
 * Holds the key of each title rather than the text, which is looked up when the row is drawn.
 */
const looks: { [T in ContactActivityType]?: { Icon: typeof QmAssets.activitySent; text: TextKey } } = {
  send: { Icon: QmAssets.activitySent, text: 'contactActivitySent' },
  open: { Icon: QmAssets.activityOpened, text: 'contactActivityOpened' },
  click: { Icon: QmAssets.activityClicked, text: 'contactActivityClicked' },
};

/** What a contact did with a message; of a kind that the app doesn't know there is only the message and the time. */
export function ActivityContent({ activity: { activity, subject, createdOn } }: { activity: ContactActivity }) {
  const s = useStyles();
  const look = looks[activity];
  // The circle is drawn even when it has no icon, so the texts of every row begin at the same
  // place: 40 wide plus a gap of 16.
  return (
    <View style={s.row}>
      <View style={s.icon}>{look && <look.Icon />}</View>
      <View style={s.texts}>
        {look && <Text style={s.title}>{strings[look.text]}</Text>}
        <Text style={s.subject}>{subject}</Text>
        <Text style={s.date}>{toLongDateTimeFormat(createdOn)}</Text>
      </View>
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  row: { flexDirection: 'row', gap: 16 },
  icon: {
    width: 40, height: 40, borderRadius: 20, borderWidth: 1, borderColor: t.colors.silver_slathe, alignItems: 'center', justifyContent: 'center',
  },
  texts: { flex: 1, gap: 4 },
  title: t.text.header3,
  subject: { ...t.text.bodyText2, color: t.colors.graphite_white, lineHeight: 18 },
  date: t.text.bodyText4,
}));
