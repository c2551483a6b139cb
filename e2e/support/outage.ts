import { expect, type Page, type Request, type Route } from '@playwright/test';

const FAULTS = {
  'no answer': () => {},
  'a 500': (route: Route) => route.fulfill({ status: 500, json: { error: 'internal' } }),
  'an HTML page': (route: Route) =>
    route.fulfill({ contentType: 'text/html', body: '<!doctype html><h1>Войдите в сеть</h1>' }),
};

export type Fault = keyof typeof FAULTS;

/** Longer than a call may take, and than the longest pause before the stream is tried again. */
const A_LONG_WAIT_MS = 31_000;

export type Outage = Awaited<ReturnType<typeof outage>>;

/**
 * Stands between the page and the park, and spoils every call but the `spared` ones. The event
 * stream stays down all along: its return would reload screens that can't recover by themselves.
 */
export async function outage(page: Page, spared: readonly string[]) {
  let fault: Fault | null = null;
  let mayStreamOpen = false;
  let spoiled = 0;

  await page.route('**/api/**', (route) => {
    const path = new URL(route.request().url()).pathname.slice('/api'.length);
    if (path.endsWith('/events')) return answerStream(route);
    if (fault === null || spared.includes(path)) return route.fallback();
    spoiled += 1;
    return FAULTS[fault](route);
  });

  function answerStream(route: Route) {
    if (!mayStreamOpen) return route.abort();
    return route.fulfill({ contentType: 'text/event-stream', body: 'event: ready\ndata: {}\n\n' });
  }

  function noteStream(request: Request) {
    if (request.url().endsWith('/events')) mayStreamOpen = false;
  }

  const waitLong = () => page.clock.fastForward(A_LONG_WAIT_MS);

  return {
    /** Null brings the server back. */
    set(next: Fault | null) {
      fault = next;
      spoiled = 0;
    },
    /** How many calls have met the present fault. */
    spoiled: () => spoiled,
    waitLong,
    /** The stream opens once, for a moment. */
    async openStream() {
      mayStreamOpen = true;
      // A leap of the clock may also end the very attempt that it began: only a read answer counts.
      page.on('requestfinished', noteStream);
      await expect(async () => {
        await waitLong();
        await expect.poll(() => mayStreamOpen, { intervals: [50], timeout: 2000 }).toBe(false);
      }).toPass({ intervals: [0], timeout: 20_000 });
      page.off('requestfinished', noteStream);
    },
  };
}
