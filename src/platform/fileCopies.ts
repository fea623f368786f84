import { DownloadTask, File, Paths } from 'expo-file-system';

/** A file of the network that is kept on the phone, whole, under a name of its own. */
export interface FileCopy {
  name: string;
  /** In bytes. */
  size: number;
  url: string;
}

export interface Transfer {
  /** Hears which part is done, from 0 to 1. */
  onProgress: (part: number) => void;
  signal: AbortSignal;
}

const kept = ({ name }: FileCopy) => new File(Paths.document, name);

/** Whether it is there as long as it should be; the file may have changed since. */
export function hasCopy(copy: FileCopy): boolean {
  const { exists, size } = kept(copy);
  return exists && size === copy.size;
}

/** The address is a public one: nothing tells it who asks. */
export async function downloadCopy(copy: FileCopy, { onProgress, signal }: Transfer): Promise<void> {
  const name = `download-${Date.now()}`;
  const unfinished = () => new File(Paths.cache, name);
  const remove = () => {
    if (unfinished().exists) unfinished().delete();
  };
  // The system doesn't always tell that a download has ended by a cancel.
  signal.addEventListener('abort', remove);
  try {
    await new DownloadTask(copy.url, unfinished(), { signal, onProgress: ({ bytesWritten }) => onProgress(bytesWritten / copy.size) }).downloadAsync();
    signal.throwIfAborted();
    await unfinished().move(kept(copy), { overwrite: true });
  } finally {
    remove();
  }
}

/** Shows it in the phone's app for its type. A browser blocks a window that doesn't follow a tap. */
export async function openCopy(copy: FileCopy): Promise<'opened' | 'noApp' | 'blocked'> {
  const file = kept(copy);
  if (!(await file.canPreview())) return 'noApp';
  await file.preview();
  return 'opened';
}
