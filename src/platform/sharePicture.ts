import type { ComponentRef } from 'react';
import type { View } from 'react-native';
import { File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { captureRef } from 'react-native-view-shot';

/** Draws a view into a picture file, one dot for each of its pixels, and hands that to the share sheet. */
export async function sharePicture(view: ComponentRef<typeof View>, size: { width: number; height: number }): Promise<void> {
  const picture = new File(await captureRef(view, { format: 'png', result: 'tmpfile', ...size }));
  // Each takes the place of the one before: nothing else would remove them.
  await picture.move(new File(Paths.cache, 'screenshot_report.png'), { overwrite: true });
  await shareAsync(picture.uri, { mimeType: 'image/png' });
}
