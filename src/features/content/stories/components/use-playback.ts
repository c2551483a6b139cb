/*
 * Ties one playback to the life of a screen. A timer drives the playback while the screen is on
 * view, and the hook rerenders when the current story or the closed state changes, not on each
 * tick. Closing, by whatever way, ends in one effect that leaves the screen once and then opens
 * the route of a pressed call to action, if there is one.
 */
import type { Href } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { openScreen } from '@/ui/navigation/open-screen';
import { useOnView } from '@/ui/navigation/use-on-view';
import { content } from '../../publications/content';
import { ctaRoute } from '../../publications/cta-route';
import { leaveStories } from '../leave-stories';
import { createPlayback, TICK_MS } from '../playback';
import { contentIdOf, type Story } from '../story-list';

/** Plays while somebody can see the screen, and leaves it at the end. */
export function usePlayback(stories: readonly Story[], start: number) {
  // Created on the first render only; later lists reach the same run through `follow`.
  const [playback] = useState(() => createPlayback(stories, start));
  const isClosed = useStore(playback.store, ({ player }) => player.closed);
  const currentId = useStore(playback.store, ({ queue, player }) => queue[player.index]);
  const story = isClosed ? undefined : stories.find(({ id }) => id === currentId);
  const isOnView = useOnView();

  useEffect(() => playback.follow(stories), [playback, stories]);

  useEffect(() => {
    if (isClosed || !isOnView) return undefined;
    const timer = setInterval(playback.tick, TICK_MS);
    return () => {
      clearInterval(timer);
      // A finger still down when the screen is covered would otherwise leave the story paused on
      // return.
      playback.cancelTouch();
    };
  }, [playback, isClosed, isOnView]);

  // The effect depends on the id alone, so new content under the same id isn't reported again.
  const seenId = isOnView ? story?.id : undefined;
  useEffect(() => {
    if (seenId !== undefined) content.seen(seenId, contentIdOf({ id: seenId }));
  }, [seenId]);

  const hasLeft = useRef(false);
  const nextRoute = useRef<Href>(undefined);
  useEffect(() => {
    // Under another screen, "back" would close that one.
    if (!isClosed || !isOnView || hasLeft.current) return;
    hasLeft.current = true;
    leaveStories();
    const route = nextRoute.current;
    // Never cleared: it fires when the player is gone, and opens over the screen beneath.
    if (route) setTimeout(() => openScreen(route), 0);
  }, [isClosed, isOnView]);

  function goCta() {
    if (!story?.cta) return;
    content.clicked(contentIdOf(story));
    // Set before closing, because the leaving effect reads it.
    nextRoute.current = ctaRoute(story.cta.action);
    playback.close();
  }

  return { playback, story, goCta };
}
