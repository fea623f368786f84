import { DefaultTheme } from '@react-navigation/native';
import { loadAsync } from 'expo-font';
import { useCalendars, useLocales } from 'expo-localization';
import { hide, preventAutoHideAsync } from 'expo-splash-screen';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { display } from '../format/display';
import { ErrorController } from '../global/reporting/ErrorController';
import { initBeforeAppStart, registerServices } from '../global/services';
import { SettingsService } from '../global/settings/SettingsService';
import { setLanguages } from '../l10n';
import { RootNavigator } from '../navigation/Navigator';
import { find, observed, register } from '../navigation/scope';
import { fetchView } from '../navigation/views';
import { preferredLanguages } from '../platform/languages';
import { fontFiles } from '../styles/fonts';
import { AppTheme, useTheme } from '../styles/theme';
import { ThemeController } from '../styles/ThemeController';
import { OverlayHost } from '../widgets/overlay/OverlayHost';
import { PageFailure } from './PageFailure';
import { pages } from './pages';

void preventAutoHideAsync();

/** All that the first page needs, in its fixed order. Nothing here waits for the network. */
function start() {
  initBeforeAppStart();
  const theme = register(ThemeController, observed(new ThemeController()));
  theme.setThemeMode(find(SettingsService).themeMode);
  display.report = (error) => find(ErrorController).captureException(error);
  registerServices();
}

/** The fonts, and the pages that the start leads to. What fails to load has a stand-in. */
async function loadFirst() {
  const next = find(SettingsService).oAuthToken ? [pages.main, pages.dashboard] : [pages.login];
  await Promise.allSettled([loadAsync(fontFiles), ...[pages.splash, ...next].map(fetchView)]);
}

function setLocale(hour24: boolean) {
  setLanguages(preferredLanguages());
  display.hour24 = hour24;
}

/** The languages and the clock of the phone, which its user can change while the app runs. */
function useLocale(): string {
  const hour24 = useCalendars()[0]?.uses24hourClock ?? false;
  const languages = useLocales().map(({ languageTag }) => languageTag).join();
  // Before the pages below read their texts.
  return useMemo(() => {
    setLocale(hour24);
    return `${languages} ${hour24}`;
  }, [hour24, languages]);
}

function Routes() {
  const { dark, colors } = useTheme();
  const theme = useMemo(() => ({ ...DefaultTheme, dark, colors: { ...DefaultTheme.colors, background: colors.cloud_bunker } }), [dark, colors]);
  return <RootNavigator pages={pages} first="splash" theme={theme} failure={PageFailure} locale={useLocale()} />;
}

export function App() {
  useState(start);
  const [ready, setReady] = useState(false);
  useEffect(() => void loadFirst().then(() => setReady(true)), []);
  useEffect(() => {
    if (ready) hide();
  }, [ready]);
  if (!ready) return null;
  return (
    <GestureHandlerRootView style={styles.fill}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <AppTheme>
          <OverlayHost>
            <Routes />
          </OverlayHost>
        </AppTheme>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
