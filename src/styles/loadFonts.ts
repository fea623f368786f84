import { loadAsync } from 'expo-font';
import { fonts } from './fonts';

/** Loads the fonts. Texts that show before have another, and one that fails to load has a stand-in. */
export const loadFonts = (): Promise<void> =>
  loadAsync({
    [fonts.regular]: require('@expo-google-fonts/source-sans-pro/SourceSansPro_400Regular.ttf'),
    [fonts.semiBold]: require('@expo-google-fonts/source-sans-pro/SourceSansPro_600SemiBold.ttf'),
    [fonts.bold]: require('@expo-google-fonts/source-sans-pro/SourceSansPro_700Bold.ttf'),
    [fonts.black]: require('@expo-google-fonts/source-sans-pro/SourceSansPro_900Black.ttf'),
  }).catch(() => {});
