import { existsSync } from 'node:fs';
import type { ExpoConfig } from 'expo/config';
import { withAndroidManifest } from 'expo/config-plugins';

// Firebase's own configuration file; without it the app is built without push messages.
const firebase = process.env.GOOGLE_SERVICES_JSON ?? './google-services.json';
const hasFirebase = existsSync(firebase);

const config: ExpoConfig = {
  name: 'Quillmere',
  slug: 'quillmere',
  version: '1.0.0',
  platforms: ['android', 'web'],
  orientation: 'portrait',
  userInterfaceStyle: 'automatic',
  scheme: ['quillmere', 'qmappfiam'],
  icon: './assets/icon.png',
  android: {
    package: process.env.ANDROID_PACKAGE ?? 'app.quillmere',
    versionCode: 1,
    adaptiveIcon: { foregroundImage: './assets/icon-foreground.png', monochromeImage: './assets/icon-foreground.png', backgroundColor: '#0179EC' },
    ...(hasFirebase && { googleServicesFile: firebase }),
    permissions: ['INTERNET', 'READ_CONTACTS', 'CAMERA', 'POST_NOTIFICATIONS'],
    blockedPermissions: ['android.permission.RECORD_AUDIO', 'android.permission.SYSTEM_ALERT_WINDOW'],
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  plugins: [
    'expo-secure-store',
    'expo-localization',
    ['expo-notifications', { icon: './assets/notification.png', color: '#00A1FF' }],
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 160, backgroundColor: '#F2F4F7', dark: { backgroundColor: '#161A21' } }],
    ...(hasFirebase ? ['@react-native-firebase/app', '@react-native-firebase/messaging'] : []),
  ],
};

// Android lets the app open another one, here the chat app of src/settings.ts, only if the manifest names it.
export default withAndroidManifest(config, (withManifest) => {
  withManifest.modResults.manifest.queries.push({ package: [{ $: { 'android:name': process.env.EXPO_PUBLIC_CHAT_APP ?? 'app.quillmere.chat' } }] });
  return withManifest;
});
