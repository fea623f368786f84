import {
  deleteToken, type FirebaseMessagingTypes, getMessaging, getToken, onMessage, onTokenRefresh, setBackgroundMessageHandler,
} from '@react-native-firebase/messaging';
import { getPermissionsAsync, requestPermissionsAsync } from 'expo-notifications';
import { crashReporter } from './crashReporter';

export type PushData = Record<string, unknown>;
export type PushPermission = 'granted' | 'denied' | 'undetermined';

const dataOf = (message: FirebaseMessagingTypes.RemoteMessage): PushData => message.data ?? {};

export const push = {
  /** The phone's address for push messages, which the system can renew at any time. */
  token: async (): Promise<string | undefined> => (await getToken(getMessaging())) || undefined,
  /** Nobody reaches the phone by its token any more; the system gives it another one. */
  giveUpToken: () => deleteToken(getMessaging()),
  onToken: (listener: (token: string) => void): (() => void) => onTokenRefresh(getMessaging(), listener),
  /** Messages that arrive while the app is on the screen. */
  onMessage: (listener: (data: PushData) => void): (() => void) => onMessage(getMessaging(), (message) => listener(dataOf(message))),
  /** For the entry file: handles messages that arrive at any other time, also while no screen is there. */
  handleInBackground(handler: (data: PushData) => Promise<void>) {
    try {
      setBackgroundMessageHandler(getMessaging(), (message) => handler(dataOf(message)));
    } catch (error) {
      // An app that was built without push messages runs on without them.
      crashReporter.captureException(error);
    }
  },
  permission: async (): Promise<PushPermission> => (await getPermissionsAsync()).status,
  requestPermission: async (): Promise<PushPermission> => (await requestPermissionsAsync()).status,
};
