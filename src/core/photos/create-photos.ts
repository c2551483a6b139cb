import { CHAT_PHOTO_BYTES_MAX } from '@tavo/contract/chat';
import { MEDIA_BYTES_MAX } from '@tavo/contract/content';
import type { MediaUploaded } from '@tavo/contract/schemas/content';
import type { Picture, Resize } from '@/platform/photos/picture';
import { quietly } from '../quietly';
import { PhotoProblem } from './photo-problem';

export const PHOTO_BYTES_MAX = MEDIA_BYTES_MAX;

/** The long side in pixels, and the qualities to try at that size. */
type Step = readonly [side: number, ...qualities: number[]];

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
const chatSteps = (large: boolean): Step[] => [[large ? 3840 : 1920, 0.9, 0.78, 0.64]];

/** A cutout keeps its transparent background. */
const MIME = { jpeg: 'image/jpeg', cutout: 'image/webp' } as const;
export type PhotoFormat = keyof typeof MIME;

export interface PreparedPhoto {
  uri: string;
  mime: (typeof MIME)[PhotoFormat];
}

export interface PhotoDevice {
  gallery: { pick(): Promise<string | null>; isBarred(): Promise<boolean> };
  openPicture(uri: string): Promise<Picture>;
  photoBytes(uri: string): Promise<number>;
}

/** Nothing for a picture that is small enough already. */
export function resizeFor(width: number, height: number, side: number): Resize | null {
  if (!(width > 0 && height > 0 && Math.max(width, height) > side)) return null;
  return width >= height ? { width: side } : { height: side };
}

/** Photos from the gallery, made small enough for the server. Null stands for a cancelled pick. */
export function createPhotos({ gallery, openPicture, photoBytes }: PhotoDevice) {
  async function pick(): Promise<string | null> {
    try {
      return await gallery.pick();
    } catch {
      throw new PhotoProblem((await quietly(gallery.isBarred)) ? 'no_access' : 'pick_failed');
    }
  }

  /** The file of the first step that fits. */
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
            const bytes = (await quietly(() => photoBytes(uri))) ?? 0;
            if (bytes > 0 && bytes <= bytesMax) return { uri, mime };
          }
        } finally {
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
      throw error instanceof PhotoProblem ? error : new PhotoProblem('read_failed');
    });

  return {
    async pickAndUploadPhoto(
      upload: (file: PreparedPhoto) => Promise<MediaUploaded>,
      format: PhotoFormat = 'jpeg',
    ): Promise<{ mediaId: string; thumbId: string } | null> {
      const picked = await pick();
      if (picked === null) return null;
      const full = await shrinkForContent(picked, FULL_STEPS, format);
      const thumb = await shrinkForContent(picked, THUMB_STEPS, format);
      return { mediaId: (await upload(full)).id, thumbId: (await upload(thumb)).id };
    },

    async pickChatPhoto(large: boolean): Promise<PreparedPhoto | null> {
      const picked = await pick();
      if (picked === null) return null;
      return shrink(picked, chatSteps(large), MIME.jpeg, CHAT_PHOTO_BYTES_MAX);
    },
  };
}
