/*
 * Runs the sign-up in a web view and checks the addresses it moves to. At the configured last page
 * it logs the new account and shows the app's confirmation instead.
 */
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { RemoteConfigController } from '../../global/settings/RemoteConfigController';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { WebPage } from '../../widgets/page/WebPage';
import { LogoPage } from './LogoPage';

const firstPage = () => find(RemoteConfigController).text('create_account_link');

function follow(url: string): boolean {
  const lastPage = find(RemoteConfigController).text('create_account_back_to_app_captured_page');
  // Compares the start only, so parameters after the configured address don't matter.
  if (lastPage === '' || !url.startsWith(lastPage)) return true;
  find(AnalyticsController).logEvent('account_created');
  // `replace` keeps the finished sign-up out of the way back.
  void Navigation.createAccountConfirmation.replace();
  return false;
}

/** Signs up on the service's own pages. Their last one is the app's. */
export const CreateAccountPage = () => <LogoPage><WebPage fresh address={firstPage} onNavigate={follow} /></LogoPage>;
