import { hasStatus } from '../../api/ApiException';

/**
 * For a request that has failed over one thing: asks the service whether that was deleted, since a 404 may also be about something else, as a message's list.
 * If so, it tells every open page.
 */
export async function tellIfDeleted(
  failure: unknown, id: string | undefined, get: (id: string) => Promise<unknown>, changes: { deleted: (id: string) => void },
): Promise<boolean> {
  if (id === undefined || !hasStatus(failure, 404)) return false;
  const isDeleted = await get(id).then(() => false, (error: unknown) => hasStatus(error, 404));
  if (isDeleted) changes.deleted(id);
  return isDeleted;
}
