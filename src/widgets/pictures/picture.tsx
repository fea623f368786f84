import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';

interface PictureProps {
  source: { uri: string; headers?: Record<string, string> };
  /** "cover" fills the box, "contain" shows the whole picture. */
  fit: 'cover' | 'contain';
  /** Which part shows of a picture that is larger than the box; the middle without it. */
  position?: 'top';
  background?: string;
  /** In place of fading in: for what takes the place of the same picture. */
  atOnce?: boolean;
  /** Hears the width for a height of 1. */
  onLoad: (width: number) => void;
  onError: () => void;
}

/** Fades in over the whole box around it once it is there. Another object as `source` loads it again. */
export const Picture = ({ source, fit, position, background, atOnce, onLoad, onError }: PictureProps) => (
  <Image
    source={source} contentFit={fit} contentPosition={position} transition={atOnce ? 0 : 300} alt=""
    style={[StyleSheet.absoluteFill, { backgroundColor: background }]}
    onLoad={({ source: { width, height } }) => onLoad(width / height)} onError={onError}
  />
);
