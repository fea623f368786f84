import type { openUpload as phone } from './upload';

export const openUpload: typeof phone = async (uri) => {
  const file = await (await fetch(uri)).blob();
  return {
    size: file.size,
    read: async (from, length) => new Uint8Array(await file.slice(from, from + length).arrayBuffer()),
    post: async (url, fill, { headers, onProgress, signal }) => {
      const pieces: Blob[] = [];
      await fill(async (text) => void pieces.push(new Blob([text])));
      return new Promise((resolve, reject) => {
        const request = new XMLHttpRequest();
        request.open('POST', url);
        for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
        request.upload.onprogress = ({ loaded, total }) => onProgress?.(loaded / total);
        request.onload = () => resolve({ status: request.status, body: request.responseText });
        request.onerror = () => reject(new Error('The upload did not reach the service'));
        request.onabort = () => reject(signal?.reason);
        signal?.addEventListener('abort', () => request.abort());
        request.send(new Blob(pieces));
      });
    },
  };
};
