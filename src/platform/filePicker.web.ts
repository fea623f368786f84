/*
 * Picks files through an input element that never joins the page. Both exports go through choose
 * and differ only in the accepted type and the capture hint.
 */
import type * as phone from './filePicker';

function choose(accept: string, capture = ''): Promise<phone.PickedFile | undefined> {
  return new Promise((resolve) => {
    const input = Object.assign(document.createElement('input'), { type: 'file', accept, capture });
    // Leaving the picker fires no change event, so without this the promise would stay open.
    input.addEventListener('cancel', () => resolve(undefined));
    input.addEventListener('change', () => {
      const [file] = input.files ?? [];
      if (!file) return resolve(undefined);
      // Made once for each pick, so load gives the same address every time, until discard revokes
      // it.
      const uri = URL.createObjectURL(file);
      resolve({ name: file.name, size: file.size, load: async () => uri, discard: () => URL.revokeObjectURL(uri) });
    });
    input.click();
  });
}

export const pickFile: typeof phone.pickFile = (kind) => choose(`${kind}/*`);

/** Browsers on computers let the user choose a picture. */
export const takePhoto: typeof phone.takePhoto = () => choose('image/*', 'environment');
