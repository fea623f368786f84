import { openApplication, startActivityAsync } from 'expo-intent-launcher';
import { Linking } from 'react-native';

/** Shows the inbox of a mail app; with several the system lets the user choose. False when there is none. */
export async function openMailApp(): Promise<boolean> {
  try {
    await startActivityAsync('android.intent.action.MAIN', { category: 'android.intent.category.APP_EMAIL' });
    return true;
  } catch {
    return false;
  }
}

/** Opens an app, or its page in the store when it isn't installed. */
export async function openApp(packageName: string): Promise<void> {
  try {
    openApplication(packageName);
  } catch {
    await Linking.openURL(`market://details?id=${packageName}`);
  }
}
