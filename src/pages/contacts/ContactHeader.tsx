import { Text, View } from 'react-native';
import type { Contact } from '../../api/models/Contact';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import { DetailsBox } from '../../widgets/DetailsPage';
import { GravatarWidget } from '../../widgets/GravatarWidget';
import { OnTapWidget } from '../../widgets/OnTapWidget';

interface Props {
  contact: Contact;
  /** The same person on other lists. */
  others: readonly Contact[];
  onChoose: (other: Contact) => void;
}

export function ContactHeader({ contact, others, onChoose }: Props) {
  const s = useStyles();
  const { name, email, campaign } = contact;
  const choose = async () => {
    const other = await showSingleChoice({ title: strings.otherLists, items: others, label: (one) => one.campaign?.name ?? '' });
    if (other) onChoose(other);
  };
  return (
    <View style={s.room}>
      <DetailsBox>
        <View style={s.picture}><GravatarWidget name={name} email={email} size={64} /></View>
        {name !== '' && <Text style={s.name}>{name}</Text>}
        <Text style={s.email}>{email}</Text>
        <OnTapWidget onTap={others.length > 0 ? () => void choose() : undefined} hitPadding={8} style={s.lists}>
          <Text style={s.list}>{campaign?.name}</Text>
          {others.length > 0 && <Text style={s.others}>{strings.plusNOthers(others.length)}</Text>}
        </OnTapWidget>
      </DetailsBox>
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  // The picture stands half above the box.
  room: { paddingTop: 32 },
  picture: { alignItems: 'center', marginTop: -52, marginBottom: 12 },
  name: { ...t.text.header2, textAlign: 'center' },
  email: { ...t.text.bodyText2, textAlign: 'center', marginTop: 4 },
  lists: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 6, marginTop: 12 },
  list: { ...t.text.bodyText4, textAlign: 'center' },
  others: t.text.link1,
}));
