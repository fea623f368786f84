import { existsSync } from 'node:fs';
import type { ExpoConfig } from 'expo/config';
import { AndroidConfig, withAndroidManifest, withMainApplication } from 'expo/config-plugins';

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
  // Each page's script brings only what the page needs.
  experiments: { chunking: { mode: 'granular' } },
  plugins: [
    'expo-secure-store',
    // Else Android starts the app's screen anew when the phone's language changes, and all that was typed is gone.
    // The app has no language that runs from right to left: an Arabic phone would swap its sides, but not the ways in which charts and pages move.
    ['expo-localization', { allowDynamicLocaleChangesAndroid: true, supportsRTL: false }],
    // The reader of business cards needs Android 8.
    ['expo-build-properties', { android: { minSdkVersion: 26 } }],
    ['expo-notifications', { icon: './assets/notification.png', color: '#00A1FF' }],
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 160, backgroundColor: '#F2F4F7', dark: { backgroundColor: '#161A21' } }],
    ...(hasFirebase ? ['@react-native-firebase/app', '@react-native-firebase/messaging'] : []),
  ],
};

// When a connection breaks while the answer is awaited, Android's HTTP client would send the request once more, and a newsletter would go out twice.
const start = 'super.onCreate()';
const sendOnce = `
    com.facebook.react.modules.network.OkHttpClientProvider.setOkHttpClientFactory {
      com.facebook.react.modules.network.OkHttpClientProvider.createClientBuilder().addInterceptor { chain ->
        val request = chain.request()
        chain.proceed(request.body?.let { request.newBuilder().method(request.method, SentOnce(it)).build() } ?: request)
      }.build()
    }`;
const sentOnce = `
private class SentOnce(private val body: okhttp3.RequestBody) : okhttp3.RequestBody() {
  override fun contentType() = body.contentType()
  override fun contentLength() = body.contentLength()
  override fun writeTo(sink: okio.BufferedSink) = body.writeTo(sink)
  override fun isOneShot() = true
}
`;

const sendingOnce = withMainApplication(config, (withApplication) => {
  const { modResults } = withApplication;
  if (!modResults.contents.includes(start)) throw new Error(`The application has no ${start}`);
  modResults.contents = modResults.contents.replace(start, start + sendOnce) + sentOnce;
  return withApplication;
});

export default withAndroidManifest(sendingOnce, (withManifest) => {
  const { manifest } = withManifest.modResults;
  const { $: screen } = AndroidConfig.Manifest.getMainActivityOrThrow(withManifest.modResults);
  // As with the language: React Native follows another size of the text by itself.
  screen['android:configChanges'] += '|fontScale';
  // Upside down too, unless the user has locked the rotation.
  screen['android:screenOrientation'] = 'userPortrait';
  // Android lets the app open another one, here the chat app of src/settings.ts, only if the manifest names it.
  manifest.queries.push({ package: [{ $: { 'android:name': process.env.EXPO_PUBLIC_CHAT_APP ?? 'app.quillmere.chat' } }] });
  for (const application of manifest.application ?? []) {
    // The local service has no certificate, and Android refuses such addresses otherwise.
    if (!process.env.EXPO_PUBLIC_API_HOST?.startsWith('https:')) application.$['android:usesCleartextTraffic'] = 'true';
    // Firebase's messaging sets a colour too, and the build ends when nothing says which one counts.
    const colour = application['meta-data']?.find(({ $ }) => $['android:name'] === 'com.google.firebase.messaging.default_notification_color');
    if (colour) Object.assign(colour.$, { 'tools:replace': 'android:resource' });
  }
  return withManifest;
});
