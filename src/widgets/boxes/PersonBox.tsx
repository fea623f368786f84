import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { DetailsBox } from '../page/DetailsPage';
import { GravatarWidget } from '../pictures/GravatarWidget';

interface Props {
  name: string;
  email: string;
  contactId?: string;
  children?: ReactNode;
}

/** The first box of a person's page, with the picture half above it. */
export function PersonBox({ children, ...person }: Props) {
  const s = useStyles();
  return (
    <View style={s.room}>
      <DetailsBox>
        <View style={s.picture}><GravatarWidget {...person} size={64} /></View>
        {person.name !== '' && <Text style={s.name}>{person.name}</Text>}
        <Text style={s.email}>{person.email}</Text>
        {children}
      </DetailsBox>
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  // Above the boxes that follow, over which the picture flies.
  room: { paddingTop: 32, zIndex: 1 },
  picture: { alignItems: 'center', marginTop: -52, marginBottom: 12 },
  name: { ...t.text.header2, textAlign: 'center' },
  email: { ...t.text.bodyText2, textAlign: 'center', marginTop: 4 },
}));
