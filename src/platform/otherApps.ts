import { openApplication, startActivityAsync } from 'expo-intent-launcher';
import { Linking } from 'react-native';

/** Android's flag for an app that shows by itself, and not as a page of this one that must close before the next can open. */
const newTask = 0x1000_0000;

/** Shows the inbox of a mail app; with several the system lets the user choose. False when there is none. */
export async function openMailApp(): Promise<boolean> {
  try {
    await startActivityAsync('android.intent.action.MAIN', { category: 'android.intent.category.APP_EMAIL', flags: newTask });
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
