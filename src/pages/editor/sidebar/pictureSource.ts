import * as v from 'valibot';
import type { QmFile } from '../../../api/models/QmFile';
import { QmApi } from '../../../api/QmApi';
import { count, read } from '../../../api/reading';
import { find } from '../../../navigation/scope';
import type { Changes } from './CurrentElement';
import type { SidebarItem } from './SidebarItem';

type Properties = SidebarItem<'element::ImageSourceSettings'>;

/** What a picture has that doesn't say how large it is. */
const usualSize = { width: 200, height: 300 };

/** Gives the element a picture, and the picture's size with it. */
function picture(of: Properties, type: 'external' | 'storage', data: object, { width, height } = usualSize): Changes {
  return {
    [of.sourcePropertyName]: { type, data: { ...data, resolution: { width, height } } },
    [of.heightPropertyName]: height, [of.widthPropertyName]: width,
    [of.originalHeightPropertyName]: height, [of.originalWidthPropertyName]: width,
  };
}

/** A picture of the web. */
export const externalPicture = (of: Properties, address: string) => picture(of, 'external', { src: address });

/** A picture of the account's files, which the web editor knows by another id. */
export async function storedPicture(of: Properties, { fileId, name, url, properties }: QmFile): Promise<Changes> {
  const id = await find(QmApi).idTranslator.storageId(fileId);
  if (id === undefined) throw new Error('The web editor has no id for this file');
  const side = (length: 'width' | 'height') => {
    const value = properties.find((one) => one.name === length)?.value;
    return read(v.nullish(count, usualSize[length]), value, length);
  };
  return picture(of, 'storage', { id, name, src: url }, { width: side('width'), height: side('height') });
}
