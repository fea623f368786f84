/*
 * Keeps the settings of an autoresponder as editable fields and puts them together again on
 * `save`, which goes back to the page that asked. What has no field to edit, the recurrence and
 * the trigger, is carried along from the opened settings. `isValid` has to hold before `save` is
 * called, as `save` doesn't check it.
 */
import type { AutoresponderSendSettings, DayOfWeek, SendSettingsType, TriggerSettings } from '../../../api/models/Autoresponder';
import type { CreateAutoresponderSendSettingsEditPageControllerArgs } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';

const initial: AutoresponderSendSettings = {
  type: 'signup', delayInHours: 0, sendAtHour: 0, recurrence: false, quenzo: false, excludedDaysOfWeek: [],
};

/** The day, the time and the days of the week on which an autoresponder goes out. They are handed back as a whole. */
export class AutoresponderSettingsController {
  /**
   * Text rather than a number, so that an emptied field can be told from day 0.
   */
  dayOfCycle: string;
  type: SendSettingsType;
  delayInHours: number;
  sendAtHour: number;
  quenzo: boolean;
  excludedDaysOfWeek: readonly DayOfWeek[];
  private readonly recurrence: boolean;
  private readonly trigger?: TriggerSettings;

  constructor(opened: CreateAutoresponderSendSettingsEditPageControllerArgs | void) {
    const { sendSettings = initial, triggerSettings } = opened ?? {};
    this.dayOfCycle = String(triggerSettings?.dayOfCycle ?? 0);
    this.type = sendSettings.type;
    // 0 is what `save` writes for the other types. Whoever switches to a delay starts from 1
    // instead, the lowest value that the page offers.
    this.delayInHours = sendSettings.delayInHours || 1;
    this.sendAtHour = sendSettings.sendAtHour;
    this.quenzo = sendSettings.quenzo;
    this.excludedDaysOfWeek = sendSettings.excludedDaysOfWeek;
    this.recurrence = sendSettings.recurrence;
    this.trigger = triggerSettings;
  }

  setDayOfCycle(typed: string) {
    // Drops whatever isn't a digit: '-3' becomes '3' and '1.5' becomes '15'.
    this.dayOfCycle = typed.replace(/\D/g, '');
  }

  allow(day: DayOfWeek, isAllowed: boolean) {
    // The day is taken out first in either case, so excluding it twice doesn't list it twice, and
    // `isValid` can count on the length.
    const others = this.excludedDaysOfWeek.filter((one) => one !== day);
    this.excludedDaysOfWeek = isAllowed ? others : [...others, day];
  }

  get isValid(): boolean {
    return this.dayOfCycle !== '' && this.excludedDaysOfWeek.length < 7;
  }

  async save() {
    const { type, recurrence, quenzo } = this;
    // An hour that doesn't belong to the chosen type goes back as 0, even if the user had set it
    // before changing the type.
    const sendSettings = {
      type, delayInHours: type === 'delay' ? this.delayInHours : 0, sendAtHour: type === 'custom' ? this.sendAtHour : 0, recurrence, quenzo,
      excludedDaysOfWeek: [...this.excludedDaysOfWeek],
    };
    Navigation.createAutoresponderEditSettings.back({ sendSettings, triggerSettings: this.triggerSettings });
  }

  /** What starts it otherwise, such as a birthday, stays as long as the day does. */
  private get triggerSettings(): TriggerSettings {
    // Compared as numbers: '060' is still day 60 and keeps the trigger as it was. An empty text
    // would become 0 here, which is why `isValid` refuses it.
    const dayOfCycle = Number(this.dayOfCycle);
    if (dayOfCycle === this.trigger?.dayOfCycle) return this.trigger;
    return { type: 'onday', dayOfCycle, selectedCampaigns: this.trigger?.selectedCampaigns ?? [] };
  }
}
