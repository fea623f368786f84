/*
 * Greets signed-out users with a row of marketing slides above the login and sign-up buttons. The
 * slides first show as a plain view with dots, so the page needn't wait for the swiping pager,
 * which is loaded once the app is idle. When it arrives it takes over from the slide on show.
 * `SignUp` is exported because the page of sign-in methods shows it too.
 */
import { observer } from 'mobx-react-lite';
import { type ComponentType, createElement, useState } from 'react';
import { ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AuthController } from '../../global/session/AuthController';
import { RemoteConfigController } from '../../global/settings/RemoteConfigController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { idle, useView } from '../../navigation/views';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { QmButton, SignUpButton } from '../../widgets/controls/buttons';
import { PagerDots } from '../../widgets/motion/PagerDots';

/** Welcomes who isn't signed in. */
export function LoginStartPage() {
  const s = useStyles();
  // The insets are added to the fixed padding: with a top inset of 44 the content starts at 92.
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={[s.page, { paddingTop: 48 + top, paddingBottom: 24 + bottom }]}>
      <QmAssets.qmLogo />
      <Slides />
      <View style={s.buttons}>
        <QmButton testID="firstScreenLoginButton" text={strings.login} onTap={() => void Navigation.loginMethod.push()} />
        <SignUp />
      </View>
    </View>
  );
}

/** Leads to the sign-up while the service offers one. */
export const SignUp = observer(() => {
  // Needs `observer`, as `createAccountEnabled` may change while the page is open.
  const s = useStyles();
  return (
    <View style={s.signUp}>
      <SignUpButton enabled={find(RemoteConfigController).createAccountEnabled} onTap={find(AuthController).openCreateAccount} />
    </View>
  );
});

/** The page shows without what follows the finger: that comes right after. */
const pager = () => idle().then(() => import('../../widgets/motion/InfinityViewPager')).then((m) => m.InfinityViewPager);

function Slides() {
  const s = useStyles();
  const { width } = useWindowDimensions();
  // Changed by the dots until the pager is there, then used as its starting slide.
  const [index, setIndex] = useState(0);
  const Pager = useView(pager);
  // The titles serve as React keys, so they have to differ in every language.
  const slides = ([
    [QmAssets.welcomeToQuillmere, strings.loginScreenMarketingHeadline, strings.loginScreenMarketingDescription],
    [QmAssets.getYourBusinessOnline, strings.loginScreenMarketingHeadline1, strings.loginScreenMarketingDescription1],
    [QmAssets.growYourAudience, strings.loginScreenMarketingHeadline2, strings.loginScreenMarketingDescription2],
    [QmAssets.engageWithCustomers, strings.loginScreenMarketingHeadline3, strings.loginScreenMarketingDescription3],
    [QmAssets.boosOnlineSales, strings.loginScreenMarketingHeadline4, strings.loginScreenMarketingDescription4],
  ] as const).map(([picture, title, text]) => <Slide key={title} picture={picture} title={title} text={text} />);
  // Passes on the current slide and the window's width, so a user who has tapped to the third
  // slide (`index` 2) isn't sent back to the first.
  if (Pager) return createElement(Pager, { from: { index, width } }, slides);
  return (
    <View style={s.slides}>
      {slides[index]}
      <PagerDots count={slides.length} current={index} onTap={setIndex} />
    </View>
  );
}

/**
 * `picture` is renamed because JSX takes a tag in small letters for a built-in element. The slide
 * scrolls, so long texts still fit on small screens.
 */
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
  slides: { flex: 1, alignSelf: 'stretch' },
  slide: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 36, paddingVertical: 16 },
  title: { ...t.text.header1, textAlign: 'center', marginTop: 32 },
  text: { ...t.text.bodyText2, fontSize: 15, lineHeight: 23, textAlign: 'center', marginTop: 12 },
  signUp: { alignItems: 'center' },
  buttons: { alignSelf: 'stretch', gap: 8, paddingHorizontal: 36, paddingTop: 28 },
}));
