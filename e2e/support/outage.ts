import { expect, type Page, type Request, type Route } from '@playwright/test';
import { loseAnswer } from './lose-answer';

const FAULTS = {
  'no answer': () => {},
  'no network': (route: Route) => route.abort(),
  'a lost answer': loseAnswer,
  'a 500': (route: Route) => route.fulfill({ status: 500, json: { error: 'internal' } }),
  'an HTML page': (route: Route) =>
    route.fulfill({ contentType: 'text/html', body: '<!doctype html><h1>Войдите в сеть</h1>' }),
};

export type Fault = keyof typeof FAULTS;

/** Longer than a call may take, and than the longest pause before the stream is tried again. */
const A_LONG_WAIT_MS = 31_000;

export type Outage = Awaited<ReturnType<typeof outage>>;

/**
 * Stands between the page and the park, and spoils the calls that it `hits`, by path and query. The
 * event stream stays down all along: its return would reload screens that can't recover by themselves.
 * Or it `hasStream`, which goes and comes with the rest.
 */
export async function outage(
  page: Page,
  hits: (call: string) => boolean,
  { hasStream = false } = {},
) {
  let fault: Fault | null = null;
  let mayStreamOpen = false;
  let met = 0;
  const unanswered = new Map<Request, Route>();
  const underWay = new Set<Request>();

  const hitsUrl = (url: string) => hits(url.replace(/^.*?\/api\//, '/'));

  function answer(route: Route) {
    const request = route.request();
    if (request.url().endsWith('/events')) return answerStream(route);
    const isHit = hitsUrl(request.url());
    if (isHit) met += 1;
    if (isHit && fault === 'no answer') unanswered.set(request, route);
    else underWay.add(request);
    return isHit && fault !== null ? FAULTS[fault](route) : route.fallback();
  }

  function answerStream(route: Route) {
    if (hasStream) return fault === null ? route.fallback() : route.abort();
    if (!mayStreamOpen) return route.abort();
    mayStreamOpen = false;
    return route.fulfill({ contentType: 'text/event-stream', body: 'event: ready\ndata: {}\n\n' });
  }

  function forget(request: Request) {
    unanswered.delete(request);
    underWay.delete(request);
  }

  await page.route('**/api/**', answer);
  page.on('requestfailed', forget);
  page.on('requestfinished', forget);
  await page.exposeFunction('getsNoAnswer', (url: string) => fault === 'no answer' && hitsUrl(url));
  await page.addInitScript(timeOutOnlyUnanswered);
  await page.addInitScript(countStreamsRead);

  async function callsUnderWay() {
    // Whatever the page has sent by now gets here before this is answered.
    await page.evaluate(() => fetch('/metadata.json').then(() => {}));
    return [...underWay].map((call) => call.url());
  }

  const answersArrive = () => expect.poll(callsUnderWay, { intervals: [25] }).toEqual([]);

  async function waitLong() {
    await page.clock.fastForward(A_LONG_WAIT_MS);
    await answersArrive();
  }

  return {
    /** Null brings the server back. A call that still waits meets the new state: a retry may join it. */
    async set(next: Fault | null) {
      const waiting = [...unanswered.values()];
      unanswered.clear();
      fault = next;
      met = 0;
      await Promise.all(waiting.map(answer));
    },
    /** Waits for a call to meet the present state. */
    isMet: () => expect.poll(() => met, { message: 'calls made' }).toBeGreaterThan(0),
    answersArrive,
    waitLong,
    /** The stream opens once, for a moment. */
    async openStream() {
      const streamsRead = () => page.evaluate(() => Number(document.body.dataset.streamsRead ?? 0));
      const before = await streamsRead();
      await expect(async () => {
        mayStreamOpen = true;
        await waitLong();
        await expect.poll(streamsRead, { intervals: [50], timeout: 2000 }).toBeGreaterThan(before);
      }).toPass({ intervals: [0], timeout: 30_000 });
      mayStreamOpen = false;
    },
  };
}

declare function getsNoAnswer(url: string): Promise<boolean>;

/** Runs in the page: a leap of the clock would also end the calls whose answer is on its way. */
function timeOutOnlyUnanswered() {
  const send = window.fetch;
  window.fetch = (url, request) => {
    const call = new AbortController();
    request?.signal?.addEventListener('abort', async () => {
      if (await getsNoAnswer(String(url))) call.abort();
    });
    return send(url, { ...request, signal: call.signal });
  };
}

/** Runs in the page, which alone knows whether an answer came before a leap of the clock ended the wait. */
function countStreamsRead() {
  const { send } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.send = function (body) {
    this.addEventListener('load', () => {
      const { dataset } = document.body;
      if (this.responseURL.endsWith('/events'))
        dataset.streamsRead = String(Number(dataset.streamsRead ?? 0) + 1);
    });
    send.call(this, body);
  };
}
