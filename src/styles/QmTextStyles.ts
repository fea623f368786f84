/*
 * Builds the text styles of one theme from its colours. Weight is chosen through the font family,
 * not through `fontWeight`, so a view that wants bolder text has to change `fontFamily`. Where
 * letter spacing is set it is a hundredth of the font size, as 0.14 for 14, except in `header1`,
 * where it is two hundredths: 0.48 for 24. A view that changes `fontSize` should therefore bring
 * its own `letterSpacing`. No style sets a line height.
 */
import { fonts } from './fonts';
import type { QmColors } from './QmColors';

/** The type scale. A view that needs another colour or line height adds it: `{ ...text.bodyText2, lineHeight: 20 }`. */
export const qmTextStyles = (c: QmColors) => ({
  header1: { fontFamily: fonts.black, fontSize: 24, letterSpacing: 0.48, color: c.graphite_white },
  header2: { fontFamily: fonts.bold, fontSize: 18, letterSpacing: 0.18, color: c.graphite_white },
  header3: { fontFamily: fonts.semiBold, fontSize: 16, letterSpacing: 0.16, color: c.graphite_white },
  header4: { fontFamily: fonts.semiBold, fontSize: 14, letterSpacing: 0.14, color: c.graphite_white },
  bodyText1: { fontFamily: fonts.bold, fontSize: 14, letterSpacing: 0.14, color: c.lightSlathe_lightSlathe },
  bodyText1SB: { fontFamily: fonts.semiBold, fontSize: 14, letterSpacing: 0.14, color: c.graphite_white },
  bodyText2: { fontFamily: fonts.semiBold, fontSize: 13, letterSpacing: 0.13, color: c.slathe_lightSlathe },
  /** Has no colour of its own. */
  bodyText3: { fontFamily: fonts.bold, fontSize: 12, letterSpacing: 0.12 },
  bodyText4: { fontFamily: fonts.semiBold, fontSize: 12, letterSpacing: 0.12, color: c.slathe_pidgeon },
  bodyText5: { fontFamily: fonts.regular, fontSize: 12, letterSpacing: 0.12, color: c.graphite_white },
  bodyText6: { fontFamily: fonts.regular, fontSize: 11, letterSpacing: 0.11, color: c.slathe_pidgeon },
  link1: { fontFamily: fonts.semiBold, fontSize: 12, letterSpacing: 0.12, color: c.see_dodgerBlue },
  number1: { fontFamily: fonts.bold, fontSize: 30, letterSpacing: 0.3, color: c.graphite_white },
  number2: { fontFamily: fonts.bold, fontSize: 22, letterSpacing: 0.22, color: c.graphite_white },
  number3: { fontFamily: fonts.bold, fontSize: 18, letterSpacing: 0.18, color: c.graphite_white },
  number4: { fontFamily: fonts.bold, fontSize: 13, letterSpacing: 0.13, color: c.graphite_white },
  tabName: { fontFamily: fonts.bold, fontSize: 16, letterSpacing: 0.16, color: c.graphite_white },
  toneBlockTitle: { fontFamily: fonts.semiBold, fontSize: 16, letterSpacing: 0.16, color: c.graphite_white },
  textInput: { fontFamily: fonts.semiBold, fontSize: 16, color: c.graphite_white },
  textInputPlaceholder: { fontFamily: fonts.regular, fontSize: 16, color: c.slathe_pidgeon },
  badge1: { fontFamily: fonts.semiBold, fontSize: 11, color: c.lightSlathe_lightSlathe },
});

/**
 * Taken from the function's result, so a style added above is known to its users at once. It also
 * keeps the gap in `bodyText3`: reading a colour from that style doesn't compile.
 */
export type QmTextStyles = ReturnType<typeof qmTextStyles>;
