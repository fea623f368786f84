// What the pictures are made of. Each shape stands at `at`: its top left corner, or the middle of its foot for what stands.
import type { ReactNode } from 'react';
import { Circle, G, Path, Rect } from 'react-native-svg';
import { useTheme } from '../theme';

type Point = readonly [x: number, y: number];

/** The colours of the drawings: paper and its print follow the theme, the paints are the same in both. */
export function useInk() {
  const { dark, colors } = useTheme();
  return {
    paper: dark ? '#415066' : colors.white,
    print: dark ? '#6A7E96' : '#DCE3EB',
    ink: colors.slathe_pidgeon,
    shade: colors.graphite_graphite,
    white: colors.white,
    blue: colors.see_dodgerBlue,
    deep: colors.corious_corious,
    pale: dark ? '#2B5878' : '#BFE6FF',
    sun: colors.mango_mango,
    clay: colors.tanHide_tanHide,
    mint: colors.java_java,
    plum: colors.cornFlowerB_cornFlowerB,
    red: colors.redColor,
  };
}

type Paint = keyof ReturnType<typeof useInk>;

interface Placed {
  at: Point;
  turn?: number;
  scale?: number;
  children?: ReactNode;
}

export const Place = ({ at: [x, y], turn = 0, scale = 1, children }: Placed) => (
  <G transform={`translate(${x} ${y}) rotate(${turn}) scale(${scale})`}>{children}</G>
);

/** The soft shape behind a scene of 320 x 200, and a few dots around it. */
export function Backdrop({ flip }: { flip?: boolean }) {
  const { blue, sun, mint } = useInk();
  return (
    <G transform={flip ? 'translate(320 0) scale(-1 1)' : undefined}>
      <Path d="M48 60C72 22 118 30 158 18s86-8 112 26 34 78 12 108-62 34-114 34-104 6-132-22S28 92 48 60z" fill={blue} opacity={0.13} />
      <Circle cx={34} cy={48} r={4} fill={sun} />
      <Circle cx={292} cy={40} r={3} fill={mint} />
      <Circle cx={22} cy={132} r={2.5} fill={blue} />
    </G>
  );
}

/** The line that a scene stands on. */
export const Ground = ({ at: [x, y], width }: { at: Point; width: number }) => (
  <Rect x={x - width / 2} y={y} width={width} height={4} rx={2} fill={useInk().pale} />
);

interface Sheet extends Placed {
  size: Point;
  fill?: Paint;
  round?: number;
}

/** A sheet of paper, a card, a tile: the flat ground that everything else is printed on. */
export function Page({ size: [width, height], fill = 'paper', round = 8, children, ...place }: Sheet) {
  const ink = useInk();
  return (
    <Place {...place}>
      <Rect x={1} y={Math.min(4, height / 20)} width={width - 2} height={height} rx={round} fill={ink.shade} opacity={0.1} />
      <Rect width={width} height={height} rx={round} fill={ink[fill]} />
      {children}
    </Place>
  );
}

/** A bar with round ends: a button, a headline, a line of text. */
export const Bar = ({ at: [x, y], width, height = 4, fill = 'print' }: { at: Point; width: number; height?: number; fill?: Paint }) => (
  <Rect x={x} y={y} width={width} height={height} rx={height / 2} fill={useInk()[fill]} />
);

/** Lines of text, each as wide as its number. */
export const Lines = ({ at: [x, y], widths, gap = 9 }: { at: Point; widths: number[]; gap?: number }) => (
  <>{widths.map((width, i) => <Bar key={i} at={[x, y + i * gap]} width={width} />)}</>
);

/** A small landscape: hills and a sun. */
export function Photo({ at: [x, y], size: [w, h] }: { at: Point; size: Point }) {
  const { pale, blue, sun } = useInk();
  const top = h * 0.07;
  const hill = (peak: number, height: number, half: number) => (
    `M${(peak - half) * w} ${h}L${peak * w - top} ${height * h + top}a${top * 1.4} ${top * 1.4} 0 0 1 ${top * 2} 0L${(peak + half) * w} ${h}z`
  );
  return (
    <G transform={`translate(${x} ${y})`}>
      <Rect width={w} height={h} rx={Math.min(4, h / 7)} fill={pale} />
      <Circle cx={w * 0.78} cy={h * 0.28} r={h * 0.12} fill={sun} />
      <Path d={hill(0.68, 0.54, 0.26)} fill={blue} opacity={0.6} />
      <Path d={hill(0.36, 0.36, 0.3)} fill={blue} />
    </G>
  );
}

export const Cloud = (place: Placed) => (
  <Place {...place}><Path d="M-30 0a11 11 0 0 1-2-21.8A16 16 0 0 1-4-33a19 19 0 0 1 33 12 10.5 10.5 0 0 1 1 21z" fill={useInk().pale} /></Place>
);

/** A browser window. */
export function Browser({ size, children, ...place }: Sheet) {
  const ink = useInk();
  return (
    <Page size={size} {...place}>
      <Path d={`M0 16V8a8 8 0 0 1 8-8h${size[0] - 16}a8 8 0 0 1 8 8v8z`} fill={ink.blue} />
      {[9, 17, 25].map((x) => <Circle key={x} cx={x} cy={8} r={2.5} fill={ink.white} opacity={0.85} />)}
      {children}
    </Page>
  );
}

