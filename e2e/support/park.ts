import { type ChildProcess, spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import {
  type Browser,
  type BrowserContext,
  expect,
  type Page,
  test as base,
} from '@playwright/test';
import type { TestControls } from '@tavo/local-park/test-controls';

/** Wednesday, 11 March 2026, 10:00 in the park: a working day with all its pickup times ahead. */
export const WEDNESDAY_MORNING = Date.UTC(2026, 2, 11, 3);

export interface Park {
  url: string;
  /** Turns one of the park's test controls. */
  control<Name extends keyof TestControls>(
    name: Name,
    ...input: Parameters<TestControls[Name]>
  ): Promise<Awaited<ReturnType<TestControls[Name]>>>;
}

/** Each journey gets a park of its own; both clocks start on a Wednesday morning. */
export const test = base.extend<{ park: Park; otherPage: Page }, { parkHost: string }>({
  parkHost: [
    async ({}, provide) => {
      const host = spawn(
        'npx',
        ['tsx', 'packages/local-park/src/test-host.ts', '--web', process.env.TAVO_WEB ?? 'dist'],
        {
          stdio: ['ignore', 'pipe', 'inherit'],
          detached: true,
        },
      );
      await provide(await firstLine(host));
      if (host.pid) process.kill(-host.pid);
    },
    { scope: 'worker' },
  ],

  park: async ({ parkHost }, provide) => {
    const { port } = (await post(`${parkHost}/parks`, { now: WEDNESDAY_MORNING })) as {
      port: number;
    };
    const url = `http://localhost:${port}`;
    const control = (name: string, input: object = {}) => post(`${url}/test/${name}`, input);
    // Chromium draws WebGL in software here, and slowly: the journeys about 3D turn it on.
    await control('show3d', { on: false });
    await provide({ url, control: control as Park['control'] });
    await fetch(`${parkHost}/parks/${port}`, { method: 'DELETE' });
  },

  baseURL: async ({ park }, provide) => provide(park.url),

  context: ({ context }, provide) => visit(context, () => provide(context)),

  /** A second phone with a sign-in of its own, for what has two sides. */
  otherPage: anotherPhone,
});

/** The fixture of one more phone. */
export async function anotherPhone(
  { browser, baseURL }: { browser: Browser; baseURL: string | undefined },
  provide: (page: Page) => Promise<void>,
) {
  const context = await browser.newContext({ baseURL });
  await visit(context, async () => provide(await context.newPage()));
  await context.close();
}

async function visit(context: BrowserContext, journey: () => Promise<void>) {
  await context.clock.install({ time: WEDNESDAY_MORNING });
  const uncaught: Error[] = [];
  context.on('weberror', (failure) => uncaught.push(failure.error()));
  await journey();
  expect(uncaught, 'failures that nothing in the app caught').toEqual([]);
}

export { expect };

/** Moves the park and its visitor to another moment. */
export const travel = (park: Park, context: BrowserContext, to: number) =>
  moveClocks(park, { now: to }, () => context.clock.setSystemTime(to));

/**
 * Moves the park's clock, and with `movePhones` those of its visitors. An answer that came in between
 * would tell a phone a time that has still to come for it.
 */
export async function moveClocks(
  park: Park,
  clock: Parameters<TestControls['clock']>[0],
  movePhones: () => Promise<unknown>,
) {
  await park.control('holdAnswers');
  await park.control('clock', clock);
  await movePhones();
  await park.control('releaseAnswers');
}

async function post(url: string, input: object): Promise<unknown> {
  const answer = await fetch(url, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(input),
  });
  if (!answer.ok) throw new Error(`${url}: ${await answer.text()}`);
  return answer.json();
}

async function firstLine(host: ChildProcess): Promise<string> {
  if (!host.stdout) throw new Error('the park host has no output');
  for await (const line of createInterface({ input: host.stdout })) return line;
  throw new Error('the park host ended before it was ready');
}
