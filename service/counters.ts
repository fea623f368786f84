// Figures that grow with time. A counter tells how many there were until a moment, so the figure of a period is the difference of
// two of its values, and hours, days, months and totals always agree.

/** How many until a time in ms. */
export type Counter = (until: number) => number;

export const HOUR = 3_600_000;
export const DAY = 24 * HOUR;

/** Time in days as a shop feels it: slow at night, quick in the afternoon, with better and worse days. */
function felt(time: number, seed: number) {
  const x = time / DAY;
  const wave = (days: number, strength: number, peak: number) => (strength * days * Math.sin((2 * Math.PI * (x - peak)) / days)) / (2 * Math.PI);
  return x + wave(1, 0.62, 0.6) + wave(7, 0.14, seed % 7) + wave(2.7, 0.1, seed % 13) + wave(3.9, 0.08, seed % 5) + wave(41, 0.06, seed % 41);
}

/** So many a day from a moment on. */
export const steady = (perDay: number, from: number, seed = 0): Counter => {
  const start = felt(from, seed);
  return (until) => (until <= from ? 0 : Math.floor(perDay * (felt(until, seed) - start)));
};

/** A part of what another counter counts, such as the visitors among the visits: in no period more than those. */
export const share = (of: Counter, part: number): Counter => (until) => Math.floor(of(until) * part);

/** What a counter gained from one time to another; nothing is counted ahead of the present. */
export const gained = (counter: Counter, from: number, to: number, now = Date.now()) =>
  counter(Math.min(to, now)) - counter(Math.min(from, now));

/** Things that happened at these times. */
export const occurred = (times: readonly number[]): Counter => {
  const sorted = times.toSorted((a, b) => a - b);
  return (until) => {
    let low = 0;
    let high = sorted.length;
    while (low < high) {
      const middle = (low + high) >> 1;
      if (sorted[middle]! < until) low = middle + 1;
      else high = middle;
    }
    return low;
  };
};
