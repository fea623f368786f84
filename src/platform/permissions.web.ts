import type * as phone from './permissions';
import { probe, record } from './probe';

/** The browser asks by itself when the camera starts. */
export const requestPermission: typeof phone.requestPermission = async (permission) => probe().permissions?.[permission] ?? 'granted';

export const openAppSettings: typeof phone.openAppSettings = async () => record('openAppSettings');
