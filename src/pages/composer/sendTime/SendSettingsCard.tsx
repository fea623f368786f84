/*
 * Shows when a newsletter goes out and lets the user change it. All of it is kept in the SendTime
 * that is passed in. The schedule and the zone go through its setters, because those also adjust
 * the time that depends on them, whereas the two switches write their fields directly.
 */
import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import { toLongDateTimeFormat } from '../../../format/dates';
import { allowed } from '../../../global/account/ACLController';
import { strings } from '../../../l10n';
import { QmAssets } from '../../../styles/QmAssets';
import { makeStyles } from '../../../styles/theme';
import { showSingleChoice } from '../../../widgets/choice/singleChoice';
import { bound } from '../../../widgets/controls/bound';
import { QmDropDownWidget } from '../../../widgets/controls/fields';
import { SwitchInfoRow } from '../../../widgets/controls/switches';
import { DetailsBox } from '../../../widgets/page/DetailsPage';
import type { SendTime } from './SendTime';
import { timeZones, timeZoneText } from './timeZones';

/**
 * Used for the field as well as for the choices, so both read the same.
 */
const whenText = (schedule: boolean) => (schedule ? strings.scheduleForLater : strings.sendImmediately);

/** When a newsletter goes out, and how it is spread over its recipients. */
export const SendSettingsCard = observer(({ time }: { time: SendTime }) => {
  const s = useStyles();
  const chooseSchedule = async () => {
    const schedule = await showSingleChoice({ title: strings.when, items: [false, true], label: whenText, selected: time.schedule });
    // `false` is an answer too and means sending at once, so the check has to be for undefined,
    // which is what closing the choice gives.
    if (schedule !== undefined) time.setSchedule(schedule);
  };
  const chooseTimeZone = async () => {
    // The texts are made once for each opening, before the list is searched. They hold the offset
    // of today, so a zone may read differently in summer and in winter.
    const zones = timeZones().map((zone) => ({ zone, text: timeZoneText(zone) }));
    // The current zone is looked up among the wrapped items, because the choice works with those
    // and not with bare names.
    const selected = zones.find(({ zone }) => zone === time.timeZone);
    const chosen = await showSingleChoice({ title: strings.timeZone, items: zones, label: ({ text }) => text, selected, search: 'focus' });
    if (chosen) time.setTimeZone(chosen.zone);
  };
  const kelvix = bound(time, 'kelvix');
  // The two switches exclude each other: while one is on, the other has no onChange, and the user
  // has to turn the first off. The quenzo switch is drawn for a scheduled newsletter alone;
  // setSchedule(false) also resets its field, as a hidden switch left on would keep kelvix locked.
  const quenzo = bound(time, 'quenzo');
  // Without the permission for scheduling the first field still shows its value, but a tap does
  // nothing.
  return (
    <DetailsBox title={strings.sendSettings}>
      <Text style={s.question}>{strings.whenWouldYouLikeToSendYourMessage}</Text>
      <QmDropDownWidget
        testID="newMessageWhenDropdown" label={strings.when} value={whenText(time.schedule)}
        onTap={allowed('emailMarketingScheduling') ? () => void chooseSchedule() : undefined}
      />
      {time.schedule && (
        <>
          <QmDropDownWidget
            testID="newMessageDateAndTimeDropdown" label={strings.dateAndTime} value={toLongDateTimeFormat(time.clock)}
            suffix={<QmAssets.dateSelectIcon />} onTap={() => void time.pickTime()}
          />
          <QmDropDownWidget
            testID="newMessageTimezoneDropdown" label={strings.timeZone} value={timeZoneText(time.timeZone)} onTap={() => void chooseTimeZone()}
          />
        </>
      )}
      <View style={s.switches}>
        {allowed('emailMarketingKelvix') && (
          <SwitchInfoRow label={strings.kelvix} info={strings.kelvixInfo} value={kelvix.value} onChange={time.quenzo ? undefined : kelvix.set} />
        )}
        {time.schedule && allowed('emailMarketingQuenzo') && (
          <SwitchInfoRow label={strings.quenzo} info={strings.quenzoInfo} value={quenzo.value} onChange={time.kelvix ? undefined : quenzo.set} />
        )}
      </View>
    </DetailsBox>
  );
});

const useStyles = makeStyles((t) => ({
  question: { ...t.text.bodyText4, marginTop: 4, marginBottom: 12 },
  switches: { marginTop: 8, gap: 16 },
}));
