/*
 * Reads the installed app's version and build once, at import, with empty text for a missing one.
 */
import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application';

export const appVersion = { name: nativeApplicationVersion ?? '', build: nativeBuildVersion ?? '' };
