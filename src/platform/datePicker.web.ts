import { format } from 'date-fns/format';
import { parseISO } from 'date-fns/parseISO';
import { strings } from '../l10n';
import { onBackButton } from './backButton';
import type * as phone from './datePicker';

const font = 'font: 16px SourceSansPro-SemiBold, sans-serif; padding: 8px 12px';
const button = `${font}; border: 0; background: none; color: light-dark(#00a2ff, #33b7fd)`;
const form = () => `
  <form method="dialog" style="display: grid; gap: 20px; width: 240px">
    <input required style="${font}" />
    <div style="display: flex; justify-content: end">
      <button type="button" style="${button}">${strings.cancel}</button>
      <button style="${button}">${strings.ok}</button>
    </div>
  </form>`;

let leave = () => {};

export const leavePicker: typeof phone.leavePicker = () => leave();

/** A browser tells nothing of how its own picker was left. So a dialog shows the field, and what it shows counts once the user says OK. */
function ask(field: { type: 'date' | 'time'; value: string; min?: string; max?: string }): Promise<string | undefined> {
  return new Promise((resolve) => {
    const dialog = document.createElement('dialog');
    dialog.style.cssText = 'border: 0; border-radius: 10px; padding: 20px; background: light-dark(#ffffff, #202730); box-shadow: 0 0 0 100vmax #0000008a';
    dialog.innerHTML = form();
    const input = Object.assign(dialog.querySelector('input')!, field);
    // Called as the field that has opened it, if there is one.
    dialog.ariaLabel = input.ariaLabel = document.activeElement?.ariaLabel ?? (field.type === 'date' ? strings.selectDate : strings.dateAndTime);
    leave = () => dialog.close();
    const stopFollowing = onBackButton(() => {
      leave();
      return true;
    });
    dialog.querySelector('button')!.addEventListener('click', leave);
    let chosen: string | undefined;
    dialog.addEventListener('submit', () => (chosen = input.value));
    // Only now the focus is back at the field, from which the next dialog takes its name.
    dialog.addEventListener('close', () => {
      resolve(chosen);
      stopFollowing();
      dialog.remove();
      // The second tap of a double one was meant for this dialog, and not for the page.
      const shield = document.createElement('div');
      shield.style.cssText = 'position: fixed; inset: 0';
      document.body.append(shield);
      setTimeout(() => shield.remove(), 300);
    });
    // Nor was it meant for the next dialog.
    dialog.style.pointerEvents = 'none';
    setTimeout(() => (dialog.style.pointerEvents = ''), 300);
    document.body.append(dialog);
    dialog.showModal();
    if (field.type === 'date') input.showPicker();
  });
}

const written = (day: Date) => format(day, 'yyyy-MM-dd');

export const pickDay: typeof phone.pickDay = async ({ value, from, to }) => {
  const day = await ask({ type: 'date', min: written(from), max: written(to), value: value ? written(value) : '' });
  return day === undefined ? undefined : parseISO(day);
};

export const pickTime: typeof phone.pickTime = async ({ hours, minutes }) => {
  const time = await ask({ type: 'time', value: format(new Date(2000, 0, 1, hours, minutes), 'HH:mm') });
  if (time === undefined) return undefined;
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return { hours: hour, minutes: minute };
};
