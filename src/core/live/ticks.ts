import { useIsFocused } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { useParkDay } from '../use-now';
import { type LiveEventType, READY_EVENT } from './events';

/** How many events of each type have come since the sign-in. */
export type TickCounters = Readonly<Record<string, number>>;

const ticks = createStore<{ counters: TickCounters }>(() => ({ counters: {} }));

/** A stream that opened anew may have missed any event, so `ready` counts for all types. */
export function tickOf(counters: TickCounters, types: readonly string[]): number {
  return [READY_EVENT, ...types].reduce((sum, type) => sum + (counters[type] ?? 0), 0);
}

export function bumpTick(counters: TickCounters, type: string): TickCounters {
  return { ...counters, [type]: (counters[type] ?? 0) + 1 };
}

export function countLiveEvent(type: string) {
  ticks.setState(({ counters }) => ({ counters: bumpTick(counters, type) }));
}

export function resetLiveTicks() {
  ticks.setState({ counters: {} });
}

/** The value as it was when the screen was last seen. */
function useWhileSeen<T>(value: T): T {
  const isSeen = useIsFocused();
  const [seen, setSeen] = useState(value);
  if (isSeen && seen !== value) setSeen(value);
  return isSeen ? value : seen;
}

/**
 * Changes whenever one of these events arrives; put it into the key of `useLoad`. It also changes at
 * the park's midnight, when all that the park said of today is over. A hidden screen hears of that,
 * and of a `ready`, only when it is seen again: else all tabs would load at once.
 */
export function useLiveTick(...types: LiveEventType[]): number {
  const tick = useStore(ticks, ({ counters }) => tickOf(counters, types));
  const ready = useStore(ticks, ({ counters }) => tickOf(counters, []));
  return tick - ready + useWhileSeen(ready + useParkDay());
}

/** Runs `run` after each of these events; what came while the screen was hidden costs one run. */
export function useOnNews(run: () => unknown, ...types: LiveEventType[]): void {
  const news = useWhileSeen(useLiveTick(...types));
  const heard = useRef(news);
  useEffect(() => {
    if (heard.current === news) return;
    heard.current = news;
    run();
  }, [news, run]);
}
