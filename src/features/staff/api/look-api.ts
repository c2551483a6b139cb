/*
 * Reads and changes the look of the app. All calls share one helper that asks for the same five
 * fields, since a write answers with the whole look just as the read does. A caller can therefore
 * replace what it holds with any answer and needs no second read.
 */
import { LOOK_PATHS } from '@tavo/contract/look';
import type {
  AppLook,
  LookBikeBody,
  LookHomeBikeBody,
  LookSocialBody,
  LookStoryBody,
  LookStoryHiddenBody,
} from '@tavo/contract/schemas/look';
import type { Request } from '@/core/http/api-client';

export function createLookApi(request: Request) {
  /** The read and every write answer the whole look. */
  const look = (path: string, accessToken: string, body?: object) =>
    request<AppLook>(path, {
      accessToken,
      body,
      keys: ['show3d', 'homeBikes', 'pickerBikes', 'stories', 'social'],
    });

  return {
    // The only call without a body, which makes it the read.
    look: (accessToken: string) => look(LOOK_PATHS.admin, accessToken),

    // Wraps the flag in an object; the other writes pass on a body the caller has built.
    lookHome: (accessToken: string, show3d: boolean) =>
      look(LOOK_PATHS.home, accessToken, { show3d }),

    lookHomeBike: (accessToken: string, body: LookHomeBikeBody) =>
      look(LOOK_PATHS.homeBike, accessToken, body),

    lookBike: (accessToken: string, body: LookBikeBody) => look(LOOK_PATHS.bike, accessToken, body),

    lookSocial: (accessToken: string, body: LookSocialBody) =>
      look(LOOK_PATHS.social, accessToken, body),

    lookStory: (accessToken: string, body: LookStoryBody) =>
      look(LOOK_PATHS.story, accessToken, body),

    lookStoryHidden: (accessToken: string, body: LookStoryHiddenBody) =>
      look(LOOK_PATHS.storyHidden, accessToken, body),
  };
}
