// A page that is filled in and sent:
//   <FormPage title={…} button={strings.save} buttonID="saveButton" onSend={c.isValid ? c.save : undefined} hasChanges={() => c.isChanged}>
//     <QmTextField … />
//   </FormPage>
// The button waits for the promise of `onSend` by itself.
import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { makeStyles } from '../../styles/theme';
import { QmButton } from '../controls/buttons';
import { AppBarAskToBackButton, AppBarPage } from './appBars';

interface Props {
  title: string;
  button: string;
  buttonID: string;
  /** Absent while what is filled in can't be sent. */
  onSend?: () => Promise<unknown>;
  /** Asks before the user leaves with changes. */
  hasChanges?: () => boolean;
  children: ReactNode;
}

export function FormPage({ title, button, buttonID, onSend, hasChanges, children }: Props) {
  const s = useStyles();
  const { bottom } = useSafeAreaInsets();
  return (
    <AppBarPage
      title={title} leading={hasChanges && <AppBarAskToBackButton hasChanges={hasChanges} />}
      bottomBar={<View style={[s.bottom, { paddingBottom: bottom }]}><QmButton testID={buttonID} text={button} onTap={onSend} /></View>}
    >
      <ScrollView contentContainerStyle={s.fields} keyboardShouldPersistTaps="handled">{children}</ScrollView>
    </AppBarPage>
  );
}

const useStyles = makeStyles((t) => ({
  fields: { paddingHorizontal: 20, paddingTop: 10, paddingBottom: 20, gap: 10 },
  bottom: { minHeight: 100, alignItems: 'center', justifyContent: 'center', borderTopWidth: 1, borderColor: t.colors.silver_slathe },
}));
