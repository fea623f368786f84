/*
 * Stands in for push messages in the browser by keeping token, permission and listeners on the
 * object that probe() returns, so that whoever holds it can renew the token or deliver a message
 * by calling them.
 */
import { probe, record } from './probe';
import type { push as phone } from './push';

const permission = async () => probe().pushPermission ?? 'granted';

export const push: typeof phone = {
  token: async () => probe().pushToken ?? 'browser',
  giveUpToken: async () => record('giveUpPushToken'),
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
  requestPermission() {
    record('requestPushPermission');
    const { pushAnswer } = probe();
    // Without a prepared answer the permission stays as it was, which is 'granted' if none was
    // set.
    if (pushAnswer) probe().pushPermission = pushAnswer;
    return permission();
  },
};
