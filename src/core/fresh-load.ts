/**
 * One load for all who ask while it runs. What changes meanwhile may be missing from its answer,
 * so such an answer is dropped and the load runs once more.
 */
export function createFreshLoad<Answer>(steps: {
  fetch: () => Promise<Answer>;
  take: (answer: Answer) => void;
  fail: (error: unknown) => void;
}) {
  let generation = 0;
  let running: Promise<void> | null = null;
  let isOutdated = false;

  async function run() {
    const startedIn = generation;
    try {
      let answer: Answer;
      do {
        isOutdated = false;
        answer = await steps.fetch();
        if (generation !== startedIn) return;
      } while (isOutdated);
      steps.take(answer);
    } catch (error) {
      if (generation === startedIn) steps.fail(error);
    }
    if (generation === startedIn) running = null;
  }

  return {
    /** Never fails: `fail` is told instead. */
    load: () => (running ??= run()),
    /** Something changed: an answer under way may not know of it. */
    outdate() {
      isOutdated = true;
    },
    /** Drops the answer under way. */
    reset() {
      generation += 1;
      running = null;
    },
  };
}
