// The time by the service's clock, since a phone's own may be wrong by minutes or days. What is promised to the user counts from it:
//   const sendOn = addSeconds(serviceNow(), 140);

/** How far the phone's clock may be behind, in ms, by what the answers so far have told. */
let behind = { least: -Infinity, most: Infinity };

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
}

/** The phone's time, where it may be right. */
export const serviceNow = () => new Date(Date.now() + Math.min(behind.most, Math.max(behind.least, 0)));
