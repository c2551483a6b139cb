/** How much later than the answer the event may come. */
export const ECHO_WAIT_MS = 3000;
/** How long somebody else's news may wait for the answer. */
export const DOUBT_MS = 1000;

interface Echo {
  until: number;
  doubt?: ReturnType<typeof setTimeout>;
}

/**
 * What we change in a chat comes back as an event like anybody's, and no event tells whose it is. But
 * each change brings one: while no more come than we have caused, nothing else has happened.
 */
export function createEchoes(onDoubt: () => void) {
  const owed = new Set<Echo>();

  return {
    /** Runs a change that is certain to bring an event. */
    async of<T>(change: () => Promise<T>): Promise<T> {
      const echo: Echo = { until: Infinity };
      owed.add(echo);
      try {
        const answer = await change();
        echo.until = performance.now() + ECHO_WAIT_MS;
        return answer;
      } catch (error) {
        // Whatever has come in its place told of something else.
        if (!owed.delete(echo)) onDoubt();
        throw error;
      } finally {
        clearTimeout(echo.doubt);
      }
    },

    /** Whether the event that has come counts as one of ours. */
    take(): boolean {
      for (const echo of owed) {
        owed.delete(echo);
        if (echo.until === Infinity) echo.doubt = setTimeout(onDoubt, DOUBT_MS);
        if (echo.until > performance.now()) return true;
      }
      return false;
    },

    /** The stream was cut: none of them will come. */
    forget: () => owed.clear(),
  };
}
