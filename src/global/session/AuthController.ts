import { when } from 'mobx';
import { isRefusal } from '../../api/ApiException';
import { OAuthToken } from '../../api/models/OAuthToken';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { type Controller, find } from '../../navigation/scope';
import { isShown, onUserLeft, type RouteEntry, routes } from '../../navigation/stack';
import { giveUpUnsaved, hasUnsaved } from '../../navigation/unsaved';
import { clearCookies } from '../../platform/cookies';
import { onOtherTab, startAnew } from '../../platform/otherTabs';
import { settings } from '../../settings';
import { onNewDay } from '../data/newDay';
import { askToGiveUp, showSnackBar } from '../overlays';
import { AnalyticsController } from '../reporting/AnalyticsController';
import { ErrorController } from '../reporting/ErrorController';
import { SettingsService } from '../settings/SettingsService';
import { isOverElsewhere } from './inSession';
import { signInApi } from './session';
import { clearSession, enterSession, leaveSession, prepareSession, refreshSession } from './sessionData';
import { leaveLinks, newStartLink, redeem } from './signInLink';

const tell = (text: string) => showSnackBar(text, 'error', 5000);

/** Signs in and out, and prepares a signed-in session: account, lists and rights. */
export class AuthController implements Controller {
  /** A sign-in or a preparation is under way. */
  isLoading = false;
  /** The last sign-in or preparation failed. */
  hasError = false;
  /** The main page stands. */
  isReady = false;
  /** The sign-in link that has opened the session. */
  private openedBy?: string;
  /** The link that the service is asked about, and the page that waits for it: another link, a sign-out and the way back take it from here. */
  private followed?: { link: string; page?: string };
  /** The tapped link that may close something unsaved, and the page on which its user is asked about that. */
  private asked?: { link: string; page: string };
  /** Counts what the user started, so that what was overtaken ends quietly. */
  private latest = 0;
  /** The sign-in, by that count, whose code the service is asked about. */
  private exchange?: number;

  /** Runs for every screen that Android opens; what waits for the service goes on. */
  onInit() {
    this.set({ isLoading: this.isAsking, hasError: false, isReady: false });
    return [onNewDay(() => void refreshSession(), { everyReturn: true }), onUserLeft(this.giveUp), onOtherTab(this.followOtherTab)];
  }

  /** Shows the splash page until it is clear where the app goes. */
  start() {
    void Navigation.splash.replaceAll();
    void this.handleLoginProcess();
  }

  /** Where the app goes from the splash page. */
  async handleLoginProcess() {
    const store = find(SettingsService);
    const link = await newStartLink();
    if (link) {
      const run = this.begin();
      const outcome = await this.follow(link);
      if (outcome !== 'accepted' && run !== this.latest) return;
      if (outcome === 'lost' && !store.oAuthToken) {
        this.set({ isLoading: false, hasError: true });
        return;
      }
    }
    if (store.oAuthToken) return this.startupDownloadProcess();
    if (!(await this.stillCounts(this.latest))) return;
    void Navigation.login.replaceAll();
    // The sign-in page that would show it has closed with its screen.
    if (this.hasError) tell(strings.loginError);
    this.set({ isLoading: false, hasError: false });
  }

  /** Loads what every page of a signed-in user needs, then opens the main page. A failure shows in `hasError`. */
  async startupDownloadProcess() {
    const run = this.begin();
    try {
      const account = await prepareSession();
      if (!(await this.stillCounts(run))) return;
      enterSession(account);
      void Navigation.main.replaceAll();
      leaveLinks();
      this.set({ isReady: true });
    } catch (error) {
      this.fail(run, error);
    }
  }

  /**
   * Signs in with the code of a sign-in page. `domain` is the standard one or an enterprise's; `parentId` names the account to work in.
   * Tells whether the service has taken the code or refused it: either way it can't be sent again.
   */
  async login(code: string, domain: string, parentId?: string): Promise<boolean> {
    const run = this.begin();
    this.exchange = run;
    try {
      const token = await signInApi().loginByCode(code, domain);
      if (run !== this.latest) return true;
      this.startSession(token, domain === settings.webAppHost ? undefined : domain, parentId);
    } catch (error) {
      const refused = isRefusal(error);
      this.fail(run, error, !refused);
      if (refused && run === this.latest) tell(strings.loginError);
      return refused;
    }
    await this.startupDownloadProcess();
    return true;
  }

  /** Follows a link that is tapped while the app runs. Asks before something unsaved closes, once however often the user taps meanwhile. */
  async openMagicLink(token: string): Promise<void> {
    // The second of two taps.
    if (token === this.followed?.link || token === this.openedBy) return;
    if (this.asked && isShown(this.asked.page)) {
      this.asked.link = token;
      return;
    }
    const page = routes().at(-1)?.key ?? '';
    this.asked = { link: token, page };
    const { asked } = this;
    const leaves = this.followed !== undefined || !hasUnsaved() || await askToGiveUp();
    const isLast = asked === this.asked;
    if (isLast) this.asked = undefined;
    if (leaves) await this.loginMagicLink(asked.link);
    // The page has closed by itself, and the question with it.
    else if (isLast && !routes().some(({ key }) => key === page)) await this.openMagicLink(asked.link);
  }

