import { AuthQmApi } from '../../api/AuthQmApi';
import { OAuthToken } from '../../api/models/OAuthToken';
import { QmApi } from '../../api/QmApi';
import { Navigation } from '../../navigation/Navigation';
import { type Controller, find, findOrNull, observed, register, type Type, unregister } from '../../navigation/scope';
import { crashReporter } from '../../platform/crashReporter';
import { onForeground } from '../../platform/foreground';
import { startLink } from '../../platform/links';
import { localNotifications } from '../../platform/localNotifications';
import { settings } from '../../settings';
import { AccountController, accountFacts } from '../account/AccountController';
import { ACLController } from '../account/ACLController';
import { CampaignsController } from '../account/CampaignsController';
import { DashboardController } from '../home/DashboardController';
import { RecentActivityController } from '../home/RecentActivityController';
import { NotificationsService } from '../push/NotificationsService';
import { AnalyticsController } from '../reporting/AnalyticsController';
import { ErrorController } from '../reporting/ErrorController';
import { RemoteConfigController } from '../settings/RemoteConfigController';
import { SettingsService } from '../settings/SettingsService';
import { defaultApiAddress, serviceClient } from './session';

/** The refresh token that a sign-in link ends with. */
export const magicLinkToken = (link: string): string | undefined =>
  (/^quillmere:/i.test(link) && link.includes('=') && link.slice(link.lastIndexOf('=') + 1)) || undefined;

/** Nobody's session yet, so it asks at the default address, whatever is stored. */
const signInApi = () => new AuthQmApi(serviceClient({ address: defaultApiAddress }));

const sessionControllers: Type<object>[] = [DashboardController, CampaignsController, AccountController, ACLController];

function sessionController<T extends object>(type: new () => T): T {
  return findOrNull(type) ?? register(type, observed(new type()));
}

/** Signs in and out, and prepares a signed-in session: account, lists and rights. */
export class AuthController implements Controller {
  /** A sign-in, a preparation or a sign-out is under way. */
  isLoading = false;
  /** The last sign-in or preparation failed. */
  hasError = false;
  /** The main page stands. */
  isReady = false;
  /** The sign-out under way. It waits for the service, which can take a while. */
  signingOut?: Promise<void>;
  private startLinkHandled = false;
  /** Counts what the user started, so that what was overtaken ends quietly. */
  private latest = 0;

  onInit() {
    return [onForeground(() => void this.refreshSession())];
  }

  /** Where the app goes from the splash page. */
  async handleLoginProcess() {
    await this.followStartLink();
    if (find(SettingsService).oAuthToken) await this.startupDownloadProcess();
    else void Navigation.login.replaceAll();
  }

  /** Loads what every page of a signed-in user needs, then opens the main page. A failure shows in `hasError`. */
  async startupDownloadProcess() {
    const run = this.begin();
    const campaigns = sessionController(CampaignsController);
    const accounts = sessionController(AccountController);
    const rights = sessionController(ACLController);
    const analytics = find(AnalyticsController);
    const store = find(SettingsService);
    try {
      if (store.parentId) {
        const { parents } = await find(QmApi).account.get();
        if (run !== this.latest) return;
        store.parentLogin = parents.find(({ id }) => id === store.parentId)?.login;
        store.parentId = undefined;
      }
      const account = await accounts.reload();
      if (run !== this.latest) return;
      analytics.setUserProperties(account);
      void find(RemoteConfigController).fetchRemote();
      await Promise.all([campaigns.reload(), rights.reload()]);
      if (run !== this.latest) return;
      analytics.setUserListSizeProperty(campaigns.totalSubscribers);
      sessionController(DashboardController);
      void Navigation.main.replaceAll();
      this.set({ isReady: true });
    } catch (error) {
      this.fail(run, error);
    }
  }

  /** Signs in with the code of a sign-in page. `domain` is the standard one or an enterprise's; `parentId` names the account to work in. */
  async login(code: string, domain: string, parentId?: string) {
    const run = this.begin();
    try {
      const token = await signInApi().loginByCode(code, domain);
      if (run !== this.latest) return;
      this.startSession(token, domain === settings.webAppHost ? undefined : domain, parentId);
      await this.startupDownloadProcess();
    } catch (error) {
      this.fail(run, error);
    }
  }

