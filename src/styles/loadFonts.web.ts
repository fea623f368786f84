/// <reference types="expo/types/metro-require" />
import ranges from '@fontsource/source-sans-pro/unicode.json';
import { fonts } from './fonts';
import type * as phone from './loadFonts';

const files = require.context('../../node_modules/@fontsource/source-sans-pro/files', false, /-(400|600|700|900)-normal\.woff2$/);
const weights = { 400: fonts.regular, 600: fonts.semiBold, 700: fonts.bold, 900: fonts.black };

const face = (family: string, weight: string, [script, range]: [string, string]) =>
  `@font-face { font-family: "${family}"; src: url("${files(`./source-sans-pro-${script}-${weight}-normal.woff2`)}"); unicode-range: ${range} }`;

/** A font has a file for each script, such as Cyrillic: the browser loads those whose letters it shows. */
export const loadFonts: typeof phone.loadFonts = async () => {
  const faces = Object.entries(weights).flatMap(([weight, family]) => Object.entries(ranges).map((range) => face(family, weight, range)));
  document.head.append(Object.assign(document.createElement('style'), { textContent: faces.join('\n') }));
};