  /**
   * Signs in with a sign-in link while the app runs. What is open stays until the service has accepted the link, and who goes back to it
   * meanwhile gives the link up.
   */
  private async loginMagicLink(token: string) {
    const outcome = this.follow(token);
    void Navigation.splash.pushAgain(outcome);
    if (this.followed) this.followed.page = routes().at(-1)?.key;
    if ((await outcome) === 'accepted') this.start();
  }

  /** Signs in with a pasted access token, which can't be refreshed. */
  loginAccessToken(accessToken: string) {
    this.startSession(new OAuthToken({ accessToken, refreshToken: '', expiresIn: 86_400 }));
    void clearCookies();
    this.start();
  }

  openCreateAccount() {
    find(AnalyticsController).logEvent('create_account');
    void Navigation.createAccount.push();
  }

  /** Ends the session at once. What it leaves at the service is removed after it, as soon as that can be reached. */
  logout() {
    // Who gives up a start that fails doesn't know yet that a message may have been sent.
    this.leave(!this.isReady);
  }

  /**
   * For a session that the service doesn't renew any more. A link that opens a new one may be on its way. Its user finds the phone's
   * registration, and the message that was just being sent, when they sign in again.
   */
  endSession() {
    const link = (this.followed ?? this.asked)?.link;
    const store = find(SettingsService);
    const { accountId, fcmToken } = store;
    this.leave(true);
    Object.assign(store, { accountId, fcmToken });
    if (link) void this.loginMagicLink(link);
    else tell(strings.loggedOut);
  }

  /** Spoils a stored token, to see how the app recovers. */
  invalidate(part: 'accessToken' | 'refreshToken') {
    const store = find(SettingsService);
    if (store.oAuthToken) store.oAuthToken = new OAuthToken({ ...store.oAuthToken, [part]: '0000' });
  }

  /** Opens the session that the service gives for a link, or tells that there is none. */
  private async follow(link: string): Promise<'accepted' | 'used' | 'lost' | 'overtaken'> {
    this.followed = { link };
    const { followed } = this;
    const answer = await redeem(link);
    if (followed !== this.followed) return 'overtaken';
    this.followed = undefined;
    if (typeof answer === 'string') {
      tell(answer === 'used' ? strings.magicLinkUsed : strings.loginError);
      return answer;
    }
    this.startSession(answer);
    void clearCookies();
    this.openedBy = link;
    return 'accepted';
  }

  /** Every sign-in sets all of them, so that no request carries another account's domain or parent. */
  private startSession(oAuthToken?: OAuthToken, xDomain?: string, parentId?: string) {
    leaveSession();
    Object.assign(find(SettingsService), { oAuthToken, xDomain, parentLogin: undefined, parentId });
    this.openedBy = undefined;
    leaveLinks();
    // What was begun for an earlier session ends quietly.
    this.latest++;
  }

  /** A message that the service hasn't answered for can wait for its user. */
  private leave(keepsUnanswered: boolean) {
    const store = find(SettingsService);
    const { accountId, unanswered } = store;
    this.latest++;
    this.openedBy = undefined;
    this.asked = undefined;
    this.leaveLink();
    find(AnalyticsController).logEvent('logout');
    void Navigation.login.replaceAll();
    this.set({ isLoading: false, hasError: false, isReady: false });
    clearSession();
    if (keepsUnanswered && unanswered.length > 0) Object.assign(store, { accountId, unanswered });
  }

  private leaveLink() {
    this.followed = undefined;
    leaveLinks();
  }

  /** Who leaves the page on which a sign-in waits doesn't want it any more, also when it has come as far as a session. */
  private giveUp({ key, name }: RouteEntry) {
    if (key === this.followed?.page) this.leaveLink();
    if (name !== Navigation.loginPageWebView.name) return;
    const store = find(SettingsService);
    this.latest++;
    this.set({ isLoading: false, hasError: false });
    if (store.oAuthToken) {
      // Before it ends: the phone's registration is somebody else's, and stays.
      store.oAuthToken = undefined;
      this.startSession();
    }
    void clearCookies();
  }

  /** The tabs of a browser share what is stored. */
  private followOtherTab() {
    if (!isOverElsewhere()) return find(SettingsService).readToken();
    giveUpUnsaved();
    startAnew();
  }

  private begin(): number {
    this.set({ isLoading: true, hasError: false, isReady: false });
    return ++this.latest;
  }

  /** The service is asked for a session. */
  private get isAsking(): boolean {
    return this.followed !== undefined || this.exchange === this.latest;
  }

  /** Asked before a start opens its page, which would close the one that waits for the service's answer. */
  private async stillCounts(run: number): Promise<boolean> {
    await when(() => !this.isAsking);
    return run === this.latest;
  }

  private fail(run: number, error: unknown, hasError = true) {
    if (run !== this.latest) return;
    find(ErrorController).captureException(error);
    this.exchange = undefined;
    this.set({ isLoading: false, hasError });
  }

  private set(state: { isLoading?: boolean; hasError?: boolean; isReady?: boolean }) {
    Object.assign(this, state);
  }
}
