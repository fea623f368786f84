import * as v from 'valibot';
import { OAuthToken } from '../../api/models/OAuthToken';
import { UnansweredMessage } from '../../api/models/UnansweredMessage';
import { optional, read, type Schema, text } from '../../api/reading';
import { masked } from '../../format/texts';
import { crashReporter } from '../../platform/crashReporter';
import { secureStore } from '../../platform/secureStore';
import { openStore } from '../../platform/store';
import { RecentActivityItem } from '../home/RecentActivityItem';

const ThemeMode = v.picklist(['system', 'light', 'dark']);
export type ThemeMode = v.InferOutput<typeof ThemeMode>;

/** A card of the dashboard. */
export const DashboardItem = v.object({ id: text, type: text });
export type DashboardItem = v.InferOutput<typeof DashboardItem>;

/** A stored list. A record that can't be read counts as absent, the others stay. */
const records = <T>(record: Schema<T>) =>
  v.pipe(v.array(v.fallback(v.nullable(record), null)), v.transform((all) => all.filter((one) => one !== null)));

/** Who asks the service, and where. */
export interface Session {
  readonly oAuthToken?: OAuthToken;
  /** The enterprise's sign-in domain. */
  readonly xDomain?: string;
  readonly parentLogin?: string;
}

/** A registration for push messages, with the session that it belongs to. */
const Registration = v.object({ pushToken: text, oAuthToken: OAuthToken.schema, xDomain: optional(text), parentLogin: optional(text) });
type Registration = v.InferOutput<typeof Registration>;

/** Nothing goes by `showDebugToasts` and `useDebugChatBetaEndpoint`: the diagnostic page only keeps them. */
const flagsOfPhone = [
  'showAnalyticsToasts', 'showDebugToasts', 'showUnknownEditorElements', 'useDebugChatBetaEndpoint',
  'isAccessToContactsKey', 'isAccessToCameraKey', 'isAccessToVideoAndImageKey',
] as const;
const flags = [...flagsOfPhone, 'hideDashboardNotificationsPrompt'] as const;
export type Flag = (typeof flags)[number];
const isFlag = (key: string): key is Flag => flags.some((flag) => flag === key);

/** Of the phone or of the session: all else goes when somebody else signs in. */
const staying = new Set<string>([...flagsOfPhone, 'themeMode', 'xDomain', 'parentLogin', 'parentId']);

/**
 * Everything that the app keeps on the phone for the signed-in user: find(SettingsService).parentLogin = 'anna'.
 * A value that can't be read counts as absent.
 */
export class SettingsService implements Session {
  /** "Send analytics in debug" of the diagnostic page, by which nothing goes either; lasts until the app ends. */
  sendAnalyticsInDebug = false;
  private readonly store = openStore('settings');
  private token = this.secret(OAuthToken.schema, 'accessToken');

  /** The user is signed in exactly while there is one. */
  get oAuthToken(): OAuthToken | undefined {
    return this.token;
  }

  set oAuthToken(token: OAuthToken | undefined) {
    this.token = token;
    this.putSecret('accessToken', token);
  }

  /** Takes over the token that another tab of the browser has renewed. */
  readToken() {
    this.token = this.secret(OAuthToken.schema, 'accessToken') ?? this.token;
  }

  /** What an earlier session has left at the service, to be removed there. It outlives a sign-out. */
  get leftRegistration(): Registration | undefined {
    return this.secret(Registration, 'leftRegistration');
  }

  set leftRegistration(left: Registration | undefined) {
    this.putSecret('leftRegistration', left);
  }

  get xDomain() {
    return this.store.getString('xDomain');
  }

  set xDomain(domain: string | undefined) {
    this.put('xDomain', domain);
  }

  get parentLogin() {
    return this.store.getString('parentLogin');
  }

  set parentLogin(login: string | undefined) {
    this.put('parentLogin', login);
  }

  /** Names the account to work in after a sign-in, until its login is known. */
  get parentId() {
    return this.store.getString('parentId');
  }

  set parentId(id: string | undefined) {
    this.put('parentId', id);
  }

