import type { EmailMarketingPageArgs } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';

/** Leaves all that is open above the main page for its section of newsletters. No filter or search from before hides there what was just made. */
export function openNewsletters(tabToOpen?: EmailMarketingPageArgs['tabToOpen']) {
  Navigation.main.backUntilMe();
  void Navigation.emailMarketing.openInNestedNav({ tabToOpen, choice: {} });
}
