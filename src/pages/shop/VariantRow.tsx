import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { TapArea } from '../../widgets/controls/OnTapWidget';

interface Props {
  picture: ReactNode;
  /** Its place stays free until it is known. */
  name?: string;
  maxLines: number;
  onTap?: () => void;
  /** What it costs. */
  children: ReactNode;
}

/** A variant of a product, in a `wide` DetailsBox. */
export function VariantRow({ picture, name, maxLines, onTap, children }: Props) {
  const s = useStyles();
  return (
    <TapArea onTap={onTap} style={s.row} pressedStyle={s.pressed}>
      {picture}
      <View style={s.texts}>
        <Text numberOfLines={maxLines} style={s.name}>{name}</Text>
        {children}
      </View>
    </TapArea>
  );
}

const useStyles = makeStyles((t) => ({
  row: { flexDirection: 'row', gap: 20, paddingHorizontal: 20, paddingVertical: 15 },
  pressed: { backgroundColor: t.colors.cloud_bunker },
  texts: { flex: 1, minWidth: 0, justifyContent: 'space-between', gap: 16 },
  name: { ...t.text.header3, minHeight: 20 },
}));
