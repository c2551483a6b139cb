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
  let held = 0;
  function pictureOf(w: number, h: number): Picture {
    held += 1;
    return {
      width: w,
      height: h,
      resized: async (to) => {
        const scale = 'width' in to ? to.width / w : to.height / h;
        return pictureOf(Math.round(w * scale), Math.round(h * scale));
      },
      save: async (_mime, quality) => `${w}x${h} ${quality}`,
      release: () => void (held -= 1),
    };
  }
  const photos = createPhotos({
    gallery: { pick: async () => 'picked', isBarred: async () => false },
    openPicture: async () => pictureOf(width, height),
    photoBytes: async (uri) => sizes[uri] ?? 1000,
    ...device,
  });
  const upload = vi.fn(async ({ uri, mime }: PreparedPhoto) => ({
    id: `${uri} ${mime}`,
    width: 1,
    height: 1,
  }));
  return { ...photos, upload, held: () => held };
}

describe('a photo for content', () => {
  it.each([
    [[6000, 4000], {}, '1600x1067 0.8', '480x320 0.8'],
    [[1000, 3000], {}, '533x1600 0.8', '160x480 0.8'],
    [[1200, 800], { '1200x800 0.8': 2 * MB, '1200x800 0.7': 0 }, '1024x683 0.6', '480x320 0.8'],
  ] as const)('of %j takes the first step that fits', async ([w, h], sizes, full, thumb) => {
    const { pickAndUploadPhoto, upload, held } = setUp([w, h], sizes);
    expect(await pickAndUploadPhoto(upload, 'cutout')).toEqual({
      mediaId: `${full} image/webp`,
      thumbId: `${thumb} image/webp`,
    });
    expect(held()).toBe(0);
  });

  it('uploads nothing unless the thumbnail fits too', async () => {
    const sizes = { '480x480 0.8': 2 * MB, '360x360 0.6': 2 * MB };
    const { pickAndUploadPhoto, upload, held } = setUp([900, 900], sizes);
    await expect(pickAndUploadPhoto(upload)).rejects.toMatchObject({ kind: 'too_big' });
    expect(upload).not.toHaveBeenCalled();
    expect(held()).toBe(0);
  });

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
  const { pickChatPhoto } = setUp([8000, 6000], {
    '3840x2880 0.9': 10 * MB,
    '3840x2880 0.78': 7 * MB,
  });
  expect(await pickChatPhoto(true)).toEqual({ uri: '3840x2880 0.78', mime: 'image/jpeg' });
  expect(await pickChatPhoto(false)).toMatchObject({ uri: '1920x1440 0.9' });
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
  expect(() => parseUploadResponse(status, body)).toThrow(expect.objectContaining(failure));
});
