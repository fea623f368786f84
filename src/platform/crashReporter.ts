import * as Sentry from '@sentry/react-native';
import { reportedAddress } from './reportedAddress';

interface Breadcrumb {
  category: string;
  type?: string;
  message: string;
  data?: Record<string, unknown>;
}

interface ReportedUser extends Record<string, unknown> {
  id: string;
  username: string;
  email: string;
}

/** May change a report by the error it is about, or drop it by giving null. */
export type BeforeSend = <E extends { fingerprint?: string[] }>(report: E, hint?: { originalException?: unknown }) => E | null;

/** The reporter notes every request by itself. */
const withoutSecrets = (breadcrumb: Sentry.Breadcrumb): Sentry.Breadcrumb =>
  typeof breadcrumb.data?.url === 'string' ? { ...breadcrumb, data: { ...breadcrumb.data, url: reportedAddress(breadcrumb.data.url) } } : breadcrumb;

export const crashReporter = {
  /** Without a project address nothing is ever sent. */
  start(dsn: string, beforeSend: BeforeSend) {
    Sentry.init({
      dsn, enabled: dsn !== '', beforeSend, beforeBreadcrumb: withoutSecrets,
      enableCaptureFailedRequests: false, attachScreenshot: false, tracesSampleRate: 0,
    });
  },
  captureException: (error: unknown) => void Sentry.captureException(error),
  captureMessage: (message: string) => void Sentry.captureMessage(message),
  addBreadcrumb: (breadcrumb: Breadcrumb) => Sentry.addBreadcrumb(breadcrumb),
  setUser: (user: ReportedUser | undefined) => Sentry.setUser(user ?? null),
  setTag: (name: string, value: string) => Sentry.setTag(name, value),
};
