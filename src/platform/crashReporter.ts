import * as Sentry from '@sentry/react-native';

export interface Breadcrumb {
  category: string;
  type?: string;
  message: string;
  data?: Record<string, unknown>;
}

export interface ReportedUser extends Record<string, unknown> {
  id: string;
  username: string;
  email: string;
}

/** May change a report by the error it is about, or drop it by giving null. */
export type BeforeSend = <E extends { fingerprint?: string[] }>(report: E, hint?: { originalException?: unknown }) => E | null;

export const crashReporter = {
  /** Without a project address nothing is ever sent. */
  start(dsn: string, beforeSend: BeforeSend) {
    Sentry.init({
      dsn, enabled: dsn !== '', beforeSend,
      enableCaptureFailedRequests: false, attachScreenshot: false, tracesSampleRate: 0,
    });
  },
  captureException: (error: unknown) => void Sentry.captureException(error),
  captureMessage: (message: string) => void Sentry.captureMessage(message),
  addBreadcrumb: (breadcrumb: Breadcrumb) => Sentry.addBreadcrumb(breadcrumb),
  setUser: (user: ReportedUser | undefined) => Sentry.setUser(user ?? null),
  setTag: (name: string, value: string) => Sentry.setTag(name, value),
};
