// Icons that the library lacks, in its style: round lines, 2 wide, on 24 x 24.
import Svg, { Circle, G, Path, Rect } from 'react-native-svg';
import { useTheme } from '../theme';

interface Drawing {
  /**
   * The height in every icon here; the width follows from the drawing's own proportions, so a wide
   * icon takes more room in a row than this number says.
   */
  size: number;
  color: string;
}

/**
 * Called while the module loads, so an icon stays the same component between renders; made during
 * a render it would be a new type each time, and React would mount it afresh. The last argument is
 * the width and height of the drawing's grid and the line width in grid units. It is replaced as a
 * whole, so a change of line width must repeat the grid too.
 */
function lines(d: string, filled?: string, [width, height, stroke]: [number, number, number] = [24, 24, 2]) {
  // Both sides are scaled by size / height, which keeps the drawing undistorted: on a 32 x 24
  // grid, size 24 gives a width of 32. The line grows along with it, so 2 units on the usual grid
  // are 4 thick at size 48. The paths inherit the outline look from the Svg, which is why the
  // filled one has to set its own fill and switch the stroke off.
  return ({ size, color }: Drawing) => (
    <Svg
      width={(size * width) / height} height={size} viewBox={`0 0 ${width} ${height}`} aria-hidden
      fill="none" stroke={color} strokeWidth={stroke} strokeLinecap="round" strokeLinejoin="round"
    >
      <Path d={d} />
      {filled && <Path d={filled} fill={color} stroke="none" />}
    </Svg>
  );
}

/**
 * Runs from 2 to 22 across and from 5 to 19 down, measured at the middle of the line. The blocks
 * in FrameFull and FrameNarrow are fitted to these numbers and must move with them.
 */
const frame = 'M4 5h16a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2z';

export const PageWithHeadline = lines('M6 2h12a2 2 0 0 1 2 2v16a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2zM8 7h8M8 11h5M10 17h4');
/**
 * The second string starts with a relative move. Closing the folder puts the pen back at its
 * start, 20 20, so m-13 0 lands on 7 20, the foot of the hill. Another starting point for the
 * folder would shift the hill as well.
 */
export const FolderWithPicture = lines(
  'M20 20a2 2 0 0 0 2-2V8a2 2 0 0 0-2-2h-7.9a2 2 0 0 1-1.7-.9l-.8-1.2A2 2 0 0 0 7.9 3H4a2 2 0 0 0-2 2v13a2 2 0 0 0 2 2z'
  + 'm-13 0 4.6-5.3a1.5 1.5 0 0 1 2.2 0L18.5 20M16 10.5h.01',
);
/**
 * The keys are strokes of length .01: the round line ends turn them into dots as wide as the line.
 * With flat ends they would all but vanish. Other icons here make their dots the same way.
 */
export const KeyboardDown = lines(
  'M4 3h16a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2zM6 7h.01M10 7h.01M14 7h.01M18 7h.01M8 11h8M9 19l3 3 3-3',
);
export const LettersAB = lines('M2 17 6 7l4 10M3.4 14h5.2M14 12h4.5a2.5 2.5 0 0 1 0 5H14V7h3.5a2.5 2.5 0 0 1 0 5');
/**
 * The undefined stands for the absent filled path, so that the grid and the doubled line width
 * reach the third place.
 */
export const LetterI = lines('M12 11v10M12 3.5v.01', undefined, [24, 24, 4]);
/**
 * The clock is an open arc of three quarters around 11 13. The free quarter at the top right holds
 * the spark, which reaches from 14 to 24 across and from 0 to 10 down.
 */
export const ClockWithSpark = lines(
  'M20 13a9 9 0 1 1-9-9M11 8v5l3 2',
  'M19 0c.5 3.4 1.6 4.5 5 5-3.4.5-4.5 1.6-5 5-.5-3.4-1.6-4.5-5-5 3.4-.5 4.5-1.6 5-5z',
);
export const InfoBubble = lines(
  'M22 17a2 2 0 0 1-2 2H6.8a2 2 0 0 0-1.4.6l-2.2 2.2A.7.7 0 0 1 2 21.3V5a2 2 0 0 1 2-2h16a2 2 0 0 1 2 2zM12 7h.01M12 11v4',
);
/**
 * The blade starts and ends on the lower corners of the knot, 10.5 8 and 13.5 8, and stays open
 * because the knot's edge already closes it.
 */
