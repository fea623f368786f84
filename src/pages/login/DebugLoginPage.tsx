/*
 * Offers a plain form that signs in with a pasted access token. The text lives in the page's own
 * state until the button hands it to `AuthController`, which does the signing in. While that
 * controller is loading and not yet ready, a loading state takes the form's place.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, Text, TextInput } from 'react-native';
import { AuthController } from '../../global/session/AuthController';
import { find } from '../../navigation/scope';
import { makeStyles, useTheme } from '../../styles/theme';
import { QmButton } from '../../widgets/controls/buttons';
import { LoadingState } from '../../widgets/states/states';
import { LogoPage } from './LogoPage';

/** Signs developers in with an access token from elsewhere. Nothing in the app leads here. */
export const DebugLoginPage = observer(() => {
  const s = useStyles();
  const { colors } = useTheme();
  const [token, setToken] = useState('');
  const auth = find(AuthController);
  // Stands below the hooks because React needs the same ones at each render. The token is kept in
  // this component, so it is still there when the form comes back.
  if (auth.isLoading && !auth.isReady) return <LogoPage><LoadingState /></LogoPage>;
  return (
    <LogoPage>
      <ScrollView contentContainerStyle={s.page} keyboardShouldPersistTaps="handled">
        <Text role="heading" style={s.title}>Login with Access Token</Text>
        <TextInput
          aria-label="Access token" placeholder="Debug Access Token here..." placeholderTextColor={colors.slathe_pidgeon}
          autoCapitalize="none" value={token} onChangeText={setToken} style={s.input}
        />
        <QmButton text="Access Token Login" onTap={() => auth.loginAccessToken(token)} />
        <Text role="heading" style={s.title}>Debug logins</Text>
      </ScrollView>
    </LogoPage>
  );
});

const useStyles = makeStyles((t) => ({
  page: { padding: 24, gap: 24 },
  title: t.text.header1,
  input: { ...t.text.textInput, ...t.widget.formInputDecoration },
}));
