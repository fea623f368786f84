/*
 * Lists the settings and leads from each to its page, store or dialog. The page holds only the
 * choice of the app style; opening documents and changing the style are left to
 * SettingsPageController. The current style is read from ThemeController, so the item's text and
 * the selected entry of the dialog come from the same value.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, StyleSheet } from 'react-native';
import { RateAppController } from '../../global/home/RateAppController';
import type { ThemeMode } from '../../global/settings/SettingsService';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useController, useRoute } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { appVersion } from '../../platform/appVersion';
import { ThemeController } from '../../styles/ThemeController';
import { SettingsItem } from '../../widgets/boxes/SettingsItem';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import { AppBarPage } from '../../widgets/page/appBars';
import { DetailsBox } from '../../widgets/page/DetailsPage';
import { labels } from '../../widgets/texts/labels';
import { SettingsPageController } from './SettingsPageController';

/**
 * The order here is the order in the dialog.
 */
const modes: ThemeMode[] = ['system', 'light', 'dark'];
/**
 * Serves both the dialog and the item's text, so a style has the same name in both.
 */
const modeText = labels<ThemeMode>({ system: 'systemColors', light: 'lightMode', dark: 'darkMode' });

export const SettingsPage = observer(() => {
  const { key } = useRoute();
  // The controller needs the key of this page's route to tell, after waiting for an address,
  // whether the user is still here.
  const c = useController(SettingsPageController, () => new SettingsPageController(key));
  const { themeMode } = find(ThemeController);
  // A dialog closed without a choice gives no mode, and the style then stays as it is.
  const chooseAppStyle = async () => {
    const mode = await showSingleChoice({ title: strings.appStyle, items: modes, label: modeText, selected: themeMode });
    if (mode) c.changeAppStyle(mode);
  };
  // The version has no onTap, as it is there to be read only. The item for deleting the account is
  // left out altogether where the controller rules it out. The controller's functions are handed
  // over bare and use this, so they have to be bound.
  return (
    <AppBarPage title={strings.tooltipSettings}>
      <ScrollView contentContainerStyle={styles.content}>
        <DetailsBox title={strings.notificationsGroup2Title}>
          <SettingsItem caption={strings.appStyle} text={modeText(themeMode)} onTap={() => void chooseAppStyle()} />
          <SettingsItem caption={strings.version} text={appVersion.name} />
          <SettingsItem text={strings.notifications} onTap={() => void Navigation.notifications.push()} />
          <SettingsItem text={strings.privacyPolicy} onTap={c.openPrivacyPolicy} />
          <SettingsItem text={strings.terms} onTap={c.openTerms} />
          <SettingsItem text={strings.attribution} onTap={() => void Navigation.attribution.push()} />
          <SettingsItem text={strings.rateApp} onTap={find(RateAppController).launchStore} />
          {c.canDeleteAccount && <SettingsItem text={strings.deleteAccount} onTap={c.openDeleteAccount} />}
        </DetailsBox>
      </ScrollView>
    </AppBarPage>
  );
});

const styles = StyleSheet.create({ content: { paddingHorizontal: 20, paddingTop: 10, paddingBottom: 20 } });
