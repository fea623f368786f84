/*
 * Draws the state of the shared AuthController: a loading view, an error with two ways out, or
 * nothing. As an observer it redraws when that state changes. What a refresh does is left to the
 * caller, since a start and a sign-in are repeated in different ways.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AuthController } from '../../global/session/AuthController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { QmButton, QmTextButton } from '../../widgets/controls/buttons';
import { LoadingState } from '../../widgets/states/states';

/** How a sign-in or a start gets on: it waits, or it has failed and can be tried again or given up. */
export const SplashWidget = observer(({ onRefresh }: { onRefresh: () => void }) => {
  const s = useStyles();
  // Added to the padding of the page: an inset of 34 gives 58 below the last button.
  const { bottom } = useSafeAreaInsets();
  // The button gets logout as a bare function, so it has to work without being called on the
  // controller.
  const { hasError, isLoading, logout } = find(AuthController);
  // An error goes before loading: with both set, the error view shows.
  if (!hasError) return isLoading ? <LoadingState /> : null;
  return (
    <ScrollView contentContainerStyle={[s.page, { paddingBottom: 24 + bottom }]}>
      <View style={s.middle}>
        <QmAssets.errorGhost />
        <Text role="alert" style={s.text}>{strings.itLooksLikeIssue}</Text>
      </View>
      <QmButton text={strings.refresh} onTap={onRefresh} />
      <View style={s.logout}><QmTextButton text={strings.logOut} onTap={logout} /></View>
    </ScrollView>
  );
});

const useStyles = makeStyles((t) => ({
  page: { flexGrow: 1, padding: 24 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, paddingBottom: 24 },
  text: { ...t.text.bodyText2, fontSize: 15, lineHeight: 25, textAlign: 'center' },
  logout: { alignItems: 'center', paddingTop: 16 },
}));
