// The time by the service's clock, since a phone's own may be wrong by minutes or days. What is promised to the user counts from it:
//   const sendOn = addSeconds(serviceNow(), 140);

/** How far the phone's clock may be behind, in ms, by what the answers so far have told. */
let behind = { least: -Infinity, most: Infinity };

/** How far the phone's clock is ahead of one that nobody can set, and how far it was when the service last told its time. */
const lead = () => Date.now() - performance.now();
let leadThen = -Infinity;

/**
 * Takes the `Date` of an answer, which names the second in which it was written: after the request set out, by the phone's clock, and
 * before now. A slow answer leaves much possible, so it spoils nothing. One that contradicts those before it tells of a clock that was set.
 */
export function hearServiceTime(date: string | null, setOut: number) {
  const second = Date.parse(date ?? '');
  const [least, most] = [second - Date.now(), second + 1000 - setOut];
  // Without a date, or when the phone's clock has gone back meanwhile.
  if (!(least <= most)) return;
  const agrees = least <= behind.most && most >= behind.least;
  behind = agrees ? { least: Math.max(least, behind.least), most: Math.min(most, behind.most) } : { least, most };
  leadThen = lead();
}

/** The phone's time, where it may be right. */
export function serviceNow(): Date {
  // A clock that was ahead may be right since the last answer. What is promised for the past would go out at once.
  const setBack = Math.max(0, leadThen - lead());
  return new Date(Date.now() + setBack + Math.min(behind.most, Math.max(behind.least, 0)));
}
