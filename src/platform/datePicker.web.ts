import { format } from 'date-fns/format';
import { parseISO } from 'date-fns/parseISO';
import type * as phone from './datePicker';

const written = (day: Date) => format(day, 'yyyy-MM-dd');

/** Browsers open their calendar only from an input. */
export const pickDay: typeof phone.pickDay = ({ value, from, to }) =>
  new Promise((resolve) => {
    const input = document.createElement('input');
    Object.assign(input, { type: 'date', min: written(from), max: written(to), value: value ? written(value) : '' });
    input.style.cssText = 'position: fixed; top: 40%; left: calc(50% - 125px); width: 250px; opacity: 0; pointer-events: none';
    const end = (day?: Date) => {
      resolve(day);
      // Removed in focus, it would tell of one more blur.
      input.removeEventListener('blur', leave);
      input.remove();
    };
    const leave = () => end();
    input.addEventListener('change', () => input.validity.valid && end(parseISO(input.value)));
    input.addEventListener('blur', leave);
    document.body.append(input);
    input.focus();
    input.showPicker();
  });