/** A phone, 84 x 156, whose screen starts at 6, 6 and is 72 wide. */
export function Phone({ children, ...place }: Placed) {
  const ink = useInk();
  return (
    <Place {...place}>
      <Rect x={1} y={4} width={82} height={156} rx={15} fill={ink.shade} opacity={0.12} />
      <Rect width={84} height={156} rx={15} fill="#4D5C70" />
      <Rect x={5} y={5} width={74} height={146} rx={11} fill={ink.paper} />
      <Rect x={31} y={9} width={22} height={4} rx={2} fill="#4D5C70" />
      {children}
    </Place>
  );
}

/** An envelope, 120 x 80. With `letter` it is open, and what is given looks out of it. */
export function Envelope({ letter, ...place }: Placed & { letter?: ReactNode }) {
  const { shade, blue, deep, white } = useInk();
  return (
    <Place {...place}>
      <Rect x={1} y={24} width={118} height={60} rx={9} fill={shade} opacity={0.12} />
      {letter === undefined ? <Rect width={120} height={80} rx={9} fill={blue} /> : (
        <>
          <Path d="M0 14 52-24a13 13 0 0 1 16 0L120 14v50H0z" fill={deep} />
          {letter}
          <Path d="M0 12l53 39a12 12 0 0 0 14 0L120 12v59a9 9 0 0 1-9 9H9a9 9 0 0 1-9-9z" fill={blue} />
        </>
      )}
      <Path d="M3 77 53 51a12 12 0 0 0 14 0l50 26a9 9 0 0 1-6 3H9a9 9 0 0 1-6-3z" fill={white} opacity={0.16} />
      {letter === undefined && (
        <Path d="M2 4.5A9 9 0 0 1 9 0h102a9 9 0 0 1 7 4.5L68 47a12 12 0 0 1-16 0z" fill={deep} />
      )}
    </Place>
  );
}

const skins = ['#F6CFB2', '#D9A27A', '#9A6A4B'] as const;

interface Figure extends Placed {
  wears: Paint;
  skin?: 0 | 1 | 2;
  hair?: 'short' | 'long' | 'bun';
}

/** Head and shoulders, 60 wide and 66 high, on the ground. */
export function Person({ wears, skin = 0, hair = 'short', ...place }: Figure) {
  const ink = useInk();
  const dyed = skin === 1 ? '#A05C34' : '#57423B';
  return (
    <Place {...place}>
      {hair === 'long' && <Path d="M-17.5-46a17.5 17.5 0 0 1 35 0v15a8 8 0 0 1-8 8h-19a8 8 0 0 1-8-8z" fill={dyed} />}
      {hair === 'bun' && <Circle cy={-64} r={7.5} fill={dyed} />}
      <Path d="M-30 0v-5a22 22 0 0 1 22-22H8A22 22 0 0 1 30-5v5z" fill={ink[wears]} />
      <Path d="M-6.5-36h13v9a6.5 6.5 0 0 1-13 0z" fill={skins[skin]} />
      <Path d="M-6.5-32c4 3 9 3 13 0v3c-4 3-9 3-13 0z" fill={ink.shade} opacity={0.12} />
      <Circle cy={-44} r={14} fill={skins[skin]} />
      <Path d="M-14.5-42C-18-57-9-61.5 0-61.5S18-57 14.5-42C14-47 11.5-50.5 8-53-1-48-8-48.5-11.5-49.5-13-47.5-14-45-14.5-42z" fill={dyed} />
    </Place>
  );
}

const marks = {
  tick: 'M-6 .5l4 4L6-4',
  plus: 'M-6 0H6M0-6V6',
  up: 'M0 6V-6M-5-1l5-5 5 5',
};

/** A disc with a white mark: what has been done, or can be. */
export function Badge({ mark, fill, ...place }: Placed & { mark: keyof typeof marks; fill: Paint }) {
  const ink = useInk();
  return (
    <Place {...place}>
      <Circle cy={2.5} r={14} fill={ink.shade} opacity={0.12} />
      <Circle r={14} fill={ink[fill]} />
      <Path d={marks[mark]} fill="none" stroke={ink.white} strokeWidth={3} strokeLinecap="round" strokeLinejoin="round" />
    </Place>
  );
}

/** A four-pointed spark. */
export const Spark = ({ fill, ...place }: Placed & { fill: Paint }) => (
  <Place {...place}><Path d="M0-10C1.5-3 3-1.5 10 0 3 1.5 1.5 3 0 10-1.5 3-3 1.5-10 0-3-1.5-1.5-3 0-10z" fill={useInk()[fill]} /></Place>
);

interface ColumnSet {
  at: Point;
  heights: number[];
  width?: number;
  gap?: number;
  fill?: Paint;
}

/** Columns that stand on a common foot. */
export function Columns({ at: [x, y], heights, width = 7, gap = 4, fill = 'blue' }: ColumnSet) {
  const ink = useInk();
  return heights.map((height, i) => (
    <Rect key={i} x={x + i * (width + gap)} y={y - height} width={width} height={height} rx={2} fill={ink[fill]} />
  ));
}

export const Curve = ({ d, stroke, width = 3, dashed }: { d: string; stroke: Paint; width?: number; dashed?: boolean }) => (
  <Path
    d={d} fill="none" stroke={useInk()[stroke]} strokeWidth={width} strokeLinecap="round" strokeLinejoin="round"
    strokeDasharray={dashed ? [1, width * 2.5] : undefined}
  />
);
