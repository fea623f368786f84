/*
 * Sums up the day, the time and the allowed weekdays of an autoresponder, above a button that
 * leads to editing them. It takes finished settings and changes nothing itself: `onEdit` leaves
 * that to the owner, who passes the new settings in again.
 */
import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import type { AutoresponderSendSettings, TriggerSettings } from '../../../api/models/Autoresponder';
import { strings } from '../../../l10n';
import { makeStyles } from '../../../styles/theme';
import { QmTextButton } from '../../../widgets/controls/buttons';
import { DetailsBox } from '../../../widgets/page/DetailsPage';
import { sendDaysText, sendTimeText } from '../../../widgets/texts/sendTimes';

interface Props {
  /**
   * The summary needs both settings. While either is undefined, just the description and the
   * button show, so a new autoresponder can be set up from here.
   */
  sendSettings?: AutoresponderSendSettings;
  triggerSettings?: TriggerSettings;
  onEdit: () => void;
}

/** When an autoresponder goes out, once that is chosen. */
export const AutoresponderSettingsCard = observer(({ sendSettings, triggerSettings, onEdit }: Props) => {
  const s = useStyles();
  return (
    <DetailsBox title={strings.autoresponderSettings}>
      <Text style={s.text}>{strings.autoresponderSettingsDescription}</Text>
      {sendSettings && triggerSettings && (
        <View style={s.settings}>
          <Text style={s.day}>{strings.onDayWithValue(triggerSettings.dayOfCycle)}</Text>
          <Text style={s.value}>{sendTimeText(sendSettings)}</Text>
          <Text style={[s.text, s.days]}>{strings.allowMessageToBeSentOn}</Text>
          <Text style={s.value}>{sendDaysText(sendSettings, { whole: true })}</Text>
        </View>
      )}
      <View style={s.link}><QmTextButton testID="editAutoresponderSettingsButton" text={strings.editSettings} onTap={onEdit} /></View>
    </DetailsBox>
  );
});

/**
 * `days` is laid over `text` in the card, so its margin of 16 replaces the 4 there; the order in
 * that style array matters.
 */
const useStyles = makeStyles((t) => ({
  text: { ...t.text.bodyText4, marginTop: 4 },
  settings: { marginTop: 16 },
  day: t.text.number2,
  value: { ...t.text.bodyText1SB, marginTop: 4 },
  days: { marginTop: 16 },
  link: { alignItems: 'center', marginTop: 12 },
}));
