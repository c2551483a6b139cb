import { dragSpin, hasMotion, IDLE_SLEEP_MS, type Spin, stepSpin } from './spin';

/** A frame that took longer must not make the bike jump. */
const LONGEST_FRAME_S = 0.1;

export interface TurntableDependencies {
  now: () => number;
  isReducedMotion: () => boolean;
}

export type Turntable = ReturnType<typeof createTurntable>;

/** What finger and frames do to the bike. Plain variables: neither may redraw a component. */
export function createTurntable(yaw: number, { now, isReducedMotion }: TurntableDependencies) {
  let spin: Spin = { yaw, velocity: 0 };
  let touchedAt = now();
  /** Null while no finger is down. */
  let fingerX: number | null = null;

  function wake() {
    touchedAt = now();
  }

  return {
    yaw: () => spin.yaw,
    wake,
    hold(x: number) {
      wake();
      fingerX = x;
      spin = { yaw: spin.yaw, velocity: 0 };
    },
    drag(x: number, width: number) {
      wake();
      spin = dragSpin(spin, x - (fingerX ?? x), width);
      fingerX = x;
    },
    release() {
      fingerX = null;
    },
    step(seconds: number) {
      if (fingerX !== null) return;
      spin = stepSpin(spin, Math.min(seconds, LONGEST_FRAME_S), isReducedMotion());
    },
    needsFrames: () =>
      now() - touchedAt <= IDLE_SLEEP_MS && hasMotion(spin, fingerX !== null, isReducedMotion()),
  };
}
