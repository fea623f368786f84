/*
 * Checks which requests FilesController sends and how its rows follow changes to files, against a
 * service that answers from fixed lists. Each test opens controllers in scopes of their own with
 * open, then compares the requests recorded in service.sent. That record is emptied before the
 * step under test, so that earlier loading doesn't count. The choices of types and order outlive a
 * controller, which is why a new CampaignsController is registered before each test.
 */
import { runInAction } from 'mobx';
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { QmFileType, QmFolder } from '../../api/models/QmFile';
import { CampaignsController } from '../../global/account/CampaignsController';
import { fileChanges } from '../../global/changes';
import { startServices } from '../../global/testServices';
import type { FilesAndFoldersPageArguments } from '../../navigation/arguments';
import { observed, register, Scope } from '../../navigation/scope';
import { FilesController } from './FilesController';

const service = startServices();
const createdOn = '2024-05-01T10:00:00+0000';
/**
 * The group is photo whatever types were asked for, because the tests look at the requests and not
 * at whether the service filters.
 */
const file = (fileId: string) => ({ fileId, name: fileId, extension: 'jpg', fileSize: 1, group: 'photo', href: '', url: '', properties: [], createdOn });
const folders = ['1', '2'].map((folderId) => ({ folderId, name: folderId, size: 0, createdOn }));

/** Two folders, and 25 files of which two have the ids of the folders. */
service.answer = ({ call, query: { page, perPage } }) => {
  // Has to come first: this answer has no pages, and the lines below need page and perPage.
  if (call.endsWith('/quota')) return { body: { limit: 10, usage: 1 } };
  const all = call.endsWith('/folders') ? folders : Array.from({ length: 25 }, (_, i) => file(String(i + 1)));
  // If a page held 20 rows, page 2 would start at 20 and bring the files 21 to 25.
  const [from, size] = [(Number(page) - 1) * Number(perPage), Number(perPage)];
  const headers = { currentpage: page!, totalcount: String(all.length), totalpages: String(Math.ceil(all.length / size)) };
  return { body: all.slice(from, from + size), headers };
};

// A new sign-in forgets what was chosen.
beforeEach(() => void register(CampaignsController, observed(new CampaignsController())));

const opened: Scope[] = [];
// Closing the scopes keeps the controllers of one test from answering the file changes of the
// next. splice empties the list in the same step, so no scope is closed twice.
afterEach(() => opened.splice(0).forEach((scope) => scope.close()));

async function open(args: Partial<FilesAndFoldersPageArguments> = {}, types?: QmFileType[], search = '') {
  const scope = new Scope();
  opened.push(scope);
  const c = scope.put(FilesController, () => new FilesController({ chooseFile: false, ...args }));
  // One action for both, so that a reaction sees the types and the search together and not a state
  // in between.
  runInAction(() => {
    if (types) c.filter.types = types;
    c.search = search;
  });
  // Drops what was sent up to here, which leaves the reload as the thing to compare.
  service.sent.length = 0;
  await c.list.reload();
  return c;
}

/** What the last page was made of, without the parts that are always the same. */
const asked = () => service.sent.filter(({ call }) => !call.endsWith('/quota')).map(({ call, query }) => {
  const filters = Object.entries(query).flatMap(([key, value]) => /^query\[(.*)\]$/.exec(key)?.[1]?.concat('=', value) ?? []);
  return [call.replace('GET /v3/file-library/', ''), ...filters].join(' ');
});

const folder = { folderId: 'H1' } as QmFolder;
/**
 * The types stand in the order of typesInFolder, since the controller keeps that order when it
 * takes out "folder".
 */
const everyFile = 'group=audio,video,photo,document';
// Each row has a name, the expected requests and then the arguments of open. A request is written
// as its path and its query filters, so a call for files with query[group]=video reads "files
// group=video"; page and order are left out.
test.each<[string, string[], ...Parameters<typeof open>]>([
  ['the library', ['folders', `files ${everyFile}`]],
  ['a search in it', ['folders name=oak', `files ${everyFile} name=oak allFolders=true`], {}, undefined, 'oak'],
  ['its folders', ['folders'], {}, ['folder']],
  ['files of one type', ['files group=video'], {}, ['video']],
  ['a folder', [`files ${everyFile} folderId=H1`], { folder }],
  ['a search in a folder', [`files ${everyFile} name=oak folderId=H1`], { folder }, undefined, 'oak'],
  ['pictures to choose from', ['folders', 'files group=photo'], { chooseFile: true }],
  ['pictures of a folder', ['files group=photo folderId=H1'], { chooseFile: true, folder }],
])('asks for %s', async (_, requests, ...page) => {
  await open(...page);
  expect(asked()).toEqual(requests);
});

test('folders come once, before the files, and a deleted file takes no folder of the same id with it', async () => {
  const c = await open();
  // From here only the second page counts. It must ask for files alone, since the folders came
  // with page 1.
  service.sent.length = 0;
  c.list.more();
  // 2 folders and 25 files.
  await expect.poll(() => c.list.items.length).toBe(27);
  expect(asked()).toEqual([`files ${everyFile}`]);
  // Both a file and a folder have the id 1. Only the file's row may go, which leaves 2 folders and
  // 24 files.
  fileChanges.deleted('1');
  expect(c.list.items.filter((item) => 'folderId' in item)).toHaveLength(2);
  expect(c.list.items).toHaveLength(26);
});

// The id 77 has no row, so the controller takes the file to be in some folder and renews the list
// for the new folder sizes. File 1 does have a row, so the quota is all that needs asking again.
test.each<[change: string, tell: () => void, requests: string[]]>([
  ['an upload', () => fileChanges.reload(), ['quota', 'folders', 'files']],
  ['a deletion in a folder', () => fileChanges.deleted('77'), ['quota', 'folders', 'files']],
  ['a deletion beside the folders', () => fileChanges.deleted('1'), ['quota']],
])('the library has its sizes anew after %s, and its rows only where a folder has changed', async (_, tell, requests) => {
  const c = await open();
  service.sent.length = 0;
  tell();
  await expect.poll(() => c.list.state).toBe('done');
  expect(service.sent.map(({ call }) => call.replace('GET /v3/file-library/', ''))).toEqual(requests);
});

test('all pages have one order, and the types that are chosen in a folder are not those of the library', async () => {
  const library = await open();
  const inFolder = await open({ folder }, ['video']);
  runInAction(() => (inFolder.order.sort = 'sizeDesc'));
  expect((await open({ chooseFile: true })).order.sort).toBe('sizeDesc');
  // The files are asked for last, after the folders, and carry the order that was chosen in the
  // other page.
  expect(service.sent.at(-1)?.query['sort[size]']).toBe('desc');
  // Choosing only videos in the folder has left the types of the library as they were.
  expect(library.filter.types).toContain('photo');
  expect((await open({ folder })).filter.types).toEqual(['video']);
});
