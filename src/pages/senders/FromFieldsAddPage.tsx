/*
 * Shows the form for a new sender address, with its values, checks and saving left to the
 * controller. The route key goes along so that the controller can close this page, or tell whether
 * it is still shown.
 */
import { observer } from 'mobx-react-lite';
import { strings } from '../../l10n';
import { useController, useRoute } from '../../navigation/page';
import { QmTextField } from '../../widgets/controls/fields';
import { FormPage } from '../../widgets/page/FormPage';
import { FromFieldsAddController } from './FromFieldsAddController';

export const FromFieldsAddPage = observer(() => {
  const { key } = useRoute();
  const c = useController(FromFieldsAddController, () => new FromFieldsAddController(key));
  // The maximum lengths repeat the controller's limits of 64 and 128, so change them together.
  return (
    <FormPage
      title={strings.addEmailAddress} button={strings.save} buttonID="saveButton" onSend={c.canSave ? c.save : undefined} hasChanges={() => c.isChanged}
    >
      <QmTextField {...c.field('name')} label={strings.name} maxLength={64} testID="fromFieldsAddNameTextField" />
      <QmTextField
        {...c.field('email')} label={strings.email} maxLength={128} autoCapitalize="none" autoCorrect={false} testID="fromFieldsAddEmailTextField"
      />
    </FormPage>
  );
});
