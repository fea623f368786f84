/*
 * Shows nothing: calls go to the probe's list, and a test plays a tap through tapNotification,
 * which holds only the listener set last.
 */
import type { localNotifications as phone } from './localNotifications';
import { probe, record } from './probe';

export const localNotifications: typeof phone = {
  show: async (notification) => record('showNotification', notification),
  onTap(listener) {
    probe().tapNotification = listener;
    return () => delete probe().tapNotification;
  },
  clear: () => record('clearNotifications'),
};
