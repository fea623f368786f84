import { isRefusal } from '../../api/ApiException';
import { notificationsApi } from '../../api/notifications';
import { find } from '../../navigation/scope';
import { push } from '../../platform/push';
import { ErrorController } from '../reporting/ErrorController';
import { apiAddress, authHeader, renewed, serviceClient } from '../session/session';
import { SettingsService } from '../settings/SettingsService';

let running: Promise<void> | undefined;

/**
 * Removes the registration that an earlier session has left at the service, or the phone's next user would get its messages. Fails when
 * the service can't be reached; what it refuses to remove it would refuse again, so those messages lose their way to the phone.
 */
export function removeLeft(): Promise<void> {
  running ??= remove().finally(() => (running = undefined));
  return running;
}

async function remove() {
  const store = find(SettingsService);
  const left = store.leftRegistration;
  // As long as a registration is stored, its user may come back to it.
  if (!left || store.fcmToken) return;
  const client = serviceClient({
    address: () => apiAddress(left), headers: () => authHeader(left),
    renew: async () => {
      left.oAuthToken = await renewed(left.oAuthToken);
      store.leftRegistration = left;
    },
  });
  try {
    await notificationsApi(client).delete(left.pushToken);
  } catch (error) {
    if (!isRefusal(error)) throw error;
    find(ErrorController).captureException(error);
    await push.giveUpToken();
  }
  store.leftRegistration = undefined;
}
