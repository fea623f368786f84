/*
 * Shows an editor for each custom field that the contact has or the user has added, and a link
 * that assigns a further one. What is typed, picked or removed goes straight into the shared
 * answers, from which the editors read their values and errors. The type of a field decides
 * whether it is chosen through a picker or written as text.
 */
import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { type KeyboardTypeOptions, View } from 'react-native';
import type { CustomFieldValue, CustomFieldValueType } from '../../api/models/CustomField';
import { loadedOrRetried } from '../../global/data/loadedOrRetried';
import { strings } from '../../l10n';
import { QmAssets } from '../../styles/QmAssets';
import { makeStyles } from '../../styles/theme';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import { QmTextButton } from '../../widgets/controls/buttons';
import { DeleteFieldButton, QmDropDownWidget, QmTextField } from '../../widgets/controls/fields';
import { customFieldText } from '../../widgets/texts/customFieldText';
import type { CustomFieldAnswers } from './CustomFieldAnswers';
import { PhoneField } from './PhoneField';
import { valuePicker } from './valuePickers';

interface Props {
  answers: CustomFieldAnswers;
}

/** The custom fields of a contact's form, and a link that adds another one. */
export const CustomFieldEditors = observer(({ answers }: Props) => {
  const s = useStyles();
  // Holds the field added last, which is drawn as new and, if it is written, takes the focus.
  // Changing a ref draws nothing by itself.
  const added = useRef<string>(undefined);
  const add = async () => {
    if (!(await loadedOrRetried(answers.definitions))) return;
    const field = await showSingleChoice({ title: strings.selectCustomField, items: answers.available, label: ({ name }) => name, search: true });
    if (!field) return;
    const pick = valuePicker(field);
    // A field that is chosen from comes with its first values; one that is written comes empty.
    const values = pick ? await pick(field, []) : [];
    // An empty array is truthy, so a written field passes with no values, while a picker that was
    // left without a choice adds nothing.
    if (!values) return;
    // This comes before the answers change, since that change draws the editors again and they
    // compare with this id.
    added.current = field.customFieldId;
    answers.set(field.customFieldId, values);
  };
  return (
    <>
      {answers.shown.map((field) => (
        <CustomFieldEditor key={field.customFieldId} answers={answers} field={field} isNew={field.customFieldId === added.current} />
      ))}
      <View style={s.add}>
        <QmTextButton
          testID="contactAddCustomFieldButton" text={strings.assignCustomField} loading={answers.definitions.state === 'loading'} onTap={() => void add()}
        />
      </View>
    </>
  );
});

/**
 * Types that are missing here get the default keyboard.
 */
const keyboards: { [T in CustomFieldValueType]?: KeyboardTypeOptions } = { number: 'numeric', url: 'url' };

const CustomFieldEditor = observer(({ answers, field, isNew }: Props & { field: CustomFieldValue; isNew: boolean }) => {
  const { customFieldId: id, name, format, valueType } = field;
  const values = answers.values(id);
  const error = answers.error(id);
  // Undefined marks the field as taken away, so that it is left out of what is sent and can be
  // assigned again. For one that wasn't stored before, this counts as no change unless it is in
  // doubt.
  const remove = () => answers.set(id, undefined);
  const pick = valuePicker(field);
  if (pick) {
    const choose = async () => {
      const picked = await pick(field, values);
      // Leaving the picker without a result keeps the values as they were.
      if (picked) answers.set(id, picked);
    };
    return (
      <QmDropDownWidget
        label={name} value={customFieldText({ valueType, values: [...values] })} error={error} isNew={isNew} onTap={() => void choose()} onDelete={remove}
        suffix={valueType === 'date' || valueType === 'datetime' ? <QmAssets.dateSelectIcon /> : undefined}
      />
    );
  }
  // Clearing the text stores one empty string, which counts as a required field left empty. A
  // field just added has no values at all, so it shows no error before anything is typed.
  const text = { value: values[0] ?? '', set: (typed: string) => answers.set(id, [typed]) };
  const line = { label: name, error, isNew, autoFocus: isNew, suffix: <DeleteFieldButton label={name} onTap={remove} />, testID: `${name}TextField` };
  return valueType === 'phone'
    ? <PhoneField {...line} value={text} />
    : <QmTextField {...line} text={text} keyboardType={keyboards[valueType]} multiline={format === 'textarea'} />;
});

const useStyles = makeStyles(() => ({ add: { alignItems: 'flex-start', marginLeft: -5 } }));
