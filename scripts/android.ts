// Checks the Android app as far as that goes without the Android SDK: the bundle, its start on a stand-in for the phone, the manifest.
import { readFileSync } from 'node:fs';
import { quietExpo, run } from './run.ts';

run('expo', ['export', '-p', 'android', '--output-dir', 'dist-android'], quietExpo);
run('vitest', ['run', '--config', 'test/phone/vitest.config.ts']);
// With --clean the android folder is written anew, so nothing left from an earlier prebuild can
// satisfy the checks below. The address has to start with something other than https:, as
// app.config.ts sets usesCleartextTraffic only then, and the list below expects that attribute.
run('expo', ['prebuild', '-p', 'android', '--no-install', '--clean'], { ...quietExpo, EXPO_PUBLIC_API_HOST: 'http://192.168.0.10:8080' });

const manifest = readFileSync('android/app/src/main/AndroidManifest.xml', 'utf8');
const gradle = readFileSync('android/gradle.properties', 'utf8');
/**
 * A blocked permission may still stand in the manifest, marked tools:node="remove": the lookahead
 * counts it as absent. Its [^>]* keeps the search within the same tag.
 */
const permission = (name: string) => new RegExp(`<uses-permission android:name="android.permission.${name}"(?![^>]*tools:node="remove")`);
/**
 * Each entry pairs a description with whether it was found. The schemes and permissions repeat
 * those of app.config.ts, so a change there needs the same one here.
 */
const expected: [string, boolean][] = [
  ...['quillmere', 'qmappfiam'].map((scheme): [string, boolean] => [`links of ${scheme}:`, manifest.includes(`android:scheme="${scheme}"`)]),
  ...['INTERNET', 'READ_CONTACTS', 'CAMERA', 'POST_NOTIFICATIONS'].map((name): [string, boolean] => [`permission ${name}`, permission(name).test(manifest)]),
  ...['RECORD_AUDIO', 'SYSTEM_ALERT_WINDOW', 'WRITE_CONTACTS'].map((name): [string, boolean] => [`no permission ${name}`, !permission(name).test(manifest)]),
  ['Android 8 as the oldest one, for the reader of business cards', /^android.minSdkVersion=26$/m.test(gradle)],
  ...['locale', 'layoutDirection', 'fontScale'].map((change): [string, boolean] =>
    [`what was typed when the phone changes its ${change}`, new RegExp(`configChanges="[^"]*\\b${change}\\b`).test(manifest)]),
  ['the way up that the user allows', manifest.includes('android:screenOrientation="userPortrait"')],
  ['left and right as they are, also on an Arabic phone', manifest.includes('android:supportsRtl="false"')],
  ['the local service on a real phone, without a certificate', manifest.includes('android:usesCleartextTraffic="true"')],
  ['one colour for notifications', /default_notification_color"[^>]*tools:replace=/.test(manifest)],
];
/**
 * The failed entries are gathered before the error is thrown, so that one run names them together.
 */
const missing = expected.filter(([, there]) => !there).map(([what]) => what);
if (missing.length > 0) throw new Error(`The Android project lacks: ${missing.join(', ')}`);
console.log('The Android project has its links, permissions and settings');
