import type { NewsletterDetails, SendStatus } from '../../api/models/Newsletter';
import { QmApi } from '../../api/QmApi';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { newsletterChanges } from '../changes';
import { showErrorSnackBar, showSnackBar } from '../overlays';
import { ErrorController } from '../reporting/ErrorController';

/** Stops a newsletter that is scheduled or being sent. Resolves with what it is now: a draft only if nobody has got it yet. */
export async function cancelNewsletter(newsletterId: string, before: SendStatus): Promise<SendStatus | undefined> {
  try {
    const answer = await stop(newsletterId);
    newsletterChanges.changed(answer);
    const { status } = answer.sendMetrics;
    if (before === 'scheduled' && status !== 'draft') showSnackBar(strings.newsletterCancelTooLate, 'info', 4000);
    else if (status === 'in_progress') showErrorSnackBar(strings.newsletterCancelSendError);
    return status;
  } catch (error) {
    find(ErrorController).captureException(error);
    showErrorSnackBar(strings.newsletterCancelSendError);
    // It may have worked all the same.
    newsletterChanges.reload();
    return undefined;
  }
}

/** The service refuses what it has stopped before, and an answer can be lost: what counts is whether the newsletter still waits. */
async function stop(newsletterId: string): Promise<NewsletterDetails> {
  const api = find(QmApi).newsletters;
  try {
    return await api.cancel(newsletterId);
  } catch (error) {
    const now = await api.get(newsletterId);
    if (now.sendMetrics.status === 'scheduled' || now.sendMetrics.status === 'in_progress') throw error;
    return now;
  }
}
