/*
 * Switches one sign-in between the web page and SplashWidget, which takes over while
 * AuthController is loading or has failed. The page's controller stands outside this switch, so
 * the answer it holds outlives the web page and can be sent again by retry.
 */
import { observer } from 'mobx-react-lite';
import { AuthController } from '../../global/session/AuthController';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { WebPage } from '../../widgets/page/WebPage';
import { LogoPage } from './LogoPage';
import { SplashWidget } from './SplashWidget';
import { WebViewLoginPageController } from './WebViewLoginPageController';

/** Signs in on a page of the service, standard or an enterprise's. */
export const WebViewLoginPage = observer(() => {
  // The controller compares with undefined, so a null would get the wrong screen name.
  const domain = useArgs(Navigation.loginPageWebView) ?? undefined;
  const c = useController(WebViewLoginPageController, () => new WebViewLoginPageController(domain));
  const { isLoading, hasError } = find(AuthController);
  return (
    <LogoPage>
      {isLoading || hasError ? <SplashWidget onRefresh={c.retry} /> : <WebPage fresh address={() => c.address} onNavigate={c.follow} />}
    </LogoPage>
  );
});
