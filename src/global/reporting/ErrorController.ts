import { ApiException } from '../../api/ApiException';
import { type BeforeSend, crashReporter } from '../../platform/crashReporter';

/** Where every caught failure goes: find(ErrorController).captureException(error). It never fails and is never awaited. */
export class ErrorController {
  captureException(error: unknown) {
    crashReporter.captureException(error);
  }

  /** Reports what is no exception but should not happen. */
  logMessage(message: string) {
    crashReporter.captureMessage(message);
  }
}

/** Groups failed calls by their status; a call that got no answer is no fault to report. */
export const beforeSend: BeforeSend = (report, hint) => {
  const error = hint?.originalException;
  if (!(error instanceof ApiException)) return report;
  return error.statusCode === undefined ? null : { ...report, fingerprint: ['{{ default }}', String(error.statusCode)] };
};
