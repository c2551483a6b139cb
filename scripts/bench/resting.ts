import { type Figure, OWNER, RIDER, type Stage } from './stage';

const SETTLE_MS = 10_000;
const MINUTE_MS = 60_000;

/** The workshop's free times go stale without an event: its form asks for them twice a minute. */
const MEANT = '/rent: /api/me/booking/busy';

const SCREENS = [
  ...['/home', '/rent', '/bonuses', '/wallet', '/profile', '/catalog', '/chat'].map((path) => ({
    number: RIDER,
    path,
  })),
  ...['/orders', '/sos-calls', '/workshop', '/clients', '/more'].map((path) => ({
    number: OWNER,
    path,
  })),
];

/** All screens rest side by side, through the same real minute. */
export async function resting(stage: Stage): Promise<Figure[]> {
  const pages = [];
  for (const { number, path } of SCREENS) {
    const page = await stage.phone(number);
    await Promise.all([page.waitForResponse(/\/events$/), page.goto(path)]);
    pages.push({ page, path });
  }
  await pause(SETTLE_MS);

  const calls: string[] = [];
  for (const { page, path } of pages) {
    page.on('request', (request) => calls.push(`${path}: ${new URL(request.url()).pathname}`));
  }
  await pause(MINUTE_MS);
  await Promise.all(pages.map(({ page }) => page.close()));

  const what = `requests in a minute on ${SCREENS.length} resting screens`;
  const isMet = calls.length <= 2 && calls.every((call) => call === MEANT);
  return [
    { what, measured: calls.join(', ') || 'none', aim: "the workshop's free times only", isMet },
  ];
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
