/** What the form of a contact has changed. */
export interface ContactEdit {
  name?: string;
  email?: string;
  /** Digits; the text "null" once the field was emptied. */
  dayOfCycle?: string;
  /** Digits. */
  scoring?: string;
  campaign?: { campaignId: string };
  /** All that the contact has, or none: the service replaces the whole set. */
  customFields?: CustomFieldForStore[];
}

export interface CustomFieldForStore {
  customFieldId: string;
  values: string[];
}

/** The changes as they go out; those that are undefined don't. */
export const contactBody = ({ campaign, customFields, ...changes }: ContactEdit) => ({
  ...changes, campaign: campaign && { campaignId: campaign.campaignId }, customFieldValues: customFields,
});

export const hasContactChanged = (edit: ContactEdit) => Object.values(edit).some((value) => value !== undefined);
