import { fetchAndActivate, getBoolean, getRemoteConfig, getString } from '@react-native-firebase/remote-config';

/** Values that can change without a new version of the app. One that was never fetched is false or empty. */
export const remoteConfig = {
  async refresh() {
    await fetchAndActivate(getRemoteConfig());
  },
  boolean: (key: string): boolean => getBoolean(getRemoteConfig(), key),
  text: (key: string): string => getString(getRemoteConfig(), key),
};
