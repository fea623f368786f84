import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { startOfDay } from 'date-fns/startOfDay';
import type { TimeOfDay } from '../format/clock';

interface DayChoice {
  /** The day chosen so far. */
  value?: Date;
  /** Where the calendar opens without one; today if nothing is said. */
  near?: Date;
  from: Date;
  to: Date;
}

/** What was opened last. */
let last: 'date' | 'time' | undefined;

/** Closes the calendar or the clock, as its user does who leaves it. */
export function leavePicker() {
  // Fails without a screen, which has closed it then.
  if (last) void DateTimePickerAndroid.dismiss(last).catch(() => {});
}

/** Lets the user pick a day in the phone's calendar: its midnight, or undefined when the user left. */
export const pickDay = ({ near = new Date(), value = near, from, to }: DayChoice): Promise<Date | undefined> =>
  new Promise((resolve) => {
    last = 'date';
    DateTimePickerAndroid.open({
      mode: 'date', value, minimumDate: from, maximumDate: to,
      onValueChange: (_, day) => resolve(startOfDay(day)), onDismiss: () => resolve(undefined),
    });
  });

/** Lets the user pick a time on the phone's clock, which starts at the given one; undefined when the user left. */
export const pickTime = ({ hours, minutes }: TimeOfDay): Promise<TimeOfDay | undefined> =>
  new Promise((resolve) => {
    last = 'time';
    DateTimePickerAndroid.open({
      mode: 'time', value: new Date(2000, 0, 1, hours, minutes),
      onValueChange: (_, time) => resolve({ hours: time.getHours(), minutes: time.getMinutes() }), onDismiss: () => resolve(undefined),
    });
  });
