import { isValid } from 'date-fns/isValid';
import { parseISO } from 'date-fns/parseISO';
import type { CustomFieldValue, CustomFieldValueType } from '../../api/models/CustomField';
import { toLongDateFormat, toLongDateTimeFormat } from '../../format/dates';

type Values = Pick<CustomFieldValue, 'valueType' | 'values'>;

const dateFormats: { [T in CustomFieldValueType]?: (date: Date) => string } = { date: toLongDateFormat, datetime: toLongDateTimeFormat };

/** The date that a value tells. A day is one of the calendar: a time and a zone behind it don't move it. */
export function customFieldDate(valueType: CustomFieldValueType, value = ''): Date | undefined {
  const date = parseISO(valueType === 'date' ? value.slice(0, 10) : value);
  return isValid(date) ? date : undefined;
}

/** A contact's values of a custom field, as one text. */
export const customFieldText = ({ valueType, values }: Values) =>
  values.map((value) => {
    const date = dateFormats[valueType] && customFieldDate(valueType, value);
    return (date && dateFormats[valueType]?.(date)) ?? value;
  }).join(', ');
