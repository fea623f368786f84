import { File, FileMode, Paths, UploadTask } from 'expo-file-system';

export interface Sending {
  headers: Record<string, string>;
  /** Hears which part of the document is sent, from 0 to 1. */
  onProgress?: (part: number) => void;
  signal?: AbortSignal;
}

/** A file that is read in pieces, and posted as a document in pieces, so that memory never holds it whole. */
export interface Upload {
  size: number;
  read: (from: number, length: number) => Promise<Uint8Array<ArrayBuffer>>;
  post: (url: string, fill: (write: (text: string) => Promise<void>) => Promise<void>, sending: Sending) => Promise<{ status: number; body: string }>;
}

export async function openUpload(uri: string): Promise<Upload> {
  const file = new File(uri);
  return {
    size: file.size,
    read: async (from, length) => {
      const handle = file.open(FileMode.ReadOnly);
      try {
        handle.offset = from;
        return await handle.readBytes(length);
      } finally {
        handle.close();
      }
    },
    post: async (url, fill, { headers, onProgress, signal }) => {
      const document = new File(Paths.cache, `upload-${Date.now()}.json`);
      const remove = () => {
        if (document.exists) document.delete();
      };
      // The system forgets a cancel that comes before it has opened the document: then it must find none.
      signal?.addEventListener('abort', remove);
      try {
        await fill((text) => document.write(text, { append: true }));
        const progress = onProgress && ((sent: { bytesSent: number; totalBytes: number }) => onProgress(sent.bytesSent / sent.totalBytes));
        return await new UploadTask(document, url, { headers, signal, onProgress: progress }).uploadAsync();
      } finally {
        remove();
      }
    },
  };
}
