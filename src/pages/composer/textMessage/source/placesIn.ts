export type Places = (number | undefined)[];

/**
 * For each text of the new row its place in the old one, where it has one: as many as keep their order.
 * First come landmarks, and then what lies between two of them, so that a long row takes no longer than a short one.
 */
export function placesIn(old: string[], now: string[], isLandmark: (text: string) => boolean): Places {
  const landmarks = (row: string[]) => row.flatMap((text, place) => (isLandmark(text) ? [place] : []));
  const [oldMarks, newMarks] = [landmarks(old), landmarks(now)];
  const places: Places = [];
  let from = 0;
  const goOnTo = (oldPlace: number, place: number) => {
    for (const found of placesBetween(old.slice(from, oldPlace), now.slice(places.length, place))) places.push(found === undefined ? found : from + found);
    from = oldPlace;
  };
  placesBetween(oldMarks.map((place) => old[place]!), newMarks.map((place) => now[place]!)).forEach((found, i) => {
    if (found !== undefined) goOnTo(oldMarks[found]!, newMarks[i]!);
  });
  goOnTo(old.length, now.length);
  return places;
}

function placesBetween(old: string[], now: string[]): Places {
  const shorter = Math.min(old.length, now.length);
  let start = 0;
  while (start < shorter && old[start] === now[start]) start++;
  let end = 0;
  while (end < shorter - start && old.at(-1 - end) === now.at(-1 - end)) end++;
  const places = now.map((_, place) => (place < start ? place : place >= now.length - end ? place - now.length + old.length : undefined));
  for (let run = commonRuns(old.slice(start, old.length - end), now.slice(start, now.length - end)); run; run = run.before) {
    for (let place = run.from; place < run.to; place++) places[start + place + run.shift] = start + place;
  }
  return places;
}

/** Texts that follow one another in both rows. */
interface Run {
  from: number;
  to: number;
  /** How much further they are in the new one. */
  shift: number;
  before?: Run;
}

/** Where more than that has changed, the rest counts as new. */
const most = 1000;

/** Allows one more change at a time, until that leads to the end of both rows (Myers, "An O(ND) difference algorithm"). */
function commonRuns(old: string[], now: string[]): Run | undefined {
  /** How far one gets in the old row, for each shift. */
  const reached: { place: number; run?: Run }[] = [];
  const middle = most + 1;
  reached[middle - 1] = { place: 0 };
  for (let changes = 0; changes <= most; changes++) {
    for (let shift = -changes; shift <= changes; shift += 2) {
      const added = reached[middle + shift - 1];
      const removed = reached[middle + shift + 1];
      let { place, run } = added && !(removed && removed.place >= added.place) ? added : { place: removed!.place + 1, run: removed!.run };
      const from = place;
      while (place < old.length && place + shift < now.length && old[place] === now[place + shift]) place++;
      if (place > from) run = { from, to: place, shift, before: run };
      if (place >= old.length && place + shift >= now.length) return run;
      reached[middle + shift] = { place, run };
    }
  }
  return undefined;
}
