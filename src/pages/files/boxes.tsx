/*
 * Draws the rows of the library, one kind for files and one for folders, on the same list box.
 * What a tap does is left to the page, but deleting a file is handled here: remove asks, calls the
 * service and then tells fileChanges, through which the lists and the quota learn of it.
 */
import { observer } from 'mobx-react-lite';
import type { QmFile, QmFileType, QmFolder } from '../../api/models/QmFile';
import { QmApi } from '../../api/QmApi';
import { toLongDateTimeFormat } from '../../format/dates';
import { formatFileSize } from '../../format/numbers';
import { fileChanges } from '../../global/changes';
import { confirmDeletion, isDeleting } from '../../global/data/deletion';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { QmAssets } from '../../styles/QmAssets';
import { ListBoxWithActions } from '../../widgets/boxes/listBoxes';
import { thumbnailTag } from '../../widgets/pictures/Hero';

/**
 * Types without an entry, photo among them, get the document icon.
 */
const icons: { [T in QmFileType]?: typeof QmAssets.documentIcon } = { audio: QmAssets.audioIcon, video: QmAssets.videoIcon };

async function remove({ fileId }: QmFile) {
  const deleted = await confirmDeletion({
    kind: 'file', id: fileId, title: strings.deleteFile, message: strings.deleteFileInfo, failed: strings.deleteFileError,
    run: () => find(QmApi).files.delete(fileId),
  });
  // Told only after a confirmed and successful deletion; otherwise lists would drop the row of a
  // file that still exists.
  if (deleted) fileChanges.deleted(fileId);
}

/**
 * Has to be an observer, since isDeleting is read while drawing and turns the loading state of the
 * row on and off.
 */
export const FileBox = observer(({ file, onTap }: { file: QmFile; onTap: () => void }) => {
  const Icon = icons[file.group] ?? QmAssets.documentIcon;
  return (
    <ListBoxWithActions
      preview={file.thumbnail} icon={<Icon />} heroTag={thumbnailTag(file.fileId)} onTap={onTap}
      title={file.name} subtitle={formatFileSize(file.fileSize)} third={toLongDateTimeFormat(file.createdOn)}
      actions={[{ label: strings.deleteFile, run: () => remove(file) }]} loading={isDeleting(file.fileId)}
    />
  );
});

/**
 * Gets no actions, so a folder's row can be opened but not deleted.
 */
export const FolderBox = ({ folder, onTap }: { folder: QmFolder; onTap: () => void }) => (
  <ListBoxWithActions
    icon={<QmAssets.folderIcon />} heroTag={thumbnailTag(folder.folderId)} onTap={onTap}
    title={folder.name} subtitle={formatFileSize(folder.size)} third={toLongDateTimeFormat(folder.createdOn)}
  />
);
