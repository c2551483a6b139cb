export const IMAGE_DURATION_MS = 5000;
/** A shorter touch is a tap, a longer one a hold. */
export const HOLD_THRESHOLD_MS = 200;
/** A left tap so soon after the last one goes a story back. */
export const BACK_WINDOW_MS = 1000;
/** The share of the width that restarts; the rest goes forward. */
export const LEFT_ZONE = 1 / 3;

/** Every operation gives a new state, or the same one when nothing changes. */
export interface PlayerState {
  readonly index: number;
  readonly elapsedMs: number;
  readonly durationMs: number;
  /** A finger holds the story. */
  readonly paused: boolean;
  /** Final. */
  readonly closed: boolean;
  readonly lastRestartAt: number;
}

const FROM_THE_START = { elapsedMs: 0, durationMs: IMAGE_DURATION_MS, lastRestartAt: -Infinity };

const wholeOf = (value: number) => (Number.isFinite(value) ? Math.max(0, Math.floor(value)) : 0);
const placeIn = (count: number, index: number) =>
  Math.max(0, Math.min(wholeOf(index), wholeOf(count) - 1));

export function open(count: number, start: number): PlayerState {
  const closed = wholeOf(count) === 0;
  return { ...FROM_THE_START, index: placeIn(count, start), paused: false, closed };
}

export function tick(state: PlayerState, count: number, dtMs: number): PlayerState {
  const checked = withinQueue(state, count);
  if (checked !== state || state.closed) return checked;
  if (state.paused || !Number.isFinite(dtMs) || dtMs <= 0) return state;
  const elapsedMs = state.elapsedMs + dtMs;
  return elapsedMs < state.durationMs ? { ...state, elapsedMs } : forward(state, count);
}

/** `x` runs from 0 at the left edge to 1 at the right one. */
export function tapAt(before: PlayerState, count: number, x: number, now: number): PlayerState {
  const state = withinQueue(before, count);
  if (state.closed || !(x >= 0 && x <= 1)) return state;
  if (x >= LEFT_ZONE) return forward(state, count);

  const sinceRestart = now - state.lastRestartAt;
  const lastRestartAt = Number.isFinite(now) ? now : -Infinity;
  return sinceRestart >= 0 && sinceRestart < BACK_WINDOW_MS && state.index > 0
    ? { ...state, ...FROM_THE_START, index: state.index - 1, lastRestartAt }
    : { ...state, elapsedMs: 0, lastRestartAt };
}

export function pause(state: PlayerState): PlayerState {
  return state.closed || state.paused ? state : { ...state, paused: true };
}

export function resume(state: PlayerState): PlayerState {
  return state.closed || !state.paused ? state : { ...state, paused: false };
}

export function close(state: PlayerState): PlayerState {
  return state.closed ? state : { ...state, closed: true };
}

/** How full the bar of the `i`-th story is, from 0 to 1. */
export function segmentProgress({ index, elapsedMs, durationMs }: PlayerState, i: number): number {
  if (!Number.isInteger(i) || i < 0 || i > index) return 0;
  if (i < index) return 1;
  return durationMs > 0 ? Math.min(1, Math.max(0, elapsedMs / durationMs)) : 0;
}

function forward(state: PlayerState, count: number): PlayerState {
  return state.index + 1 < wholeOf(count)
    ? { ...state, ...FROM_THE_START, index: state.index + 1 }
    : { ...state, elapsedMs: state.durationMs, closed: true };
}

function withinQueue(state: PlayerState, count: number): PlayerState {
  if (state.closed || wholeOf(count) === 0) return close(state);
  const index = placeIn(count, state.index);
  return index === state.index ? state : { ...state, ...FROM_THE_START, index };
}
