/*
 * Turns the state of the controller's enabled load into one of four views: a loading state, an
 * error with a retry, the choices, or a hint that leads to the phone's settings. The list of
 * permissions goes down to the items as plain props, and taps come back up through turn. Nothing
 * here keeps state of its own, so the page shows what the controller last loaded or set.
 */
import { observer } from 'mobx-react-lite';
import { ScrollView, Text, View } from 'react-native';
import type { NotificationPermission } from '../../api/notifications';
import { strings } from '../../l10n';
import { useController } from '../../navigation/page';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { QmSecondButton } from '../../widgets/controls/buttons';
import { AppBarPage } from '../../widgets/page/appBars';
import { ErrorStateWidget, LoadingState } from '../../widgets/states/states';
import { NotificationItem } from './NotificationItem';
import { NotificationsPageController, type OfferedPermission } from './NotificationsPageController';

/** Which push messages this phone gets. */
export const NotificationsPage = observer(() => {
  // State and value are read while the observer renders, which is what makes the page follow them.
  // The functions are called without their controller, so turn, which works on this.enabled, has
  // to arrive bound.
  const { enabled: { state, value, run }, turn, openSettings } = useController(NotificationsPageController);
  // An undefined value means that the phone doesn't allow notifications. An empty list is truthy,
  // so a user who has switched everything off still gets the choices and not the hint.
  return (
    <AppBarPage title={strings.notifications}>
      {state === 'loading' && <LoadingState />}
      {state === 'error' && <ErrorStateWidget onRefresh={run} />}
      {state === 'done' && (value ? <Choices enabled={value} onTurn={turn} /> : <TurnedOff onOpenSettings={openSettings} />)}
    </AppBarPage>
  );
});

/**
 * The list may hold kinds that have no item here, while onTurn takes just the offered ones.
 */
interface ChoicesProps {
  enabled: readonly NotificationPermission[];
  onTurn: (permission: OfferedPermission, on: boolean) => Promise<void>;
}

/**
 * Each tick is worked out from the list: with ['marketing'] the first item is off and the second
 * on. This is no observer, so it depends on the page passing a new array after a change; an array
 * changed in place would leave the ticks as they were. The handlers return the promise of onTurn,
 * so the item is handed the whole change and not just its start.
 */
function Choices({ enabled, onTurn }: ChoicesProps) {
  const s = useStyles();
  return (
    <ScrollView contentContainerStyle={s.choices}>
      <Text role="heading" aria-level={2} style={s.group}>{strings.notificationsGroup1Title}</Text>
      <NotificationItem
        title={strings.notificationsGroup1_1Title} description={strings.notificationsGroup1_1Description}
        value={enabled.includes('send_message_stats')} onChange={(on) => onTurn('send_message_stats', on)}
      />
      <View style={s.divider} />
      <Text role="heading" aria-level={2} style={s.group}>{strings.notificationsGroup2Title}</Text>
      <NotificationItem
        title={strings.notificationsGroup2_1Title} description={strings.notificationsGroup2_1Description}
        value={enabled.includes('marketing')} onChange={(on) => onTurn('marketing', on)}
      />
    </ScrollView>
  );
}

/** The phone doesn't let the app notify: says where to change that. */
function TurnedOff({ onOpenSettings }: { onOpenSettings: () => unknown }) {
  const s = useStyles();
  const { colors } = useTheme();
  return (
    <ScrollView contentContainerStyle={s.turnedOff}>
      <View style={s.explanation}>
        <Text style={s.title}>{strings.notificationsDisabled}</Text>
        <QmAssets.notificationsDisabled />
        <Text style={s.text}>{strings.tapGoToSettings}</Text>
      </View>
      <QmSecondButton text={strings.goToSettings} color={colors.cloud_bunker} onTap={onOpenSettings} />
    </ScrollView>
  );
}

/**
 * The explanation grows to fill the free height, which pushes the button to the bottom; on a low
 * screen the content becomes taller than the view and scrolls.
 */
const useStyles = makeStyles((t) => ({
  choices: { paddingHorizontal: 20, paddingVertical: 15 },
  group: t.text.bodyText4,
  divider: { height: 1, marginVertical: 15, backgroundColor: t.colors.silver_slathe },
  turnedOff: { flexGrow: 1, alignItems: 'center', paddingHorizontal: 20, paddingBottom: 40 },
  explanation: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 24, paddingVertical: 24 },
  title: { ...t.text.header2, textAlign: 'center' },
  text: { ...t.text.bodyText2, lineHeight: 20, textAlign: 'center', paddingHorizontal: 28 },
}));
