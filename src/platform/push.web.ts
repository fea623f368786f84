import { probe } from './probe';
import type { push as phone } from './push';

const permission = async () => (probe().permissions?.notifications ? 'denied' : 'granted');

export const push: typeof phone = {
  token: async () => probe().pushToken ?? 'browser',
  onToken(listener) {
    probe().renewPushToken = (token) => {
      probe().pushToken = token;
      listener(token);
    };
    return () => delete probe().renewPushToken;
  },
  onMessage(listener) {
    probe().deliverPush = listener;
    return () => delete probe().deliverPush;
  },
  handleInBackground(handler) {
    probe().deliverPushInBackground = handler;
  },
  permission,
  requestPermission: permission,
};
