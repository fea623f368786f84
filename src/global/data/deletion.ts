import { observable } from 'mobx';
import { hasStatus, isUnanswered } from '../../api/ApiException';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { ask, type Question, showErrorSnackBar } from '../overlays';
import { AnalyticsController } from '../reporting/AnalyticsController';
import { ErrorController } from '../reporting/ErrorController';
import { onNewSession } from '../session/inSession';

interface Deletion extends Question {
  /** What is deleted, as the analytics events call it. */
  kind: string;
  id: string;
  /** The text that tells of a failure. */
  failed: string;
  /** Takes the place of the plain question, for one with more to choose. */
  dialog?: (question: Question) => Promise<boolean | undefined>;
  run: () => Promise<unknown>;
  /** Tells what a 404 is about, where the request names something else too. */
  isGone?: () => Promise<boolean>;
}

const running = observable.set<string>();
onNewSession(() => running.clear());

/** Whether the service is just deleting it: its button then waits, `<MenuButton loading={isDeleting(tag.tagId)} …>`. */
export const isDeleting = (id: string): boolean => running.has(id);

/**
 * Asks, deletes, and tells when that fails. True once it is gone, also when it was before: an earlier answer may have been lost.
 *   if (await confirmDeletion({ kind: 'tag', id: tagId, title: …, message: …, failed: …, run: () => find(QmApi).tags.delete(tagId) })) …
 */
export async function confirmDeletion({ kind, id, failed, dialog = ask, run, isGone = async () => true, ...question }: Deletion): Promise<boolean> {
  if (isDeleting(id)) return false;
  const analytics = find(AnalyticsController);
  analytics.logEvent(`${kind}_delete_action`);
  if (!(await dialog({ yes: strings.delete, no: strings.noDelete, ...question }))) return false;
  analytics.logEvent(`${kind}_delete_confirmation`);
  running.add(id);
  try {
    // Without an answer a second try tells: what the first has deleted isn't there any more.
    await run().catch((error: unknown) => (isUnanswered(error) ? run() : Promise.reject(error)));
    return true;
  } catch (error) {
    if (hasStatus(error, 404) && (await isGone().catch(() => false))) return true;
    find(ErrorController).captureException(error);
    showErrorSnackBar(failed);
    return false;
  } finally {
    running.delete(id);
  }
}
