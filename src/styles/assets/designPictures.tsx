// What the e-mail creator offers. A mail looks the same in both themes, so these keep the light one's colours.
import type { ReactNode } from 'react';
import { Path, Rect } from 'react-native-svg';
import { lightTheme, ThemeScope } from '../theme';
import { Bar, Lines, Page, Photo } from './shapes';

/**
 * `ThemeScope` hands the light theme to what is drawn inside it. The ground behind the page names
 * `lightTheme` directly, because its fill is worked out here, outside that scope.
 */
const Mail = ({ children }: { children: ReactNode }) => (
  <ThemeScope theme={lightTheme}>
    <Rect width={134} height={118.24} rx={6} fill={lightTheme.colors.fog_ebonyClay} />
    <Page at={[24, 12]} size={[86, 92]} round={5}>{children}</Page>
  </ThemeScope>
);

/**
 * The button is centred on the page: 25 + 18 is 43, half of 86.
 */
export const LayoutSingleColumn = () => (
  <Mail>
    <Photo at={[9, 9]} size={[68, 34]} />
    <Lines at={[9, 51]} widths={[68, 52]} />
    <Bar at={[25, 71]} width={36} height={12} fill="blue" />
  </Mail>
);

export const LayoutTextOnly = () => (
  <Mail>
    <Bar at={[9, 11]} width={40} height={6} fill="ink" />
    <Lines at={[9, 26]} widths={[68, 62, 68, 44]} />
    <Lines at={[9, 67]} widths={[68, 30]} />
  </Mail>
);

/**
 * 15 columns and 11 rows of this size make the 225 x 165 of `Checkerboard`; a change here needs
 * one there too.
 */
const tile = 15;
/**
 * Numbers the cells row by row and keeps the odd ones, all in one path. The pattern shifts from
 * row to row only because a row has an odd number of cells: cell 1 is at (15, 0), cell 15 at (0,
 * 15). With an even number it would turn into stripes.
 */
const squares = Array.from({ length: 11 * 15 }, (_, i) => i).filter((i) => i % 2)
  .map((i) => `M${(i % 15) * tile} ${Math.floor(i / 15) * tile}h${tile}v${tile}h-${tile}z`).join('');

export const Checkerboard = () => (
  <>
    <Rect width={225} height={165} fill="#FFFFFF" />
    <Path d={squares} fill="#E4E7EB" />
  </>
);

/** Two shapes on a ground; a title stands in the middle, which they leave calm. */
const design = (ground: string, [first, large]: [string, string], [second, small]: [string, string]) => () => (
  <>
    <Rect width={158} height={98} fill={ground} />
    <Path d={large} fill={first} />
    <Path d={small} fill={second} />
  </>
);

export const DesignBright = design('#F6F6F6', ['#E3E3E3', 'M158 0v98H70C96 84 92 58 112 44S140 22 132 0z'], ['#777777', 'M0 66c18 0 32 14 32 32H0z']);
export const DesignDark = design('#110F0E', ['#271D2A', 'M0 98 74 0h84v98z'], ['#7104A5', 'M158 52v46h-36z']);
/**
 * Both shapes are quarter discs of radius 40, around the top right and the bottom left corner.
 */
export const DesignJoyfull = design('#FFFFFF', ['#B049FB', 'M158 0v40a40 40 0 0 1-40-40z'], ['#00E6BA', 'M0 58a40 40 0 0 1 40 40H0z']);
export const DesignModern = design('#002F5D', ['#0264FF', 'M0 0h62L0 62z'], ['#75DB6B', 'M158 98h-46l46-46z']);
export const DesignPastel = design('#DCEEFB', ['#FEEBDD', 'M0 98V46c30-10 48 14 78 10s42-30 80-22v64z'], ['#F7E2FF', 'M0 98V76c40-8 60 10 92 4s40-20 66-14v32z']);
