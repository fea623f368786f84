/**
 * Holds the app's colours as pairs for the light and the dark theme, beside a set that both themes
 * share, and flattens them into one object of CSS strings for the theme asked for. The text and
 * widget styles are built from that object, so they have to be built again when the theme changes.
 * Gradients are kept as ready strings; at 180deg they run downwards, from the first colour to the
 * second.
 */
const gradient = (top: string, bottom: string) => `linear-gradient(180deg, ${top}, ${bottom})`;

// Each row: the colour in the light theme, then in the dark one. The names say the same in words.
const palette = {
  graphite_white: ['#202730', '#FFFFFF'],
  cloud_bunker: ['#F2F4F7', '#161A21'],
  slathe_lightSlathe: ['#4D5C70', '#7990A1'],
  slathe_pidgeon: ['#4D5C70', '#ABBCC9'],
  silver_slathe: ['#D3D5D9', '#4D5C70'],
  see_dodgerBlue: ['#00A2FF', '#33B7FD'],
  white_graphite: ['#FFFFFF', '#202730'],
  sky_dodgerBlue: ['#00BAFF', '#33B7FD'],
  white_black: ['#FFFFFF', '#000000'],
  sky_azure: ['#00BAFF', '#0089FF'],
  fog_ebonyClay: ['#E9EEF5', '#202A36'],
  black_white: ['#000000', '#FFFFFF'],
  fog_slathe: ['#E9EEF5', '#4D5C70'],
  light_mirage: ['#F5F7FA', '#1A2027'],
  pidgeon_black: ['#ABBCC9', '#000000'],

  // Shadows and see-through colours; the last two digits are the opacity.
  fabShadowColor: ['#7990A141', '#000000B2'],
  shadowColor: ['#00000033', '#FFFFFF1A'],
  timerShadow: ['#7990A11A', '#0000004D'],
  lineTabShadowColor: ['#FFFFFF', '#FFFFFF19'],
  checkbox_inner_shadow_outline_off: ['#7990A166', '#000000B3'],
  checkbox_inner_shadow_outline_on: ['#20ABDF', '#006DCB'],
  switchOff: ['#C8C8C8C3', '#FFFFFFB2'],
  graphite_white_50: ['#20273080', '#FFFFFF80'],

  // Gradients, for `backgroundImage`.
  buttonBlue: [gradient('#00A2FF', '#33CCFD'), gradient('#0089FF', '#33B7FD')],
  buttonBlueHover: [gradient('#33CCFD', '#40CBFF'), gradient('#0780E6', '#059CED')],
  circleGradient: [gradient('#00BAFF', '#00BAFF'), gradient('#0089FF', '#33B7FD')],
  progressLine: [gradient('#33CCFD', '#00A2FF'), gradient('#33B7FD', '#0089FF')],
  timerInnerGradient: [
    'radial-gradient(circle closest-side, #E9EEF5 90%, #E3E8EF 100%)',
    'radial-gradient(circle closest-side, #4D5C70 65%, #323B49 100%)',
  ],
} as const;

/** The same in both themes. */
const fixed = {
  white: '#FFFFFF',
  lightSlathe_lightSlathe: '#7990A1',
  cloudColor: '#F2F4F7',
  redColor: '#F62F36',
  greenColor: '#00C662',
  sun_sun: '#FFEA00',
  graphite_graphite: '#202730',
  tanHide_tanHide: '#F8A14A',
  corious_corious: '#1887E8',
  lima_lima: '#91BF1A',
  grenadier_grenadier: '#D43900',
  pinkBreeze_pinkBreeze: '#FFECE5',
  weakGreen_weakGreen: '#F0F8DA',
  mango_mango: '#F8CA4E',
  cornFlowerB_cornFlowerB: '#8371FE',
  java_java: '#21CABC',
} as const;

/**
 * The names come from the two tables, so a new row there is a new colour here without further
 * work.
 */
export type QmColors = Readonly<Record<keyof typeof palette | keyof typeof fixed, string>>;

export function qmColors(dark: boolean): QmColors {
  // The order within a pair counts: `graphite_white` gives #202730 when `dark` is false and
  // #FFFFFF when it is true.
  const chosen = Object.entries(palette).map(([name, [light, night]]) => [name, dark ? night : light]);
  // `Object.fromEntries` forgets which names it was given, hence the cast. The themed colours are
  // spread last and would win over a fixed one of the same name.
  return { ...fixed, ...(Object.fromEntries(chosen) as Record<keyof typeof palette, string>) };
}
