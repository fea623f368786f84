import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { makeStyles } from '../styles/theme';
import { DetailsBox } from './DetailsPage';
import { GravatarWidget } from './GravatarWidget';

/** The first box of a person's page, with the picture half above it. */
export function PersonBox({ name, email, children }: { name: string; email: string; children?: ReactNode }) {
  const s = useStyles();
  return (
    <View style={s.room}>
      <DetailsBox>
        <View style={s.picture}><GravatarWidget name={name} email={email} size={64} /></View>
        {name !== '' && <Text style={s.name}>{name}</Text>}
        <Text style={s.email}>{email}</Text>
        {children}
      </DetailsBox>
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  room: { paddingTop: 32 },
  picture: { alignItems: 'center', marginTop: -52, marginBottom: 12 },
  name: { ...t.text.header2, textAlign: 'center' },
  email: { ...t.text.bodyText2, textAlign: 'center', marginTop: 4 },
}));
