/*
 * Rebuilds the riders' story row for the staff panel and ties each story to the thing that can be
 * edited. Live items and the look are turned into their public forms and pass through
 * buildStoryList, then each story is traced back to a publication or a built-in one. The hidden
 * built-in stories are listed apart, from the same look.
 */
import type { AdminContent } from '@tavo/contract/schemas/content';
import type { AppLook } from '@tavo/contract/schemas/look';
import { toPublicContent } from '@tavo/domain/content';
import { isLookStoryId, LOOK_STORY_IDS, toPublicLook } from '@tavo/domain/look';
import { OFFER_STORIES } from '@tavo/domain/promotions';
import { mediaUrlOf } from '@/features/content/publications/media-url';
import { buildStoryList, contentIdOf, type Story } from '@/features/content/stories/story-list';
import { storyCurrent } from '@/features/staff-content/look/offer-story';

export interface HomeStoryEntry {
  story: Story;
  ref: { kind: 'content' | 'builtin'; id: string };
}

/** The riders' row, and in it the news of a move, which they get as a sheet. */
export function panelHomeStories(
  items: readonly AdminContent[],
  look: AppLook,
  base: string,
): HomeStoryEntry[] {
  // The state is filtered first, while the items are still in their admin form.
  const live = items.filter(({ state }) => state === 'live').map(toPublicContent);
  const stories = buildStoryList(
    OFFER_STORIES,
    toPublicLook(look),
    live,
    (path) => path && mediaUrlOf(base, path),
  );
  return stories.flatMap((story): HomeStoryEntry[] => {
    const id = contentIdOf(story);
    if (id !== null) return [{ story, ref: { kind: 'content', id } }];
    // A story that is neither a publication nor a built-in look story is dropped, as no ref could
    // point to it.
    return isLookStoryId(story.id) ? [{ story, ref: { kind: 'builtin', id: story.id } }] : [];
  });
}

/**
 * Walks the known ids, not the hidden ones, so the order is fixed and an unknown hidden id is
 * passed over. Without hiddenStories the list is empty.
 */
export const removedBuiltIns = (look: AppLook) =>
  LOOK_STORY_IDS.filter((id) => look.hiddenStories?.includes(id)).map((id) => ({
    id,
    title: storyCurrent(look, id).title,
  }));
