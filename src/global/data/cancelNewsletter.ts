import type { SendStatus } from '../../api/models/Newsletter';
import { QmApi } from '../../api/QmApi';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { newsletterChanges } from '../changes';
import { showErrorSnackBar, showSnackBar } from '../overlays';
import { changeStatus } from './statusChange';

/** Stops a newsletter that is scheduled or being sent. Resolves with what it is now: a draft only if nobody has got it yet. */
export async function cancelNewsletter(newsletterId: string, before: SendStatus): Promise<SendStatus | undefined> {
  const api = find(QmApi).newsletters;
  const now = await changeStatus({
    changes: newsletterChanges, id: newsletterId, run: () => api.cancel(newsletterId), get: () => api.get(newsletterId),
    isDone: ({ sendMetrics: { status } }) => status !== 'scheduled' && status !== 'in_progress', failed: strings.newsletterCancelSendError,
  });
  const status = now?.sendMetrics.status;
  if (before === 'scheduled' && status && status !== 'draft') showSnackBar(strings.newsletterCancelTooLate, 'info', 4000);
  else if (status === 'in_progress') showErrorSnackBar(strings.newsletterCancelSendError);
  return status;
}
