/*
 * Checks how the app downloads, opens and uploads files, with a map from addresses to bytes in
 * place of the phone's storage. `fileSystem` makes the native classes, which all work on that one
 * map, and `openWorkshops` starts the service and the phone with them and goes to a folder. The
 * tests then tap, and compare what is left in the map with what the service was asked for or has
 * stored.
 */
import { expect, test } from 'vitest';
import { serviceControl } from '../../service/control.ts';
import { startService } from '../../service/server.ts';
import { signedInApi } from '../../service/testApi.ts';
import { startPhone } from './phone.ts';

/**
 * Latin-1 gives one character for each byte, so binary content is not changed by decoding; a file
 * that is not there reads as empty text.
 */
const textOf = (bytes: Buffer | undefined) => bytes?.toString('latin1') ?? '';

/** The phone's files by their addresses, with the classes that the app reaches them by. */
function fileSystem(service: string) {
  const files = new Map<string, Buffer>();
  // Classes are handed to the app as they are, so their calls are not noted in `phone.calls`;
  // these two lists stand in for that.
  const opened: string[] = [];
  const copied: string[] = [];
  class Place {
    uri: string;
    constructor(uri: string) {
      this.uri = uri;
    }
    validatePath() {}
  }
  class FileSystemFile extends Place {
    get exists() {
      return files.has(this.uri);
    }
    get size() {
      return files.get(this.uri)?.length ?? 0;
    }
    delete() {
      // Deleting what is not there fails, so a needless clean-up by the app does not go unnoticed.
      if (!files.delete(this.uri)) throw new Error(`Nothing to delete at ${this.uri}`);
    }
    async copy(to: Place) {
      copied.push(this.uri);
      // Both addresses share one buffer, which is fine because `write` puts a new one in place
      // instead of changing it.
      files.set(to.uri, files.get(this.uri)!);
    }
    async move(to: Place) {
      files.set(to.uri, files.get(this.uri)!);
      files.delete(this.uri);
      // The object follows its file, so `exists` and `size` go on working after a move.
      this.uri = to.uri;
    }
    write(text: string) {
      // Adds to the end and starts a missing file from nothing: writing "ab" and then "cd" leaves
      // "abcd".
      files.set(this.uri, Buffer.concat([files.get(this.uri) ?? Buffer.alloc(0), Buffer.from(text)]));
    }
    open() {
      const bytes = files.get(this.uri)!;
      // Reading does not move `offset`, so the caller sets it for each piece. The last piece may
      // be short: of 900,000 bytes, 200,000 asked for at 800,000 give 100,000.
      return { offset: 0, async readBytes(length: number) { return bytes.subarray(this.offset, this.offset + length); }, close() {} };
    }
    /** The phone has no app for videos. */
    canPreview = async () => !this.uri.endsWith('.mp4');
    preview = async () => void opened.push(this.uri);
  }
  class Task {
    addListener = () => ({ remove() {} });
    cancel() {}
  }
  class FileSystemDownloadTask extends Task {
    async start(url: string, to: Place) {
      const answer = await fetch(url);
      // What has come of a broken download stays where it was to go.
      files.set(to.uri, Buffer.from(await answer.arrayBuffer()));
      if (!answer.ok) throw new Error(`HTTP ${answer.status}`);
      return to.uri;
    }
  }
  class FileSystemUploadTask extends Task {
    async start(url: string, from: Place, { headers }: { headers: Record<string, string> }) {
      const answer = await fetch(url.replace(/^http:..[^/]+/, service), { method: 'POST', headers, body: textOf(files.get(from.uri)) });
      return { status: answer.status, body: await answer.text() };
    }
  }
  const native = {
    documentDirectory: 'file:///documents/', cacheDirectory: 'file:///cache/',
    FileSystemFile, FileSystemDirectory: Place, FileSystemDownloadTask, FileSystemUploadTask,
  };
  return { files, opened, copied, native };
}

/** A picture and a video of the user's own, which stay where they are. */
const own = { 'image/*': 'content://drive/document/image%3A1', 'video/*': 'content://drive/document/video%3A2' };

/**
 * Both tests begin here. The caller has to close the service that comes back.
 */
