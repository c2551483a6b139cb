/*
 * Pictures for the publication editors: small thumbnails and a larger preview. Each turns an id or
 * a path into an image source and renders nothing when there is none, so callers needn't check
 * first. The thumbnail of a move has its own component and path, other uploads go through
 * `mediaSource`, and the app's pictures go through `storyImage`.
 */
import { CONTENT_PATHS } from '@tavo/contract/content';
import type { AdminContent } from '@tavo/contract/schemas/content';
import { StyleSheet } from 'react-native';
import { RelocationPhoto } from '@/features/content/relocation/relocation-photo';
import { storyImage } from '@/features/content/stories/story-image';
import { Picture } from '@/ui/display/picture';
import { inkAlpha, themedStyles } from '@/ui/theme/theme';
import { radii } from '@/ui/theme/tokens';
import { contentThumbId } from '../content-views';
import { mediaSource } from '../media-source';

export function ItemThumb({ item }: { item: AdminContent }) {
  // Has to stay above the early return: hooks must run in the same order on each render, and an
  // item may gain or lose its thumbnail.
  const styles = useStyles();
  const id = contentThumbId(item);
  if (id === null) return null;
  if (item.relocation)
    return <RelocationPhoto path={CONTENT_PATHS.relocationMedia(id)} style={styles.thumb} />;
  return <Picture source={mediaSource(id)} contentFit="cover" style={styles.thumb} />;
}

export function StoryThumb({ path }: { path: string | null }) {
  const styles = useStyles();
  const source = path === null ? null : storyImage(path);
  return source === null ? null : (
    <Picture source={source} contentFit="cover" style={styles.thumb} />
  );
}

/** The uploaded photo or, without one, the app's own picture at `builtInPath`. */
export function PhotoPreview({
  mediaId,
  builtInPath,
}: {
  mediaId?: string | null;
  builtInPath?: string | null;
}) {
  const styles = useStyles();
  const builtIn = builtInPath ? storyImage(builtInPath) : null;
  // An uploaded photo wins over the built-in picture. With no `mediaId` the picture at
  // `builtInPath` is used, and with neither the result is null and nothing is drawn.
  const source = mediaId ? mediaSource(mediaId) : builtIn;
  return source === null ? null : (
    <Picture source={source} contentFit="cover" style={styles.preview} />
  );
}

const useStyles = themedStyles((palette) => {
  // The tint fills the frame until a picture covers it. Both frames have the same 3:4 shape: 54 by
  // 72 for a thumbnail, and a width of 120 gives a preview 160 high.
  const backgroundColor = inkAlpha(palette, 0.08);
  return StyleSheet.create({
    thumb: { width: 54, height: 72, borderRadius: radii.s, backgroundColor },
    preview: { width: 120, aspectRatio: 3 / 4, borderRadius: radii.m, backgroundColor },
  });
});
