import { getRandomBytes } from 'expo-crypto';
import { v4 } from 'uuid';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { AuthController } from '../../global/session/AuthController';
import { Navigation } from '../../navigation/Navigation';
import { type Controller, find } from '../../navigation/scope';
import { crashReporter } from '../../platform/crashReporter';
import { settings } from '../../settings';
import { signedInQuery } from './signedInQuery';

interface Answer {
  code: string;
  /** The account to work in, when it isn't the user's own. */
  parentId?: string;
}

export class WebViewLoginPageController implements Controller {
  /** The service sends it back, which shows that the answer belongs to this page. */
  private readonly state = v4({ random: getRandomBytes(16) });
  private readonly domain: string;
  private readonly screenName: string;
  /** Until the service has taken or refused it. */
  private answer?: Answer;

  constructor(domain?: string) {
    this.domain = domain ?? settings.webAppHost;
    this.screenName = domain === undefined ? 'SMB Login' : 'Orvex Login';
  }

  /** After the app has sent the name of the route, which would replace this one. */
  onReady() {
    find(AnalyticsController).sendCurrentScreen(this.screenName);
    crashReporter.addBreadcrumb({ category: 'navigation', type: 'navigation', message: this.screenName });
  }

  get address() {
    const page = settings.signInPage.replace('*', this.domain);
    return `${page}?p=oauth2_authorize.html&response_type=code&client_id=${settings.clientId}&state=${this.state}&view=mobile`;
  }

  /** Whether the web page may go where it wants to. Its way back into the app is taken here instead. */
  follow(url: string): boolean {
    const query = signedInQuery(url);
    if (!query) return true;
    const code = query.get('code');
    if (!code || query.get('state') !== this.state) {
      Navigation.loginPageWebView.back();
    } else if (!this.answer) {
      void this.signIn({ code, parentId: query.get('parent_id') ?? undefined });
    }
    return false;
  }

  retry() {
    const auth = find(AuthController);
    // The second of two taps would send the code again, which counts once.
    if (auth.isLoading) return;
    if (this.answer) void this.signIn(this.answer);
    else void auth.startupDownloadProcess();
  }

  private async signIn(answer: Answer) {
    this.answer = answer;
    if (await find(AuthController).login(answer.code, this.domain, answer.parentId)) this.answer = undefined;
  }
}
