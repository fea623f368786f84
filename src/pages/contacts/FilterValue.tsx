/*
 * Fills a level of the contact filter that offers nothing to tap. The controller's kind leads to a
 * date form or a typed value; for other kinds the state of the choices is shown. Typed text stays
 * in the component until it is applied, whereas a picked day goes to the controller at once.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ActivityIndicator, Text, View } from 'react-native';
import { toLongDateFormat } from '../../format/dates';
import { strings } from '../../l10n';
import { pickDay } from '../../platform/datePicker';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles, useTheme } from '../../styles/theme';
import { QmButton, QmTextButton } from '../../widgets/controls/buttons';
import { QmDropDownWidget, QmTextField } from '../../widgets/controls/fields';
import { customFieldDays } from '../../widgets/texts/customFieldText';
import type { ContactFilterController } from './ContactFilterController';

interface Props {
  controller: ContactFilterController;
}

/** What stands on a level that has nothing to choose from: a field for the value, the wait for the choices, or that there are none. */
export const FilterValue = observer(({ controller: c }: Props) => {
  const s = useStyles();
  const { colors } = useTheme();
  if (c.kind === 'date') return <Dates controller={c} />;
  if (c.kind === 'number' || c.kind === 'text') return <Written controller={c} />;
  // The order of these checks matters: choices that are there but empty mean there are none, even
  // if options has a state of its own. Options that are missing or still under way both show the
  // spinner.
  if (c.choices) return <Text style={s.none}>{strings.noResultsText}</Text>;
  if (c.options?.state !== 'error') return <View style={s.wait}><ActivityIndicator size={28} color={colors.see_dodgerBlue} /></View>;
  return (
    <View style={s.wait}>
      <Text role="alert" style={s.failed}>{c.options === c.tags ? strings.tagsDownloadError : strings.customFieldsDownloadError}</Text>
      <QmTextButton text={strings.refresh} onTap={() => void c.options?.run()} />
    </View>
  );
});

const Written = observer(({ controller: c }: Props) => {
  const s = useStyles();
  const [text, setText] = useState('');
  // The field strips all but digits and minus signs from a number, so '1.5' turns into '15'.
  // Something like '5-' still gets through, hence the check by valueOf below.
  const isNumber = c.kind === 'number';
  // While the text gives no value, neither the button nor the keyboard's submit key has a handler.
  const apply = c.valueOf(text) === undefined ? undefined : () => c.applyText(text);
  return (
    <View style={s.fields}>
      <QmTextField
        label={strings.value} text={{ value: text, set: (next) => setText(isNumber ? next.replace(/[^-\d]/g, '') : next) }} autoFocus
        maxLength={isNumber ? (c.customField ? 10 : 8) : 128} keyboardType={isNumber ? 'numeric' : 'default'} onSubmitEditing={apply}
      />
      <QmButton text={strings.apply_} onTap={apply} />
    </View>
  );
});

const shown = (day?: Date) => (day ? toLongDateFormat(day) : strings.selectDate);

const Dates = observer(({ controller: c }: Props) => {
  const s = useStyles();
  const { from, to } = c;
  const isRange = c.operator === 'custom';
  const choose = async (end: 'from' | 'to') => {
    const days = c.customField ? customFieldDays : { from: new Date(2000, 0, 1), to: new Date() };
    // Each end limits the other, so a range can't be picked backwards. With 1 May and 31 May set,
    // 'from' may go up to 31 May and 'to' may start at 1 May. An end that isn't set leaves the
    // general limit in force.
    const limits = end === 'from' ? { near: to, to: to ?? days.to } : { near: from, from: from ?? days.from };
    // The limits are spread last because they have to override the same keys in days.
    const day = await pickDay({ value: c[end], ...days, ...limits });
    if (day) c.setDay(end, day);
  };
  const icon = <QmAssets.dateSelectIcon />;
  return (
    <View style={s.fields}>
      <QmDropDownWidget
        label={isRange ? strings.periodFrom : strings.selectDate} hideLabel={!isRange} value={shown(from)} suffix={icon} onTap={() => void choose('from')}
      />
      {isRange && <QmDropDownWidget label={strings.periodTo} value={shown(to)} suffix={icon} onTap={() => void choose('to')} />}
      <QmButton text={strings.apply_} onTap={c.dates && c.applyDates} />
    </View>
  );
});

const useStyles = makeStyles((t) => ({
  fields: { paddingLeft: 20, paddingVertical: 10, gap: 10 },
  none: { ...t.text.bodyText2, lineHeight: 19.5, paddingLeft: 10, paddingVertical: 10 },
  wait: { alignItems: 'flex-start', gap: 8, paddingLeft: 20, paddingVertical: 10 },
  failed: { ...t.text.bodyText2, paddingLeft: 5 },
}));
