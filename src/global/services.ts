import { AnonymousQmApi } from '../api/AnonymousQmApi';
import { BlogApi } from '../api/BlogApi';
import { ChatApi } from '../api/ChatApi';
import { QmApi } from '../api/QmApi';
import { hearServiceTime } from '../api/serviceClock';
import { YreApi } from '../api/YreApi';
import { find, findOrNull, observed, register } from '../navigation/scope';
import type { PushData } from '../platform/push';
import { settings } from '../settings';
import { RateAppController } from './home/RateAppController';
import { RecentActivityController } from './home/RecentActivityController';
import { LocalNotificationsService } from './push/LocalNotificationsService';
import { showPush } from './push/messageStatsPush';
import { NotificationsService } from './push/NotificationsService';
import { AnalyticsController } from './reporting/AnalyticsController';
import { ErrorController } from './reporting/ErrorController';
import { AuthController } from './session/AuthController';
import { inSession } from './session/inSession';
import { authHeader, renewToken, serviceClient } from './session/session';
import { UrilinkController } from './session/UrilinkController';
import { RemoteConfigController } from './settings/RemoteConfigController';
import { SettingsService } from './settings/SettingsService';

/** What a push message needs too when there is no screen. Counts once in a runtime, whoever comes first. */
export function initBeforeAppStart() {
  if (findOrNull(SettingsService)) return;
  register(SettingsService, new SettingsService());
  register(ErrorController, new ErrorController());
  register(AnalyticsController, new AnalyticsController());
}

/** Handles a push message that arrives while the app isn't on the screen. */
export async function handleBackgroundPush(data: PushData) {
  initBeforeAppStart();
  await showPush(data);
}

const end = () => find(AuthController).endSession();

/**
 * Registers the other permanent services each time the app gets a screen: Android can close it and open a new one in the same runtime.
 * Each may use those above it while it starts.
 */
export function registerServices() {
  register(QmApi, new QmApi(serviceClient({
    headers: authHeader, renew: (refused) => renewToken(refused, end), guard: inSession, onDate: hearServiceTime,
  })));
  register(AnonymousQmApi, new AnonymousQmApi(serviceClient()));
  register(ChatApi, new ChatApi(serviceClient({ address: () => settings.chatHost })));
  register(BlogApi, new BlogApi(serviceClient({ address: () => settings.blogHost })));
  register(YreApi, new YreApi(serviceClient({ address: () => `${settings.webEditorHost}/api/`, timeout: 5_000 })));
  register(RemoteConfigController, observed(new RemoteConfigController()));
  register(RecentActivityController, observed(new RecentActivityController()));
  register(RateAppController, observed(new RateAppController()));
  register(NotificationsService, observed(new NotificationsService()));
  // It goes on with a sign-in that still waits for the service.
  register(AuthController, findOrNull(AuthController) ?? observed(new AuthController()));
  register(UrilinkController, new UrilinkController());
  register(LocalNotificationsService, new LocalNotificationsService());
}
