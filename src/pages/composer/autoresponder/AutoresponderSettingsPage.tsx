/*
 * Lets the user set the day, the time and the weekdays of an autoresponder, with a controller made
 * from the page's arguments. The inputs write into that controller, and the type chosen there
 * decides which further fields show. The save button works while the controller is valid; its
 * `save` then hands the result to whoever opened the page.
 */
import { observer } from 'mobx-react-lite';
import { Text, View } from 'react-native';
import { DayOfWeek, type SendSettingsType } from '../../../api/models/Autoresponder';
import { strings } from '../../../l10n';
import { Navigation } from '../../../navigation/Navigation';
import { useArgs, useController } from '../../../navigation/page';
import { makeStyles } from '../../../styles/theme';
import { showSingleChoice } from '../../../widgets/choice/singleChoice';
import { type Bound, bound } from '../../../widgets/controls/bound';
import { type DropDownProps, QmDropDownWidget, QmTextField } from '../../../widgets/controls/fields';
import { QmCheckboxWidget, SwitchInfoRow } from '../../../widgets/controls/switches';
import { FormPage } from '../../../widgets/page/FormPage';
import { labels } from '../../../widgets/texts/labels';
import { dayText, hourText } from '../../../widgets/texts/sendTimes';
import { AutoresponderSettingsController } from './AutoresponderSettingsController';

/**
 * Has a text for `immediately` too, although it isn't among the choices: opened settings may have
 * that type, and the field must be able to show it.
 */
const typeText = labels<SendSettingsType>({
  delay: 'withDelay', signup: 'sendSettingsTypeSignup', immediately: 'sendSettingsTypeImmediately', custom: 'exactlyAt',
});
/**
 * What can be chosen, in this order. An opened `immediately` stays until the user picks one of
 * these, and can't be picked again afterwards.
 */
const types: SendSettingsType[] = ['signup', 'delay', 'custom'];
/**
 * 0 to 23, as hours of the day. For a delay the first one is cut off, which leaves 1 to 23.
 */
const hours = Array.from({ length: 24 }, (_, hour) => hour);

/** When an autoresponder goes out. Hands back what was saved. */
export const AutoresponderSettingsPage = observer(() => {
  const s = useStyles();
  const opened = useArgs(Navigation.createAutoresponderEditSettings);
  // `save` and `setDayOfCycle` are passed on below without their object, so they rely on being
  // bound to the controller.
  const c = useController(AutoresponderSettingsController, () => new AutoresponderSettingsController(opened));
  // Its switch shows for `custom` alone, but the controller hands the value back whatever the type
  // is.
  const quenzo = bound(c, 'quenzo');
  return (
    <FormPage title={strings.autoresponderSettings} button={strings.save} buttonID="saveButton" onSend={c.isValid ? c.save : undefined}>
      <QmTextField
        text={{ value: c.dayOfCycle, set: c.setDayOfCycle }} label={strings.onDay} maxLength={4} keyboardType="number-pad"
        placeholder={strings.notAvailableAbbr} testID="onCycleDayAutoresponderTextField"
      />
      <SettingField value={bound(c, 'type')} items={types} text={typeText} label={strings.when} testID="whenToSendAutoresponderDropdown" />
      {c.type === 'delay' && <SettingField value={bound(c, 'delayInHours')} items={hours.slice(1)} text={String} label={strings.withDelay} hideLabel />}
      {c.type === 'custom' && (
        <>
          <SettingField value={bound(c, 'sendAtHour')} items={hours} text={hourText} label={strings.exactlyAt} hideLabel />
          <SwitchInfoRow label={strings.quenzo} info={strings.quenzoInfo} value={quenzo.value} onChange={quenzo.set} />
        </>
      )}
      <View style={s.days}>
        <Text style={s.label}>{strings.allowMessageToBeSentOn}</Text>
        {DayOfWeek.options.map((day) => (
          <QmCheckboxWidget
            key={day} text={dayText(day)} textStyle={s.day} value={!c.excludedDaysOfWeek.includes(day)} onChange={(allowed) => c.allow(day, allowed)}
          />
        ))}
      </View>
    </FormPage>
  );
});

/**
 * `SettingField` fills in `value` and `onTap` itself, so callers can't pass the drop-down's own;
 * the remaining props go through to it.
 */
interface FieldProps<T> extends Omit<DropDownProps, 'value' | 'onTap'> {
  value: Bound<T>;
  items: readonly T[];
  text: (item: T) => string;
}

/**
 * A drop-down for values of any type: `text` turns them into words, both in the field and in the
 * list of choices. The comma in `<T,>` keeps TSX from reading it as a tag.
 */
const SettingField = observer(<T,>({ value, items, text, ...field }: FieldProps<T>) => {
  const choose = async () => {
    const chosen = await showSingleChoice({ title: strings.sendSettings, items, label: text, selected: value.value });
    // Compared with undefined, not tested for truth: hour 0 is a choice like the others. Without a
    // choice the old value stays.
    if (chosen !== undefined) value.set(chosen);
  };
  return <QmDropDownWidget {...field} value={text(value.value)} onTap={() => void choose()} />;
});

const useStyles = makeStyles((t) => ({
  days: { paddingTop: 10 },
  label: { ...t.text.bodyText2, marginBottom: 4 },
  day: t.text.header3,
}));
