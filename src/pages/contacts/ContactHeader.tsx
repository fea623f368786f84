/*
 * Shows who a contact is, together with the list it is on. When the same person is on other lists
 * too, that line becomes tappable and a dialog offers the other entries. The pick goes to
 * onChoose; swapping the contact on display is left to the caller.
 */
import { Text } from 'react-native';
import type { Contact } from '../../api/models/Contact';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { PersonBox } from '../../widgets/boxes/PersonBox';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import { OnTapWidget } from '../../widgets/controls/OnTapWidget';

interface Props {
  contact: Contact;
  /** The same person on other lists. */
  others: readonly Contact[];
  onChoose: (other: Contact) => void;
}

export function ContactHeader({ contact, others, onChoose }: Props) {
  const s = useStyles();
  const { contactId, name, email, campaign } = contact;
  const choose = async () => {
    // Without a pick nothing is passed on. An entry that has no campaign gets an empty label.
    const other = await showSingleChoice({ title: strings.otherLists, items: others, label: (one) => one.campaign?.name ?? '' });
    if (other) onChoose(other);
  };
  return (
    <PersonBox contactId={contactId} name={name} email={email}>
      <OnTapWidget onTap={others.length > 0 ? () => void choose() : undefined} hitPadding={8} style={s.lists}>
        <Text style={s.list}>{campaign?.name}</Text>
        {others.length > 0 && <Text style={s.others}>{strings.plusNOthers(others.length)}</Text>}
      </OnTapWidget>
    </PersonBox>
  );
}

const useStyles = makeStyles((t) => ({
  lists: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 6, marginTop: 12 },
  list: { ...t.text.bodyText4, textAlign: 'center' },
  others: t.text.link1,
}));
