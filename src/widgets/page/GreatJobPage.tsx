/*
 * Draws a centred heading, a text and the given children on a page whose app bar has no leading
 * button. One callback, `onBack`, serves both `useOwnBack` and the button in the bottom bar, which
 * is there only when `button` is passed.
 */
import type { ReactNode } from 'react';
import { ScrollView, Text } from 'react-native';
import { strings } from '../../l10n';
import { makeStyles } from '../../styles/theme';
import { QmSecondButton } from '../controls/buttons';
import { usePageTitle } from '../overlay/pageFocus';
import { AppBarPage, useOwnBack } from './appBars';
import { ButtonBar } from './bottomBars';

interface Props {
  text: string;
  textID?: string;
  /** In place of going back to what is done. */
  onBack: () => void;
  /** Does the same as `onBack`. */
  button?: { text: string; testID: string };
  children: ReactNode;
}

/** Tells that something is under way or done. */
export function GreatJobPage({ text, textID, onBack, button, children }: Props) {
  const s = useStyles();
  // Called whether or not `button` is given, since a hook must run on every render.
  useOwnBack(onBack);
  return (
    <AppBarPage leading={null} bottomBar={button && <ButtonBar><QmSecondButton {...button} onTap={onBack} /></ButtonBar>}>
      <ScrollView contentContainerStyle={s.page}>
        <Text ref={usePageTitle()} role="heading" aria-level={1} testID="greatJobText" style={s.title}>{strings.greatJob}</Text>
        <Text testID={textID} style={s.text}>{text}</Text>
        {children}
      </ScrollView>
    </AppBarPage>
  );
}

/**
 * `flexGrow` lets short content fill the height, so that it can be centred, while longer content
 * still scrolls.
 */
const useStyles = makeStyles((t) => ({
  page: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 20, gap: 10 },
  title: { ...t.text.header1, textAlign: 'center' },
  text: { ...t.text.bodyText2, textAlign: 'center', maxWidth: 270 },
}));