async function openWorkshops() {
  const service = await startService({ site: 'public', controls: true });
  const control = serviceControl(service.url);
  const { files, opened, copied, native } = fileSystem(service.url);
  // The values run 0, 7, 14 up to 245, then 1 (36 × 7 = 252, less 251), and repeat after 251
  // bytes, so pieces that are lost or swapped are likely to show in the comparison.
  const picture = Buffer.from(Array.from({ length: 900_000 }, (_, i) => (i * 7) % 251));
  const phone = startPhone({
    firebase: true, token: JSON.stringify(await control.signIn()), service: service.url,
    nativeModules: {
      FileSystem: native,
      ExpoDocumentPicker: {
        async getDocumentAsync({ type: [type], copyToCacheDirectory }: { type: (keyof typeof own)[]; copyToCacheDirectory: boolean }) {
          // The picker must not make a copy of its own, which would stay behind unseen by these
          // tests.
          expect(copyToCacheDirectory).toBe(false);
          files.set(own[type!], picture);
          // The picture comes without a size. The video claims one byte more than 20 × 1024 × 1024
          // = 20,971,520, though its stored bytes are just 900,000, so only the claimed size can
          // get it refused.
          const asset = type === 'image/*' ? { name: 'oak.jpg', size: null } : { name: 'oak.mp4', size: 20_971_521 };
          return { canceled: false, assets: [{ uri: own[type!], ...asset }] };
        },
      },
    },
  });
  phone.open();
  await expect.poll(phone.texts).toContain('Last newsletter');
  phone.openPage('filesAndImages', { folder: { folderId: 'H4', name: 'Workshops' }, chooseFile: false });
  await expect.poll(() => (phone.showList(), phone.texts())).toContain('workshop-dates');
  return { service, control, phone, files, opened, copied, picture };
}

test('keeps a whole copy of a file that is opened, and nothing of a broken download', async () => {
  const { service, control, phone, files, opened } = await openWorkshops();
  try {
    await control.fail('GET', '/files/*', 500, { times: 1 });
    phone.tap('workshop-dates');
    await expect.poll(phone.texts).toContain("We couldn't download this file");
    // The download task has stored the body of the failed answer by now, so an empty map means
    // that the app removed it.
    expect([...files]).toEqual([]);

    phone.tap('workshop-dates');
    await expect.poll(() => opened).toEqual(['file:///documents/D9.pdf']);
    expect([...files.keys()]).toEqual(opened);
    expect(textOf(files.get(opened[0]!))).toMatch(/^%PDF/);

    phone.tap('workshop-dates');
    await expect.poll(() => opened).toHaveLength(2);
    // One request failed and one succeeded; the third tap opened the kept copy without asking
    // again.
    expect(await control.seen('GET', '/files/*')).toHaveLength(2);

    phone.tap('workshop-table');
    await expect.poll(phone.texts).toContainEqual(expect.stringContaining("you don't have"));
    // The file that no app can open is kept too, beside the first.
    expect(files.size).toBe(2);
    expect(phone.errors).toEqual([]);
  } finally {
    await service.close();
  }
});

test('uploads a picture of the phone from pieces, leaves no copies behind, and makes none of a video that is too long', async () => {
  const { service, phone, files, copied, picture } = await openWorkshops();
  const take = async (what: string) => {
    phone.tap('Add or create new');
    await expect.poll(phone.texts).toContain(what);
    phone.tap(what);
  };
  try {
    await take('Add image');
    await expect.poll(phone.texts).toContain('Allow');
    // As a finger does that misses the small button.
    phone.tapAbove('Allow');
    await expect.poll(() => (phone.showList(), phone.texts())).toContain('oak');
    // Polled, since copies made for the upload may be removed after the picture is listed.
    await expect.poll(() => [...files.keys()]).toEqual([own['image/*']]);
    await take('Add video');
    await expect.poll(phone.texts).toContain('File size must be 20MB or less');
    // The video was turned down before any copying began.
    expect(copied).toEqual([own['image/*']]);
    expect([...files.keys()]).toEqual(Object.values(own));
    const api = await signedInApi(service.url);
    const [oak] = (await api.files.list({ folderId: 'H4', types: ['photo'], name: 'oak' })).data;
    expect(oak).toMatchObject({ name: 'oak', extension: 'jpg' });
    expect(picture.equals(Buffer.from(await (await fetch(oak!.url)).arrayBuffer()))).toBe(true);
    expect([...phone.errors, ...phone.reports]).toEqual([]);
  } finally {
    await service.close();
  }
});
