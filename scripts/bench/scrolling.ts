/*
 * Measures how smoothly long lists scroll. For each list it opens a phone, lets the list's own
 * `unfold` load the content, goes back to the top and only then slows the processor, so that the
 * preparation runs at full speed. The gaps between frames come from the probe, and their 95th
 * percentile is held against 33 ms.
 */
import type { Page } from '@playwright/test';
import {
  type Figure,
  inMs,
  OWNER,
  percentile,
  rest,
  RIDER,
  RUSH,
  shownAt,
  slowDown,
  type Stage,
} from './stage';

/** A brisk fling that doesn't tire. */
const PACE = { pointsPerSecond: 2000, ms: 10_000 };

const LISTS = [
  { name: `${RUSH.clients} clients`, number: OWNER, path: '/clients', unfold: unfoldClients },
  { name: `${RUSH.orders} orders`, number: OWNER, path: '/orders', unfold: awaitOrders },
  { name: `${RUSH.messages} messages`, number: RIDER, path: '/chat', unfold: unfoldChat },
];

export async function scrolling(stage: Stage): Promise<Figure[]> {
  const figures: Figure[] = [];
  for (const { name, number, path, unfold } of LISTS) {
    const page = await stage.phone(number);
    await page.goto(path);
    await unfold(page);
    await page.evaluate(() => void (probe.scroller().scrollTop = 0));
    await rest(page);
    await slowDown(page);
    const frames = await page.evaluate((pace) => probe.scrollFrames(pace), PACE);
    figures.push(inMs(`frame among ${name}, 95th percentile`, percentile(frames, 0.95), 33));
    await page.close();
  }
  return figures;
}

function awaitOrders(page: Page) {
  return shownAt(page, 'Взял в работу');
}

async function unfoldClients(page: Page) {
  const more = page.getByRole('button', { name: /^Показать ещё/ });
  await more.waitFor();
  // A click may bring a batch with the button still below it, so this goes on until the button is
  // gone.
  while (await more.isVisible()) await more.dispatchEvent('click');
}

/** Reads back to the oldest message, so that every page is loaded. */
async function unfoldChat(page: Page) {
  await shownAt(page, 'ждём до восьми');
  while (!(await page.getByText('Буду завтра к 15:00').first().isVisible())) {
    // Older messages lie towards a larger scrollTop; the pause after each step leaves time for
    // them to load.
    await page.evaluate(() => void (probe.scroller().scrollTop += 1500));
    await page.waitForTimeout(100);
  }
}
