import { contentKey } from '@/features/content/publications/content-store';
import type { Story } from './story-list';

type Identified = Pick<Story, 'id'>;

/** Where the player starts; null when the wanted story isn't there any more. */
export function storyStartIndex(
  stories: readonly Identified[],
  contentId: string | undefined,
  index: string | undefined,
): number | null {
  if (contentId) {
    const found = stories.findIndex((story) => story.id === contentKey(contentId));
    return found < 0 ? null : found;
  }
  const wanted = Number(index ?? 0);
  return Number.isInteger(wanted) && wanted >= 0 && wanted < stories.length ? wanted : 0;
}

/** The player's queue without the stories that are gone; −1 when the current one went. */
export function reconcileStoryQueue(
  ids: readonly string[],
  index: number,
  stories: readonly Identified[],
): { ids: string[]; index: number } {
  const left = new Set(stories.map((story) => story.id));
  const kept = ids.filter((id) => left.has(id));
  return { ids: kept, index: kept.findIndex((id) => id === ids[index]) };
}
