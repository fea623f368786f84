import { Networking } from 'react-native';

/** Forgets who was signed in on web pages. */
export const clearCookies = () => new Promise<void>((resolve) => Networking.clearCookies(() => resolve()));
