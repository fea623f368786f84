/*
 * Lays out buttons and switches that act directly on the session, the stored settings, the error
 * reports and the overlays, or lead to further debug pages. The switches for flags keep no copy of
 * their value: they read it from the settings at each render and ask for a new render after a
 * change. Small helpers serve the tools where several steps must follow one another.
 */
import { setStringAsync } from 'expo-clipboard';
import { useReducer } from 'react';
import { Text } from 'react-native';
import { ACLController } from '../../global/account/ACLController';
import { showErrorSheet, showSnackBar, showTitledSnackBar, type SnackBarType } from '../../global/overlays';
import { ErrorController } from '../../global/reporting/ErrorController';
import { AuthController } from '../../global/session/AuthController';
import { type Flag, SettingsService } from '../../global/settings/SettingsService';
import { Navigation } from '../../navigation/Navigation';
import { find, findOrNull } from '../../navigation/scope';
import { installationId } from '../../platform/installation';
import { useTheme } from '../../styles/theme';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import { SwitchInfoRow } from '../../widgets/controls/switches';
import { MainBottomBar } from '../../widgets/page/bottomBars';
import { Tool, ToolRow, ToolsPage } from './ToolsPage';

const sample = 'Lorem ipsum dolor sit amet, consectetur adipiscing elit, sed.';
/**
 * The type serves as React key below, so each may be listed only once.
 */
const snackBars: [label: string, type: SnackBarType][] = [['Success', 'success'], ['Error', 'error'], ['Info', 'info'], ['Warning', 'warning']];
const showSample = (type: SnackBarType) => showSnackBar(sample, type, 5000);

/**
 * Where no ACLController is found the list is empty instead of the tool failing.
 */
const showPermissions = () =>
  showSingleChoice({ title: 'Permissions', items: findOrNull(ACLController)?.names ?? [], label: (name) => name, search: true });

/**
 * The sheet hands its `close` to this callback, which shuts the sheet first and then shows the
 * snack bar.
 */
const showErrorState = () => showErrorSheet(async (close) => {
  close();
  showSample('info');
});

async function copyInstallation() {
  try {
    // Each step needs the one before: a failure to get or copy the id skips the message and is
    // only reported.
    const id = await installationId();
    await setStringAsync(id);
    showTitledSnackBar('Device FID', `FID copied to clipboard: ${id}`);
  } catch (error) {
    find(ErrorController).captureException(error);
  }
}

function StoredSwitch({ label, flag }: { label: string; flag: Flag }) {
  // The count itself is never shown. It grows by one with each call, from 0 to 1 to 2, and the
  // changed state makes React render again.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const settings = find(SettingsService);
  const set = (on: boolean) => {
    // Stored first, then redrawn: the flag is not React state, so without the redraw this
    // component would go on passing the old value.
    settings.setFlag(flag, on);
    redraw();
  };
  return <SwitchInfoRow label={label} value={settings.flag(flag)} onChange={set} />;
}

/**
 * This setting is a property of its own and no flag, so it can't go through StoredSwitch.
 */
const sendAnalytics = (on: boolean) => {
  find(SettingsService).sendAnalyticsInDebug = on;
};

/** Tools for those who build and test the app. Nothing in the app leads here. */
export function DebugPage() {
  const { text } = useTheme();
  const auth = find(AuthController);
  return (
    <ToolsPage title="Debug" bottomBar={<MainBottomBar />}>
      <ToolRow>
        <Tool text="Invalidate token" onTap={() => auth.invalidate('accessToken')} />
        <Tool text="Invalidate refresh token" onTap={() => auth.invalidate('refreshToken')} />
      </ToolRow>
      <Tool text="Logout" onTap={auth.logout} />
      <Tool text="Send crash" onTap={() => find(ErrorController).captureException(new Error('Test error'))} />
      <StoredSwitch label="Show unknown editor elements" flag="showUnknownEditorElements" />
      <Tool text="HTML Editor" onTap={() => void Navigation.createNewsletterHtmlMessage.push({})} />
      <Tool text="Notifications debug" onTap={() => void Navigation.debugNotifications.push()} />
      <Tool text="Show stored data" onTap={() => void Navigation.debugStoredData.push()} />
      <Tool text="Show permissions" onTap={() => void showPermissions()} />
      <Text style={text.bodyText2}>Firebase Installation ID:</Text>
      <Tool text="Copy device FID" onTap={copyInstallation} />
      <StoredSwitch label="Show debug error toasts" flag="showDebugToasts" />
      <StoredSwitch label="Show analytics toasts" flag="showAnalyticsToasts" />
      <SwitchInfoRow label="Send analytics in debug" value={find(SettingsService).sendAnalyticsInDebug} onChange={sendAnalytics} />
      <StoredSwitch label="Use Chat Beta Endpoint" flag="useDebugChatBetaEndpoint" />
      <Text style={text.bodyText2}>SnackBars:</Text>
      <ToolRow>
        {snackBars.map(([label, type]) => <Tool key={type} text={label} onTap={() => showSample(type)} />)}
        <Tool text="BotErr" onTap={() => void showErrorState()} />
      </ToolRow>
    </ToolsPage>
  );
}
