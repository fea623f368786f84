import { ChatApi } from '../../api/ChatApi';
import { Navigation, type PageName } from '../../navigation/Navigation';
import { type Controller, find } from '../../navigation/scope';
import { onTopRoute } from '../../navigation/stack';
import { idle } from '../../navigation/views';
import { crashReporter } from '../../platform/crashReporter';
import { onForeground } from '../../platform/foreground';
import { AnalyticsController } from '../reporting/AnalyticsController';
import { ErrorController } from '../reporting/ErrorController';
import { SettingsService } from '../settings/SettingsService';

export interface Section<Args extends unknown[]> {
  name: string;
  openInNestedNav(...args: Args): unknown;
}

/** Which section the main page shows, and how many chat messages wait. There is one while the main page is open. */
export class MainMenuController implements Controller {
  current: PageName = 'dashboard';
  /** As the chat service writes it. */
  unreadChats = '0';

  onInit() {
    // Only the menu tells it: the page that opens comes first.
    void idle().then(this.countUnreadChats);
    return [
      onTopRoute((name) => this.show(name as PageName), 'section'),
      onTopRoute((name) => {
        if (name === 'main') this.tellScreen();
      }),
      onForeground(() => void this.countUnreadChats()),
    ];
  }

  /** Shows a section of the main page: `openPage(Navigation.reports, args)`. Does nothing when it is the one shown. */
  openPage<Args extends unknown[]>(section: Section<Args>, ...args: Args) {
    if (section.name !== this.current) section.openInNestedNav(...args);
  }

  private show(name: PageName) {
    this.current = name;
    this.tellScreen();
  }

  private tellScreen() {
    const { screenName } = Navigation[this.current];
    if (screenName) find(AnalyticsController).sendCurrentScreen(screenName);
    crashReporter.addBreadcrumb({ category: 'navigation', type: 'navigation', message: `/${this.current}` });
  }

  private async countUnreadChats() {
    const { oAuthToken, xDomain, parentLogin } = find(SettingsService);
    if (!oAuthToken) return;
    try {
      this.unreadChats = await find(ChatApi).unreadMessages(oAuthToken, xDomain, parentLogin);
    } catch (error) {
      find(ErrorController).captureException(error);
    }
  }
}
