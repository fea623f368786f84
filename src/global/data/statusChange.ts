import { find } from '../../navigation/scope';
import { showErrorSnackBar } from '../overlays';
import { ErrorController } from '../reporting/ErrorController';

interface StatusChange<T> {
  /** By which open pages follow. */
  changes: { changed: (now: T) => void; lookAnew: (id: string) => void };
  id: string;
  run: () => Promise<T>;
  /** Asks what it is, after a failure. */
  get: () => Promise<T>;
  /** Whether it is what was wanted: an answer can be lost, and the service refuses what it has done before. */
  isDone: (now: T) => boolean;
  /** The text that tells of a failure. */
  failed: string;
}

/** The newest change of each. Whoever has left a page and come back may change again what still waits for an answer. */
const newest = new Map<string, unknown>();

/**
 * Changes what something is, and tells when that fails. Resolves with what it is then; undefined when that isn't what was wanted, or nobody knows.
 *   await changeStatus({ changes: workflowChanges, id, run: () => api.setStatus(id, status), get: () => api.get(id), isDone: …, failed: … });
 */
export async function changeStatus<T>({ changes, id, run, get, isDone, failed }: StatusChange<T>): Promise<T | undefined> {
  newest.set(id, run);
  let isAnswered = true;
  const now = await run().catch((error: unknown) => {
    find(ErrorController).captureException(error);
    isAnswered = false;
    return get().catch(() => undefined);
  });
  if (newest.get(id) !== run) return undefined;
  if (now) changes.changed(now);
  else changes.lookAnew(id);
  if (now && (isAnswered || isDone(now))) return now;
  showErrorSnackBar(failed);
  return undefined;
}
