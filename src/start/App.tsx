import { useFonts } from 'expo-font';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { DefaultTheme } from '@react-navigation/native';
import { useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { register } from '../navigation/scope';
import { observed } from '../navigation/scope';
import { RootNavigator } from '../navigation/Navigator';
import { AppTheme, useTheme } from '../styles/theme';
import { fontFiles } from '../styles/fonts';
import { ThemeController } from '../styles/ThemeController';
import { pages } from './pages';

register(ThemeController, observed(new ThemeController()));

function Routes() {
  const { dark, colors } = useTheme();
  const theme = useMemo(() => ({ ...DefaultTheme, dark, colors: { ...DefaultTheme.colors, background: colors.cloud_bunker } }), [dark, colors]);
  return <RootNavigator pages={pages} first="splash" theme={theme} />;
}

export function App() {
  const [loaded, failed] = useFonts(fontFiles);
  if (!loaded && !failed) return null;
  return (
    <GestureHandlerRootView style={styles.fill}>
      <SafeAreaProvider>
        <AppTheme>
          <Routes />
        </AppTheme>
      </SafeAreaProvider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
