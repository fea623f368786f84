/*
 * Gives each route that is open before signing in a function that returns a promise of its view.
 * The views of `login` and `splash` are imported at the top, so their promises resolve without
 * loading a script; the rest load their module when first asked for. `pages` spreads this object
 * last, so these loaders replace the ones made there under the same names.
 */
import type { Pages } from '../navigation/Navigator';
import { LoginStartPage } from '../pages/login/LoginStartPage';
import { SplashPage } from '../pages/login/SplashPage';

/** The views of who isn't signed in. Those that the app begins with come in its first script. */
export const signInPages = {
  // `async` only wraps the loaded view in a promise, so that callers can await it like the others.
  login: async () => LoginStartPage,
  loginMethod: () => import('../pages/login/LoginMethodPage').then((m) => m.LoginMethodPage),
  loginDomainPage: () => import('../pages/login/LoginDomainPage').then((m) => m.LoginDomainPage),
  createAccount: () => import('../pages/login/CreateAccountPage').then((m) => m.CreateAccountPage),
  createAccountConfirmation: () => import('../pages/login/CreateAccountConfirmationPage').then((m) => m.CreateAccountConfirmationPage),
  magicLink: () => import('../pages/login/LoginMagicLinkPage').then((m) => m.LoginMagicLinkPage),
  magicLinkConfirmation: () => import('../pages/login/MagicLinkConfirmationPage').then((m) => m.MagicLinkConfirmationPage),
  splash: async () => SplashPage,
  debugLogin: () => import('../pages/login/DebugLoginPage').then((m) => m.DebugLoginPage),
  privacyPolicyWebView: () => import('../pages/WebViewPage').then((m) => m.WebViewPage),
  termsWebView: () => import('../pages/WebViewPage').then((m) => m.WebViewPage),
  loginPageWebView: () => import('../pages/login/WebViewLoginPage').then((m) => m.WebViewLoginPage),
} satisfies Partial<Pages>;
