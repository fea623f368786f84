import { getId, getInstallations } from '@react-native-firebase/installations';

/** Names this installation of the app to Firebase, such as for a test of its in-app messages. */
export const installationId = (): Promise<string> => getId(getInstallations());
