/*
 * Derives the story list from the content store and recomputes it only when the items or the look
 * change.
 */
import { useMemo } from 'react';
import { API_URL } from '@/config';
import { useContent } from '../publications/content';
import { type Story, storyList } from './story-list';

export function useStories(): readonly Story[] {
  const items = useContent((state) => state.items);
  const look = useContent((state) => state.look);
  return useMemo(() => storyList(items, API_URL, look), [items, look]);
}
