import type { CustomFieldValue, CustomFieldValueType } from '../../api/models/CustomField';

/** How the values of a custom field are given. */
export type CustomFieldKind = 'single' | 'multi' | 'date' | 'datetime' | 'written';

const textKinds: { [T in CustomFieldValueType]?: CustomFieldKind } = {
  string: 'written', ip: 'written', number: 'written', url: 'written', phone: 'written', date: 'date', datetime: 'datetime',
};

/** Undefined for a field that no form can show. */
export function customFieldKind({ format, valueType }: CustomFieldValue): CustomFieldKind | undefined {
  switch (format) {
    case 'radio': case 'single_select': return 'single';
    case 'checkbox': case 'multi_select': return 'multi';
    case 'text': case 'textarea': return textKinds[valueType];
    default: return undefined;
  }
}
