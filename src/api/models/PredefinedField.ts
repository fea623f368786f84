import * as v from 'valibot';
import { text } from '../reading';
import { CampaignRef } from './Campaign';

/** A text that messages of its list can insert by a merge tag. */
export const PredefinedField = v.object({ predefinedFieldId: text, name: text, value: text, campaign: CampaignRef });
export type PredefinedField = v.InferOutput<typeof PredefinedField>;

export const predefinedFieldAlias = ({ name }: PredefinedField) => `[[pre_${name}]]`;
