/*
 * Shows the files and folders of the library in one paged list, either to manage them or to choose
 * one. A tap on a folder opens the same page again for that folder, and a tap on a file opens it
 * or, with chooseFile, hands it back to the page below. FilesController loads the rows and holds
 * the search, the types and the order, which the controls here change through bound values.
 */
import { observer } from 'mobx-react-lite';
import type { QmFileType, QmFolder } from '../../api/models/QmFile';
import { strings } from '../../l10n';
import type { FilesAndFoldersPageArguments } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { useArgs, useOwnController } from '../../navigation/page';
import { QmAssets } from '../../styles/QmAssets';
import { SortChoiceWidget } from '../../widgets/choice/filters';
import { MultiChoiceWidget } from '../../widgets/choice/multiChoice';
import { bound } from '../../widgets/controls/bound';
import { PagedListPage } from '../../widgets/list/PagedListPage';
import { AppBarPage } from '../../widgets/page/appBars';
import { DetailsBottomBar, MainBottomBar } from '../../widgets/page/bottomBars';
import { fileTypeText } from '../../widgets/texts/labels';
import { addToLibrary } from './addFile';
import { FileBox, FolderBox } from './boxes';
import { FilesController, typesInFolder, typesInLibrary } from './FilesController';
import { openFile } from './openFile';
import { QuotaItem } from './QuotaItem';

/** What is chosen in the folder is chosen here too. */
async function openFolder(folder: QmFolder, chooseFile: boolean) {
  // The promise ends when the folder's page closes. With chooseFile, a tap on a file there goes
  // back with it, and this page then goes back with the same file, so it travels down through the
  // pages to the one that asked. Without a file this page simply stays.
  const file = await Navigation.filesAndImages.pushAgain({ folder, chooseFile });
  if (file) Navigation.filesAndImages.back(file);
}

const Filters = ({ c, types }: { c: FilesController; types: readonly QmFileType[] }) => (
  <>
    <MultiChoiceWidget
      testID="fileTypeChoiceButton" title={strings.selectType} items={types} label={fileTypeText} value={bound(c.filter, 'types')}
      all={strings.allTypes} withAllItem
    />
    <SortChoiceWidget value={bound(c.order, 'sort')} options={['nameAsc', 'nameDesc', 'createdOnAsc', 'createdOnDesc', 'sizeAsc', 'sizeDesc']} />
  </>
);

function BottomBar({ folder }: { folder?: QmFolder }) {
  // In the library itself there is no folderId, and for that case addToLibrary also offers to
  // create a folder.
  const add = { label: strings.addToFilesAndImages, onTap: () => void addToLibrary(folder?.folderId) };
  return folder ? <DetailsBottomBar fab={{ ...add, icon: <QmAssets.plusButtonWhite /> }} /> : <MainBottomBar add={add} />;
}

/** The account's library, or a folder of it. It hands back the file that is tapped when it was opened to choose one. */
export const FilesAndFoldersPage = observer(() => {
  const args: FilesAndFoldersPageArguments = useArgs(Navigation.filesAndImages);
  const { folder, chooseFile } = args;
  const c = useOwnController(() => new FilesController(args));
  // Spread into the list only when no file is being chosen, so a page for choosing has neither
  // search nor filters nor quota. In a folder the header is false, as the quota belongs to the
  // whole library.
  const bar = {
    element: 'filesAndImages', search: bound(c, 'search'), header: !folder && <QuotaItem quota={c.quota} />,
    filters: <Filters c={c} types={folder ? typesInFolder : typesInLibrary} />,
  };
  return (
    <AppBarPage title={folder?.name ?? strings.filesAndImages} bottomBar={!chooseFile && <BottomBar folder={folder} />}>
      <PagedListPage
        list={c.list} onRefresh={c.refresh} noMatch={strings.noResultsSearchTextFilesOrFolders} {...(!chooseFile && bar)}
        row={(item) => ('fileId' in item
          ? <FileBox file={item} onTap={() => (chooseFile ? Navigation.filesAndImages.back(item) : void openFile(item))} />
          : <FolderBox folder={item} onTap={() => void openFolder(item, chooseFile)} />)}
      />
    </AppBarPage>
  );
});
