import type { QmFile } from '../../api/models/QmFile';
import { ask, showErrorSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { downloadCopy, type FileCopy, hasCopy, openCopy } from '../../platform/fileCopies';
import { transfer } from './transfer';

/** The service's values must not lead out of the folder of the copies. */
const safe = (text: string) => text.replace(/[^\w-]/g, '_');

const copyOf = ({ fileId, extension, fileSize, url }: QmFile): FileCopy => ({ name: `${safe(fileId)}.${safe(extension)}`, size: fileSize, url });

/** Shows a file of the library. It is downloaded the first time, and again when it has changed. */
export async function openFile(file: QmFile) {
  find(AnalyticsController).logEvent('file_preview');
  const copy = copyOf(file);
  try {
    if (!hasCopy(copy) && !(await download(copy))) return;
    let shown = await openCopy(copy);
    if (shown === 'blocked' && (await ask({ title: `${file.name}.${file.extension}`, message: strings.fileIsReady, yes: strings.open, no: strings.cancel })))
      shown = await openCopy(copy);
    if (shown === 'noApp') showErrorSnackBar(strings.noAppToOpenError);
  } catch (error) {
    find(ErrorController).captureException(error);
  }
}

/** False when the user has given it up, or when it has failed and that is said. */
async function download(copy: FileCopy): Promise<boolean> {
  try {
    return await transfer(strings.downloading, (running) => downloadCopy(copy, running));
  } catch (error) {
    find(ErrorController).captureException(error);
    showErrorSnackBar(strings.downloadFileError);
    return false;
  }
}
