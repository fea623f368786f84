import { apiDateFormat, apiFormatWithoutZone } from '../../api/apiDates';
import type { CustomFieldValue } from '../../api/models/CustomField';
import { clockAt, dayOn, timeOn } from '../../format/clock';
import { strings } from '../../l10n';
import { pickDay, pickTime } from '../../platform/datePicker';
import { showMultiChoice } from '../../widgets/choice/multiChoice';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import { customFieldDate, customFieldDays, customFieldText } from '../../widgets/texts/customFieldText';
import { customFieldKind, type CustomFieldKind } from './customFieldKinds';

/** Asks for new values; undefined when the user left. */
type Pick = (field: CustomFieldValue, values: readonly string[]) => Promise<string[] | undefined>;

const choice = (field: CustomFieldValue) => ({
  title: strings.setXValue, label: (value: string) => customFieldText({ ...field, values: [value] }), search: true,
});

const pickDate = (value?: Date) => pickDay({ value: value && dayOn(value), ...customFieldDays });

const pickers: { [K in CustomFieldKind]?: Pick } = {
  async single(field, [selected]) {
    const value = await showSingleChoice({ ...choice(field), items: field.values, selected });
    return value === undefined ? undefined : [value];
  },
  // A value that is no longer offered goes only when the user takes it away.
  multi: (field, selected) => showMultiChoice({ ...choice(field), items: [...new Set([...field.values, ...selected])], selected }),
  async date(_, [value]) {
    const day = await pickDate(customFieldDate('date', value));
    return day && [apiDateFormat(day)];
  },
  async datetime(_, [value]) {
    const before = customFieldDate('datetime', value);
    const day = await pickDate(before);
    if (!day) return undefined;
    const time = await pickTime(timeOn(before ?? new Date()));
    return time && [apiFormatWithoutZone(clockAt(day, time))];
  },
};

/** Lets the user choose the values of a field; a field that is written has no picker. */
export function valuePicker(field: CustomFieldValue): Pick | undefined {
  const kind = customFieldKind(field);
  return kind && pickers[kind];
}
