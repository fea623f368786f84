// How dates and times show, in the display language. A UTCDate shows its date in UTC, a Date the phone's.
// What goes out to the service is written by api/apiDates.
import { format } from 'date-fns/format';
import { formatDistanceToNow } from 'date-fns/formatDistanceToNow';
import { display } from './display';
import { formats } from './languages';

const month = (date: Date) => formats().months.split(' ')[date.getMonth()]!;

/** Mar '24 */
export const toMonthYearShortFormat = (date: Date) => `${month(date)} '${format(date, 'yy')}`;
/** Mar 2024 */
export const toMonthYearFormat = (date: Date) => `${month(date)} ${date.getFullYear()}`;
/** 3/2024 */
export const toMonthYearNumberFormat = (date: Date) => `${date.getMonth() + 1}/${date.getFullYear()}`;
/** Mar 5 */
export const toMonthDayFormat = (date: Date) => `${month(date)} ${date.getDate()}`;
/** Mar 5 2024 */
export const toMonthDayYearFormat = (date: Date) => `${toMonthDayFormat(date)} ${date.getFullYear()}`;
/** Mar 5, 2024 */
export const toLongDateFormat = (date: Date) => formats().longDate(date.getDate(), month(date), date.getFullYear());
/** 5:08 PM in every language, or 17:08 when the phone is set so. */
export const toHourFormat = (date: Date) => format(date, display.hour24() ? 'HH:mm' : 'h:mm a');
/** Mar 5, 2024 5:08 PM */
export const toLongDateTimeFormat = (date: Date) => `${toLongDateFormat(date)} ${toHourFormat(date)}`;
/** 5 minutes ago */
export const timeAgo = (date: Date) => formatDistanceToNow(date, { addSuffix: true, locale: display.texts.dateLocale });
