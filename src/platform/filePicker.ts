import { getDocumentAsync } from 'expo-document-picker';
import { File } from 'expo-file-system';
import { CameraType, launchCameraAsync } from 'expo-image-picker';

/** A copy of what the user has picked, or none when they gave it up. Whoever has asked for it discards it. */
export interface PickedFile {
  uri: string;
  name: string;
  discard: () => void;
}

function copyAt(uri: string, name?: string | null): PickedFile {
  const file = new File(uri);
  const discard = () => {
    if (file.exists) file.delete();
  };
  return { uri: file.uri, name: name ?? file.name, discard };
}

/** Lets the user pick a picture or a video among the phone's files, whose own picker for pictures would give a number for its name. */
export async function pickFile(kind: 'image' | 'video'): Promise<PickedFile | undefined> {
  const [asset] = (await getDocumentAsync({ type: `${kind}/*` })).assets ?? [];
  return asset && copyAt(asset.uri, asset.name);
}

/** Opens the camera for one photo. The user must have allowed it. */
export async function takePhoto(): Promise<PickedFile | undefined> {
  const [asset] = (await launchCameraAsync({ cameraType: CameraType.back })).assets ?? [];
  return asset && copyAt(asset.uri, asset.fileName);
}
