/*
 * Lays out a picture, the caller's texts and an optional button on a page that scrolls. The middle
 * block takes all the free height, which keeps the button at the bottom on a tall screen.
 */
import type { ComponentType, ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { makeStyles } from '../../styles/theme';

interface Props {
  picture: ComponentType;
  /** The texts, in the styles below. */
  children: ReactNode;
  button?: ReactNode;
}

/** Tells about an e-mail that the user will get. */
export function MailNotice({ picture: Picture, children, button }: Props) {
  const s = useNoticeStyles();
  return (
    <ScrollView contentContainerStyle={s.page}>
      <View style={s.middle}>
        <Picture />
        {children}
      </View>
      {button}
    </ScrollView>
  );
}

/**
 * Exported because callers put title and text on their own elements before they pass them as
 * children.
 */
export const useNoticeStyles = makeStyles((t) => ({
  page: { flexGrow: 1, paddingHorizontal: 36, paddingBottom: 32 },
  middle: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: 40 },
  title: { ...t.text.header2, fontSize: 20, lineHeight: 28, textAlign: 'center', marginTop: 24 },
  text: { ...t.text.bodyText2, fontSize: 15, lineHeight: 23, textAlign: 'center', marginTop: 12 },
}));
