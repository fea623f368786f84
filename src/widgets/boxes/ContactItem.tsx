import { Text, View } from 'react-native';
import type { Contact } from '../../api/models/Contact';
import { toLongDateTimeFormat } from '../../format/dates';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { OnTapWidget, TapArea } from '../controls/OnTapWidget';
import { GravatarWidget } from '../pictures/GravatarWidget';
import { DayOfCycleWidget } from '../states/indicators';
import { inactiveReasonTexts } from '../texts/labels';

interface Props {
  /** Also somebody from the phone book. */
  contact: Pick<Contact, 'name' | 'email' | 'dayOfCycle' | 'reason' | 'deletedOn'> & { contactId?: string };
  onTap?: () => void;
  /** A tap on the picture and a long press anywhere. Without it the row can't be selected. */
  onSelect?: () => void;
  selected?: boolean;
}

/** The row of every list of people. */
export function ContactItem({ contact, onTap, onSelect, selected = false }: Props) {
  const s = useStyles();
  const { contactId, name, email, dayOfCycle, reason, deletedOn } = contact;
  const lines = [
    name && email, reason && strings.inactiveContactReasonLabel(inactiveReasonTexts[reason]), deletedOn && toLongDateTimeFormat(deletedOn),
  ].filter(Boolean);
  const person = [name, email].filter(Boolean).join(', ');
  const picture = <GravatarWidget contactId={contactId} name={name} email={email} size={44} selected={selected} />;
  return (
    <View style={[s.row, selected && s.selected]}>
      {onSelect
        ? <OnTapWidget role="checkbox" aria-checked={selected} aria-label={person} onTap={onSelect} style={s.picture}>{picture}</OnTapWidget>
        : <View style={s.picture}>{picture}</View>}
      <TapArea testID="contactsListItem" onTap={onTap} onLongPress={onSelect} style={s.tap}>
        <View style={s.texts}>
          <Text numberOfLines={1} style={s.name}>{name || email}</Text>
          {lines.map((line) => <Text key={line} numberOfLines={1} style={s.line}>{line}</Text>)}
        </View>
        {dayOfCycle ? <DayOfCycleWidget text={dayOfCycle} /> : null}
      </TapArea>
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  row: { flexDirection: 'row', borderRadius: 8 },
  selected: { backgroundColor: t.colors.fog_ebonyClay },
  picture: { paddingLeft: 10, paddingVertical: 14, paddingRight: 16, justifyContent: 'center' },
  tap: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 14, paddingRight: 10 },
  texts: { flex: 1, gap: 4 },
  name: t.text.header3,
  line: t.text.bodyText4,
}));
