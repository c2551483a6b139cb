/*
 * Times how long a tap takes to paint the next screen. Each run opens a new page for each walk,
 * whose taps lead on from one another: the settings row is looked for only after the profile's
 * tab. Times are gathered by the tap's name, and the median of three runs is held against 200 ms.
 */
import type { Locator, Page } from '@playwright/test';
import {
  type Figure,
  inMs,
  median,
  OWNER,
  rest,
  RIDER,
  shownAt,
  slowDown,
  type Stage,
} from './stage';

const RUNS = 3;

/** `shows` is a text of the next screen. */
type Tap = [name: string, target: (page: Page) => Locator, shows: string];

const tab = (name: string, shows: string): Tap => [
  `the tab "${name}"`,
  (page) => page.getByRole('tab', { name }),
  shows,
];
const row = (name: string, shows: string): Tap => [
  `"${name}"`,
  (page) => page.getByRole('button', { name }).first(),
  shows,
];

/** Each screen opens for the first time, which costs the most. */
const WALKS = [
  {
    number: RIDER,
    from: ['/home', 'Ваш байк'],
    taps: [
      tab('Бронь', 'Завершённые и отменённые'),
      tab('Бонусы', '4-я неделя подряд'),
      tab('Кошелёк', 'Наличными'),
      tab('Профиль', 'Личные данные'),
      row('Настройки', 'Документы'),
    ],
  },
  {
    number: OWNER,
    from: ['/orders', 'Взял в работу'],
    taps: [
      tab('Клиенты', 'Все'),
      tab('SOS', 'Решённые'),
      tab('Мастерская', 'График мастерской'),
      tab('Ещё', 'Сводка'),
    ],
  },
] as const;

export async function taps(stage: Stage): Promise<Figure[]> {
  const times = new Map<string, number[]>();
  for (let run = 0; run < RUNS; run += 1) {
    for (const walk of WALKS) {
      const page = await stage.phone(walk.number);
      await page.goto(walk.from[0]);
      await shownAt(page, walk.from[1]);
      // Comes before the slowdown and the taps, so that fetching code is no part of a tap's time.
      await stage.loadAllCode(page);
      await slowDown(page);
      for (const [name, target, shows] of walk.taps) {
        const ms = await timeOfTap(page, target(page), shows);
        times.set(name, [...(times.get(name) ?? []), ms]);
      }
      await page.close();
    }
  }
  return [...times].map(([name, all]) => inMs(`tap on ${name}`, median(all), 200));
}

async function timeOfTap(page: Page, target: Locator, shows: string) {
  // The tap goes to coordinates, which a later scroll would make stale, so scrolling comes before
  // the box is read.
  await target.scrollIntoViewIfNeeded();
  const { x, y, width, height } = (await target.boundingBox())!;
  await rest(page);
  // The probe has to listen before the finger lifts, hence the 100 ms. They don't count, as the
  // time runs from pointerup.
  const [ms] = await Promise.all([
    page.evaluate((text) => probe.tapUntil(text), shows),
    page.waitForTimeout(100).then(() => page.touchscreen.tap(x + width / 2, y + height / 2)),
  ]);
  return ms;
}
