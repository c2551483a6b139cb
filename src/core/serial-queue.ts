/** Runs tasks one after another; a task that fails doesn't hold up the next. */
export function createSerialQueue() {
  let last: Promise<unknown> = Promise.resolve();

  return {
    run<T>(task: () => T | Promise<T>): Promise<T> {
      const result = last.then(task);
      last = result.catch(() => undefined);
      return result;
    },
    /** Settles once every task queued so far has ended. */
    async drained(): Promise<void> {
      await last;
    },
  };
}
