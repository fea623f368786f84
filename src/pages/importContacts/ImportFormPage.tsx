/*
 * Lets the user choose a list, a cycle day and custom field values for the contacts picked on the
 * device. The fields write to the controller's subscription and answers, and the button works as
 * soon as the controller allows the import. Going back leads through its question instead of
 * closing the page at once.
 */
import { observer } from 'mobx-react-lite';
import { Text } from 'react-native';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../navigation/page';
import { useUnsaved } from '../../navigation/unsaved';
import { useTheme } from '../../styles/theme';
import { bound } from '../../widgets/controls/bound';
import { QmCheckboxWidget } from '../../widgets/controls/switches';
import { FormPage } from '../../widgets/page/FormPage';
import { CustomFieldEditors } from '../contactForm/CustomFieldEditors';
import { CycleField, ListField } from '../contactForm/SubscriptionFields';
import { ImportFormController } from './ImportFormController';

export const ImportFormPage = observer(() => {
  const { text } = useTheme();
  // The contacts are passed on unchanged; the page itself needs just their number for its texts.
  const { contacts } = useArgs(Navigation.deviceMultipleContactsAdd);
  const { key } = useRoute();
  // The route's key goes along so that leaving closes this very page.
  const c = useController(ImportFormController, () => new ImportFormController(contacts, key));
  // The selection made before this page is at stake even if no field here was touched, so there is
  // no check for changes.
  useUnsaved(() => true);
  return (
    <FormPage
      title={strings.importContactsToList} button={strings.importText} buttonID="saveButton" onSend={c.canImport ? c.import : undefined} onBack={c.leave}
    >
      <Text style={text.bodyText2}>{strings.selectedDeviceContactsTooltip(contacts.length)}</Text>
      <ListField to={c.subscription} />
      <CycleField to={c.subscription} />
      <QmCheckboxWidget
        testID="contactPermissionCheckbox" text={strings.iHavePermissionToAddContacts(contacts.length)} value={c.hasPermission}
        onChange={bound(c, 'hasPermission').set}
      />
      <CustomFieldEditors answers={c.customFields} />
    </FormPage>
  );
});
