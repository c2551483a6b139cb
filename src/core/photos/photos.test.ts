/*
 * Runs the photo code on a made-up device whose files hold their own names, so an uploaded id
 * tells which size and quality was chosen. `sizes` makes chosen tries too big or empty; other
 * files have 1000 bytes. `left` counts pictures not released and files not deleted, and has to end
 * at 0 on success and failure alike. The last table feeds answers to the upload's parser without a
 * network.
 */
import { describe, expect, it, vi } from 'vitest';
import type { Picture } from '@/platform/photos/picture';
import { createPhotos, type PhotoDevice, type PreparedPhoto } from './create-photos';
import { parseUploadResponse } from './upload';

const MB = 1024 * 1024;

/** Saved files are named "<width>x<height> <quality>"; `sizes` has those that aren't tiny. */
function setUp(
  [width, height]: [number, number],
  sizes: Record<string, number> = {},
  device: Partial<PhotoDevice> = {},
) {
  // Goes up with each picture opened or resized and down with each release, so releasing one twice
  // shows as well as forgetting one.
  let held = 0;
  // The picker's copy is there from the start and has to be deleted like the tries.
  const kept = new Set(['picked']);
  function pictureOf(w: number, h: number): Picture {
    held += 1;
    return {
      width: w,
      height: h,
      resized: async (to) => {
        // One side is given and the other follows: 6000x4000 to a width of 1600 is a scale of
        // 0.267 and a height of 1067.
        const scale = 'width' in to ? to.width / w : to.height / h;
        return pictureOf(Math.round(w * scale), Math.round(h * scale));
      },
      async save(_mime, quality) {
        const uri = `${w}x${h} ${quality}`;
        kept.add(uri);
        return uri;
      },
      release: () => void (held -= 1),
    };
  }
  const photos = createPhotos({
    gallery: { pick: async () => 'picked', isBarred: async () => false },
    openPicture: async () => pictureOf(width, height),
    files: {
      size: async (uri) => sizes[uri] ?? 1000,
      read: async (uri) => new TextEncoder().encode(uri),
      remove: async (uri) => void kept.delete(uri),
    },
    ...device,
  });
  const upload = vi.fn(async ({ bytes, mime }: PreparedPhoto) => ({
    id: `${new TextDecoder().decode(bytes)} ${mime}`,
    width: 1,
    height: 1,
  }));
  /** Pictures in memory, and files in the cache. */
  const left = () => held + kept.size;
  return { ...photos, upload, left };
}

describe('a photo for content', () => {
  it.each([
    [[6000, 4000], {}, '1600x1067 0.8', '480x320 0.8'],
    [[1000, 3000], {}, '533x1600 0.8', '160x480 0.8'],
    [[1200, 800], { '1200x800 0.8': 2 * MB, '1200x800 0.7': 0 }, '1024x683 0.6', '480x320 0.8'],
  ] as const)('of %j takes the first step that fits', async ([w, h], sizes, full, thumb) => {
    // In the last row 1200x800 is below both 1600 and 1280, so the original is saved twice: at 0.8
    // it is too big, at 0.7 empty. The step of 1024 is the first to resize it, to 1024x683.
    const { pickAndUploadPhoto, upload, left } = setUp([w, h], sizes);
    expect(await pickAndUploadPhoto(upload, 'cutout')).toEqual({
      mediaId: `${full} image/webp`,
      thumbId: `${thumb} image/webp`,
    });
    expect(left()).toBe(0);
  });

  it('uploads nothing unless the thumbnail fits too', async () => {
    // These are both of the thumbnail's steps; the full photo, 900x900, fits at once.
    const sizes = { '480x480 0.8': 2 * MB, '360x360 0.6': 2 * MB };
    const { pickAndUploadPhoto, upload, left } = setUp([900, 900], sizes);
    await expect(pickAndUploadPhoto(upload)).rejects.toMatchObject({ kind: 'too_big' });
    expect(upload).not.toHaveBeenCalled();
    expect(left()).toBe(0);
  });

  // Also stands in for `isBarred` in one row: not knowing whether access is barred reads as
  // `pick_failed`.
  const fail = () => Promise.reject(new Error('native'));
  it.each([
    ['no_access', { gallery: { pick: fail, isBarred: async () => true } }],
    ['pick_failed', { gallery: { pick: fail, isBarred: async () => false } }],
    ['pick_failed', { gallery: { pick: fail, isBarred: fail } }],
    ['read_failed', { openPicture: fail }],
  ])('fails with %s', async (kind, device) => {
    const { pickAndUploadPhoto, upload } = setUp([10, 10], {}, device);
    await expect(pickAndUploadPhoto(upload)).rejects.toMatchObject({ kind });
  });
});

it("lowers a chat photo's quality, not its size, until it fits", async () => {
  const { pickChatPhoto, left } = setUp([8000, 6000], {
    '3840x2880 0.9': 10 * MB,
    '3840x2880 0.78': 7 * MB,
  });
  const photo = (name: string) => ({ bytes: new TextEncoder().encode(name), mime: 'image/jpeg' });
  // 10 MB at 0.9 is refused and 7 MB at 0.78 taken, with the size unchanged.
  expect(await pickChatPhoto(true)).toEqual(photo('3840x2880 0.78'));
  expect(await pickChatPhoto(false)).toEqual(photo('1920x1440 0.9'));
  expect(left()).toBe(0);
});

it.each([
  [201, '{"id":"","width":1,"height":1}', { kind: 'server' }],
  [200, '<html>', { kind: 'server' }],
  [413, '', { kind: 'too_big' }],
  [415, '', { kind: 'bad_file' }],
  [400, '{"error":"invalid_image"}', { kind: 'bad_file' }],
  [500, '<html>', { kind: 'server' }],
  [401, '', { status: 401 }],
  [429, '{"error":"rate_limited","retryAfterSec":30}', { status: 429, retryAfterSec: 30 }],
])('reads the upload answer %i %s as a failure', (status, body, failure) => {
  // Rows with a `kind` expect a `PhotoProblem`, those with a `status` an `ApiError`. A 201 with an
  // empty id is a failure as well.
  expect(() => parseUploadResponse(status, body)).toThrow(expect.objectContaining(failure));
});
