import * as v from 'valibot';
import { flag, optional, text, texts } from '../reading';

export const CustomFieldValueType = v.picklist(['string', 'number', 'date', 'datetime', 'country', 'currency', 'phone', 'gender', 'ip', 'url']);
export type CustomFieldValueType = v.InferOutput<typeof CustomFieldValueType>;

export const CustomFieldFormat = v.picklist(['text', 'textarea', 'radio', 'checkbox', 'single_select', 'multi_select']);
export type CustomFieldFormat = v.InferOutput<typeof CustomFieldFormat>;

/** A custom field: with the values of a contact when it comes with one, else with those to choose from. */
export const CustomFieldValue = v.object({
  customFieldId: text, name: text, valueType: CustomFieldValueType, format: optional(CustomFieldFormat), values: texts, hidden: flag,
});
export type CustomFieldValue = v.InferOutput<typeof CustomFieldValue>;

/** The merge tag that puts a contact's value into a message. */
export const customFieldAlias = ({ name }: { name: string }) => `[[cus ${name}]]`;
