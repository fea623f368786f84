/*
 * Checks the upload of a file from the size limit to the service's refusal. `fileOf` stands in for
 * the device's side: it hands out bytes and gathers the written document, while a test client
 * answers the quota request that `upload` makes first. Reading the gathered JSON back shows
 * whether the pieces fit together.
 */
import { expect, test, vi } from 'vitest';
import type { Upload } from '../platform/upload';
import { filesApi, maxFileSize } from './files';
import { RestClient } from './RestClient';
import { testClient } from './testClient';

/** A file of the given length whose document ends up in `sent`, unless something stops it. */
function fileOf(size: number, answer = { status: 201, body: '' }) {
  // Without the second term the bytes would repeat every 256. With it, neighbouring turns of
  // 12,288 bytes in `base64` differ: the first starts with 0, the second with 48.
  const bytes = Uint8Array.from({ length: size }, (_, i) => (i * 31 + (i >> 8)) % 256);
  const sent: string[] = [];
  const upload: Upload = {
    size,
    // `slice` stops at the end of the file, so the last piece may be shorter than asked for.
    read: async (from, length) => bytes.slice(from, from + length),
    post: async (_url, fill) => {
      const pieces: string[] = [];
      await fill(async (text) => void pieces.push(text));
      // Reached only when `fill` succeeds: an upload that is stopped midway leaves `sent` empty.
      sent.push(pieces.join(''));
      return answer;
    },
  };
  return { bytes, sent, upload };
}

const service = () => testClient(() => ({ limit: '100', usage: 1 }));

// The limit itself is still allowed. It takes 27 pieces, the last of 524,288 bytes, which is no
// multiple of three and so ends in padding.
test.each([0, 1, maxFileSize])('a file of %i bytes arrives as it is', async (size) => {
  const { bytes, sent, upload } = fileOf(size);
  await filesApi(service().client).upload(upload, { fileName: 'my.photo "1".jpg' });
  const [document = ''] = sent;
  // The name ends at the first dot and the extension starts after the last one.
  expect(document.startsWith('{"name":"my","extension":"jpg","folder":null,"content":"')).toBe(true);
  expect(Buffer.from(JSON.parse(document).content, 'base64').equals(bytes)).toBe(true);
});

test('a file longer than 20 MiB is refused before anything is sent', async () => {
  const { client, sent } = service();
  // Only the stated size is over the limit; no bytes of that length are needed, as the check comes
  // before any read.
  await expect(filesApi(client).upload({ ...fileOf(0).upload, size: maxFileSize + 1 }, { fileName: 'a.jpg' })).rejects.toThrow(RangeError);
  expect(sent).toEqual([]);
});

test('a name is safe in the document, and the folder is named in it', async () => {
  const { sent, upload } = fileOf(2);
  await filesApi(service().client).upload(upload, { fileName: 'my "best"\n', folderId: 'd1' });
  // Without a dot the whole name serves as the extension too.
  expect(JSON.parse(sent[0] ?? '')).toMatchObject({ name: 'my "best"\n', extension: 'my "best"\n', folder: { folderId: 'd1' } });
});

test.each(['while the token is checked', 'while the file is read'])('can be cancelled %s', async (moment) => {
  const cancel = new AbortController();
  const { sent, upload } = fileOf(2);
  const { client } = testClient(() => {
    // The quota request isn't given the signal, so it finishes; the check at the start of the
    // document then stops the upload.
    if (moment.includes('token')) cancel.abort();
    return { limit: 1, usage: 1 };
  });
  const read: Upload['read'] = async (...args) => {
    cancel.abort();
    return upload.read(...args);
  };
  await expect(filesApi(client).upload({ ...upload, read }, { fileName: 'a.jpg', signal: cancel.signal })).rejects.toThrow(/abort/i);
  expect(sent).toEqual([]);
});

test('a token that has run out is renewed before the upload', async () => {
  let token = 'old';
  vi.stubGlobal('fetch', async (_: string, { headers }: { headers: Record<string, string> }) =>
    headers.Authorization === 'new' ? Response.json({ limit: 1, usage: 1 }) : new Response('', { status: 401 }));
  // `headers` is a function, so the renewed token is picked up. `upload` must read the headers
  // after the quota request, or the old token would go out.
  const client = new RestClient({ address: () => 'https://api/v3/', headers: () => ({ Authorization: token }), renew: async () => void (token = 'new') });
  const { upload } = fileOf(1);
  const post = vi.fn(upload.post);
  await filesApi(client).upload({ ...upload, post }, { fileName: 'a.jpg' });
  expect(post.mock.calls[0]?.[2].headers).toEqual({ Authorization: 'new', 'content-type': 'application/json' });
});

// The quota request is there for the token alone, so its failure must not stop the file.
test('a file is uploaded also when the request before it fails', async () => {
  const { sent, upload } = fileOf(1);
  const { client } = testClient(() => {
    throw new Error('Busy');
  });
  await filesApi(client).upload(upload, { fileName: 'a.jpg' });
  expect(sent).toHaveLength(1);
});

test('a refused upload fails with what the service said', async () => {
  const { upload } = fileOf(1, { status: 413, body: '{"code":1}' });
  await expect(filesApi(service().client).upload(upload, { fileName: 'a.jpg' })).rejects.toMatchObject({ statusCode: 413, errorBody: '{"code":1}' });
});
