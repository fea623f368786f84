/*
 * Draws the form for a stored contact, whose email shows as plain text and can't be changed. The
 * fields are bound to the controller, which also decides whether the form can be sent and whether
 * leaving it would lose input. The custom fields appear under the same permission that lets the
 * controller load their definitions.
 */
import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import { allowed } from '../../global/account/ACLController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../navigation/page';
import { useTheme } from '../../styles/theme';
import { FieldFrame, QmTextField } from '../../widgets/controls/fields';
import { FormPage } from '../../widgets/page/FormPage';
import { ContactEditController } from './ContactEditController';
import { CustomFieldEditors } from './CustomFieldEditors';

export const ContactEditPage = observer(() => {
  const { text } = useTheme();
  const contact = useArgs(Navigation.contactEdit);
  const { key } = useRoute();
  const c = useController(ContactEditController, () => new ContactEditController(contact, key));
  const day = c.field('dayOfCycle');
  // Drops everything but digits before the text is stored: "1a2" becomes "12" and "-3" becomes
  // "3". With four characters at most, what is typed stays within the rule's 0 to 9999.
  const digits = { value: day.text.value, set: (typed: string) => day.text.set(typed.replace(/\D/g, '')) };
  return (
    <FormPage
      title={strings.editContact} button={strings.save} buttonID="saveButton" onSend={c.canSave ? c.save : undefined} hasChanges={() => c.hasInput}
    >
      <FieldFrame label={strings.email}><Text style={[text.header3, { marginTop: 6 }]}>{contact.email}</Text></FieldFrame>
      <QmTextField {...c.field('name')} label={strings.name} maxLength={128} />
      <QmTextField
        text={digits} error={day.error} label={strings.autoresponderDay} maxLength={4} keyboardType="number-pad" placeholder={strings.notAvailableAbbr}
      />
      <QmTextField {...c.field('scoring')} label={strings.score} maxLength={8} keyboardType="numeric" placeholder={strings.notAvailableAbbr} />
      {allowed('manageTagAndManageCustomFields') && <CustomFieldEditors answers={c.customFields} />}
    </FormPage>
  );
});
