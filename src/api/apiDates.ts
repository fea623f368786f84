// How dates and times go out to the service. Each is written in its own zone: a Date in the device's, a UTCDate in UTC.
// The whole UTCDate makes formatters when it loads, which takes as long as a page.
import { UTCDateMini as UTCDate } from '@date-fns/utc/date/mini';
import { format } from 'date-fns/format';

/** 2024-03-05 */
export const apiDateFormat = (date: Date) => format(date, 'yyyy-MM-dd');
/** 2024-03-05 17:08:09 */
export const apiFormatWithoutZone = (date: Date) => format(date, 'yyyy-MM-dd HH:mm:ss');
/** 2024-03-05T17:08:09+0100 */
export const apiFormat = (date: Date) => format(date, "yyyy-MM-dd'T'HH:mm:ssxx");
/** The same moment in UTC: 2024-03-05T16:08:09+0000 */
export const apiFormatUtc = (date: Date) => apiFormat(new UTCDate(date));
