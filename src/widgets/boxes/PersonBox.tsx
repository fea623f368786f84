import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { GravatarWidget } from '../pictures/GravatarWidget';
import { PictureBox } from './PictureBox';

interface Props {
  name: string;
  email: string;
  contactId?: string;
  children?: ReactNode;
}

/** The first box of a person's page. */
export function PersonBox({ children, ...person }: Props) {
  const s = useStyles();
  return (
    <PictureBox picture={<GravatarWidget {...person} size={64} />} name={person.name}>
      <Text selectable style={s.email}>{person.email}</Text>
      {children}
    </PictureBox>
  );
}

const useStyles = makeStyles((t) => ({ email: { ...t.text.bodyText2, textAlign: 'center', marginTop: 4 } }));
