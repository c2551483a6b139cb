/** The park's time. Tests stop it or set it; otherwise it runs with the machine. */
export interface Clock {
  now(): number;
  /** Shows `at` from now on and runs on from there, or stands still when `frozen`. */
  set(at: number, frozen?: boolean): void;
  reset(): void;
}

export function createClock(machineNow: () => number = Date.now): Clock {
  let read = machineNow;
  return {
    now: () => read(),
    set(at, frozen = false) {
      const setAt = machineNow();
      read = frozen ? () => at : () => at + machineNow() - setAt;
    },
    reset() {
      read = machineNow;
    },
  };
}
