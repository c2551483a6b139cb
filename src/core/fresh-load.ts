interface Steps<Answer> {
  fetch: () => Promise<Answer>;
  take: (answer: Answer) => void;
  fail: (error: unknown) => void;
}

type Waiter = () => void;

interface Round {
  waiters: Waiter[];
  /** Those who brought news during this round, and so wait for the next. */
  nextWaiters: Waiter[];
  isOutdated: boolean;
}

/**
 * One load at a time for all who ask, run once more when its answer may have missed something.
 * Its promises never fail: `fail` is told instead.
 */
export function createFreshLoad<Answer>({ fetch, take, fail }: Steps<Answer>) {
  let running: Round | null = null;

  async function run(waiters: Waiter[]) {
    const round: Round = { waiters, nextWaiters: [], isOutdated: false };
    running = round;
    const counts = () => running === round && !round.isOutdated;
    try {
      const answer = await fetch();
      if (counts()) take(answer);
    } catch (error) {
      if (counts()) fail(error);
    }

    if (running !== round) return release([...waiters, ...round.nextWaiters]);
    running = null;
    if (round.isOutdated) return void run([...waiters, ...round.nextWaiters]);
    if (round.nextWaiters.length > 0) void run(round.nextWaiters);
    release(waiters);
  }

  const waitIn = (list: 'waiters' | 'nextWaiters') =>
    new Promise<void>((resolve) => {
      if (running) running[list].push(resolve);
      else void run([resolve]);
    });

  return {
    /** Loads, or joins the load under way. */
    load: () => waitIn('waiters'),
    /**
     * For news from the park: an answer under way is still better than what is shown, so it is
     * taken, and another load follows. Settles when a load begun after this call has ended.
     */
    refresh: () => waitIn('nextWaiters'),
    /** For a change of our own: an answer under way would undo it, so it is asked for anew. */
    outdate() {
      if (running) running.isOutdated = true;
    },
    /** Drops the answer under way. */
    reset() {
      running = null;
    },
  };
}

function release(waiters: readonly Waiter[]): void {
  for (const resolve of waiters) resolve();
}
