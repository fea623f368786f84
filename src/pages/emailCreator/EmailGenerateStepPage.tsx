/*
 * Fills the screen with a heading and a spinner while EmailGenerateStepController does the work.
 * The page reads nothing back from the controller, which leaves by itself once there is a message
 * or a problem. Until then both the back action and the check for unsaved input are set to keep
 * the user here.
 */
import { ActivityIndicator, Text, View } from 'react-native';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../navigation/page';
import { useUnsaved } from '../../navigation/unsaved';
import { makeStyles, useTheme } from '../../styles/theme';
import { usePageTitle } from '../../widgets/overlay/pageFocus';
import { useOwnBack } from '../../widgets/page/appBars';
import { EmailGenerateStepController } from './EmailGenerateStepController';

const stay = () => {};

/** Shows that a message is being written. The user can't leave it. */
export function EmailGenerateStepPage() {
  const s = useStyles();
  const { colors } = useTheme();
  const wish = useArgs(Navigation.emailCreatorGenerateStepPage);
  const { key } = useRoute();
  // The route key lets the controller tell whether this very page is on top, and go back from it
  // and no other.
  useController(EmailGenerateStepController, () => new EmailGenerateStepController(wish, key));
  useOwnBack(stay);
  useUnsaved(() => true);
  return (
    <View style={s.page}>
      <Text ref={usePageTitle()} role="heading" aria-level={1} style={s.text}>{strings.gettingYourEmailReady}</Text>
      <ActivityIndicator size={36} color={colors.see_dodgerBlue} />
    </View>
  );
}

const useStyles = makeStyles((t) => ({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 20, backgroundColor: t.colors.cloud_bunker },
  text: { ...t.text.toneBlockTitle, fontSize: 18, marginVertical: 80, textAlign: 'center' },
}));
