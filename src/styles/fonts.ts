/** One family for each weight, and never a `fontWeight` beside it: a phone finds the file by the family's name alone. */
export const fonts = {
  regular: 'SourceSansPro-Regular',
  semiBold: 'SourceSansPro-SemiBold',
  bold: 'SourceSansPro-Bold',
  black: 'SourceSansPro-Black',
} as const;

/** What expo-font loads before the first page. */
export const fontFiles = {
  [fonts.regular]: require('@expo-google-fonts/source-sans-pro/SourceSansPro_400Regular.ttf'),
  [fonts.semiBold]: require('@expo-google-fonts/source-sans-pro/SourceSansPro_600SemiBold.ttf'),
  [fonts.bold]: require('@expo-google-fonts/source-sans-pro/SourceSansPro_700Bold.ttf'),
  [fonts.black]: require('@expo-google-fonts/source-sans-pro/SourceSansPro_900Black.ttf'),
};
