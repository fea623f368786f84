import type { ComponentRef } from 'react';
import type { View } from 'react-native';
import { shareAsync } from 'expo-sharing';
import { captureRef } from 'react-native-view-shot';

/** Draws a view into a picture file, one dot for each of its pixels, and hands that to the share sheet. */
export async function sharePicture(view: ComponentRef<typeof View>, size: { width: number; height: number }): Promise<void> {
  const file = await captureRef(view, { format: 'png', result: 'tmpfile', fileName: 'screenshot_report', ...size });
  await shareAsync(file, { mimeType: 'image/png' });
}
