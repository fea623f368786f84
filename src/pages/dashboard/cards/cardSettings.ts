// What cards keep on the phone. A controller reads its part when it starts, and stores each change:
//   this.campaigns = keptSettings(CampaignsSettings, cardId)?.campaigns ?? [];
//   onInit() { return [keepSettings(this.cardId, () => ({ campaigns: this.campaigns }))]; }
import { compareStructural, reaction } from 'mobx';
import * as v from 'valibot';
import { type Schema, text } from '../../../api/reading';
import { timeRangeDefs } from '../../../api/timeRange';
import { SettingsService } from '../../../global/settings/SettingsService';
import { find } from '../../../navigation/scope';

/** Ids of contact lists. None stand for all lists. */
const campaigns = v.array(text);
const timeRange = v.picklist(timeRangeDefs);

export const CampaignsSettings = v.object({ campaigns });
export const CampaignsPeriodSettings = v.object({ campaigns, timeRange });
export const ShopsSettings = v.object({ shops: v.array(text), timeRange });
export const ObjectSettings = v.object({ itemId: text });
export const PeriodSettings = v.object({ timeRange });

export const keptSettings = <T>(schema: Schema<T>, cardId: string) => find(SettingsService).getDashboardItemData(schema, cardId);

export const keepSettings = (cardId: string, settings: () => object) =>
  reaction(settings, (now) => find(SettingsService).setDashboardItemData(cardId, now), { equals: compareStructural });
