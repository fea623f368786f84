import { UTCDateMini as UTCDate } from '@date-fns/utc/date/mini';
import { isValid } from 'date-fns/isValid';
import { parseISO } from 'date-fns/parseISO';
import type { CustomFieldValue, CustomFieldValueType } from '../../api/models/CustomField';
import { toLongDateFormat, toLongDateTimeFormat } from '../../format/dates';

type Values = Pick<CustomFieldValue, 'valueType' | 'values'>;

const dateFormats: { [T in CustomFieldValueType]?: (date: Date) => string } = { date: toLongDateFormat, datetime: toLongDateTimeFormat };

/** What a value tells, as calendars and clocks show it: a zone behind it moves nothing, nor does a time behind a date. */
export function customFieldDate(valueType: CustomFieldValueType, value = ''): Date | undefined {
  const date = parseISO(value.slice(0, valueType === 'date' ? 10 : 19), { in: (shown) => new UTCDate(shown) });
  return isValid(date) ? date : undefined;
}

/** The days that such a field can tell. */
export const customFieldDays = { from: new Date(1900, 0, 1), to: new Date(2099, 11, 31) };

/** A contact's values of a custom field, as one text. */
export const customFieldText = ({ valueType, values }: Values) =>
  values.map((value) => {
    const date = dateFormats[valueType] && customFieldDate(valueType, value);
    return (date && dateFormats[valueType]?.(date)) ?? value;
  }).join(', ');
