/*
 * Asks for a name and creates a folder of the library with it. The page binds its text field to
 * the controller's name, and create sends that, tells the lists through fileChanges and puts the
 * new folder's page in the place of this one. A name that is already taken comes back as an error
 * at the field, while other failures are reported and shown in a snack bar.
 */
import { observer } from 'mobx-react-lite';
import { QmApi } from '../../api/QmApi';
import { fileChanges } from '../../global/changes';
import { showErrorSnackBar, showSuccessSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { useController, useRoute } from '../../navigation/page';
import { find } from '../../navigation/scope';
import { isShown } from '../../navigation/stack';
import { bound } from '../../widgets/controls/bound';
import { QmTextField } from '../../widgets/controls/fields';
import { FormPage } from '../../widgets/page/FormPage';

class FolderCreateController {
  name = '';
  alreadyExists = false;
  private readonly routeKey: string;

  constructor(routeKey: string) {
    this.routeKey = routeKey;
  }

  /** The new folder opens in the place of this page. */
  async create() {
    try {
      const folder = await find(QmApi).files.createFolder(this.name);
      fileChanges.added(folder);
      find(AnalyticsController).logEvent('folder_created');
      showSuccessSnackBar(strings.folderCreated);
      // The user may have left while the request was running. The folder exists and has been
      // announced by then, but no page should open over the one they are at now.
      if (isShown(this.routeKey)) void Navigation.filesAndImages.replace({ folder, chooseFile: false });
    } catch (error) {
      // Any other failure sets this to false again, so an old message about the name doesn't stay
      // beside the new error.
      this.alreadyExists = fileChanges.alreadyExists(error);
      if (this.alreadyExists) return;
      find(ErrorController).captureException(error);
      showErrorSnackBar(strings.createFolderError);
    }
  }
}

export const FolderCreatePage = observer(() => {
  const { key } = useRoute();
  const c = useController(FolderCreateController, () => new FolderCreateController(key));
  // A name of nothing but spaces leaves onSend undefined, so there is nothing to send.
  return (
    <FormPage title={strings.createFolder} button={strings.create} buttonID="createButton" onSend={c.name.trim() === '' ? undefined : c.create}>
      <QmTextField
        label={strings.name} hint={strings.createFolderInfo} error={c.alreadyExists ? strings.folderAlreadyExists : undefined} text={bound(c, 'name')}
        maxLength={128} autoFocus sends testID="createFolderTextField"
      />
    </FormPage>
  );
});