export const Tie = lines('M9 2h6l1 3-2.5 3h-3L8 5zM10.5 8 8 17.5l4 4.5 4-4.5L13.5 8');
export const Button = lines('M7 6h10a5 5 0 0 1 5 5v2a5 5 0 0 1-5 5H7a5 5 0 0 1-5-5v-2a5 5 0 0 1 5-5zM8 12h8');
export const Divider = lines('M2 12h20M5 3v2a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2V3M5 21v-2a2 2 0 0 1 2-2h10a2 2 0 0 1 2 2v2');
export const Spacer = lines('M3 2h18M3 22h18M12 7v10M9 9.5 12 6.5l3 3M9 14.5l3 3 3-3');
/**
 * The block shares the middle of the side lines and leaves a gap of one unit inside the top and
 * bottom lines, whose inner edges lie at 6 and 18.
 */
export const FrameFull = lines(frame, 'M2 7h20v10H2z');
export const FrameNarrow = lines(frame, 'M8 5h8v14H8z');
export const StruckT = lines('M5 7V4h14v3M12 4v16M9 20h6M4 12h16');
/**
 * The four spacings keep the middle line at 12 and move the outer two by steps of 2, from 4 to 10
 * units away. In the widest, the lines' edges lie at 1 and 23; a further step would cut them in
 * half at the border.
 */
export const LinesClose = lines('M4 8h16M4 12h16M4 16h16');
export const LinesMedium = lines('M4 6h16M4 12h16M4 18h16');
export const LinesWide = lines('M4 4h16M4 12h16M4 20h16');
export const LinesWidest = lines('M4 2h16M4 12h16M4 22h16');

export const FlyingEnvelope = lines(
  'M11 1h14a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2H11a2 2 0 0 1-2-2V3a2 2 0 0 1 2-2zM9.5 2.5 18 9l8.5-6.5M1 4.5h4M3 8h2M1 11.5h4',
  undefined, [28, 16, 1.7],
);
/**
 * The frame is left open at the top left and bottom right, where the slash passes. The gaps are in
 * the path itself, so no background colour is needed to part the two.
 */
export const NoPicture = lines(
  'M11 4h13a2 2 0 0 1 2 2v10.5M6 7.5V18a2 2 0 0 0 2 2h13M6.5 17.5l5-5 2 2M20.5 9v.01M4 2.5l24 19', undefined, [32, 24, 1.5],
);
/**
 * An upright grid: at size 32 the icon is 24 wide, at size 24 it is 18.
 */
export const NoPreview = lines(
  'M8 3h11a2 2 0 0 1 2 2v18M3 9v18a2 2 0 0 0 2 2h13M3.5 23l5.5-5.5 2 2M16 10v.01M1.5 4l21 24', undefined, [24, 32, 1.5],
);
/**
 * Four separate corners with nothing between them. The lines' middles run 3 units inside the grid,
 * which leaves room for half of the width of 5.
 */
export const CardFrame = lines(
  'M3 43V19A16 16 0 0 1 19 3h24M281 3h24a16 16 0 0 1 16 16v24M321 161v24a16 16 0 0 1-16 16h-24M43 201H19a16 16 0 0 1-16-16v-24',
  undefined, [324, 204, 5],
);

/**
 * The factor 1.2 is 48 / 40 from the viewBox, and the two must change together. The front is
 * painted twice, the second time in white at 0.3, so that one colour gives a darker back and a
 * lighter front.
 */
export const Folder = ({ size, color }: Drawing) => (
  <Svg width={size * 1.2} height={size} viewBox="0 0 48 40" aria-hidden>
    <Path d="M4 2h12a4 4 0 0 1 3.2 1.6L22 7h20a4 4 0 0 1 4 4v8H2V4a2 2 0 0 1 2-2z" fill={color} />
    <Rect x={2} y={12} width={44} height={26} rx={4} fill={color} />
    <Rect x={2} y={12} width={44} height={26} rx={4} fill="#FFFFFF" opacity={0.3} />
  </Svg>
);

