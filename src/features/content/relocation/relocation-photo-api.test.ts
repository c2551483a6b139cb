/*
 * Checks which answers the photo loader turns into a data address, and which paths it turns down
 * before any request is made.
 */
import { expect, it, vi } from 'vitest';
import { createRelocationPhotoApi } from './relocation-photo-api';

const ID = '0a1b2c3d-0000-4000-8000-00000000000f';
const PATH = `/content/relocation-media/${ID}`;

function served(mediaType: string) {
  // In base64 the bytes 1, 2, 3 are AQID, the end of the expected address.
  const bytes = async () => Uint8Array.of(1, 2, 3);
  const request = vi.fn(async () => ({ ok: true, status: 200, mediaType, bytes }));
  const api = createRelocationPhotoApi(request);
  return { request, load: (path: string) => api.load('token', path, new AbortController().signal) };
}

it('shows a picture, and nothing else that a server may answer with', async () => {
  await expect(served('image/webp').load(PATH)).resolves.toBe('data:image/webp;base64,AQID');
  await expect(served('image/svg+xml').load(PATH)).rejects.toMatchObject({ code: 'invalid_image' });
});

it.each([`/media/${ID}`, `${PATH}/../../me`, `//evil.example${PATH}`, `${PATH}?to=x`])(
  'sends no token to %s',
  async (path) => {
    // The answer would be an accepted picture, so the path alone can cause the rejection.
    const { request, load } = served('image/png');
    await expect(load(path)).rejects.toThrow();
    expect(request).not.toHaveBeenCalled();
  },
);
