/*
 * Writes the screen to a temporary JPEG file, whose address the caller passes to `discard` when
 * done.
 */
import { captureScreen, releaseCapture } from 'react-native-view-shot';
import type { ScreenSnapshot } from './screen-snapshot.types';

export const screenSnapshot: ScreenSnapshot = {
  take: async () => captureScreen({ format: 'jpg', quality: 0.9, result: 'tmpfile' }),
  discard: (uri) => releaseCapture(uri),
};