  /** The account, and the person in it, that all of this is kept for. */
  get accountId() {
    return this.store.getString('accountId');
  }

  set accountId(id: string | undefined) {
    this.put('accountId', id);
  }

  /** The device's push token as the service knows it. */
  get fcmToken() {
    return this.store.getString('fcmToken');
  }

  set fcmToken(token: string | undefined) {
    this.put('fcmToken', token);
  }

  get themeMode(): ThemeMode {
    const mode = this.store.getString('themeMode');
    return v.is(ThemeMode, mode) ? mode : 'system';
  }

  updateThemeMode(mode: ThemeMode) {
    this.store.set('themeMode', mode);
  }

  get dashboardItems(): DashboardItem[] | undefined {
    return this.json(records(DashboardItem), 'dashboardItems');
  }

  set dashboardItems(items: DashboardItem[]) {
    this.store.set('dashboardItems', JSON.stringify(items));
  }

  getDashboardItemData<T>(schema: Schema<T>, cardId: string): T | undefined {
    return this.json(schema, `dashboard_${cardId}`);
  }

  setDashboardItemData(cardId: string, data: object) {
    this.store.set(`dashboard_${cardId}`, JSON.stringify(data));
  }

  getRecentActivity(): RecentActivityItem[] {
    return this.json(records(RecentActivityItem), 'recent_activity') ?? [];
  }

  setRecentActivity(items: RecentActivityItem[]) {
    this.store.set('recent_activity', JSON.stringify(items.map((item) => ({ ...item, timestamp: item.timestamp.getTime() }))));
  }

  /** Messages that the service was asked to take, as long as nobody knows whether it has. */
  get unanswered(): UnansweredMessage[] {
    return this.json(records(UnansweredMessage), 'unanswered') ?? [];
  }

  set unanswered(messages: UnansweredMessage[]) {
    this.put('unanswered', messages.length > 0 ? JSON.stringify(messages) : undefined);
  }

  /** A switch that was never set is off, except the one for unknown editor elements. */
  flag(name: Flag): boolean {
    return this.store.getBoolean(name) ?? name === 'showUnknownEditorElements';
  }

  setFlag(name: Flag, on: boolean) {
    this.store.set(name, on);
  }

  /** What the diagnostic page lists. Of secrets only the end can be read. */
  get allValues(): Record<string, string | boolean | undefined> {
    const values = Object.fromEntries(this.store.getAllKeys().map((key) => [key, isFlag(key) ? this.flag(key) : this.store.getString(key)]));
    const secrets = { accessToken: this.token?.accessToken, refreshToken: this.token?.refreshToken, fcmToken: this.fcmToken };
    for (const [key, secret] of Object.entries(secrets)) if (secret) values[key] = masked(secret);
    return values;
  }

  /** Forgets what the account's user has made of the app. */
  clearAccount() {
    this.store.getAllKeys().filter((key) => !staying.has(key)).forEach((key) => this.store.remove(key));
  }

  clear() {
    this.oAuthToken = undefined;
    this.store.clearAll();
  }

  private secret<T>(schema: Schema<T>, key: string): T | undefined {
    return this.parsed(schema, key, () => secureStore.get(key));
  }

  private putSecret(key: string, value: object | undefined) {
    try {
      if (value) secureStore.set(key, JSON.stringify(value));
      else secureStore.wipe(key);
    } catch (error) {
      crashReporter.captureException(error);
    }
  }

  private put(key: string, value: string | undefined) {
    if (value === undefined) this.store.remove(key);
    else this.store.set(key, value);
  }

  private json<T>(schema: Schema<T>, key: string): T | undefined {
    return this.parsed(schema, key, () => this.store.getString(key));
  }

  private parsed<T>(schema: Schema<T>, key: string, stored: () => string | undefined): T | undefined {
    try {
      const json = stored();
      return json === undefined ? undefined : read(schema, JSON.parse(json), key);
    } catch {
      // Without its cause, whose text can quote the value.
      crashReporter.captureException(new Error(`The stored value of ${key} can't be read`));
      return undefined;
    }
  }
}
