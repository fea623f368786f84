import { hasStatus } from '../../api/ApiException';
import { contactApiError } from '../../api/models/ContactApiError';
import type { ImportContactStatus } from '../../navigation/arguments';
import { labels, type TextKey } from '../../widgets/texts/labels';

const texts: Record<ImportContactStatus, TextKey> = {
  success: 'successfullyAddedToList', invalidName: 'nameIsNotValid', invalidEmail: 'emailIsNotValid', emailAlreadyExists: 'emailAlreadyExists',
  cancelled: 'cancelled',
};
export const importContactStatusText = labels(texts);
/** In the order in which a summary tells them. */
export const importContactStatuses = Object.keys(texts) as ImportContactStatus[];

/** What the service says against a person. Whoever it has nothing to say about just isn't added. */
export function statusesOf(error: unknown): ImportContactStatus[] {
  if (hasStatus(error, 409)) return ['emailAlreadyExists'];
  if (!hasStatus(error, 400)) return ['cancelled'];
  const { code, context } = contactApiError(error.errorBody);
  const names = context.map(({ fieldName }) => fieldName);
  const statuses: ImportContactStatus[] = [];
  if (code === 1000 && names.includes('name')) statuses.push('invalidName');
  if (code === 1000 ? names.includes('email') : code === 1002 && names.length === 0) statuses.push('invalidEmail');
  return statuses.length > 0 ? statuses : ['cancelled'];
}
