import * as v from 'valibot';
import { text } from '../../../api/reading';
import { timeRangeDefs } from '../../../api/timeRange';

/** What a card keeps that is about some contact lists. None stand for all lists. */
export const CampaignsSettings = v.object({ campaigns: v.array(text) });

/** The same for a card that shows a period. */
export const CampaignsPeriodSettings = v.object({ ...CampaignsSettings.entries, timeRange: v.picklist(timeRangeDefs) });

/** What the card about online stores keeps. */
export const ShopsSettings = v.object({ shops: v.array(text), timeRange: v.picklist(timeRangeDefs) });
