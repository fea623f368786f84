import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { makeStyles } from '../styles/theme';
import { OnTapWidget } from './OnTapWidget';
import { QmThumbnail } from './Thumbnails';

interface Props {
  /** A path of the service's API. */
  thumbnail: string;
  title: string;
  subtitle: string;
  third?: string;
  /** Stands below the texts, such as a date. */
  bottom?: ReactNode;
  onTap: () => void;
  /** Stands below it all. */
  children?: ReactNode;
}

/** A related item that fills a page of a pager; the card around the pager is drawn by its owner. */
export function PagerItemPageBox({ thumbnail, title, subtitle, third, bottom, onTap, children }: Props) {
  const s = useStyles();
  return (
    <OnTapWidget aria-label={title} onTap={onTap} style={({ pressed }) => [s.page, pressed && s.pressed]}>
      <View style={s.row}>
        <QmThumbnail address={thumbnail} relative />
        <View style={s.texts}>
          <View>
            <Text numberOfLines={1} style={s.title}>{title}</Text>
            <Text numberOfLines={1} style={s.line}>{subtitle}</Text>
            {third !== undefined && <Text numberOfLines={1} style={s.line}>{third}</Text>}
          </View>
          {bottom}
        </View>
      </View>
      {children}
    </OnTapWidget>
  );
}

const useStyles = makeStyles((t) => ({
  page: { flex: 1, borderRadius: 10 },
  pressed: { backgroundColor: t.colors.cloud_bunker },
  row: { flexDirection: 'row', padding: 20, gap: 20 },
  texts: { flex: 1, minHeight: 104, justifyContent: 'space-between', gap: 8 },
  title: t.text.header3,
  line: { ...t.text.bodyText4, marginTop: 4 },
}));
