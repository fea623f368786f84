// A page that is filled in and sent:
//   <FormPage title={…} button={strings.save} buttonID="saveButton" onSend={c.isValid ? c.save : undefined} hasChanges={() => c.isChanged}>
//     <QmTextField … />
//   </FormPage>
// The button waits for the promise of `onSend` by itself; meanwhile the fields take no input. A field that is refused, or was just added, scrolls into view.
import { type ComponentRef, type ReactNode, useRef } from 'react';
import { ScrollView, View } from 'react-native';
import { makeStyles } from '../../styles/theme';
import { QmButton } from '../controls/buttons';
import { type FieldView, FormContext } from '../controls/fields';
import { AppBarAskToBackButton, AppBarBackButton, AppBarPage } from './appBars';
import { ButtonBar } from './bottomBars';
import { useSending } from './useSending';

interface Props {
  title: string;
  button: string;
  buttonID: string;
  /** Absent while what is filled in can't be sent. */
  onSend?: () => Promise<unknown>;
  /** Asks before the user leaves with changes. Then nobody leaves while they are being saved. */
  hasChanges?: () => boolean;
  /** Takes the place of going back. */
  onBack?: () => unknown;
  children: ReactNode;
}

export function FormPage({ title, button, buttonID, onSend, hasChanges, onBack, children }: Props) {
  const s = useStyles();
  const { isSending, send } = useSending(onSend);
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const fields = useRef<FieldView>(null);
  const show = (field: FieldView, reason: 'new' | 'wrong') => {
    if ((isSending || reason === 'new') && fields.current) field.measureLayout(fields.current, (_, top) => scroll.current?.scrollTo({ y: top }));
  };
  return (
    <AppBarPage
      title={title} leading={hasChanges ? <AppBarAskToBackButton hasChanges={hasChanges} isSending={isSending} /> : <AppBarBackButton onBack={onBack} />}
      barLast bottomBar={<ButtonBar><QmButton testID={buttonID} text={button} onTap={send} loading={isSending} /></ButtonBar>}
    >
      <ScrollView ref={scroll} keyboardShouldPersistTaps="handled">
        <View ref={fields} style={[s.fields, isSending && s.sending]}>
          <FormContext value={{ show, send: isSending ? undefined : send }}>{children}</FormContext>
        </View>
      </ScrollView>
    </AppBarPage>
  );
}

const useStyles = makeStyles(() => ({
  fields: { paddingHorizontal: 20, paddingTop: 10, paddingBottom: 20, gap: 10 },
  sending: { pointerEvents: 'none' },
}));
