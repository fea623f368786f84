// The custom fields of a form that adds or edits contacts. In its controller:
//   readonly customFields = observed(new CustomFieldAnswers(() => this.contact.customFieldValues));
//   onInit() { void this.customFields.definitions.run(); }
// `changes` is what goes out. In the page: <CustomFieldEditors answers={c.customFields} />
import { compareStructural } from 'mobx';
import type { CustomFieldForStore } from '../../api/models/ContactEdit';
import type { CustomFieldValue } from '../../api/models/CustomField';
import { QmApi } from '../../api/QmApi';
import { load } from '../../global/data/load';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { customFieldKind } from './customFieldKinds';

const byId = (fields: CustomFieldForStore[]) => new Map(fields.map(({ customFieldId, values }) => [customFieldId, values]));

export const customFieldTexts = (fields: readonly CustomFieldForStore[]) =>
  Object.fromEntries(fields.map(({ customFieldId, values }) => [customFieldId, values.join(', ')]));

const isEmptied = (values?: readonly string[]) => values?.length === 1 && values[0] === '';

export class CustomFieldAnswers {
  /** The account's custom fields, as far as a form can show them. */
  readonly definitions = load(async () => (await find(QmApi).customFields.all()).data.filter(customFieldKind));
  private readonly stored: () => CustomFieldForStore[];
  private readonly isInDoubt: (id: string) => boolean;
  /** What the user has set; undefined for a field that was taken away. */
  private readonly given = new Map<string, string[] | undefined>();
  /** Fields whose values the service didn't take, by id: a custom field can have the name of any other. */
  private readonly refused = new Set<string>();

  /** Where a field `isInDoubt`, what was put back counts as changed too. */
  constructor(stored: () => CustomFieldForStore[] = () => [], isInDoubt: (id: string) => boolean = () => false) {
    this.stored = stored;
    this.isInDoubt = isInDoubt;
  }

  private get before() {
    return byId(this.stored());
  }

  /** Those that no form can show included. */
  private get all() {
    return byId(this.on(this.stored()));
  }

  /** What the user has changed. */
  private get own() {
    return [...this.given].filter(([id, values]) => this.isInDoubt(id) || !compareStructural(values, this.before.get(id)));
  }

  /** What the user has changed, as texts. */
  get texts(): Record<string, string> {
    return customFieldTexts(this.own.map(([customFieldId, values = []]) => ({ customFieldId, values })));
  }

  /** All fields as soon as one has changed, since the service replaces the whole set. */
  get changes(): CustomFieldForStore[] | undefined {
    return this.own.length > 0 ? this.on(this.stored()) : undefined;
  }

  /** What the user has changed, on top of these fields: others may have changed them since the form has opened. */
  on(fields: CustomFieldForStore[]): CustomFieldForStore[] {
    const all = byId(fields);
    for (const [id, values] of this.own) {
      if (values) all.set(id, values);
      else all.delete(id);
    }
    return [...all].map(([customFieldId, values]) => ({ customFieldId, values }));
  }

  get shown(): CustomFieldValue[] {
    const { value = [] } = this.definitions;
    return [...this.all.keys()].flatMap((id) => value.find(({ customFieldId }) => customFieldId === id) ?? []);
  }

  /** Those that can be added. */
  get available(): CustomFieldValue[] {
    return (this.definitions.value ?? []).filter(({ customFieldId }) => !this.all.has(customFieldId));
  }

  get isValid(): boolean {
    return this.refused.size === 0 && ![...this.given.values()].some(isEmptied);
  }

  /** Reads only what is known of this field, so that typing in one draws none of the others anew. */
  values(id: string): readonly string[] {
    return (this.given.has(id) ? this.given.get(id) : this.before.get(id)) ?? [];
  }

  error(id: string): string | undefined {
    if (this.refused.has(id)) return strings.incorrectValue;
    return isEmptied(this.given.get(id)) ? strings.fieldRequired : undefined;
  }

  set(id: string, values: string[] | undefined) {
    this.given.set(id, values);
    this.refused.delete(id);
  }

  /** Marks a field that the service has refused, which it calls by its name in lower case; false when none of that name shows. */
  refuse(name: string): boolean {
    const field = this.shown.find((one) => one.name.toLowerCase() === name.toLowerCase());
    if (field) this.refused.add(field.customFieldId);
    return field !== undefined;
  }
}
