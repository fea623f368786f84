/// <reference types="expo/types/metro-require" />
import ranges from '@fontsource/source-sans-pro/unicode.json';
import { fonts } from './fonts';
import type * as phone from './loadFonts';

const files = require.context('../../node_modules/@fontsource/source-sans-pro/files', false, /-(400|600|700|900)-normal\.woff2$/);
const weights = { 400: fonts.regular, 600: fonts.semiBold, 700: fonts.bold, 900: fonts.black };

/** A font has a file for each script, such as Cyrillic: the browser loads those whose letters it shows. */
export const loadFonts: typeof phone.loadFonts = async () => {
  for (const [weight, family] of Object.entries(weights))
    for (const [script, unicodeRange] of Object.entries(ranges))
      document.fonts.add(new FontFace(family, `url(${files(`./source-sans-pro-${script}-${weight}-normal.woff2`)})`, { unicodeRange }));
};
