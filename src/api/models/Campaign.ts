import * as v from 'valibot';
import { count, date, flag, text } from '../reading';

/** A contact list. The service calls it a campaign, and so does every name here. */
export const Campaign = v.object({ campaignId: text, name: text, isDefault: flag, createdOn: date, languageCode: text });
export type Campaign = v.InferOutput<typeof Campaign>;

/** How other resources name the list that they belong to. */
export const CampaignRef = v.object({ campaignId: text, name: text });
export type CampaignRef = v.InferOutput<typeof CampaignRef>;

/** The counters of a list. */
export const CampaignSummary = v.pipe(
  v.object({ totalSubscribers: count, totalNewsletters: count, totalLandingPages: count, totalWebforms: count, totalTriggers: count }),
  v.transform(({ totalWebforms, totalTriggers, ...rest }) => ({
    ...rest, totalWebForms: totalWebforms, totalActiveAutoresponders: totalTriggers,
  })),
);
export type CampaignSummary = v.InferOutput<typeof CampaignSummary>;

/** What stands for a list without counters. */
export const emptySummary: CampaignSummary = {
  totalSubscribers: 0, totalNewsletters: 0, totalLandingPages: 0, totalWebForms: 0, totalActiveAutoresponders: 0,
};

export interface CampaignWithSummary extends Campaign {
  campaignSummary: CampaignSummary;
}
