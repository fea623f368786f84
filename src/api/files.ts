import type { Sending, Upload } from '../platform/upload';
import { ApiException } from './ApiException';
import type { ListFilter } from './listCalls';
import { QmFile, type QmFileType, QmFolder, Quota } from './models/QmFile';
import { path, type RestClient } from './RestClient';

/** The longest file that the library takes, in bytes. */
export const maxFileSize = 20 * 2 ** 20;

interface UploadFields extends Omit<Sending, 'headers'> {
  fileName: string;
  /** Without one the file goes into the library's root. */
  folderId?: string;
}

// Base64 writes three bytes as four characters: pieces of whole threes can be encoded one by one.
const pieceSize = 3 * 2 ** 18;
const turnSize = 3 * 2 ** 12;

function base64(bytes: Uint8Array): string {
  let encoded = '';
  for (let i = 0; i < bytes.length; i += turnSize)
    encoded += btoa(Reflect.apply(String.fromCharCode, undefined, bytes.subarray(i, i + turnSize)));
  return encoded;
}

/** The account's file library. */
export const filesApi = (client: RestClient) => ({
  /** Without a folder, a name is looked for in all of them. */
  list: ({ name, folderId, types, ...rest }: ListFilter & { folderId?: string; types: readonly QmFileType[] }) =>
    client.list(QmFile, 'file-library/files', {
      perPage: 20, ...rest, query: { group: types.join(','), name: name || undefined, allFolders: name && !folderId ? 'true' : undefined, folderId },
    }),
  folders: ({ name, sort }: ListFilter) =>
    client.list(QmFolder, 'file-library/folders', { perPage: 1000, sort, query: { name: name || undefined } }),
  quota: () => client.get(Quota, 'file-library/quota'),
  delete: (fileId: string) => client.delete(path`file-library/files/${fileId}`),
  createFolder: (name: string) => client.post(QmFolder, 'file-library/folders', { name }),

  /** Once the service has accepted the file it never fails, whatever the answer's body tells. */
  upload: async (file: Upload, { fileName, folderId, onProgress, signal }: UploadFields): Promise<void> => {
    if (file.size > maxFileSize) throw new RangeError('The file is too long for the library');
    // An upload can't be repeated with a new token, as other calls are: one of those goes first and renews it if need be.
    await client.send('get', 'file-library/quota').catch(() => {});

    const [name = '', ...endings] = fileName.split('.');
    const fields = { name, extension: endings.at(-1) ?? name, folder: folderId === undefined ? null : { folderId }, content: '' };
    const [head, tail] = [JSON.stringify(fields).slice(0, -2), '"}'];
    const url = client.url('file-library/files/');
    const { status, body } = await client.guarded(file.post(url, async (write) => {
      signal?.throwIfAborted();
      await write(head);
      for (let from = 0; from < file.size; from += pieceSize) {
        await write(base64(await file.read(from, pieceSize)));
        signal?.throwIfAborted();
      }
      await write(tail);
    }, { headers: { ...client.headers, 'content-type': 'application/json' }, onProgress, signal }));
    if (status < 200 || status > 299)
      throw new ApiException({ statusCode: status, message: 'The upload was refused', errorBody: body, requestUrl: url, method: 'post' });
  },
});
