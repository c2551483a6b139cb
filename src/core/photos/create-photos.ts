/*
 * Gets a photo from the gallery and saves it at falling size or quality until its bytes fit a
 * limit. Both functions it offers go through `withPicked`, which owns the picked file, and
 * `shrink`, which walks the steps and owns the opened pictures. `take` reads each saved try and
 * deletes it. A photo for content comes in two sizes and is uploaded here; a chat photo is handed
 * back to the caller.
 */
import { CHAT_PHOTO_BYTES_MAX } from '@tavo/contract/chat';
import { MEDIA_BYTES_MAX } from '@tavo/contract/content';
import type { MediaUploaded } from '@tavo/contract/schemas/content';
import type { PhotoFiles } from '@/platform/photos/photo-files.types';
import type { Picture, Resize } from '@/platform/photos/picture';
import { quietly } from '../quietly';
import { PhotoProblem } from './photo-problem';

export const PHOTO_BYTES_MAX = MEDIA_BYTES_MAX;

/** The long side in pixels, and the qualities to try at that size. */
type Step = readonly [side: number, ...qualities: number[]];

/**
 * Tried from the top, so the best one that fits wins; the order matters.
 */
const FULL_STEPS: readonly Step[] = [
  [1600, 0.8],
  [1280, 0.7],
  [1024, 0.6],
  [800, 0.5],
];
const THUMB_STEPS: readonly Step[] = [
  [480, 0.8],
  [360, 0.6],
];
/**
 * One size only: a chat photo that doesn't fit at the last quality fails instead of getting
 * smaller.
 */
const chatSteps = (large: boolean): Step[] => [[large ? 3840 : 1920, 0.9, 0.78, 0.64]];

/** A cutout keeps its transparent background. */
const MIME = { jpeg: 'image/jpeg', cutout: 'image/webp' } as const;
export type PhotoFormat = keyof typeof MIME;

export interface PreparedPhoto {
  bytes: Uint8Array<ArrayBuffer>;
  mime: (typeof MIME)[PhotoFormat];
}

export interface PhotoDevice {
  gallery: { pick(): Promise<string | null>; isBarred(): Promise<boolean> };
  openPicture(uri: string): Promise<Picture>;
  files: Pick<PhotoFiles, 'size' | 'read' | 'remove'>;
}

/** Nothing for a picture that is small enough already. */
export function resizeFor(width: number, height: number, side: number): Resize | null {
  // Sizes of 0 or NaN give null too, so no resize is asked for with them. 6000x4000 with a side of
  // 1600 gives a width of 1600, and the height is left to follow.
  if (!(width > 0 && height > 0 && Math.max(width, height) > side)) return null;
  return width >= height ? { width: side } : { height: side };
}

/**
 * Photos from the gallery, made small enough for the server. Null stands for a cancelled pick.
 * The picker's copy and every try are files that nobody else deletes.
 */
export function createPhotos({ gallery, openPicture, files }: PhotoDevice) {
  async function pick(): Promise<string | null> {
    try {
      return await gallery.pick();
    } catch {
      // When even this question fails, `quietly` gives null and the kind is `pick_failed`.
      throw new PhotoProblem((await quietly(gallery.isBarred)) ? 'no_access' : 'pick_failed');
    }
  }

  async function withPicked<T>(prepare: (picked: string) => Promise<T>): Promise<T | null> {
    const picked = await pick();
    if (picked === null) return null;
    try {
      return await prepare(picked);
    } finally {
      // Runs after a failure too, and failing to delete must not hide the result or the first
      // error.
      await quietly(() => files.remove(picked));
    }
  }

  /** What a file holds, if it isn't too much; the file is gone afterwards. */
  async function take(uri: string, bytesMax: number) {
    try {
      const size = await files.size(uri);
      // The size is asked first, so a file over the limit is never read into memory. An empty file
      // counts as a failed save.
      return size > 0 && size <= bytesMax ? await files.read(uri) : null;
    } finally {
      await quietly(() => files.remove(uri));
    }
  }

  /** The first step that fits. */
  async function shrink(
    picked: string,
    steps: readonly Step[],
    mime: PreparedPhoto['mime'],
    bytesMax: number,
  ): Promise<PreparedPhoto> {
    const original = await openPicture(picked);
    try {
      for (const [side, ...qualities] of steps) {
        const size = resizeFor(original.width, original.height, side);
        const picture = size ? await original.resized(size) : original;
        try {
          for (const quality of qualities) {
            const uri = await picture.save(mime, quality);
            // Null for a try that is too big, empty or unreadable: the next quality, then the next
            // step, gets its turn.
            const bytes = await quietly(() => take(uri, bytesMax));
            if (bytes) return { bytes, mime };
          }
        } finally {
          // Without a resize this is `original`, which later steps still need and which is
          // released once, below.
          if (size) picture.release();
        }
      }
    } finally {
      original.release();
    }
    throw new PhotoProblem('too_big');
  }

  const shrinkForContent = (picked: string, steps: readonly Step[], format: PhotoFormat) =>
    shrink(picked, steps, MIME[format], PHOTO_BYTES_MAX).catch((error: unknown) => {
      // `too_big` has to come through as it is; what opening, resizing or saving threw becomes
      // `read_failed`.
      throw error instanceof PhotoProblem ? error : new PhotoProblem('read_failed');
    });

  return {
    async pickAndUploadPhoto(
      upload: (photo: PreparedPhoto) => Promise<MediaUploaded>,
      format: PhotoFormat = 'jpeg',
    ): Promise<{ mediaId: string; thumbId: string } | null> {
      // Both sizes are ready before the first upload, so a thumbnail that doesn't fit leaves
      // nothing on the server.
      const prepared = await withPicked(async (picked) => ({
        full: await shrinkForContent(picked, FULL_STEPS, format),
        thumb: await shrinkForContent(picked, THUMB_STEPS, format),
      }));
      if (prepared === null) return null;
      const { full, thumb } = prepared;
      return { mediaId: (await upload(full)).id, thumbId: (await upload(thumb)).id };
    },

    pickChatPhoto: (large: boolean): Promise<PreparedPhoto | null> =>
      withPicked((picked) => shrink(picked, chatSteps(large), MIME.jpeg, CHAT_PHOTO_BYTES_MAX)),
  };
}
