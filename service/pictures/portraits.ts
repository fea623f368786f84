// People's pictures at the avatar service: about a third has one.
import { Random } from '../random.ts';
import { box, circle, line, path, svg } from './drawing.ts';

const skins = ['#f6d7bd', '#eebf9b', '#d9a074', '#b97a50', '#8d5a3b'];
const hairs = ['#2b2422', '#5a3a28', '#c98f4e', '#b9b3ad', '#a8482f'];
const clothes = ['#2f6b4f', '#c8734d', '#56707c', '#e8b04a', '#8f86c9', '#d9634c'];
const walls = ['#dbe8e0', '#f6d9cd', '#d7e3ea', '#f7e7bf', '#e6dfee'];

/** What falls behind the head, and what covers its top. */
const cuts: ((colour: string) => [behind: string, above: string])[] = [
  (colour) => ['', path('M24 37Q20 14 41 14Q60 14 56 37Q53 26 45 25Q33 27 28 27Q25 30 24 37Z', colour)],
  (colour) => [path('M22 62Q18 13 40 13Q62 13 58 62Z', colour), path('M25 38Q25 17 40 17Q55 17 55 38Q50 24 36 23Q30 30 25 38Z', colour)],
  (colour) => [circle(40, 12, 8, colour), path('M24 37Q22 15 40 15Q58 15 56 37Q52 24 40 23Q28 24 24 37Z', colour)],
  (colour) => [[[23, 35], [26, 24], [33, 18], [40, 18], [47, 18], [54, 24], [57, 35]].map(([x = 0, y = 0]) => circle(x, y, 8.5, colour)).join(''), ''],
  (colour) => ['', path('M26 42Q28 60 40 60Q52 60 54 42Q50 49 40 47Q30 49 26 42Z', colour)],
];

/** The picture that belongs to the digest of an e-mail address, if any. */
export function portrait(digest: string): string | undefined {
  // The digest is the seed, so the same address keeps its picture, or its lack of one. Adding or
  // moving a draw below gives people other faces.
  const random = new Random(digest);
  if (!random.chance(0.35)) return undefined;
  const skin = random.pick(skins);
  // The cut is picked first and then the colour it is called with.
  const [behind, above] = random.pick(cuts)(random.pick(hairs));
  const ink = '#3b2a24';
  // Two circles of radius 6 around the eyes at (33, 38) and (47, 38); moving the eyes means moving
  // these too.
  const glasses = random.chance(0.25) ? line('M27 38a6 6 0 1 0 12 0a6 6 0 1 0-12 0M41 38a6 6 0 1 0 12 0a6 6 0 1 0-12 0', ink, 1) : '';
  // Painted from back to front: long hair has to come before clothes and neck, and the top hair
  // after the face. Eyes and mouth follow last, so the cut that covers the chin leaves the mouth
  // visible.
  return svg(80, 80, box(0, 0, 80, 80, random.pick(walls)) + behind + path('M10 80Q13 60 40 60Q67 60 70 80Z', random.pick(clothes))
    + path('M34 48H46V60Q40 67 34 60Z', skin) + path('M25 36Q25 19 40 19Q55 19 55 36Q55 55 40 55Q25 55 25 36Z', skin) + above
    + circle(33, 38, 1.7, ink) + circle(47, 38, 1.7, ink) + glasses + line('M35 47Q40 51 45 47', ink, 1.6), 160);
}
