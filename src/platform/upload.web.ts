/*
 * Reads a file as a blob and posts a document through XMLHttpRequest, which can report the
 * progress of sending. The pieces that fill writes are gathered first and sent joined, in the
 * order they were written. An HTTP error status resolves like a success, so callers must check it;
 * a network failure or an abort rejects.
 */
import type { openUpload as phone } from './upload';

export const openUpload: typeof phone = async (uri) => {
  const file = await (await fetch(uri)).blob();
  return {
    size: file.size,
    // From 10 with length 5 takes bytes 10 to 14; near the end fewer come back.
    read: async (from, length) => new Uint8Array(await file.slice(from, from + length).arrayBuffer()),
    post: async (url, fill, { headers, onProgress, signal }) => {
      const pieces: Blob[] = [];
      await fill(async (text) => void pieces.push(new Blob([text])));
      return new Promise((resolve, reject) => {
        const request = new XMLHttpRequest();
        request.open('POST', url);
        for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
        request.upload.addEventListener('progress', ({ loaded, total }) => onProgress?.(loaded / total));
        request.addEventListener('load', () => resolve({ status: request.status, body: request.responseText }));
        request.addEventListener('error', () => reject(new Error('The upload did not reach the service')));
        request.addEventListener('abort', () => reject(signal?.reason));
        signal?.addEventListener('abort', () => request.abort());
        request.send(new Blob(pieces));
      });
    },
  };
};
