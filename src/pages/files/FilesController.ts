import type { QmFile, QmFileType, QmFolder } from '../../api/models/QmFile';
import { QmApi } from '../../api/QmApi';
import type { ApiListResult } from '../../api/RestClient';
import type { Sort } from '../../api/Sort';
import { fileChanges } from '../../global/changes';
import { keptChoice } from '../../global/data/keptChoice';
import { ListController } from '../../global/data/ListController';
import { load } from '../../global/data/load';
import { onlyPage } from '../../global/data/pagedList';
import type { FilesAndFoldersPageArguments } from '../../navigation/arguments';
import { find } from '../../navigation/scope';

type FileOrFolder = QmFile | QmFolder;

export const typesInFolder: readonly QmFileType[] = ['audio', 'video', 'photo', 'document'];
export const typesInLibrary: readonly QmFileType[] = [...typesInFolder, 'folder'];

/** All pages of the library have one order, but those of folders show other types than the first one. */
const keptOrder = keptChoice<{ sort: Sort }>({ sort: 'nameAsc' });
const keptInFolder = keptChoice({ types: [...typesInFolder] });
const keptInLibrary = keptChoice({ types: [...typesInLibrary] });

interface Asked {
  folderId?: string;
  types: readonly QmFileType[];
  sort: Sort;
  name: string;
  page: number;
}

/** The folders stand on the first page, all of them, before the files. */
async function filesAndFolders({ types, page, ...asked }: Asked): Promise<ApiListResult<FileOrFolder>> {
  const ofFiles = types.filter((type) => type !== 'folder');
  const { files: api } = find(QmApi);
  const [folders, files] = await Promise.all([
    page === 1 && types.includes('folder') ? api.folders(asked) : onlyPage([]),
    ofFiles.length > 0 ? api.list({ ...asked, page, types: ofFiles }) : onlyPage([]),
  ]);
  return { data: [...folders.data, ...files.data], pagination: files.pagination };
}

/** The library, or one of its folders. A page to choose a picture from shows nothing else. */
export class FilesController extends ListController<FileOrFolder, Pick<Asked, 'types' | 'sort'>> {
  readonly order = keptOrder();
  readonly filter: { types: QmFileType[] };
  readonly quota = load(() => find(QmApi).files.quota());
  private readonly showsQuota: boolean;

  constructor({ folder, chooseFile }: FilesAndFoldersPageArguments) {
    const filter = chooseFile ? { types: [...(folder ? [] : ['folder' as const]), 'photo' as const] } : (folder ? keptInFolder : keptInLibrary)();
    super(() => ({ types: filter.types, sort: keptOrder().sort }), (asked) => filesAndFolders({ ...asked, folderId: folder?.folderId }), fileChanges);
    this.filter = filter;
    this.showsQuota = !folder && !chooseFile;
  }

  override onInit() {
    if (!this.showsQuota) return super.onInit();
    void this.quota.run();
    // A deleted file that has no row here was in a folder, whose size is another one now. The list would take its row out first.
    const follow = fileChanges.follow((change) => {
      void this.quota.renew();
      if (change.kind === 'deleted' && !this.list.items.some((item) => 'fileId' in item && item.fileId === change.id)) void this.list.renew();
    });
    return [follow, ...super.onInit()];
  }

  async refresh() {
    await Promise.all([this.list.refresh(), ...(this.showsQuota ? [this.quota.refresh()] : [])]);
  }
}
