import { getDocumentAsync } from 'expo-document-picker';
import { File, Paths } from 'expo-file-system';
import { CameraType, launchCameraAsync } from 'expo-image-picker';

/** What the user has picked. Whoever has asked for it discards it. */
export interface PickedFile {
  name: string;
  /** In bytes, where it is known before the file is loaded. */
  size?: number;
  /** The address under which it can be read. It can still have to come from a cloud drive. */
  load: () => Promise<string>;
  discard: () => void;
}

function remove(file: File) {
  if (file.exists) file.delete();
}

/** Lets the user pick a picture or a video among the phone's files, whose own picker for pictures would give a number for its name. */
export async function pickFile(kind: 'image' | 'video'): Promise<PickedFile | undefined> {
  // The picker's own copies are made while the whole app stands still.
  const [asset] = (await getDocumentAsync({ type: `${kind}/*`, copyToCacheDirectory: false })).assets ?? [];
  if (!asset) return undefined;
  const copy = new File(Paths.cache, `picked-${Date.now()}`);
  let copying: Promise<void> | undefined;
  const load = async () => {
    await (copying ??= new File(asset.uri).copy(copy));
    return copy.uri;
  };
  return { name: asset.name, size: asset.size, load, discard: () => void copying?.catch(() => {}).then(() => remove(copy)) };
}

/** Opens the camera for one photo. The user must have allowed it. */
export async function takePhoto(): Promise<PickedFile | undefined> {
  const [asset] = (await launchCameraAsync({ cameraType: CameraType.back })).assets ?? [];
  if (!asset) return undefined;
  const photo = new File(asset.uri);
  return { name: asset.fileName ?? photo.name, load: async () => photo.uri, discard: () => remove(photo) };
}
