import { hasStatus } from '../../api/ApiException';
import type { newsletterChanges } from '../../global/changes';

/**
 * For a request that has failed over a message: asks the service whether that was deleted, since a 404 may be about the message's list too.
 * If so, it tells every open page, and the message's row and page go.
 */
export async function tellIfDeleted(
  failure: unknown, id: string | undefined, get: (id: string) => Promise<unknown>, changes: Pick<typeof newsletterChanges, 'deleted'>,
): Promise<boolean> {
  if (id === undefined || !hasStatus(failure, 404)) return false;
  const isDeleted = await get(id).then(() => false, (error: unknown) => hasStatus(error, 404));
  if (isDeleted) changes.deleted(id);
  return isDeleted;
}
