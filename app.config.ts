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
    blockedPermissions: ['RECORD_AUDIO', 'SYSTEM_ALERT_WINDOW', 'WRITE_CONTACTS'].map((name) => `android.permission.${name}`),
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  plugins: [
    'expo-secure-store',
    'expo-localization',
    // The reader of business cards needs Android 8.
    ['expo-build-properties', { android: { minSdkVersion: 26 } }],
    ['expo-notifications', { icon: './assets/notification.png', color: '#00A1FF' }],
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 160, backgroundColor: '#F2F4F7', dark: { backgroundColor: '#161A21' } }],
    ...(hasFirebase ? ['@react-native-firebase/app', '@react-native-firebase/messaging'] : []),
  ],
};

export default withAndroidManifest(config, (withManifest) => {
  const { manifest } = withManifest.modResults;
  // Android lets the app open another one, here the chat app of src/settings.ts, only if the manifest names it.
  manifest.queries.push({ package: [{ $: { 'android:name': process.env.EXPO_PUBLIC_CHAT_APP ?? 'app.quillmere.chat' } }] });
  for (const application of manifest.application ?? []) {
    // The local service has no certificate, and Android refuses such addresses otherwise.
    if (!process.env.EXPO_PUBLIC_API_HOST) application.$['android:usesCleartextTraffic'] = 'true';
    // Firebase's messaging sets a colour too, and the build ends when nothing says which one counts.
    const colour = application['meta-data']?.find(({ $ }) => $['android:name'] === 'com.google.firebase.messaging.default_notification_color');
    if (colour) Object.assign(colour.$, { 'tools:replace': 'android:resource' });
  }
  return withManifest;
});
