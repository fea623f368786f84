import { format } from 'date-fns/format';
import { parseISO } from 'date-fns/parseISO';
import { set } from 'date-fns/set';
import type * as phone from './datePicker';

/** Browsers open their pickers only from an input: what it holds in the end. */
function ask(field: Pick<HTMLInputElement, 'type' | 'value'> & Partial<HTMLInputElement>, whenLeft: (shown: string) => string): Promise<string> {
  return new Promise((resolve) => {
    const input = document.createElement('input');
    Object.assign(input, field);
    input.style.cssText = 'position: fixed; top: 40%; left: calc(50% - 125px); width: 250px; opacity: 0; pointer-events: none';
    const end = (value: string) => {
      resolve(value);
      // Removed in focus, it would tell of one more blur.
      input.removeEventListener('blur', leave);
      input.remove();
    };
    const leave = () => end(whenLeft(input.value));
    input.addEventListener('change', () => input.validity.valid && end(input.value));
    input.addEventListener('blur', leave);
    input.addEventListener('keydown', (event) => {
      if (event.key !== 'Escape') return;
      // It leaves the picker only, not what has opened it.
      event.stopPropagation();
      end('');
    });
    document.body.append(input);
    input.focus();
    input.showPicker();
  });
}

const written = (day: Date) => format(day, 'yyyy-MM-dd');

export const pickDay: typeof phone.pickDay = async ({ value, from, to }) => {
  const day = await ask({ type: 'date', min: written(from), max: written(to), value: value ? written(value) : '' }, () => '');
  return day ? parseISO(day) : undefined;
};

export const pickTime: typeof phone.pickTime = async (start) => {
  // A browser doesn't tell that the user takes the time that it starts with: leaving the field takes it, unless by Escape.
  const time = await ask({ type: 'time', value: format(set(new Date(2000, 0, 1), start), 'HH:mm') }, (shown) => shown);
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return time ? { hours, minutes } : undefined;
};
