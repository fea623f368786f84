// The back camera's picture, and the text in it: <TextCamera onStart={(read) => …} onError={…} />; `await read()` as often as wanted.
import { File } from 'expo-file-system';
import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { Camera, type CameraRef, useCameraDevice } from 'react-native-vision-camera';
import { PhotoRecognizer } from 'react-native-vision-camera-ocr-plus';

export interface TextLine {
  text: string;
  /** Of its type, to compare with other lines of the picture. */
  height: number;
}

interface Props {
  /** The picture shows, and can be read. */
  onStart: (read: () => Promise<TextLine[]>) => void;
  onError: (error: Error) => void;
}

/** Fills the view around it; stays empty on a phone without a camera at its back. */
export function TextCamera({ onStart, onError }: Props) {
  const camera = useRef<CameraRef>(null);
  const device = useCameraDevice('back');
  const read = async () => {
    const picture = await camera.current?.takeSnapshot();
    return picture ? readPicture(picture) : [];
  };
  if (!device) return null;
  return (
    // As a plain view it moves and closes with the page around it.
    <Camera
      ref={camera} device={device} isActive implementationMode="compatible" style={StyleSheet.absoluteFill}
      onPreviewStarted={() => onStart(read)} onError={onError}
    />
  );
}

async function readPicture(picture: Awaited<ReturnType<CameraRef['takeSnapshot']>>): Promise<TextLine[]> {
  const path = await picture.saveToTemporaryFileAsync('jpg', 90);
  picture.dispose();
  const uri = `file://${path}`;
  try {
    const { blocks } = await PhotoRecognizer({ uri });
    return blocks.flatMap(({ lines }) => lines.map(({ lineText, lineFrame }) => ({ text: lineText, height: lineFrame.height })));
  } finally {
    // Somebody's card is nothing to keep.
    new File(uri).delete();
  }
}
