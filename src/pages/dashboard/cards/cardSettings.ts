import * as v from 'valibot';
import { text } from '../../../api/reading';

/** What a card keeps that is about some contact lists. */
export const CampaignsSettings = v.object({ campaigns: v.array(text) });
