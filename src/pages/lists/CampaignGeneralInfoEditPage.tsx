/*
 * The form for a contact list's name, title and description. The controller holds the texts and
 * their checks, and the page binds one field to each.
 */
import { observer } from 'mobx-react-lite';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useController, useRoute } from '../../navigation/page';
import { QmTextField } from '../../widgets/controls/fields';
import { FormPage } from '../../widgets/page/FormPage';
import { CampaignGeneralInfoEditController } from './CampaignGeneralInfoEditController';

export const CampaignGeneralInfoEditPage = observer(() => {
  const list = useArgs(Navigation.campaignGeneralInfoEditPage);
  // The controller needs the key of this very route to go back from it after saving.
  const { key } = useRoute();
  const c = useController(CampaignGeneralInfoEditController, () => new CampaignGeneralInfoEditController(list, key));
  // Without `onSend` the form can't be sent, so invalid texts never reach `save`. `hasChanges` is
  // a function, so the form reads the state when it asks.
  return (
    <FormPage
      title={strings.campaignEditGeneralInfo} button={strings.save} buttonID="saveButton" onSend={c.isValid ? c.save : undefined}
      hasChanges={() => c.isChanged}
    >
      <QmTextField {...c.field('name')} label={strings.listName} maxLength={64} testID="listNameTextField" />
      <QmTextField {...c.field('title')} label={strings.listTitle} maxLength={64} testID="listTitleTextField" />
      <QmTextField {...c.field('description')} label={strings.listDescription} maxLength={255} multiline testID="listDescriptionTextField" />
    </FormPage>
  );
});
