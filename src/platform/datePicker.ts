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

/** Lets the user pick a day in the phone's calendar: its midnight, or undefined when the user left. */
export const pickDay = ({ near = new Date(), value = near, from, to }: DayChoice): Promise<Date | undefined> =>
  new Promise((resolve) => {
    DateTimePickerAndroid.open({
      mode: 'date', value, minimumDate: from, maximumDate: to,
      onValueChange: (_, day) => resolve(startOfDay(day)), onDismiss: () => resolve(undefined),
    });
  });

/** Lets the user pick a time on the phone's clock, which starts at the given one; undefined when the user left. */
export const pickTime = ({ hours, minutes }: TimeOfDay): Promise<TimeOfDay | undefined> =>
  new Promise((resolve) => {
    DateTimePickerAndroid.open({
      mode: 'time', value: new Date(2000, 0, 1, hours, minutes),
      onValueChange: (_, time) => resolve({ hours: time.getHours(), minutes: time.getMinutes() }), onDismiss: () => resolve(undefined),
    });
  });
