import type { SendStatus } from '../../api/models/Newsletter';
import { QmApi } from '../../api/QmApi';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { newsletterChanges } from '../changes';
import { showErrorSnackBar, showSnackBar } from '../overlays';
import { ErrorController } from '../reporting/ErrorController';

/** Stops a newsletter that is scheduled or being sent. Resolves with what it is now: a draft only if nobody has got it yet. */
export async function cancelNewsletter(newsletterId: string, before: SendStatus): Promise<SendStatus | undefined> {
  try {
    const answer = await find(QmApi).newsletters.cancel(newsletterId);
    newsletterChanges.changed(answer);
    const { status } = answer.sendMetrics;
    if (before === 'scheduled' && status !== 'draft') showSnackBar(strings.newsletterCancelTooLate, 'info', 4000);
    else if (status === 'in_progress') showErrorSnackBar(strings.newsletterCancelSendError);
    return status;
  } catch (error) {
    find(ErrorController).captureException(error);
    showErrorSnackBar(strings.newsletterCancelSendError);
    return undefined;
  }
}
