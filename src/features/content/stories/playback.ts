import { createStore } from 'zustand/vanilla';
import {
  close,
  HOLD_THRESHOLD_MS,
  open,
  pause,
  type PlayerState,
  resume,
  tapAt,
  tick,
} from './player-model';
import type { Story } from './story-list';
import { reconcileStoryQueue } from './story-queue';

export const TICK_MS = 50;
/** A touch that ends so much lower than it began closes the player. */
const SWIPE_DOWN = 80;

export interface PlaybackState {
  /** The ids of the stories to play. Some may leave; none joins. */
  queue: readonly string[];
  player: PlayerState;
}

export interface Finger {
  /** From 0 at the left edge to 1 at the right one. */
  x: number;
  y: number;
  at: number;
}

type Stories = readonly Pick<Story, 'id'>[];

export type Playback = ReturnType<typeof createPlayback>;

/** One run through the stories. A store, so that a tick redraws one bar and nothing else. */
export function createPlayback(stories: Stories, start: number) {
  const store = createStore<PlaybackState>(() => ({
    queue: stories.map(({ id }) => id),
    player: open(stories.length, start),
  }));
  let pressed: Finger | null = null;

  function change(next: (player: PlayerState, count: number) => PlayerState) {
    store.setState(({ player, queue }) => ({ player: next(player, queue.length) }));
  }

  function press(finger: Finger) {
    pressed = finger;
    change(pause);
  }

  function release({ x, y, at }: Finger) {
    const began = pressed;
    cancelTouch();
    if (!began) return;
    if (y - began.y > SWIPE_DOWN) change(close);
    else if (at - began.at < HOLD_THRESHOLD_MS) change((now, count) => tapAt(now, count, x, at));
  }

  /** The system took the touch away: it is no tap. */
  function cancelTouch() {
    pressed = null;
    change(resume);
  }

  /** Drops the stories that the park has taken away. */
  function follow(current: Stories) {
    const { queue, player } = store.getState();
    const { ids, index } = reconcileStoryQueue(queue, player.index, current);
    if (player.closed || ids.length === queue.length) return;
    store.setState({ queue: ids, player: index < 0 ? close(player) : { ...player, index } });
  }

  return {
    store,
    tick: () => change((player, count) => tick(player, count, TICK_MS)),
    close: () => change(close),
    press,
    release,
    cancelTouch,
    follow,
  };
}
