import { allowed } from '../../global/account/ACLController';

const switched = ['clicktrack', 'ecommerce_tracking', 'google_analytics', 'openrate'] as const;

/** What is to be known of those who get a message. */
export class Tracking {
  clicks: boolean;
  ecommerce: boolean;
  googleAnalytics: boolean;
  /** Those that have no switch here stay as they are. */
  private readonly others: readonly string[];

  constructor(flags: readonly string[] = []) {
    this.clicks = flags.includes('clicktrack');
    this.ecommerce = allowed('emailMarketingEcommerceTracking') && flags.includes('ecommerce_tracking');
    this.googleAnalytics = allowed('emailMarketingGoogleAnalyticsTracking') && flags.includes('google_analytics');
    this.others = flags.filter((flag) => !switched.some((one) => one === flag));
  }

  /** As the service has them. */
  get flags(): string[] {
    const isOn = { clicktrack: this.clicks, ecommerce_tracking: this.ecommerce, google_analytics: this.googleAnalytics, openrate: true };
    return [...this.others, ...switched.filter((flag) => isOn[flag])];
  }
}
