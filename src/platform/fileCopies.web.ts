import type * as phone from './fileCopies';

/** Until the page is left. Their bytes lie with the browser, not in the app's memory. */
const copies = new Map<string, Blob>();

export const hasCopy: typeof phone.hasCopy = ({ name, size }) => copies.get(name)?.size === size;

export const downloadCopy: typeof phone.downloadCopy = async ({ name, size, url }, { onProgress, signal }) => {
  const { ok, status, body, headers } = await fetch(url, { signal, cache: 'no-store' });
  if (!ok || !body) throw new Error(`The file's address answered with ${status}`);
  let loaded = 0;
  const counted = body.pipeThrough(new TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>>({
    transform(piece, out) {
      loaded += piece.length;
      onProgress(loaded / size);
      out.enqueue(piece);
    },
  }));
  copies.set(name, await new Response(counted, { headers }).blob());
};

/** What can't run scripts. The window has the app's own origin, so they could do all that the user can. */
const harmless = /^(image\/(?!svg)|audio\/|video\/|application\/pdf|text\/plain)/;

/** As a picture in a page, a drawing runs none either. */
const pageOf = async (drawing: Blob) =>
  new Blob([`<img alt="" src="data:image/svg+xml,${encodeURIComponent(await drawing.text())}">`], { type: 'text/html' });

export const openCopy: typeof phone.openCopy = async ({ name }) => {
  const copy = copies.get(name);
  if (!copy) return 'noApp';
  const isDrawing = copy.type.startsWith('image/svg');
  const url = URL.createObjectURL(isDrawing ? await pageOf(copy) : copy);
  if (isDrawing || harmless.test(copy.type)) return window.open(url) ? 'opened' : 'blocked';
  Object.assign(document.createElement('a'), { href: url, download: name }).click();
  return 'opened';
};
