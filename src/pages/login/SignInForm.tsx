import { type ComponentType, useState } from 'react';
import { ScrollView, type TextInputProps, View } from 'react-native';
import { makeStyles } from '../../styles/theme';
import type { Bound } from '../../widgets/controls/bound';
import { QmButton } from '../../widgets/controls/buttons';
import { QmTextField } from '../../widgets/controls/fields';
import { AppBarPage } from '../../widgets/page/appBars';

interface Props extends Pick<TextInputProps, 'keyboardType' | 'autoComplete' | 'placeholder'> {
  title: string;
  picture: ComponentType<{ width: number }>;
  /** Says what to type. */
  label: string;
  text: Bound<string>;
  error?: string;
  button: string;
  /** Undefined while what is typed can't be sent. */
  onSend?: () => void;
  loading?: boolean;
}

/** A page that asks for one thing and sends it. */
export function SignInForm({ title, picture: Picture, button, onSend, loading, ...field }: Props) {
  const s = useStyles();
  const [room, setRoom] = useState(Infinity);
  return (
    <AppBarPage title={title}>
      <ScrollView
        contentContainerStyle={s.page} keyboardShouldPersistTaps="handled" onLayout={(event) => setRoom(event.nativeEvent.layout.height)}
      >
        {/* The keyboard of a small phone leaves room for the field and the button only. */}
        {room > 440 ? <View style={s.picture}><Picture width={240} /></View> : <View style={s.top} />}
        <View style={s.field}>
          <QmTextField
            {...field} labelStyle={s.label} autoFocus autoCorrect={false} autoCapitalize="none"
            returnKeyType="go" onSubmitEditing={loading ? undefined : onSend}
          />
        </View>
        <QmButton text={button} onTap={onSend} loading={loading} />
      </ScrollView>
    </AppBarPage>
  );
}

const useStyles = makeStyles((t) => ({
  page: { flexGrow: 1, paddingHorizontal: 24, paddingBottom: 32 },
  picture: { alignItems: 'center', paddingTop: 24, paddingBottom: 36 },
  top: { height: 24 },
  // Leaves room for an error, which then doesn't move the button.
  field: { minHeight: 140 },
  label: { fontSize: 14, lineHeight: 20, color: t.colors.slathe_lightSlathe, marginBottom: 6 },
}));
