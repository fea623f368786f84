// Small shapes as SVG text, drawn around their foot point (0, 0) with up as minus.
import { Random } from '../random.ts';

/**
 * The transform list works on the inner shape from right to left: scaled first, then turned
 * clockwise in degrees, then moved. So a shape turns and grows around its own foot, and x and y
 * stay in the units of whatever encloses it.
 */
export const at = (x: number, y: number, inner: string, { turn = 0, scale = 1 } = {}) =>
  `<g transform="translate(${round(x)} ${round(y)}) rotate(${round(turn)}) scale(${scale.toFixed(2)})">${inner}</g>`;

export const round = (n: number) => Math.round(n * 10) / 10;
/**
 * What comes as more is pasted straight behind the fill, so it has to begin with a blank. The
 * numbers in d go out as they are, without rounding.
 */
export const path = (d: string, fill: string, more = '') => `<path d="${d}" fill="${fill}"${more}/>`;
export const line = (d: string, stroke: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="${width}" stroke-linecap="round"${more}/>`;
export const circle = (x: number, y: number, r: number, fill: string) =>
  `<circle cx="${round(x)}" cy="${round(y)}" r="${round(r)}" fill="${fill}"/>`;
export const box = (x: number, y: number, width: number, height: number, fill: string, radius = 0, more = '') =>
  `<rect x="${round(x)}" y="${round(y)}" width="${round(width)}" height="${round(height)}" rx="${radius}" fill="${fill}"${more}/>`;

const range = (n: number) => Array.from({ length: n }, (_, i) => i);
/** From -1 to 1 in equal steps. */
const fan = (n: number) => range(n).map((i) => (n === 1 ? 0 : (2 * i) / (n - 1) - 1));

/**
 * Grows from the foot up to a tip at minus length, as two mirrored curves. The width is where the
 * curves are pulled to, not what they reach: either side bulges to about two thirds of it.
 */
const leaf = (length: number, width: number, fill: string, rib?: string) =>
  path(`M0 0C${width} ${-length * 0.25} ${width * 0.8} ${-length * 0.8} 0 ${-length}`
    + `C${-width * 0.8} ${-length * 0.8} ${-width} ${-length * 0.25} 0 0Z`, fill)
  + (rib ? line(`M0 0V${-length * 0.82}`, rib, Math.max(1, width / 14)) : '');

/**
 * Picked by index, so the order counts. The leaves cycle through the first two to four, which
 * leaves the last and darkest for the stems and cuts of the monstera.
 */
const greens = ['#2f6b4f', '#3f8460', '#5a9e6f', '#79b582', '#23553f'];

/**
 * The body narrows from 0.92 of the half width to 0.7 at the foot, with a faint shade on its
 * right. The rim is as wide as the pot and rises 8% above the given height: with a height of 78 it
 * spans -84.2 to -64.
 */
function pot(width: number, height: number, colour: string) {
  const w = width / 2;
  return path(`M${-w * 0.92} ${-height}H${w * 0.92}L${w * 0.7} 0H${-w * 0.7}Z`, colour)
    + path(`M${w * 0.35} ${-height}H${w * 0.92}L${w * 0.7} 0H${w * 0.28}Z`, '#000', ' opacity=".08"')
    + box(-w, -height - height * 0.08, width, height * 0.26, colour, 4)
      + box(-w, -height + height * 0.12, width, height * 0.06, '#000', 0, ' opacity=".1"');
}

type Draw = (random: Random) => string;

/**
 * The pot is painted after the plant, so its rim hides where the stems begin. The plant also takes
 * its random numbers before the pot's colour is picked; the other way round, a seed would give
 * another picture.
 */
const potted = (grow: Draw, width = 92, height = 78): Draw => (random) =>
  at(0, -height, grow(random)) + pot(width, height,
    random.pick(['#c8734d', '#d9895f', '#e9d5bd', '#b35c3f', '#7d97a5', '#f1e6d8', '#56707c']));

/**
 * Seven leaves fanned out from -62 to 62 degrees, the outer ones up to 14 shorter.
 */
const monstera: Draw = (random) => fan(7).map((x, i) => {
  const length = 78 + random.int(0, 34) - Math.abs(x) * 14;
  // The lower control points lie 14 below the joint with the stem, which lets the two lobes of the
  // heart hang down.
  const blade = `M0 0C${length * 0.3} 14 ${length * 0.56} ${-length * 0.24} ${length * 0.34} ${-length * 0.58}`
    + `Q${length * 0.2} ${-length * 0.78} 0 ${-length * 0.82}Q${-length * 0.2} ${-length * 0.78} ${-length * 0.34} ${-length * 0.58}`
    + `C${-length * 0.56} ${-length * 0.24} ${-length * 0.3} 14 0 0Z`;
  // Three cuts on either side, as strokes in the dark stem colour over the blade. With a length of
  // 100 the lowest on the right runs from (17, -18) to (34, -23).
  const cuts = [0.18, 0.34, 0.5].flatMap((y) => [1, -1].map((side) =>
    line(`M${side * length * 0.17} ${-length * y}L${side * length * 0.34} ${-length * (y + 0.05)}`, greens[4]!, 3)));
  // The blade stands on the stem's end and inside the same turned group, so it leans along.
  // Together they reach 0.75 + 0.82 = 1.57 times the length.
  const stem = length * 0.75;
  return at(x * 12, 0, line(`M0 0V${-stem}`, greens[4]!, 4)
    + at(0, -stem, path(blade, greens[i % 3]!) + cuts.join('') + line(`M0 0V${-length * 0.74}`, greens[3]!, 2)), { turn: x * 62 });
}).join('');

/**
 * A narrow green leaf over a wider pale one, whose edges stay visible as a border. The two lengths
 * are drawn apart, so the green tip may end below or above the pale one. The feet sit 6 below the
 * pot's top, behind its front.
 */
const blades: Draw = (random) => fan(8).map((x, i) =>
  at(x * 26, 6, leaf(120 + random.int(0, 90) - Math.abs(x) * 40, 13, '#cfd98a')
    + leaf(112 + random.int(0, 40) - Math.abs(x) * 40, 8, greens[i % 2]!), { turn: x * 13 })).join('');

/**
 * No stalk is drawn; the pairs of leaflets alone trace each arching frond.
 */
const fern: Draw = (random) => fan(9).map((x, i) => {
  const reach = 120 + random.int(0, 30);
  const fronds = range(13).map((step) => {
    // Runs from 2/15 to 14/15, so that no leaflet sits right at the foot.
    const t = (step + 2) / 15;
    // The middle frond (x = 0) rises straight. With x at 1 or -1 the height peaks near t = 0.83
    // and then sinks a little, which makes the outer fronds droop.
    const [px, py] = [x * reach * t * 1.05, -reach * t * (1.25 - 0.75 * t * Math.abs(x))];
    // Leaflets shrink from about 27 to 6 towards the tip. Their angle follows the bend with x * 70
    // * t, and 62 degrees to either side makes the pair.
    return [62, -62].map((turn) => at(px, py, leaf(27 * (1.15 - t), 6, greens[(i + 1) % 4]!), { turn: x * 70 * t + turn })).join('');
  });
  return fronds.join('');
}).join('');

/**
 * Reaches 8 below the foot, where the pot covers the rounded lower end.
 */
const column = (w: number, h: number) => box(-w / 2, -h, w, h + 8, greens[1]!, w / 2)
  + [-0.22, 0, 0.22].map((x) => line(`M${w * x} ${-h + w * 0.4}V0`, greens[3]!, 2)).join('');
/**
 * Starts in the middle of the trunk, goes 42 sideways at height y and then up by h; side is -1 for
 * left and 1 for right.
 */
const arm = (side: number, y: number, h: number) => line(`M0 ${-y}H${side * 42}V${-y - h}`, greens[1]!, 20, ' stroke-linejoin="round"');

const cactus: Draw = (random) => {
  const height = 120 + random.int(0, 40);
  // The arms come before the trunk, which hides their inner ends. With a height of 120 they branch
  // off at 40.8 on the left and 60 on the right. The blossom on top is five petals from -72 to 72
  // degrees.
  return arm(-1, height * 0.34, 34) + arm(1, height * 0.5, 26) + column(50, height)
    + range(5).map((i) => at(0, -height + 4, leaf(17, 6, '#f2a7a0'), { turn: i * 36 - 72 })).join('');
};

/**
 * Rings of 9, 8 and 7 leaves, the longest first so that the shorter, paler ones lie on top. Each
 * ring is turned 17 degrees further than the one before, which keeps the leaves from lining up.
 */
const rosette: Draw = () => [34, 25, 16].flatMap((length, ring) => range(9 - ring).map((i) =>
  at(0, -24, leaf(length * 1.5, length * 0.42, ['#5f9c86', '#85b9a0', '#b6d7bd'][ring]!),
    { turn: (360 / (9 - ring)) * i + ring * 17 }))).join('');

const flower = (petals: string, heart: string): Draw => (random) => fan(5).map((x, i) => {
  const height = 105 + random.int(0, 50);
  // Eight petals, 45 degrees apart, share one foot; the heart goes last to cover it.
  const bloom = range(8).map((p) => at(0, 0, leaf(25, 9, petals), { turn: p * 45 })).join('') + circle(0, 0, 9, heart);
  // The single leaf sits at 0.3 of the height and leans away from the middle; the middle stem,
  // with x = 0, has it on the right.
  return at(x * 14, 0, line(`M0 0V${-height}`, greens[1]!, 4)
    + at(0, -height * 0.3, leaf(46, 11, greens[i % 4]!), { turn: x < 0 ? -40 : 40 }) + at(0, -height, bloom), { turn: x * 27 });
}).join('');

/**
 * The colours take turns from left to right, so the list must hold at least one.
 */
const tulips = (colours: string[]): Draw => (random) => fan(6).map((x, i) => {
  const height = 100 + random.int(0, 50);
  const colour = colours[i % colours.length]!;
  const bloom = path('M-15 0Q-22 -26 -14 -40L-6 -27L0 -44L6 -27L14 -40Q22 -26 15 0Q0 9 -15 0Z', colour)
    + path('M0 -44L6 -27Q9 -10 0 4Q-9 -10 -6 -27Z', '#fff', ' opacity=".22"');
  return at(x * 18, 0, at(0, 0, leaf(82, 11, greens[(i + 1) % 4]!), { turn: x * 14 + 7 }) + line(`M0 0V${-height}`, greens[2]!, 4)
    + at(0, -height, bloom), { turn: x * 17 });
}).join('');

/**
 * Pairs of leaves at every fifth of the stem, the last pair at its tip, shrinking from 23 to 15 on
 * the way up.
 */
const herbs: Draw = (random) => fan(11).map((x, i) => {
  const height = 58 + random.int(0, 48);
  const leaves = range(5).map((k) => [-58, 58].map((turn) =>
    at(0, (-height * (k + 1)) / 5, leaf(23 - k * 2, 8, greens[(i + k) % 4]!), { turn })).join('')).join('');
  return at(x * 26, 0, line(`M0 0V${-height}`, greens[1]!, 2.5) + leaves, { turn: x * 22 });
}).join('');

/**
 * A crown of 96 loose leaves around a point 142 above the foot.
 */
const olive: Draw = (random) => line('M0 0Q-6 -50 3 -104', '#8a6a52', 9) + range(96).map(() => {
  // The square root spreads the leaves evenly over the disc: a quarter of them falls within half
  // the radius. Without it that would be half of them, and the crown would clot in the middle.
  const [angle, reach] = [random.next() * 6.283, Math.sqrt(random.next()) * 58];
  return at(Math.cos(angle) * reach, -142 + Math.sin(angle) * reach * 0.9,
    leaf(27, 7, random.pick(['#6d9179', '#8dab8c', '#507a62', '#a9c0a0'])), { turn: random.int(0, 359) });
}).join('');

/**
 * Four tiers from the top down, each painted over the lower edge of the one before: the first
 * spans -215 to -128, and the second already starts at -181. The baubles have fixed places.
 */
const fir: Draw = () => box(-6, -26, 12, 30, '#8a6a52') + range(4).map((i) =>
  path(`M0 ${-215 + i * 34}L${34 + i * 13} ${-128 + i * 36}H${-34 - i * 13}Z`, greens[(i + 1) % 2 ? 0 : 1]!)).join('')
  + [[0, -158], [-22, -118], [20, -98], [-34, -62], [6, -58], [38, -40]]
    .map(([x, y], i) => circle(x!, y!, 5.5, ['#e8b04a', '#d9634c', '#f3e3c6'][i % 3]!)).join('');

/**
 * Handle and spout are painted before the body, which covers their inner ends.
 */
const can: Draw = () => line('M44 -64Q102 -88 88 -20', '#56707c', 9) + line('M-46 -26L-104 -84', '#56707c', 11)
  + path('M-120 -78L-92 -102L-88 -84L-106 -70Z', '#56707c')
  + path('M-48 -80H48L58 0H-58Z', '#7d97a5') + path('M18 -80H48L58 0H22Z', '#000', ' opacity=".08"') + box(-50, -86, 100, 11, '#56707c', 4);

/**
 * Three pots in a stack and one beside it. Each upper foot is set a little below the top of the
 * pot under it, 58 against 66, so that no gap shows.
 */
const pots: Draw = () => at(-34, 0, pot(86, 66, '#c8734d')) + at(-34, -58, pot(78, 58, '#d9895f')) + at(46, 0, pot(70, 52, '#e9d5bd'))
  + at(-32, -112, pot(66, 46, '#b35c3f'));

const gift: Draw = () => box(-58, -84, 116, 84, '#f1e0c9', 4) + box(-10, -84, 20, 84, '#d9634c') + box(-64, -98, 128, 22, '#f7ebda', 4)
  + box(-10, -98, 20, 22, '#d9634c')
  + at(0, -98, leaf(48, 16, '#d9634c'), { turn: -58 }) + at(0, -98, leaf(48, 16, '#c2513c'), { turn: 58 })
    + at(0, -98, leaf(40, 10, greens[1]!), { turn: 8 });

/**
 * Leans by a third of its offset, so packets at -42, 0 and 42 turn by -14, 0 and 14 degrees and
 * spread like a hand of cards.
 */
const packet = (x: number, paper: string, sign: string) => at(x, 0, box(-33, -96, 66, 96, paper, 3)
  + box(-33, -96, 66, 15, '#fff', 3, ' opacity=".45"') + at(0, -30, leaf(36, 13, sign))
  + box(-20, -20, 40, 5, '#3a4a44', 2, ' opacity=".35"'), { turn: x / 3 });
const seeds: Draw = () => packet(-42, '#f4c95d', '#d9634c') + packet(0, '#f7ebda', '#5a9e6f') + packet(42, '#9fc5b8', '#f2a7a0');

const mug: Draw = () => line('M34 -52Q66 -50 58 -28Q52 -14 32 -16', '#e9d5bd', 9) + path('M-38 -72H38L32 0H-32Z', '#f1e6d8')
  + box(-38, -46, 74, 9, '#c8734d')
  + line('M-12 -86Q-22 -100 -10 -112M12 -86Q2 -100 14 -112', '#fff', 4);

/**
 * The branch stands 16 below the lip and the jug is painted over it, so it seems to come out of
 * the opening.
 */
const jug: Draw = (random) => at(0, -96, random.chance(0.5) ? olive(random) : flower('#f7ebda', '#e8b04a')(random), { scale: 0.8 })
  + path('M-18 -112H18Q14 -86 32 -58Q46 -22 24 0H-24Q-46 -22 -32 -58Q-14 -86 -18 -112Z', '#dfe7e4')
  + path('M6 -112H18Q14 -86 32 -58Q46 -22 24 0H6Q26 -30 10 -66Z', '#000', ' opacity=".06"');

/** What can stand on a shelf. */
export const things = {
  monstera: potted(monstera, 104, 84), snake: potted(blades), fern: potted(fern, 96, 70), cactus: potted(cactus, 86, 62),
  succulent: potted(rosette, 74, 46),
  daisies: potted(flower('#fffaf0', '#e8b04a')), dahlias: potted(flower('#e58a7b', '#8f3b3b')),
  sunflowers: potted(flower('#f2b735', '#6b4630'), 100, 80),
  tulips: potted(tulips(['#e58a7b', '#f4c95d', '#d9634c'])), whiteTulips: potted(tulips(['#fffaf0', '#f7d9d3'])),
  hyacinths: potted(tulips(['#8f86c9', '#b7afe0'])),
  herbs: potted(herbs, 100, 58), olive: potted(olive, 88, 72), fir: potted(fir, 80, 56),
  // The spout reaches 120 to the left. Shrunk and shifted, that becomes -85.6, about half of the
  // 170 units that stillLife reckons for one thing.
  can: (random) => at(8, 0, can(random), { scale: 0.78 }), pots, gift, seeds, mug, jug,
} satisfies Record<string, Draw>;
/**
 * Thing is the union of the names above because satisfies checks the entries without widening the
 * keys; an annotation as Record would turn it into string.
 */
export type Thing = keyof typeof things;

const walls: [wall: string, light: string, table: string][] = [
  ['#f3e3d3', '#fbf3ea', '#d8b594'], ['#dbe8e0', '#eff6f1', '#a9c3b3'], ['#f6d9cd', '#fbeae2', '#d99f87'],
  ['#d7e3ea', '#eef4f7', '#9fb6c3'],
  ['#f7e7bf', '#fdf6e2', '#dcb974'], ['#2f4a43', '#3d5e55', '#22372f'], ['#e6dfee', '#f5f1f9', '#b8a9cc'],
  ['#e8e4d8', '#f8f6ef', '#bfb59b'],
];

/** A picture of things on a shelf in the morning light; the same for the same seed. */
export function stillLife(stand: readonly Thing[], width: number, height: number, seed: string): string {
  // One generator serves the whole picture, so the order of the calls below is part of the result:
  // an extra draw changes what comes after it.
  const random = new Random(seed);
  const [wall, light, table] = random.pick(walls);
  const floor = height * 0.84;
  // Things are taken as 250 high and 170 wide, and the tighter side decides. Three of them on 600
  // by 400 give min(1.152, 1.176) = 1.152. An empty stand makes the second Infinity, and the shelf
  // stays empty.
  const scale = Math.min((height * 0.72) / 250, width / (stand.length * 170));
  const sun = random.next();
  // The light on the wall is a disc below 0.4, an arched window below 0.75, and otherwise three
  // slanting beams.
  const back = sun < 0.4
    ? circle(width * (0.25 + random.next() * 0.5), height * 0.42, height * 0.34, light)
    : sun < 0.75
      ? path(`M${width * 0.3} ${floor}V${height * 0.42}A${width * 0.2} ${height * 0.3} 0 0 1 ${width * 0.7} ${height * 0.42}V${floor}Z`,
        light)
      : [0, 1, 2].map((i) => path(`M${width * (0.1 + i * 0.3)} 0h${width * 0.17}l${-width * 0.2} ${floor}h${-width * 0.17}Z`,
        light)).join('');
  const row = stand.map((thing, i) => {
    // The middle of equal columns: 100, 300 and 500 for three things on a width of 600.
    const x = (width * (i + 0.5)) / stand.length;
    const shadow = '<ellipse cx="8" rx="62" ry="8" fill="#000" opacity=".12"/>';
    // The foot stands a little in front of the table's back edge. The thing takes its random
    // numbers before its size does.
    return at(x, floor + height * 0.035, shadow + things[thing](random), { scale: scale * (0.92 + random.next() * 0.12) });
  });
  // Painted from back to front; the table covers whatever light reaches below the floor line.
  return box(0, 0, width, height, wall) + back + box(0, floor, width, height - floor, table)
    + box(0, floor, width, 4, '#fff', 0, ' opacity=".25"') + row.join('');
}

/**
 * The drawing keeps its own units in the viewBox, while shown sets the outer width and the height
 * follows in proportion: 360 by 520 shown at 600 becomes 866.7 high.
 */
export const svg = (width: number, height: number, inner: string, shown = width) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${shown}" height="${round((height * shown) / width)}">`
  + `${inner}</svg>`;
