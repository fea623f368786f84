import { maxFileSize } from '../../api/files';
import { QmApi } from '../../api/QmApi';
import { fileChanges } from '../../global/changes';
import { askPermission, discloseMedia } from '../../global/device/devicePermissions';
import { showErrorSnackBar, showSuccessSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { inSession } from '../../global/session/inSession';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { type PickedFile, pickFile, takePhoto } from '../../platform/filePicker';
import { openUpload } from '../../platform/upload';
import { showSingleChoice } from '../../widgets/choice/singleChoice';
import { transfer } from './transfer';

/** What the library takes of the files that the user picks; as they are written here, so "JPG" isn't among them. */
const extensions = new Set(
  `jpg gif png jpeg bmp ico txt pdf doc docx ppt pptx pot potx pps ppsx xlsx xlt xlsm xltm key numbers pages odt ods odp ics epub iba zip psd tfd ogm
  tif tiff flv fl4 f4v mp4 avi mov mpg mpeg mp4v qtx m4u m4e mkv ogv ogx qtm qt webm wmx ogg mp3 m4a wav wma sn`.split(/\s+/),
);

/** What a new file is, as the analytics events call it. */
const kinds = { addImage: 'image', addVideo: 'video', takeAPhoto: 'from_camera' } as const;
type Kind = (typeof kinds)[keyof typeof kinds];

/** Asks what to add, a folder only where there can be one. */
export async function addToLibrary(folderId: string | undefined) {
  const files = ['addImage', 'addVideo', 'takeAPhoto'] as const;
  const items = folderId === undefined ? (['createFolder', ...files] as const) : files;
  const action = await showSingleChoice({ title: strings.addToFilesAndImages, items, label: (item) => strings[item] });
  if (!action) return;
  if (action === 'createFolder') return void Navigation.folderCreatePage.push();
  if (!(await (action === 'takeAPhoto' ? askPermission('camera') : discloseMedia()))) return;
  await addFile(kinds[action], folderId);
}

async function addFile(kind: Kind, folderId: string | undefined) {
  const about = { file_type: kind };
  find(AnalyticsController).logEvent('file_add', about);
  let picked: PickedFile | undefined;
  try {
    picked = await inSession(kind === 'from_camera' ? takePhoto() : pickFile(kind));
    if (!picked) return;
    if (kind !== 'from_camera' && !extensions.has(picked.name.split('.').at(-1) ?? '')) return showErrorSnackBar(strings.notSupportedFormat);
    if (!(await upload(picked, folderId))) return fileChanges.lookAnew();
    fileChanges.reload();
    find(AnalyticsController).logEvent('file_uploaded', about);
    showSuccessSnackBar(strings.fileUploadSucceed);
  } catch (error) {
    find(ErrorController).captureException(error);
    showErrorSnackBar(strings.fileUploadError);
    // It may have arrived all the same.
    fileChanges.lookAnew();
  } finally {
    picked?.discard();
  }
}

/** False when the user has given it up, and when the file is too big, which it says. */
async function upload({ name, size = 0, load }: PickedFile, folderId: string | undefined) {
  let isTooBig = size > maxFileSize;
  const hasEnded = !isTooBig && await transfer(strings.uploading, async ({ signal, onProgress }) => {
    const file = await openUpload(await inSession(load()));
    signal.throwIfAborted();
    isTooBig = file.size > maxFileSize;
    if (isTooBig) return;
    // The last bit is the service's answer.
    await find(QmApi).files.upload(file, { fileName: name, folderId, signal, onProgress: (part) => onProgress(part * 0.98) });
    onProgress(1);
  });
  if (isTooBig) showErrorSnackBar(strings.fileIsToBigError);
  return hasEnded && !isTooBig;
}
