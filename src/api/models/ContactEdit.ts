/** What the form of a contact has changed. */
export interface ContactEdit {
  name?: string;
  email?: string;
  /** Digits; the text "null" once the field was emptied. */
  dayOfCycle?: string;
  /** Digits. */
  scoring?: string;
  campaign?: { campaignId: string };
  customFields?: CustomFieldForStore[];
}

export interface CustomFieldForStore {
  customFieldId: string;
  values: string[];
}

/** The changes as they go out; those that are undefined don't. */
export const contactBody = ({ name, email, dayOfCycle, scoring, campaign, customFields }: ContactEdit) => ({
  name, email, dayOfCycle, scoring, campaign: campaign && { campaignId: campaign.campaignId }, customFieldValues: customFields,
});

/** A new contact has no day that could be emptied. */
export const newContactBody = (edit: ContactEdit) => contactBody({ ...edit, dayOfCycle: edit.dayOfCycle === 'null' ? undefined : edit.dayOfCycle });

const isFilled = (body: object) => Object.values(body).some((value) => value !== undefined);

export const hasContactChanged = (edit: ContactEdit) => isFilled(contactBody(edit));

/** Whether the form of a new contact holds any input. Its list doesn't count, since the form comes with one. */
export const contactAddWasChanged = ({ customFields = [], ...fields }: ContactEdit) =>
  customFields.length > 0 || isFilled(newContactBody({ ...fields, campaign: undefined }));
