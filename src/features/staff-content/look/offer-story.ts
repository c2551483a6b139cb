/*
 * Reads and builds the staff version of an offer story, which lies over the built-in one with the
 * same id. `storyCurrent` fills the form, and `offerStoryBody` turns the form back into a whole
 * story to save.
 */
import type { AppLook, LookStoryBody } from '@tavo/contract/schemas/look';
import { OFFER_STORIES } from '@tavo/domain/promotions';
import { thumbOf } from '@/features/content/stories/story-list';
import type { UploadedPhoto } from '../publications/content-calls';

const builtIn = (storyId: string) => OFFER_STORIES.find(({ id }) => id === storyId);

/** A built-in story as riders see it now. */
export function storyCurrent(look: AppLook, storyId: string) {
  const own = look.stories[storyId];
  // The stored story wins as a whole over the built-in one; with neither, the id itself serves as
  // the title.
  const { title = storyId, text = '' } = own ?? builtIn(storyId) ?? {};
  return { title, text, mediaId: own?.mediaId ?? null, changed: own !== undefined };
}

export function offerStoryBody(
  look: AppLook,
  id: string,
  form: { title: string; text: string; photo: UploadedPhoto | null },
): LookStoryBody {
  // Both ids come from the same source, so a new photo never keeps an old thumbnail. Without a new
  // photo the stored pair is sent again, as the body carries the whole story.
  const { mediaId = null, thumbId = null } = form.photo ?? look.stories[id] ?? {};
  return { id, story: { title: form.title.trim(), text: form.text.trim(), mediaId, thumbId } };
}

export function builtInPhotoPath(storyId: string): string | null {
  const story = builtIn(storyId);
  return story ? thumbOf(story) : null;
}
