import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { startOfDay } from 'date-fns/startOfDay';

export interface DayChoice {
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
