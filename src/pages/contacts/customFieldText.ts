/*
 * Turns a custom field's values into one text separated by commas, with dates written out in long
 * form.
 */
import { isValid } from 'date-fns/isValid';
import { parseISO } from 'date-fns/parseISO';
import type { CustomFieldValue, CustomFieldValueType } from '../../api/models/CustomField';
import { toLongDateFormat, toLongDateTimeFormat } from '../../format/dates';

const dateFormats: { [T in CustomFieldValueType]?: (date: Date) => string } = { date: toLongDateFormat, datetime: toLongDateTimeFormat };

/** A contact's values of a custom field, as one text. */
export const customFieldText = ({ valueType, values }: CustomFieldValue) =>
  values.map((value) => {
    // Text such as '2024' parses as a date too, so the field's type decides; values without a
    // format or a valid date stay as they are.
    const date = parseISO(value);
    return (isValid(date) && dateFormats[valueType]?.(date)) || value;
  }).join(', ');
