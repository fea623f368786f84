import { Linking, PermissionsAndroid } from 'react-native';

const names = { contacts: 'android.permission.READ_CONTACTS', camera: 'android.permission.CAMERA' } as const;
export type DevicePermission = keyof typeof names;
/** Blocked: the system no longer asks; only its settings can change the answer. */
export type PermissionAnswer = 'granted' | 'denied' | 'blocked';

export async function requestPermission(permission: DevicePermission): Promise<PermissionAnswer> {
  const answer = await PermissionsAndroid.request(names[permission]);
  return answer === 'never_ask_again' ? 'blocked' : answer;
}

/** The app's page in the phone's settings. */
export const openAppSettings = () => Linking.openSettings();
