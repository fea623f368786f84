/*
 * Runs a shop's file library: files can be listed, uploaded, fetched and deleted, and sorted into
 * folders. An account has one store of files and one of folders, joined by folderId, and both
 * folder sizes and the quota are summed from the files at each request. An upload is checked,
 * decoded from Base64 and stored, then answered in the same shape as the listing uses. Stored
 * bytes leave through one helper that sets the headers, either for the account of the request or
 * under a public address that names the login.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Context } from 'hono';
import { type Account, heldByShop } from '../account.ts';
import { asked, listed, separated } from '../collection.ts';
import { iso } from '../dates.ts';
import type { Api, Env } from '../env.ts';
import { stillLife, svg, type Thing } from '../pictures/drawing.ts';
import { chime, glaze, pdf, pictureSize } from '../pictures/rasters.ts';
import { invalid, notFound, ServiceError } from '../ServiceError.ts';

interface StoredFile {
  fileId: string;
  name: string;
  extension: string;
  /**
   * Undefined for a file that lies in no folder; the listing relies on this.
   */
  folderId?: string;
  createdOn: string;
  content: Buffer;
}

interface Upload {
  name: string;
  extension: string;
  folder: { folderId: string } | null;
  /** Base64 */
  content: string;
}

const megabyte = 1024 * 1024;
/**
 * In bytes: 250 * 1,048,576 = 262,144,000. The upload check and the quota route both use it.
 */
const limit = 250 * megabyte;
/** The app lets up to 20 MiB pass. */
const largest = 21 * megabyte;

/**
 * Keys are in small letters, since typeOf lowers the extension before it looks here.
 */
const types: Record<string, [group: 'photo' | 'audio' | 'video' | 'document', type: string]> = {
  png: ['photo', 'image/png'], jpg: ['photo', 'image/jpeg'], jpeg: ['photo', 'image/jpeg'], gif: ['photo', 'image/gif'],
  webp: ['photo', 'image/webp'], bmp: ['photo', 'image/bmp'], svg: ['photo', 'image/svg+xml'], ico: ['photo', 'image/x-icon'],
  tif: ['photo', 'image/tiff'], tiff: ['photo', 'image/tiff'], mp3: ['audio', 'audio/mpeg'], wav: ['audio', 'audio/wav'],
  ogg: ['audio', 'audio/ogg'], m4a: ['audio', 'audio/mp4'], wma: ['audio', 'audio/x-ms-wma'], mp4: ['video', 'video/mp4'],
  mov: ['video', 'video/quicktime'], webm: ['video', 'video/webm'], avi: ['video', 'video/x-msvideo'], mkv: ['video', 'video/x-matroska'],
  mpg: ['video', 'video/mpeg'], mpeg: ['video', 'video/mpeg'],
  pdf: ['document', 'application/pdf'], txt: ['document', 'text/plain; charset=utf-8'], ics: ['document', 'text/calendar; charset=utf-8'],
};
/**
 * An extension that the table lacks, such as zip, counts as a document and goes out as a plain
 * stream of bytes.
 */
const typeOf = ({ extension }: StoredFile) => types[extension.toLowerCase()] ?? ['document', 'application/octet-stream'];

/**
 * Ids follow the order of the names, and makeFiles has H1 to H4 written out, so reordering the
 * names would move its files to other folders. The ages are 600, 490, 380 and 270.
 */
const folders = heldByShop('folderId', (account) => ['Logos and signs', 'Glazes', 'Spring pictures', 'Workshops'].map((name, i) => ({
  folderId: `H${i + 1}`, name, createdOn: iso(account.ago(600 - i * 110)),
})));

const wreathMorning = ['BEGIN:VCALENDAR', 'VERSION:2.0', 'PRODID:Fern & Clay', 'BEGIN:VEVENT', 'UID:wreaths@fernandclay.example', 'DTSTAMP:20251101T080000Z',
  'DTSTART:20251220T090000Z', 'DTEND:20251220T110000Z', 'SUMMARY:Wreath morning', 'END:VEVENT', 'END:VCALENDAR', ''].join('\r\n');

/**
 * Adds the files from oldest to newest, because id and age come from the number already made, and
 * turns the list round at the end so that the newest stands first.
 */
