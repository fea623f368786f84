// What the app holds for the signed-in user.
import type { Account } from '../../api/models/Account';
import { QmApi } from '../../api/QmApi';
import { find, findOrNull, observed, register, unregister } from '../../navigation/scope';
import { clearCookies } from '../../platform/cookies';
import { crashReporter } from '../../platform/crashReporter';
import { leavePicker } from '../../platform/datePicker';
import { localNotifications } from '../../platform/localNotifications';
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
import { beginSession } from './inSession';

/** What lives as long as a session: leaving it ends them all. */
const controllers = [DashboardController, CampaignsController, AccountController, ACLController];

function controller<T extends InstanceType<(typeof controllers)[number]>>(type: new () => T): T {
  return findOrNull(type) ?? register(type, observed(new type()));
}

/** Another user can sign in without a sign-out before: what was kept for the one before must not show there. */
function keepOnlyFor({ accountId, subUser }: Account) {
  const store = find(SettingsService);
  // In a parent account the same user has other lists and messages.
  const account = store.parentLogin === undefined ? accountId : `${accountId} ${store.parentLogin}`;
  const owner = `${account}/${subUser?.email ?? 'owner'}`;
  // Earlier versions have stored the account alone: an update takes nothing from its user.
  if (store.accountId !== undefined && store.accountId !== owner && store.accountId !== account) {
    find(RecentActivityController).clear();
    store.clearAccount();
  }
  store.accountId = owner;
  // The same user goes on with the phone's registration.
  if (store.fcmToken && store.leftRegistration) store.leftRegistration = undefined;
  void find(NotificationsService).followToken();
}

/** Loads what every page of a signed-in user needs: account, lists and rights. */
export async function prepareSession(): Promise<Account> {
  const campaigns = controller(CampaignsController);
  const accounts = controller(AccountController);
  const rights = controller(ACLController);
  const analytics = find(AnalyticsController);
  const store = find(SettingsService);
  const { parentId } = store;
  if (parentId) {
    const { parents } = await find(QmApi).account.get();
    // Another start, or another tab of the browser, may have done it meanwhile.
    if (store.parentId) {
      store.parentLogin = parents.find(({ id }) => id === parentId)?.login;
      store.parentId = undefined;
    }
  }
  const account = await accounts.reload();
  analytics.setUserProperties(account);
  void find(RemoteConfigController).fetchRemote();
  await Promise.all([campaigns.reload(), rights.reload()]);
  analytics.setUserListSizeProperty(campaigns.totalSubscribers);
  return account;
}

/** Comes right before the main page: until then a sign-in can be given up, and must have changed nothing that is kept for others. */
export function enterSession(account: Account) {
  keepOnlyFor(account);
  controller(DashboardController);
}

/** The same anew: when the user comes back to the app, and on a new day. */
export async function refreshSession() {
  if (!findOrNull(AccountController)?.account) return;
  try {
    await Promise.all([find(ACLController).reload(), find(CampaignsController).reload()]);
    findOrNull(DashboardController)?.refreshOld();
  } catch (error) {
    find(ErrorController).captureException(error);
  }
}

/** Ends all that goes on for the session, before another one begins or none. */
export function leaveSession() {
  find(NotificationsService).leaveSession();
  localNotifications.clear();
  leavePicker();
  beginSession();
  controllers.forEach(unregister);
  crashReporter.setUser(undefined);
  find(AnalyticsController).clearUserProperties();
}

/** Leaves nothing of the session on the phone. */
export function clearSession() {
  const account = findOrNull(AccountController)?.account;
  crashReporter.addBreadcrumb({
    category: 'ui.click', message: 'Logout from account', data: { ...accountFacts(account), crypto: account?.cryptoHash, email: account?.email },
  });
  leaveSession();
  find(RecentActivityController).clear();
  find(SettingsService).clear();
  void clearCookies();
  void find(NotificationsService).followToken();
}