/**
 * The given colour reaches just the envelope, through its group. The disc stands outside that
 * group and takes its colours from the theme, and it comes later so that it covers the envelope's
 * corner. The round line ends are set on the Svg and hold for both.
 */
export function StoppedEnvelope({ size, color }: Drawing) {
  const { colors } = useTheme();
  return (
    <Svg width={size} height={size} viewBox="0 0 48 48" aria-hidden strokeLinecap="round" strokeLinejoin="round">
      <G fill="none" stroke={color} strokeWidth={3}>
        <Rect x={3} y={8} width={38} height={28} rx={4} />
        <Path d="m4 11 18 13 18-13" />
      </G>
      <Circle cx={36} cy={34} r={11.5} fill={colors.redColor} stroke={colors.white_graphite} strokeWidth={3} />
      <Path d="M31.5 34h9" stroke={colors.white} strokeWidth={3} />
    </Svg>
  );
}

/** A quill and the name, whose letters are outlines: the logo stands before any font is loaded. */
export function Logo({ size, color }: Drawing) {
  const { colors } = useTheme();
  // The width factor is 172 / 32. Unlike the icons above, this one has a role and a label: its
  // letters are paths, so a screen reader would find no text in it. The evenodd rule turns the
  // second outline in the quill into a slit; without it the slit could be filled in.
  return (
    <Svg width={size * 5.375} height={size} viewBox="0 0 172 32" role="img" aria-label="Quillmere">
      <Path
        d="M28 2C16 2 6.5 9 5.5 20L2 29.3l2.4.9L6.8 24.5c4 .8 8-.3 11-3.3l-2.6-.9c2 0 4-.5 5.6-1.7C25 14.5 27.5 9 28 2zM7.6 22.8 18.8 9.2l1 .8L8.8 23.4z"
        fill={colors.see_dodgerBlue} fillRule="evenodd"
      />
      <G transform="translate(35 0)" fill={color}>
        <Path d="M10.8 21.3Q13.2 21.3 14.7 19.2Q16.2 17.1 16.2 13.4Q16.2 9.9 14.7 7.9Q13.2 5.9 10.8 5.9Q8.3 5.9 6.8 7.9Q5.4 9.9 5.4 13.4Q5.4 17.1 6.8 19.2Q8.3 21.3 10.8 21.3M17.4 29.6Q14.3 29.6 12.2 28.1Q10.1 26.6 9.1 24.2Q6.8 23.8 5.1 22.4Q3.4 21 2.5 18.7Q1.6 16.4 1.6 13.4Q1.6 10 2.7 7.6Q3.9 5.2 6 4Q8.1 2.7 10.8 2.7Q13.5 2.7 15.6 4Q17.7 5.2 18.9 7.6Q20 10 20 13.4Q20 17.8 18.1 20.6Q16.2 23.4 13 24.1Q13.7 25.4 15 26Q16.4 26.5 17.9 26.5Q18.6 26.5 19.1 26.4Q19.7 26.3 20.1 26.2L20.8 29Q20.3 29.2 19.4 29.4Q18.5 29.6 17.4 29.6M28.6 24.4Q26 24.4 24.9 22.8Q23.7 21.1 23.7 18.1L23.7 8.3L27.4 8.3L27.4 17.7Q27.4 19.6 28 20.4Q28.6 21.2 29.9 21.2Q30.9 21.2 31.7 20.7Q32.4 20.2 33.3 19L33.3 8.3L37 8.3L37 24L34 24L33.7 21.7L33.6 21.7Q32.6 22.9 31.4 23.6Q30.2 24.4 28.6 24.4M45.4 24L41.7 24L41.7 8.3L45.4 8.3L45.4 24M43.6 5.5Q42.6 5.5 42 5Q41.3 4.4 41.3 3.4Q41.3 2.5 42 1.9Q42.6 1.3 43.6 1.3Q44.5 1.3 45.2 1.9Q45.8 2.5 45.8 3.4Q45.8 4.4 45.2 5Q44.5 5.5 43.6 5.5M53.7 24.4Q51.7 24.4 50.9 23.2Q50.1 22 50.1 20L50.1 1.4L53.8 1.4L53.8 20.2Q53.8 20.8 54 21.1Q54.3 21.4 54.6 21.4Q54.7 21.4 54.8 21.4Q54.9 21.3 55.1 21.3L55.6 24.1Q55.3 24.2 54.8 24.3Q54.3 24.4 53.7 24.4M62.3 24.4Q60.4 24.4 59.6 23.2Q58.8 22 58.8 20L58.8 1.4L62.4 1.4L62.4 20.2Q62.4 20.8 62.7 21.1Q62.9 21.4 63.2 21.4Q63.4 21.4 63.5 21.4Q63.6 21.3 63.8 21.3L64.3 24.1Q64 24.2 63.5 24.3Q63 24.4 62.3 24.4M71.1 24L67.4 24L67.4 8.3L70.5 8.3L70.7 10.4L70.8 10.4Q71.8 9.4 73 8.6Q74.2 7.9 75.6 7.9Q77.4 7.9 78.4 8.7Q79.5 9.4 80 10.7Q81.1 9.5 82.4 8.7Q83.6 7.9 85.1 7.9Q87.6 7.9 88.7 9.5Q89.9 11.2 89.9 14.1L89.9 24L86.2 24L86.2 14.6Q86.2 12.7 85.6 11.9Q85 11.1 83.8 11.1Q82.3 11.1 80.5 13L80.5 24L76.8 24L76.8 14.6Q76.8 12.7 76.2 11.9Q75.6 11.1 74.4 11.1Q72.9 11.1 71.1 13L71.1 24M101.1 24.4Q98.9 24.4 97.2 23.4Q95.4 22.4 94.4 20.6Q93.4 18.8 93.4 16.2Q93.4 13.6 94.4 11.7Q95.5 9.9 97.1 8.9Q98.8 7.9 100.6 7.9Q102.8 7.9 104.2 8.8Q105.6 9.8 106.4 11.5Q107.1 13.2 107.1 15.4Q107.1 16.5 106.9 17.2L97 17.2Q97.2 19.2 98.5 20.4Q99.7 21.5 101.6 21.5Q102.6 21.5 103.5 21.2Q104.4 20.9 105.2 20.4L106.5 22.7Q105.4 23.4 104 23.9Q102.6 24.4 101.1 24.4M96.9 14.7L103.9 14.7Q103.9 12.8 103.1 11.8Q102.3 10.8 100.7 10.8Q99.3 10.8 98.3 11.8Q97.2 12.8 96.9 14.7M114.3 24L110.6 24L110.6 8.3L113.7 8.3L113.9 11.1L114 11.1Q114.9 9.5 116.1 8.7Q117.2 7.9 118.5 7.9Q119.6 7.9 120.3 8.2L119.6 11.4Q119.2 11.3 118.9 11.2Q118.5 11.2 118 11.2Q117.1 11.2 116.1 11.9Q115 12.6 114.3 14.4L114.3 24M129.3 24.4Q127.1 24.4 125.3 23.4Q123.6 22.4 122.6 20.6Q121.5 18.8 121.5 16.2Q121.5 13.6 122.6 11.7Q123.6 9.9 125.3 8.9Q126.9 7.9 128.8 7.9Q130.9 7.9 132.4 8.8Q133.8 9.8 134.5 11.5Q135.3 13.2 135.3 15.4Q135.3 16.5 135.1 17.2L125.1 17.2Q125.4 19.2 126.6 20.4Q127.9 21.5 129.8 21.5Q130.8 21.5 131.7 21.2Q132.5 20.9 133.4 20.4L134.7 22.7Q133.5 23.4 132.2 23.9Q130.8 24.4 129.3 24.4M125.1 14.7L132.1 14.7Q132.1 12.8 131.3 11.8Q130.5 10.8 128.9 10.8Q127.5 10.8 126.4 11.8Q125.3 12.8 125.1 14.7" />
      </G>
    </Svg>
  );
}
