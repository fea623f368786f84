/*
 * Lets the user choose between e-mail with password, a magic link and an enterprise domain, with
 * the sign-up below. Each choice just pushes its page, so this one stays on the stack and going
 * back returns to it.
 */
import { ScrollView, Text, View } from 'react-native';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { QmButton, QmSecondButton, QmTextButton } from '../../widgets/controls/buttons';
import { SignUp } from './LoginStartPage';
import { LogoPage } from './LogoPage';

/** The ways to sign in. */
export function LoginMethodPage() {
  const s = useStyles();
  const { colors } = useTheme();
  // `loginPageWebView` opens without an argument here; `LoginDomainPageController` pushes the same
  // page with a domain.
  return (
    <LogoPage>
      <ScrollView contentContainerStyle={s.page}>
        <View style={s.picture}><QmAssets.welcomeToQuillmere width={280} /></View>
        <QmButton testID="useEmailAndPasswordButton" text={strings.emailPasswordButtonText} onTap={() => void Navigation.loginPageWebView.push()} />
        <Text style={s.text}>{strings.emailPasswordButtonDescription}</Text>
        <View style={s.gap} />
        <QmSecondButton color={colors.cloud_bunker} text={strings.magicLinkButtonText} onTap={() => void Navigation.magicLink.push()} />
        <Text style={s.text}>{strings.magicLinkButtonDescription}</Text>
        <View style={s.links}>
          <QmTextButton text={strings.iHaveOrvexAccount} onTap={() => void Navigation.loginDomainPage.push()} />
          <SignUp />
        </View>
      </ScrollView>
    </LogoPage>
  );
}

/**
 * `flexGrow` on both `page` and `picture` gives the picture the spare height and so keeps the
 * buttons low; content taller than the screen scrolls.
 */
const useStyles = makeStyles((t) => ({
  page: { flexGrow: 1, paddingHorizontal: 36, paddingBottom: 24 },
  picture: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 24 },
  text: { ...t.text.bodyText5, fontSize: 13, lineHeight: 19, color: t.colors.slathe_lightSlathe, textAlign: 'center', marginTop: 12, paddingHorizontal: 20 },
  gap: { height: 32 },
  links: { alignItems: 'center', gap: 8, paddingTop: 40 },
}));
