/*
 * Starts the app and renders its root. start prepares theme, services and session in sequence and
 * returns a promise for languages, fonts and the first views; App renders nothing until that is
 * fulfilled, then hides the splash screen. The providers wrap the navigator from the outside in,
 * so that pages and overlays find gestures, safe area, language and theme above them. A change of
 * the phone's region later runs setLocale again without restarting the rest.
 */
import { DefaultTheme } from '@react-navigation/native';
import { hide, preventAutoHideAsync } from 'expo-splash-screen';
import { runInAction } from 'mobx';
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { display } from '../format/display';
import { ErrorController } from '../global/reporting/ErrorController';
import { AuthController } from '../global/session/AuthController';
import { initBeforeAppStart, registerServices } from '../global/services';
import { SettingsService } from '../global/settings/SettingsService';
import { setLanguages } from '../l10n';
import { LocaleContext } from '../l10n/LocaleContext';
import { RootNavigator } from '../navigation/Navigator';
import { find, observed, register } from '../navigation/scope';
import { showStacks } from '../navigation/stack';
import { fetchInIdle, fetchView } from '../navigation/views';
import { GestureRoot } from '../platform/gestureRoot';
import { isHour24, preferredLanguages, useRegion } from '../platform/languages';
import { loadFonts } from '../styles/loadFonts';
import { AppTheme, useTheme } from '../styles/theme';
import { ThemeController } from '../styles/ThemeController';
import { OverlayHost, overlaysView } from '../widgets/overlay/OverlayHost';
import { LoadingState } from '../widgets/states/states';
import { PageFailure } from './PageFailure';
import { pages } from './pages';

// Runs as the module loads, before any rendering, so that the splash screen stays up until hide is
// called.
void preventAutoHideAsync();

/** All that the first page needs, in its fixed order. The session is on its way while fonts and pages load. */
function start(): Promise<unknown> {
  showStacks();
  const locale = setLocale();
  initBeforeAppStart();
  const theme = register(ThemeController, observed(new ThemeController()));
  // SettingsService is looked up here before registerServices runs, so it must be findable once
  // initBeforeAppStart has returned.
  theme.setThemeMode(find(SettingsService).themeMode);
  display.report = (error) => find(ErrorController).captureException(error);
  registerServices();
  // With a stored token the main pages begin to load early, but the returned promise doesn't wait
  // for them.
  if (find(SettingsService).oAuthToken) [pages.main, pages.dashboard].forEach(fetchView);
  const loaded = Promise.all([locale, loadFonts(), ...[pages.splash, pages.login].map(fetchView)]);
  // The session isn't part of the returned promise either: a slow sign-in doesn't hold back the
  // first page.
  find(AuthController).start();
  return loaded;
}

function setLocale(): Promise<void> {
  let hour24: boolean | undefined;
  runInAction(() => {
    // Each call of setLocale installs a function with an empty cache: the phone is asked at the
    // first use, and its answer is kept until the next call.
    display.hour24 = () => (hour24 ??= isHour24());
  });
  return setLanguages(preferredLanguages());
}

/** Follows the languages and the clock of the phone, which its user can change while the app runs. */
function AppLocale({ children }: { children: ReactNode }) {
  const region = useRegion();
  // Starts equal to the region, so the first rendering doesn't repeat the setLocale call that
  // start has made. Later it lags behind until the new texts are loaded.
  const [shown, setShown] = useState(region);
  useEffect(() => {
    // All that is open keeps what it holds, and reads its texts again once those of the new language are there.
    if (region !== shown) void setLocale().then(() => setShown(region));
  }, [region, shown]);
  return <LocaleContext value={shown}>{children}</LocaleContext>;
}

const waiting = <LoadingState />;

function Routes() {
  const { dark, colors } = useTheme();
  // Keeps the same theme object until the mode or the colours change, so other renderings don't
  // hand the navigator a new one.
  const theme = useMemo(() => ({ ...DefaultTheme, dark, colors: { ...DefaultTheme.colors, background: colors.cloud_bunker } }), [dark, colors]);
  return <RootNavigator pages={pages} theme={theme} failure={PageFailure} waiting={waiting} />;
}

export function App() {
  // The function itself is passed, not its result: React calls it for the first rendering, and
  // later ones get the same promise back.
  const [loaded] = useState(start);
  const [ready, setReady] = useState(false);
  useEffect(() => void loaded.then(() => setReady(true)), [loaded]);
  useEffect(() => {
    if (!ready) return;
    // Effects run after the tree has been rendered, so the splash screen doesn't give way to the
    // empty result below.
    hide();
    void fetchInIdle([overlaysView]);
    // The overlays are fetched right away, the views of all pages only three seconds later, apart
    // from the work of the first page.
    setTimeout(() => void fetchInIdle(Object.values(pages)), 3_000);
  }, [ready]);
  if (!ready) return null;
  return (
    <GestureRoot style={styles.fill}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <AppLocale>
          <AppTheme>
            <OverlayHost>
              <Routes />
            </OverlayHost>
          </AppTheme>
        </AppLocale>
      </SafeAreaProvider>
    </GestureRoot>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
