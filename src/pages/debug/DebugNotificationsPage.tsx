/*
 * Draws the controls for test pushes: the phone's own token can be copied, sent to or cleared, and
 * a token typed into the field can be sent to as well. The phone's token comes from the settings,
 * while the typed token and the latest received statistics live in the controller. Sending, and
 * clearing at the service, are left to the controller too.
 */
import { setStringAsync } from 'expo-clipboard';
import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import { masked } from '../../format/texts';
import { showTitledSnackBar } from '../../global/overlays';
import type { MessageStatsPush } from '../../global/push/messageStatsPush';
import { SettingsService } from '../../global/settings/SettingsService';
import { useController } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { useTheme } from '../../styles/theme';
import { bound } from '../../widgets/controls/bound';
import { QmTextField } from '../../widgets/controls/fields';
import { DebugNotificationsController } from './DebugNotificationsController';
import { Tool, ToolsPage } from './ToolsPage';

const pushText = ({ id, subject, open_percentage: open, click_percentage: click }: MessageStatsPush) =>
  `MessageStatsPush{id: ${id}, subject: ${subject}, openPercentage: ${open}, clickPercentage: ${click}}`;

async function copy(token: string) {
  await setStringAsync(token);
  // The clipboard holds the whole token, while the snack bar shows it masked.
  showTitledSnackBar('FCM Token', `Token copied to clipboard ${masked(token)}`);
}

function clearLocal() {
  // The registration at the service stays: `clearRegistration` in the controller is for that.
  find(SettingsService).fcmToken = undefined;
  showTitledSnackBar('Clear local', 'Done');
}

/**
 * Being an observer, the page redraws by itself when an observable value that it read changes.
 */
export const DebugNotificationsPage = observer(() => {
  const { text } = useTheme();
  const c = useController(DebugNotificationsController);
  // Undefined means that this phone has no token: the tools that need one are left out then, but
  // sending to a friend is still offered.
  const token = find(SettingsService).fcmToken;
  return (
    <ToolsPage title="Debug notifications">
      {token === undefined ? <Text style={text.bodyText2}>No FCM token</Text> : <Tool text="Copy FCM token" onTap={() => copy(token)} />}
      <Text style={text.bodyText2}>Send test message</Text>
      {token !== undefined && (
        <>
          <Tool text="24H message stats" onTap={() => c.sendStats(token)} />
          <Tool text="Clear local token" onTap={clearLocal} />
          <Tool text="Clear Token in QM API" onTap={c.clearRegistration} />
        </>
      )}
      <Text role="heading" style={text.header2}>Notifications</Text>
      <Text style={text.bodyText2}>{c.latest ? pushText(c.latest) : 'Nothing yet'}</Text>
      <Text role="heading" style={text.header2}>Send to friend</Text>
      <QmTextField aria-label="Token" placeholder="Token" text={bound(c, 'friendToken')} autoCapitalize="none" autoCorrect={false} />
      <Tool text="24H message stats for friend" onTap={() => c.sendStats(c.friendToken)} />
    </ToolsPage>
  );
});
