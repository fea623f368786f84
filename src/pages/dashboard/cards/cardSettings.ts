// What cards keep on the phone. A controller reads its part when it starts, and stores each change:
//   this.campaigns = keptSettings(cardId).campaigns ?? [];
//   onInit() { return [keepSettings(this.cardId, () => ({ campaigns: this.campaigns }))]; }
import { compareStructural, reaction } from 'mobx';
import * as v from 'valibot';
import { optional, type Schema, text } from '../../../api/reading';
import { timeRangeDefs } from '../../../api/timeRange';
import { SettingsService } from '../../../global/settings/SettingsService';
import { find } from '../../../navigation/scope';

/** One that can't be read counts as absent, the others stay. */
const kept = <T>(setting: Schema<T>) => v.fallback(optional(setting), undefined);

/** Each card has some of them. */
const CardSettings = v.object({
  /** The one thing that the card is about. */
  itemId: kept(text),
  /** Ids of contact lists. None stand for all lists. */
  campaigns: kept(v.array(text)),
  shops: kept(v.array(text)),
  timeRange: kept(v.picklist(timeRangeDefs)),
});
export type CardSettings = v.InferOutput<typeof CardSettings>;

export const keptSettings = (cardId: string): CardSettings => find(SettingsService).getDashboardItemData(CardSettings, cardId) ?? {};

export const keepSettings = (cardId: string, settings: () => CardSettings) =>
  reaction(settings, (now) => find(SettingsService).setDashboardItemData(cardId, now), { equals: compareStructural });
