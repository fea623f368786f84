import { File } from 'expo-file-system';
import { CameraType, type ImagePickerResult, launchCameraAsync, launchImageLibraryAsync } from 'expo-image-picker';

/** A copy of what the user has picked. Whoever has asked for it discards it. */
export interface PickedFile {
  uri: string;
  name: string;
  discard: () => void;
}

function picked({ assets }: ImagePickerResult): PickedFile | undefined {
  const [asset] = assets ?? [];
  if (!asset) return undefined;
  const file = new File(asset.uri);
  const discard = () => {
    if (file.exists) file.delete();
  };
  return { uri: file.uri, name: asset.fileName ?? file.name, discard };
}

/** Lets the user pick a picture or a video of the phone; undefined when none was picked. */
export const pickFile = async (kind: 'image' | 'video') => picked(await launchImageLibraryAsync({ mediaTypes: kind === 'image' ? 'images' : 'videos' }));

/** Opens the camera for one photo. The user must have allowed it. */
export const takePhoto = async () => picked(await launchCameraAsync({ cameraType: CameraType.back }));
