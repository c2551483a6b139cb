/** The park's time. Tests stop it or set it; otherwise it runs with the machine. */
export interface Clock {
  now(): number;
  /** Shows `at` from now on and runs on from there, or stands still when `frozen`. */
  set(at: number, frozen?: boolean): void;
  reset(): void;
  /** For seeds: does the work as if it were that moment. */
  asOf<Result>(at: number, work: () => Result): Result;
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
    asOf(at, work) {
      const before = read;
      read = () => at;
      try {
        return work();
      } finally {
        read = before;
      }
    },
  };
}
