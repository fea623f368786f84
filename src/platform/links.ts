import { Linking } from 'react-native';

/** The link that started the app, the same each time. */
export const startLink = async (): Promise<string | undefined> => (await Linking.getInitialURL()) ?? undefined;

/** Tells each link that the system hands over while the app runs. */
export function onLink(listener: (link: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}

export const openLink = (url: string): Promise<void> => Linking.openURL(url);