function makeFiles(account: Account): StoredFile[] {
  const made: StoredFile[] = [];
  // The length is read before the push: the first file gets D1 and age 580, the twentieth D20 and
  // 580 - 19 * 21 = 181. From a 29th file on, Math.max would hold the age at 1.
  const add = (name: string, extension: string, folderId: string | undefined, content: Buffer | string) => made.push({
    fileId: `D${made.length + 1}`, name, extension, folderId, content: Buffer.from(content as string),
    createdOn: iso(account.ago(Math.max(1, 580 - made.length * 21), made.length)),
  });
  // The size 900 by 600 stands again in shown, which reports it for svg files without measuring
  // them, so the two must change together.
  const drawn = (name: string, folderId: string | undefined, ...stand: Thing[]) =>
    add(name, 'svg', folderId, svg(900, 600, stillLife(stand, 900, 600, name)));
  drawn('shop-sign', 'H1', 'fern', 'pots');
  add('glaze-rain', 'png', 'H2', glaze('rain', [86, 112, 128], [223, 231, 228]));
  add('glaze-honey', 'png', 'H2', glaze('honey', [200, 115, 77], [246, 235, 203]));
  add('glaze-moss', 'png', 'H2', glaze('moss', [47, 107, 79], [182, 215, 189]));
  drawn('tulips-first-delivery', 'H3', 'tulips', 'whiteTulips', 'tulips');
  drawn('hyacinths-kitchen', 'H3', 'hyacinths', 'mug');
  drawn('balcony-three-pots', 'H3', 'olive', 'daisies', 'herbs');
  drawn('wheel-evening', 'H4', 'pots', 'jug', 'mug');
  add('workshop-dates', 'pdf', 'H4', pdf('Workshops at Fern & Clay',
    ['Evening at the wheel: Thursdays, 18.30', 'Terrarium evening: first Friday of the month',
    'Wreath morning: Saturdays before Christmas']));
  add('plant-care-card', 'pdf', undefined, pdf('Your plant has arrived',
    ['Unpack it and water it.', 'Leave it alone for a week. It had a long day.', 'Questions? Just answer any of our letters.']));
  add('door-bell', 'wav', undefined, chime());
  drawn('gift-shelf', undefined, 'gift', 'succulent', 'gift');
  drawn('monstera-large', undefined, 'monstera');
  drawn('cactus-night', undefined, 'cactus');
  drawn('dahlias-thursday', undefined, 'dahlias', 'jug');
  drawn('sunflower-race', undefined, 'sunflowers', 'sunflowers', 'can');
  drawn('winter-window', undefined, 'snake', 'fern', 'mug');
  drawn('little-fir', undefined, 'fir', 'gift');
  add('workshop-table', 'mp4', 'H4', readFileSync(join(import.meta.dirname, '../pictures/workshop-table.mp4')));
  add('wreath-morning-on-the-last-saturday-before-christmas-for-your-calendar', 'ics', undefined, wreathMorning);
  return made.toReversed();
}

const files = heldByShop('fileId', makeFiles);

/** What the shop's mails and pages are made of counts too. */
const elsewhere = 64_400_000;
/**
 * A shop starts at 64,400,000 bytes even without files, which leaves 197,744,000 of the limit;
 * other accounts start at 0.
 */
const usage = (c: Context<Env>) =>
  files(c).items.reduce((sum, { content }) => sum + content.length, c.var.account.person.kind === 'shop' ? elsewhere : 0);

function shown(c: Context<Env>, file: StoredFile) {
  const { fileId, name, extension, createdOn, content } = file;
  const { origin } = new URL(c.req.url);
  const [group] = typeOf(file);
  const href = `${origin}/v3/file-library/files/${fileId}`;
  // Where pictureSize finds nothing, width stays undefined and the list of properties comes out
  // empty.
  const [width, height] = (extension === 'svg' ? [900, 600] : pictureSize(content)) ?? [];
  return {
    fileId, name, extension, fileSize: content.length, group, createdOn, href,
    url: `${origin}/files/${encodeURIComponent(c.var.account.person.login)}/${fileId}/${encodeURIComponent(`${name}.${extension}`)}`,
    ...(group === 'photo' && { thumbnail: `${href}/thumbnail/512x` }),
    properties: width ? [{ name: 'width', value: width }, { name: 'height', value: height }] : [],
  };
}

