/*
 * Draws the form that adds a contact and leaves all state to its controller, which is made from
 * the page's arguments and route key. Each field reads from and writes to the controller or one of
 * its two parts, and as an observer the page draws again when what it has read changes.
 */
import { observer } from 'mobx-react-lite';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../navigation/page';
import { QmTextField } from '../../widgets/controls/fields';
import { QmCheckboxWidget } from '../../widgets/controls/switches';
import { FormPage } from '../../widgets/page/FormPage';
import { ContactAddController } from './ContactAddController';
import { CustomFieldEditors } from './CustomFieldEditors';
import { CycleField, ListField } from './SubscriptionFields';

export const ContactAddPage = observer(() => {
  const args = useArgs(Navigation.contactAdd);
  const { key } = useRoute();
  const c = useController(ContactAddController, () => new ContactAddController(args, key));
  // Without onSend there is nothing to send, which is so until the permission is ticked and every
  // part is valid. The source in the arguments changes just the button's text here.
  return (
    <FormPage
      title={strings.addContact} button={args.source === 'import_from_device' ? strings.importText : strings.save} buttonID="saveButton"
      onSend={c.canSave ? c.save : undefined} hasChanges={() => c.hasInput}
    >
      <ListField to={c.subscription} />
      <QmTextField {...c.field('name')} label={strings.name} maxLength={128} testID="contactNameTextField" />
      <QmTextField
        {...c.field('email')} label={strings.email} maxLength={128} keyboardType="email-address" autoCapitalize="none" testID="contactEmailTextField"
      />
      <QmTextField
        {...c.field('scoring')} label={strings.score} maxLength={8} keyboardType="numeric" placeholder={strings.notAvailableAbbr}
        testID="contactScoringTextField"
      />
      <QmCheckboxWidget text={strings.iHavePermissionToAddContact} value={c.hasPermission} onChange={c.setPermission} testID="contactPermissionCheckbox" />
      <CycleField to={c.subscription} />
      <CustomFieldEditors answers={c.customFields} />
    </FormPage>
  );
});
