import { observer } from 'mobx-react-lite';
import { type ComponentType } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AuthController } from '../../global/session/AuthController';
import { RemoteConfigController } from '../../global/settings/RemoteConfigController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { QmButton, SignUpButton } from '../../widgets/controls/buttons';
import { InfinityViewPager } from '../../widgets/motion/InfinityViewPager';

/** Welcomes who isn't signed in. */
export function LoginStartPage() {
  const s = useStyles();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[s.page, { paddingTop: 48 + top, paddingBottom: 24 + bottom }]}>
      <QmAssets.qmLogo />
      <InfinityViewPager>
        <Slide picture={QmAssets.welcomeToQuillmere} title={strings.loginScreenMarketingHeadline} text={strings.loginScreenMarketingDescription} />
        <Slide picture={QmAssets.getYourBusinessOnline} title={strings.loginScreenMarketingHeadline1} text={strings.loginScreenMarketingDescription1} />
        <Slide picture={QmAssets.growYourAudience} title={strings.loginScreenMarketingHeadline2} text={strings.loginScreenMarketingDescription2} />
        <Slide picture={QmAssets.engageWithCustomers} title={strings.loginScreenMarketingHeadline3} text={strings.loginScreenMarketingDescription3} />
        <Slide picture={QmAssets.boosOnlineSales} title={strings.loginScreenMarketingHeadline4} text={strings.loginScreenMarketingDescription4} />
      </InfinityViewPager>
      <View style={s.buttons}>
        <QmButton testID="firstScreenLoginButton" text={strings.login} onTap={() => void Navigation.loginMethod.push()} />
        <SignUp />
      </View>
    </View>
  );
}

/** Leads to the sign-up while the service offers one. */
export const SignUp = observer(() => {
  const s = useStyles();
  return (
    <View style={s.signUp}>
      <SignUpButton enabled={find(RemoteConfigController).createAccountEnabled} onTap={find(AuthController).openCreateAccount} />
    </View>
  );
});

function Slide({ picture: Picture, title, text }: { picture: ComponentType; title: string; text: string }) {
  const s = useStyles();
  return (
    <ScrollView contentContainerStyle={s.slide}>
      <Picture />
      <Text role="heading" style={s.title}>{title}</Text>
      <Text style={s.text}>{text}</Text>
    </ScrollView>
  );
}

const useStyles = makeStyles((t) => ({
  page: { flex: 1, alignItems: 'center', backgroundColor: t.colors.cloud_bunker },
  slide: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 36, paddingVertical: 16 },
  title: { ...t.text.header1, textAlign: 'center', marginTop: 32 },
  text: { ...t.text.bodyText2, fontSize: 15, lineHeight: 23, textAlign: 'center', marginTop: 12 },
  signUp: { alignItems: 'center' },
  buttons: { alignSelf: 'stretch', gap: 8, paddingHorizontal: 36, paddingTop: 28 },
}));
