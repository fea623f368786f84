/*
 * Checks the changes that a picked file or a typed address makes to an element's properties. The
 * item comes from the real schema, so its default property names are tested along with the
 * functions. A service with a set answer stands behind the id lookup, and it is started afresh for
 * each test.
 */
import { beforeEach, expect, test } from 'vitest';
import type { QmFile } from '../../../api/models/QmFile';
import { read } from '../../../api/reading';
import { signedInAs, startServices } from '../../../global/testServices';
import { externalPicture, storedPicture } from './pictureSource';
import { SidebarItem } from './SidebarItem';

/**
 * Without a config the item gets the schema's default names, such as 'src' and 'width'.
 */
const properties = (config?: object) =>
  read(SidebarItem, { type: 'element', name: 'element::ImageSourceSettings', config }) as SidebarItem<'element::ImageSourceSettings'>;
const file = (...own: QmFile['properties']): QmFile => ({
  fileId: 'F1', name: 'Rose', extension: 'png', fileSize: 1, group: 'photo', href: '', url: 'https://files.example/rose.png', properties: own, createdOn: new Date(0),
});

let service: ReturnType<typeof startServices>;
beforeEach(() => {
  service = startServices();
  signedInAs('anna');
  // Maps the file id F1 to 77, which the first test expects as the text '77'.
  service.answer = () => ({ body: { yreToApi: [], apiToYre: { F1: 77 } } });
});

test('a file comes with its own size, and under the id that the web editor knows', async () => {
  // The size is found by name, not by position, and a width given as the text '640' becomes a
  // number.
  const changes = await storedPicture(properties(), file({ name: 'height', value: 480 }, { name: 'width', value: '640' }));
  expect(changes).toEqual({
    src: { type: 'storage', data: { id: '77', name: 'Rose', src: 'https://files.example/rose.png', resolution: { width: 640, height: 480 } } },
    height: 480, width: 640, originalHeight: 480, originalWidth: 640,
  });
});

// The three names given in the config replace the defaults, while the names for the original size
// stay. The usual size is 200 wide and 300 high, for both kinds of source.
test('a picture without a size gets the usual one, in the properties that the element names', async () => {
  const of = properties({ sourcePropertyName: 'image', widthPropertyName: 'w', heightPropertyName: 'h' });
  const size = { h: 300, w: 200, originalHeight: 300, originalWidth: 200 };
  expect(externalPicture(of, 'https://a.example/b.png')).toEqual({
    image: { type: 'external', data: { src: 'https://a.example/b.png', resolution: { width: 200, height: 300 } } }, ...size,
  });
  expect(await storedPicture(of, file())).toMatchObject(size);
});

// The first case has a valid file but no entry for its id. The second keeps the usual answer, so
// only the width 'wide' can make it fail.
test.each([
  ['the web editor does not know', file(), { yreToApi: [], apiToYre: [] }],
  ['has an odd size', file({ name: 'width', value: 'wide' }), undefined],
])('a file that %s is not taken over', async (_, odd, body) => {
  if (body) service.answer = () => ({ body });
  await expect(storedPicture(properties(), odd)).rejects.toThrow();
});
