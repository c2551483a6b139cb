/*
 * Loads a relocation photo with the user's token and returns it as a data address. The path is
 * checked before the request and the media type before the body is read; what fails these checks
 * is thrown as an ApiError.
 */
import { ApiError } from '@/core/http/api-error';
import { dataUrlOf } from '@/core/http/data-url';
import type { privateRequest } from '@/core/http/private-request';

/** The server names the path; the token goes to no other. */
const PHOTO_PATH = /^\/content\/relocation-media\/[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/;
/**
 * Matched exactly, so other image types such as image/svg+xml are turned down.
 */
const IMAGE_TYPES = ['image/jpeg', 'image/webp', 'image/png'];

export function createRelocationPhotoApi(request: typeof privateRequest) {
  return {
    /** The photo as a data address. */
    async load(accessToken: string, path: string, signal: AbortSignal): Promise<string> {
      if (!PHOTO_PATH.test(path)) throw new ApiError(0, 'invalid_image');
      const failureCode = () => 'relocation_photo';
      const answer = await request(path, { accessToken, signal, failureCode });
      if (!IMAGE_TYPES.includes(answer.mediaType)) throw new ApiError(0, 'invalid_image');
      // Only a failure to read the body gets this code; an error of the request itself passes
      // through unchanged.
      const bytes = await answer.bytes().catch(() => {
        throw new ApiError(0, 'image_read_failed');
      });
      return dataUrlOf(bytes, answer.mediaType);
    },
  };
}
