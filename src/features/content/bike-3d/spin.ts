/** The bike's turn about its upright axis, in radians. */
export interface Spin {
  yaw: number;
  /** Added at each frame, however long that takes. */
  velocity: number;
}

export const DEFAULT_YAW = 0.95;
/** By itself, each second. */
export const AUTO_SPIN = 0.22;
/** Untouched for so long, the viewer stops drawing. */
export const IDLE_SLEEP_MS = 60_000;

/** For a drag across the whole view. */
const DRAG_GAIN = 3.4;
const DECAY = 0.92;
const STOP_BELOW = 0.0004;

export function dragSpin({ yaw }: Spin, dx: number, width: number): Spin {
  const velocity = (dx / Math.max(width, 1)) * DRAG_GAIN;
  return { yaw: yaw + velocity, velocity };
}

/** One frame later; `dt` is in seconds. */
export function stepSpin({ yaw, velocity }: Spin, dt: number, reducedMotion: boolean): Spin {
  const slower = velocity * DECAY;
  return {
    yaw: yaw + velocity + (reducedMotion ? 0 : AUTO_SPIN) * dt,
    velocity: Math.abs(slower) < STOP_BELOW ? 0 : slower,
  };
}

export function hasMotion({ velocity }: Spin, dragging: boolean, reducedMotion: boolean): boolean {
  return dragging || velocity !== 0 || !reducedMotion;
}
