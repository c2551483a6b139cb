/*
 * Sets up what the measures run on, and turns their numbers into figures. openStage() seeds a
 * local park, serves the web build from it and starts a browser; phone() then opens a fresh page
 * with the probe installed. Measures time things through that probe, reduce the times with
 * percentile() or median(), and have inMs() or besideEmpty() judge them. Whoever opens a stage has
 * to close it, or its server and browser stay up.
 */
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from '@playwright/test';
import { createPark } from '@tavo/local-park/create-park';
import { type Rush, seedRushHour } from '@tavo/local-park/rush-hour';
import { seed } from '@tavo/local-park/seed';
import { createServer } from '@tavo/local-park/server/server';
import { ensureBrowser } from '../browser';

export const RIDER = '9130000002';
export const OWNER = '9130000005';
export const RUSH: Rush = { clients: 1000, orders: 50, messages: 500, talker: RIDER };

const CPU_SLOWDOWN = 4;
const SCRIPTS = '_expo/static/js/web';

/** One line of the benchmark's table. */
export interface Figure {
  what: string;
  measured: string;
  aim: string;
  isMet: boolean;
}

declare global {
  /** See probe.js. */
  var probe: {
    shownAt(text: string): Promise<number>;
    tapUntil(text: string): Promise<number>;
    keystroke(): Promise<number>;
    scroller(): Element;
    scrollFrames(pace: { pointsPerSecond: number; ms: number }): Promise<number[]>;
  };
}

export type Stage = Awaited<ReturnType<typeof openStage>>;

/** A browser, and a park at its busiest that serves the build. */
export async function openStage(webRoot: string) {
  const park = createPark();
  seed(park);
  seedRushHour(park, RUSH);
  const server = await createServer(park, { webRoot, testControls: true });
  // Port 0 takes any free port, so a second stage can run beside the first, as the measure of the
  // start needs.
  const url = await server.listen({ port: 0, host: '127.0.0.1' });
  const control = async (name: string, payload: object) =>
    (await server.inject({ method: 'POST', url: `/test/${name}`, payload })).json<string>();
  // Without a graphics card the 3D is drawn by the processor, and would be all that is measured.
  await control('show3d', { on: false });
  const browser = await chromium.launch({ executablePath: ensureBrowser() });

  return {
    webRoot,
    /** A device of its own, where that number is signed in. */
    async phone(number?: string) {
      // Without a number there is no token, and the phone opens as a visitor's.
      const token = number && (await control('signIn', { phone: number }));
      return openPhone(browser, url, token);
    },
    /** A phone has all of the app's code from the start. */
    async loadAllCode(page: Page) {
      // The names come from the build's folder, without those that the pattern leaves out. The
      // page must have loaded the app before, since __loadBundleAsync is a global of that page.
      const paths = readdirSync(join(webRoot, SCRIPTS))
        .filter((name) => !/^(__expo-metro-runtime|index|late-code|map-view)-/.test(name))
        .map((name) => `/${SCRIPTS}/${name}`);
      await page.evaluate(`Promise.all(${JSON.stringify(paths)}.map(__loadBundleAsync))`);
    },
    async close() {
      await browser.close();
      await server.close();
    },
  };
}

async function openPhone(browser: Browser, origin: string, refreshToken?: string) {
  // The token is in storage before the app's first script runs, so the app finds it at its start.
  const localStorage = refreshToken ? [{ name: 'tavo.refreshToken', value: refreshToken }] : [];
  const page = await browser.newPage({
    baseURL: origin,
    viewport: { width: 360, height: 740 },
    hasTouch: true,
    storageState: { cookies: [], origins: [{ origin, localStorage }] },
  });
  await page.addInitScript({ path: 'scripts/bench/probe.js' });
  return page;
}

/**
 * Holds for this page only, so each new phone needs a call of its own.
 */
export async function slowDown(page: Page) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: CPU_SLOWDOWN });
}

/** Since the page began to load. */
export const shownAt = (page: Page, text: string) =>
  page.evaluate((wanted) => probe.shownAt(wanted), text);

/** Lets entrances and the first loads end. */
export const rest = (page: Page) => page.waitForTimeout(1500);

/**
 * By nearest rank: the 95th percentile of 40 values is the 38th in ascending order. No values give
 * NaN, which meets no aim.
 */
export function percentile(values: readonly number[], share: number): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.ceil(share * sorted.length) - 1] ?? NaN;
}

export const median = (values: readonly number[]) => percentile(values, 0.5);

/**
 * Judged by the rounded time that is printed: 33.4 ms meets an aim of 33.
 */
export const inMs = (what: string, ms: number, aim: number): Figure => ({
  what,
  measured: `${Math.round(ms)} ms`,
  aim: `${aim} ms`,
  isMet: Math.round(ms) <= aim,
});

/**
 * Judged by the printed ratio: 131 to 100 misses an aim of 1.3, while 1.304 is rounded to 1.30 and
 * meets it.
 */
export function besideEmpty(
  what: string,
  [ours, empty]: [number, number],
  unit: string,
  aim: number,
): Figure {
  const times = (ours / empty).toFixed(2);
  const measured = `${times} × (${Math.round(ours)} to ${Math.round(empty)} ${unit})`;
  return { what, measured, aim: `${aim} ×`, isMet: Number(times) <= aim };
}