function raw(c: Context<Env>, file: StoredFile) {
  // What a user has uploaded must not run as a page of the service.
  c.header('Content-Security-Policy', "sandbox; default-src 'none'; style-src 'unsafe-inline'");
  // Holds the browser to the type sent below instead of letting it guess one from the bytes.
  c.header('X-Content-Type-Options', 'nosniff');
  c.header('Content-Type', typeOf(file)[1]);
  // Copies the bytes into a buffer of their own, as a small Node Buffer can be a window on a
  // shared pool.
  return c.body(new Uint8Array(file.content));
}

/**
 * Walks through the account's files once per folder, so listing the folders takes folders times
 * files steps.
 */
const sized = (c: Context<Env>, folder: { folderId: string; name: string; createdOn: string }) => ({
  ...folder, size: files(c).items.reduce((sum, { folderId, content }) => sum + (folderId === folder.folderId ? content.length : 0), 0),
});

export function filesApi(api: Api) {
  api.get('/file-library/files', (c) => {
    // Without a folderId filter, folder is undefined and matches the files outside the folders:
    // D10 is listed, D1 in H1 is not. With allFolders=true the folder no longer matters.
    const { allFolders, folderId: [folder] = [] } = asked(c).filters;
    const inside = files(c).items.filter(({ folderId }) => allFolders?.[0] === 'true' || folderId === folder);
    // The two folder filters are settled above, so here they let each file pass.
    return listed(c, inside, {
      filters: { allFolders: () => true, folderId: () => true,
        group: (file, wanted) => separated(wanted).includes(typeOf(file)[0]) },
      orders: { size: ({ content }) => content.length },
      show: (file) => shown(c, file),
    });
  });

  api.post('/file-library/files', async (c) => {
    const { name, extension, folder, content } = await c.req.json<Upload>();
    if (!name || !extension) throw invalid('name', 'A file needs a name and an extension');
    // The type is tested first because a regular expression turns its argument into text, and a
    // missing content would pass as the word "undefined". Buffer.from skips wrong characters
    // silently, so they have to be refused here. An empty string passes and gives a file of 0
    // bytes.
    if (typeof content !== 'string' || !/^[A-Za-z0-9+/]*={0,2}$/.test(content)) throw invalid('content', 'Expected Base64');
    const bytes = Buffer.from(content, 'base64');
    if (bytes.length > largest) throw new ServiceError(413, 1000, 'The file is too large');
    if (usage(c) + bytes.length > limit) throw invalid('content', 'There is not enough space left');
    const folderId = folder ? folders(c).get(folder.folderId).folderId : undefined;
    return c.json(shown(c, files(c).add({ fileId: c.var.account.newId('D'), name, extension, folderId, content: bytes,
      createdOn: iso(new Date()) })), 201);
  });

  api.get('/file-library/files/:id', (c) => c.json(shown(c, files(c).get(c.req.param('id')))));
  api.get('/file-library/files/:id/thumbnail/:size', (c) => {
    // The address names no account, and ids start at D1 for each one made, so a cache must keep
    // the answers apart by Authorization.
    c.header('Vary', 'Authorization', { append: true });
    return raw(c, files(c).get(c.req.param('id')));
  });
  api.delete('/file-library/files/:id', (c) => {
    files(c).remove(c.req.param('id'));
    return c.body(null, 204);
  });

  api.get('/file-library/folders', (c) => listed(c, folders(c).items.map((folder) => sized(c, folder))));
  api.post('/file-library/folders', async (c) => {
    const { name = '' } = await c.req.json<{ name?: string }>();
    if (!name.trim()) throw invalid('name', 'This value should not be blank');
    // Compared without case or outer spaces: " glazes " collides with "Glazes".
    if (folders(c).items.some((folder) => folder.name.toLowerCase() === name.trim().toLowerCase())) {
      throw new ServiceError(409, 1008, 'There is another folder with this name', [{ fieldName: 'name' }]);
    }
    return c.json(sized(c, folders(c).add({ folderId: c.var.account.newId('H'), name: name.trim(), createdOn: iso(new Date()) })), 201);
  });

  api.get('/file-library/quota', (c) => c.json({ limit, usage: usage(c) }));
}

/** The public addresses of files, as they stand in mails. */
export function publicFilesApi(app: Api) {
  // The account comes from the login in the path, not from the request's own account. The last
  // part of the path is not read; the id alone picks the file.
  app.get('/files/:login/:id/:name', (c) => {
    const file = files(c.var.tokens.account(c.req.param('login'))).find(c.req.param('id'));
    if (!file) throw notFound();
    return raw(c, file);
  });
}
