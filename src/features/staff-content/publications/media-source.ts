import { CONTENT_PATHS } from '@tavo/contract/content';
import { API_URL } from '@/config';
import { mediaUrlOf } from '@/features/content/publications/media-url';

/** What an image component draws for an uploaded photo that needs no token. */
export const mediaSource = (mediaId: string) => ({
  uri: mediaUrlOf(API_URL, CONTENT_PATHS.media(mediaId)),
});
