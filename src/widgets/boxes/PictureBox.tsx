import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { DetailsBox } from '../page/DetailsPage';

interface Props {
  /** 64 high and wide. */
  picture: ReactNode;
  name: string;
  children?: ReactNode;
}

/** The first box of a details page, with the picture half above it. */
export function PictureBox({ picture, name, children }: Props) {
  const s = useStyles();
  return (
    <View style={s.room}>
      <DetailsBox>
        <View style={s.picture}>{picture}</View>
        {name !== '' && <Text style={s.name}>{name}</Text>}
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
}));
