import { MainMenuController } from '../../../global/home/MainMenuController';
import type { EmailMarketingPageArgs } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import { find } from '../../../navigation/scope';

/** Leaves all that is open above the main page for its section of newsletters, which stays as it is when it is the one shown. */
export function openNewsletters(args?: EmailMarketingPageArgs) {
  Navigation.main.backUntilMe();
  find(MainMenuController).openPage(Navigation.emailMarketing, args);
}
