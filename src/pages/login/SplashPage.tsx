import { AuthController } from '../../global/session/AuthController';
import { useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { LogoPage } from './LogoPage';
import { SplashWidget } from './SplashWidget';

class SplashPageController {
  onInit() {
    void find(AuthController).handleLoginProcess();
  }
}

/** The first page: stands while the app finds out where to go. */
export function SplashPage() {
  useController(SplashPageController);
  return <LogoPage><SplashWidget onRefresh={() => void find(AuthController).startupDownloadProcess()} /></LogoPage>;
}
