/*
 * Looks for leaks: it takes a rider and then the owner through their tabs, and compares heap and
 * event listeners after the first round with those after the tenth. heldAfter() taps, rests,
 * collects garbage and reads the counters, both times on the same page; growth() turns each pair
 * of readings into a figure.
 */
import type { Page } from '@playwright/test';
import { type Figure, OWNER, rest, RIDER, slowDown, type Stage } from './stage';

const ROUNDS = 10;
const GROWTH_MAX_PERCENT = 10;

const USERS = [
  { name: 'a rider', number: RIDER, path: '/home' },
  { name: 'the owner', number: OWNER, path: '/orders' },
];

/** What is left behind by going through all tabs again and again. */
export async function rounds(stage: Stage): Promise<Figure[]> {
  const figures: Figure[] = [];
  for (const { name, number, path } of USERS) {
    const page = await stage.phone(number);
    await page.goto(path);
    await page.getByRole('tab').first().waitFor();
    await slowDown(page);
    // The first round is the baseline, as it opens the tabs for the first time; only what the nine
    // others add counts as growth.
    const first = await heldAfter(page, 1);
    const last = await heldAfter(page, ROUNDS - 1);
    figures.push(
      growth(`heap of ${name} after ${ROUNDS} rounds, KB`, first.heapKb, last.heapKb),
      growth(`listeners of ${name} after ${ROUNDS} rounds`, first.listeners, last.listeners),
    );
    await page.close();
  }
  return figures;
}

async function heldAfter(page: Page, count: number) {
  // By their places: a locator would load the driver's own script into the heap at each use.
  const boxes = await Promise.all(
    (await page.getByRole('tab').all()).map((tab) => tab.boundingBox()),
  );
  for (let round = 0; round < count; round += 1) {
    // Backwards, so that a round ends on the first tab and both readings are taken on the same
    // screen.
    for (const { x, y, width, height } of boxes.filter((box) => box !== null).reverse()) {
      await page.touchscreen.tap(x + width / 2, y + height / 2);
      await page.waitForTimeout(count === 1 ? 2000 : 400);
    }
  }
  await rest(page);

  const session = await page.context().newCDPSession(page);
  // Without this, garbage that is yet to be collected would count as held.
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  const { jsEventListeners } = await session.send('Memory.getDOMCounters');
  return { heapKb: Math.round(usedSize / 1024), listeners: jsEventListeners };
}

/**
 * From 1000 to 1080 is 8 %, and met. A figure that shrinks gives a negative percentage and is met
 * too.
 */
function growth(what: string, first: number, last: number): Figure {
  const percent = Math.round((last / first - 1) * 100);
  const measured = `${percent} % (${first} to ${last})`;
  return { what, measured, aim: `${GROWTH_MAX_PERCENT} %`, isMet: percent <= GROWTH_MAX_PERCENT };
}
