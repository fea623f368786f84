// Nothing that began in one session goes on in another. What is awaited through `inSession` never comes back once another
// session has begun, so that whatever waits for it ends there, without a message or a report. Every answer to the signed-in
// user's client comes through it; take it for any other wait after which something is sent: await inSession(pickFile()).
import { inTurn } from '../../platform/otherTabs';
import { openStore } from '../../platform/store';

/** Counts the sign-ins and sign-outs, of all tabs of a browser together. */
const store = openStore('session');
const stored = () => store.getNumber('count') ?? 0;
let session = stored();

const listeners = new Set<() => void>();

export function inSession<T>(work: Promise<T>): Promise<T> {
  const mine = session;
  const goesOn = () => mine === session && !isOverElsewhere();
  return new Promise((resolve, reject) => {
    work.then((value) => goesOn() && resolve(value), (error: unknown) => goesOn() && reject(error));
  });
}

/** Ends what waits in the session before. Every sign-in and every sign-out calls it. */
export function beginSession() {
  session = stored() + 1;
  store.set('count', session);
  listeners.forEach((listener) => listener());
}

/** For what outlives a session, such as a queue: it starts anew with the next one. */
export function onNewSession(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

/** Another tab of the browser has signed in or out. */
export const isOverElsewhere = () => stored() !== session;

/** For what the tabs of a browser must not do for their session at once. The next session doesn't wait for it. */
export const inTurnOfTabs = (isDone: () => boolean, work: () => Promise<void>) => inTurn(`session ${session}`, isDone, work);
