import { type ComponentType, useState } from 'react';
import { ScrollView, Text, TextInput, type TextInputProps, View } from 'react-native';
import { makeStyles, useTheme } from '../../styles/theme';
import { AppBarPage } from '../../widgets/appBars';
import { QmButton } from '../../widgets/buttons';

interface Props extends Pick<TextInputProps, 'keyboardType' | 'autoComplete' | 'placeholder'> {
  title: string;
  picture: ComponentType<{ width: number }>;
  /** Says what to type. */
  label: string;
  value: string;
  onChange: (text: string) => void;
  error?: string;
  button: string;
  /** Undefined while what is typed can't be sent. */
  onSend?: () => void;
  loading?: boolean;
}

/** A page that asks for one thing and sends it. */
export function SignInForm({ title, picture: Picture, label, value, onChange, error, button, onSend, loading, ...input }: Props) {
  const s = useStyles();
  const { colors } = useTheme();
  const [focused, setFocused] = useState(false);
  const line = error !== undefined ? colors.redColor : focused ? colors.see_dodgerBlue : colors.silver_slathe;
  return (
    <AppBarPage title={title}>
      <ScrollView contentContainerStyle={s.page} keyboardShouldPersistTaps="handled">
        <View style={s.picture}><Picture width={240} /></View>
        <Text style={s.label}>{label}</Text>
        <TextInput
          {...input} aria-label={label} value={value} onChangeText={onChange} autoFocus autoCorrect={false} autoCapitalize="none"
          returnKeyType="go" onSubmitEditing={loading ? undefined : onSend} onFocus={() => setFocused(true)} onBlur={() => setFocused(false)}
          placeholderTextColor={colors.slathe_pidgeon} style={[s.input, { borderColor: line }]}
        />
        <Text role="alert" style={s.error}>{error}</Text>
        <QmButton text={button} onTap={onSend} loading={loading} />
      </ScrollView>
    </AppBarPage>
  );
}

const useStyles = makeStyles((t) => ({
  page: { flexGrow: 1, paddingHorizontal: 24, paddingBottom: 32 },
  picture: { alignItems: 'center', paddingTop: 24, paddingBottom: 40 },
  label: { ...t.text.bodyText4, fontSize: 14, lineHeight: 20, color: t.colors.slathe_lightSlathe },
  input: { ...t.text.textInput, ...t.widget.formInputDecoration, fontSize: 18, marginTop: 8, outlineStyle: 'solid', outlineWidth: 0 },
  error: { ...t.text.bodyText4, lineHeight: 18, minHeight: 36, marginTop: 6, marginBottom: 20, color: t.colors.redColor },
}));
