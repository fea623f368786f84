// Every address, identifier and key that a build can set. Unset ones lead to the local service.

/**
 * The service of `npm start`, which is everything at one address: in the browser the page's own, on the phone that of the API, or else of the
 * computer as the Android emulator sees it.
 */
const local = typeof window !== 'undefined' && window.location?.origin?.startsWith('http')
  ? window.location.origin
  : process.env.EXPO_PUBLIC_API_HOST ?? 'http://10.0.2.2:8080';

export const settings = {
  /** Default API origin, without a slash at its end. */
  apiHost: process.env.EXPO_PUBLIC_API_HOST ?? local,
  /** Host (with port) on which the standard edition signs in. */
  webAppHost: process.env.EXPO_PUBLIC_WEB_APP_HOST ?? local.replace(/^https?:\/\//, ''),
  /** The sign-in page; "*" stands for the host, which an enterprise has of its own. The local service signs everybody in on one page. */
  signInPage: process.env.EXPO_PUBLIC_SIGN_IN_PAGE ?? `${local}/login`,
  /** Where the sign-in page leads with its code: scheme, host and path. */
  signedInPage: process.env.EXPO_PUBLIC_SIGNED_IN_PAGE ?? `${local}/signed-in`,
  chatHost: process.env.EXPO_PUBLIC_CHAT_HOST ?? `${local}/chat/`,
  /** The web site's address up to its top-level domain, which the blog edition completes. */
  blogHost: process.env.EXPO_PUBLIC_BLOG_HOST ?? `${local}/blog/`,
  /** Of a public service that has people's pictures by the digest of their e-mail address. */
  avatarHost: process.env.EXPO_PUBLIC_AVATAR_HOST ?? local,
  /** Of the push service, for the diagnostic page that sends a message itself. */
  pushHost: process.env.EXPO_PUBLIC_PUSH_HOST ?? `${local}/fcm/`,
  webEditorHost: process.env.EXPO_PUBLIC_WEB_EDITOR_HOST ?? `${local}/editor`,
  /** Of the service's front-end apps: the editor of designed messages is their start page. */
  appsHost: process.env.EXPO_PUBLIC_APPS_HOST ?? `${local}/apps`,
  /** OAuth client identifier of the app; not a secret. */
  clientId: process.env.EXPO_PUBLIC_CLIENT_ID ?? '00000000-0000-4000-8000-000000000001',
  /** What accounts of the standard edition carry as their edition mark. */
  standardEdition: process.env.EXPO_PUBLIC_STANDARD_EDITION ?? '0123456789abcdef0123456789abcdef',
  /** Address of the crash reports' project and key of the product analytics; without them nothing is sent. */
  sentryDsn: process.env.EXPO_PUBLIC_SENTRY_DSN ?? '',
  amplitudeKey: process.env.EXPO_PUBLIC_AMPLITUDE_KEY ?? '',
  /** Android package of the service's chat app. */
  chatApp: process.env.EXPO_PUBLIC_CHAT_APP ?? 'app.quillmere.chat',
} as const;
