import type { ThemeMode } from '../global/settings/SettingsService';

/** The chosen look. Start-up registers it first of all services and sets the stored choice before the first frame. */
export class ThemeController {
  themeMode: ThemeMode = 'system';

  setThemeMode(mode: ThemeMode) {
    this.themeMode = mode;
  }
}
