// How a view gets its looks: colours, text styles and decorations of the theme that it stands in.
//   const useStyles = makeStyles((t) => ({ title: { ...t.text.header3, color: t.colors.see_dodgerBlue } }));
//   const s = useStyles();  <Text style={s.title}>…</Text>
import { createContext, useContext, useEffect, type ReactNode } from 'react';
import { Appearance, Platform, StatusBar, StyleSheet, useColorScheme } from 'react-native';
import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';
import { NavigationBar } from 'expo-navigation-bar';
import { observer } from 'mobx-react-lite';
import { LocaleContext } from '../l10n/LocaleContext';
import { find } from '../navigation/scope';
import { qmColors, type QmColors } from './QmColors';
import { qmTextStyles, type QmTextStyles } from './QmTextStyles';
import { qmWidgetStyles, type QmWidgetStyles } from './QmWidgetStyles';
import { ThemeController } from './ThemeController';

export interface Theme {
  readonly dark: boolean;
  readonly colors: QmColors;
  readonly text: QmTextStyles;
  readonly widget: QmWidgetStyles;
}

function theme(dark: boolean): Theme {
  const colors = qmColors(dark);
  return { dark, colors, text: qmTextStyles(colors), widget: qmWidgetStyles(colors) };
}

export const lightTheme = theme(false);
export const darkTheme = theme(true);

const ThemeContext = createContext(lightTheme);

export function useTheme() {
  // Nearly every view with a text asks for its looks.
  useContext(LocaleContext);
  return useContext(ThemeContext);
}

/** A part of a page that keeps one look whatever the app's is. */
export const ThemeScope = ({ theme: own, children }: { theme: Theme; children: ReactNode }) => (
  <ThemeContext value={own}>{children}</ThemeContext>
);

/** Stands around the whole app: follows the chosen look or the phone's, and colours the system's bars after it. */
export const AppTheme = observer(({ children }: { children: ReactNode }) => {
  const mode = find(ThemeController).themeMode;
  const device = useColorScheme();
  const own = (mode === 'system' ? device : mode) === 'dark' ? darkTheme : lightTheme;

  useEffect(() => {
    if (Platform.OS === 'web') {
      document.documentElement.style.colorScheme = own.dark ? 'dark' : 'light';
      document.body.style.backgroundColor = own.colors.cloud_bunker;
    } else {
      NavigationBar.setStyle(own.dark ? 'light' : 'dark');
    }
  }, [own]);
  // The system's own dialogs and pickers follow the choice as well.
  useEffect(() => {
    if (Platform.OS !== 'web') Appearance.setColorScheme(mode === 'system' ? 'auto' : mode);
  }, [mode]);

  return (
    <ThemeScope theme={own}>
      <StatusBar barStyle={own.dark ? 'light-content' : 'dark-content'} />
      {children}
    </ThemeScope>
  );
});

type Style = ViewStyle | TextStyle | ImageStyle;

/** Made once for each theme, never per render. */
export function makeStyles<const S extends Record<string, Style>>(make: (t: Theme) => S): () => S {
  const made = new Map<Theme, S>();
  return () => {
    const t = useTheme();
    let styles = made.get(t);
    if (!styles) made.set(t, (styles = StyleSheet.create(make(t) as never) as S));
    return styles;
  };
}
