import { MainMenuController } from '../../global/home/MainMenuController';
import { SettingsService } from '../../global/settings/SettingsService';
import { Navigation } from '../../navigation/Navigation';
import { SectionNavigator } from '../../navigation/Navigator';
import { useController } from '../../navigation/page';
import { find, observed, register, unregister } from '../../navigation/scope';
import { routes } from '../../navigation/stack';
import { keepUnsaved } from '../../navigation/unsaved';
import { onBackButton } from '../../platform/backButton';

class MainPageController {
  onInit() {
    const menu = register(MainMenuController, observed(new MainMenuController()));
    return [() => unregister(MainMenuController), onBackButton(() => backToDashboard(menu))];
  }

  /** Goes on with messages that were being sent when the app ended. */
  onReady() {
    for (const unanswered of find(SettingsService).unanswered) {
      const wizard = unanswered.triggerSettings ? Navigation.createAutoresponder : Navigation.createNewsletter;
      // The notification that has started the app could close the wizard before its view is there.
      const release = keepUnsaved(() => false);
      void wizard.pushAgain({ unanswered }).then(release);
    }
  }
}

/** From any other section the system's back leads to the dashboard, and from there out of the app. */
function backToDashboard(menu: MainMenuController): boolean {
  if (routes().at(-1)?.name !== 'main' || menu.current === 'dashboard') return false;
  menu.openPage(Navigation.dashboard);
  return true;
}

/** The signed-in app: one section at a time, chosen in the main menu. */
export function MainPage() {
  useController(MainPageController);
  return <SectionNavigator first="dashboard" />;
}