  /** Signs in with a sign-in link's token. A session that is stored gives way only once the service has accepted the link. */
  async loginMagicLink(refreshToken: string) {
    // It would end the new session too.
    await this.signingOut;
    const store = find(SettingsService);
    if (!store.oAuthToken) {
      this.startSession(new OAuthToken({ accessToken: '', refreshToken, expiresIn: 3600 }));
      return;
    }
    const token = await signInApi().refresh(refreshToken);
    // A user who has signed out in the meantime stays signed out.
    if (store.oAuthToken) this.startSession(token);
  }

  /** Signs in with a pasted access token, which can't be refreshed. */
  loginAccessToken(accessToken: string) {
    this.startSession(new OAuthToken({ accessToken, refreshToken: '', expiresIn: 86_400 }));
    void Navigation.splash.replaceAll();
  }

  /** Opens the sign-in page of the standard edition, or of an enterprise's domain. */
  startWebViewLogin(domain?: string) {
    this.set({ isLoading: false, hasError: false });
    void Navigation.loginPageWebView.push(domain);
  }

  openCreateAccount() {
    find(AnalyticsController).logEvent('create_account');
    void Navigation.createAccount.push();
  }

  /** Ends the session, here and for this phone at the service. Calls during a sign-out wait for that one. */
  logout(): Promise<void> {
    this.signingOut ??= this.signOut().finally(() => this.set({ signingOut: undefined }));
    return this.signingOut;
  }

  /** Spoils a stored token, to see how the app recovers. */
  invalidate(part: 'accessToken' | 'refreshToken') {
    const store = find(SettingsService);
    if (store.oAuthToken) store.oAuthToken = new OAuthToken({ ...store.oAuthToken, [part]: '0000' });
  }

  private async signOut() {
    const analytics = find(AnalyticsController);
    this.latest++;
    this.set({ isLoading: true, hasError: false });
    analytics.logEvent('logout');
    await find(NotificationsService).clearToken().catch((error: unknown) => find(ErrorController).captureException(error));
    void Navigation.login.replaceAll();
    this.set({ isLoading: false, hasError: false, isReady: false });
    const account = findOrNull(AccountController)?.account;
    localNotifications.clear();
    crashReporter.addBreadcrumb({
      category: 'ui.click', message: 'Logout from account', data: { ...accountFacts(account), crypto: account?.cryptoHash, email: account?.email },
    });
    sessionControllers.forEach(unregister);
    crashReporter.setUser(undefined);
    analytics.clearUserProperties();
    find(RecentActivityController).clear();
    find(SettingsService).clear();
  }

  private async followStartLink() {
    if (this.startLinkHandled) return;
    this.startLinkHandled = true;
    try {
      const token = magicLinkToken((await startLink()) ?? '');
      if (!token) return;
      this.set({ isLoading: true });
      await this.loginMagicLink(token);
    } catch (error) {
      find(ErrorController).captureException(error);
    }
  }

  /** Every sign-in sets all of them, so that no request carries another account's domain or parent. */
  private startSession(token: OAuthToken, domain?: string, parentId?: string) {
    const store = find(SettingsService);
    store.oAuthToken = token;
    store.xDomain = domain;
    store.parentLogin = undefined;
    store.parentId = parentId;
  }

  private async refreshSession() {
    if (!findOrNull(AccountController)?.account) return;
    try {
      await Promise.all([find(ACLController).reload(), find(CampaignsController).reload()]);
    } catch (error) {
      find(ErrorController).captureException(error);
    }
  }

  private begin(): number {
    this.set({ isLoading: true, hasError: false, isReady: false });
    return ++this.latest;
  }

  private fail(run: number, error: unknown) {
    if (run !== this.latest) return;
    find(ErrorController).captureException(error);
    this.set({ isLoading: false, hasError: true });
  }

  private set(state: { isLoading?: boolean; hasError?: boolean; isReady?: boolean; signingOut?: undefined }) {
    Object.assign(this, state);
  }
}
