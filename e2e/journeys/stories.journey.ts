/*
 * Plays the stories on the home screen and checks what moves them on, what marks them as seen and
 * what closes the player. Timing tests stop the page's clock and advance it by hand, so progress
 * can be compared as exact percentages. The ids from the park's publications, keyed by title,
 * serve both to check the reported views and clicks and to remove a story while it plays. Every
 * test starts signed in as the same rider, with six stories in a fixed order: two with plain
 * titles, the bonuses one, then three built-in ones.
 */
import type { Page } from '@playwright/test';
import { CONTENT_PATHS } from '@tavo/contract/content';
import { stopClock } from '../support/clock';
import { fingerOn } from '../support/finger';
import { turnTo } from '../support/foreground';
import { button } from '../support/locators';
import { expect, test } from '../support/park';
import { signedIn } from '../support/sign-in';

const RIDER = '9130000002';
const OFFER = 'U3 pro по цене зимы';
const WINTER = 'Как беречь заряд зимой';
const BONUSES = /^Зовите друзей/;
const BUILT_IN = [/^На 4 неделю/, /^Приведи друга/, /^Первая аренда/];

const playing = (page: Page, name: string | RegExp) =>
  expect(page.getByRole('heading', { name })).toBeVisible();
const bars = (page: Page) => page.getByTestId('story-progress');
/**
 * parseInt drops the unit and any fraction, so a width of "98.4%" reads as 98.
 */
const percents = (page: Page) =>
  bars(page).evaluateAll((fills) => fills.map((fill) => parseInt(fill.style.width)));
/** Its name also tells whether it is new. */
const story = (page: Page, title: string) => button(page, new RegExp(`^${title}`));
/**
 * The mark for a new story is part of the button's accessible name but not of its text, which is
 * why the tests can compare the text with bare titles.
 */
const unseen = (page: Page) => button(page, / — новое$/);

/** The ids that the page has reported by this call. */
function beacons(page: Page, kind: 'view' | 'cta') {
  const ids: string[] = [];
  // The returned array keeps filling as requests go out, so call this before the action under test
  // and read the array afterwards. A URL ending in /content/abc/view adds "abc"; one that doesn't
  // match yields no id and is skipped.
  page.on('request', (request) => {
    const [, id] = new RegExp(`/content/([^/]+)/${kind}$`).exec(request.url()) ?? [];
    if (id) ids.push(id);
  });
  return ids;
}

async function openWithClockStopped(page: Page, name: string) {
  // The button has to appear while time still runs. The clock stops before the click, so the story
  // begins with no time elapsed and moves only with runFor.
  await story(page, name).waitFor();
  await stopClock(page);
  await story(page, name).click();
  await playing(page, name);
}

test.beforeEach(({ page, park }) => signedIn(page, park, RIDER));

test('stories play, obey the finger, and only the shown ones count as seen', async ({
  page,
  park,
}) => {
  const ids = await park.control('publications');
  const views = beacons(page, 'view');
  const finger = await fingerOn(page);
  const left = { x: 60, y: 300 };
  await page.goto('/');
  await expect(unseen(page)).toHaveText([OFFER, WINTER, BONUSES, ...BUILT_IN]);
  await openWithClockStopped(page, OFFER);

  // A story lasts 5000 ms, so 4900 ms fills 98%. Another 1100 ms ends it and leaves the next one
  // 1000 ms in, at 20%.
  await page.clock.runFor(4900);
  await expect.poll(() => percents(page)).toEqual([98, 0, 0, 0, 0, 0]);
  await page.clock.runFor(1100);
  await playing(page, WINTER);

  // Neither the 2000 ms under a finger nor the 20 seconds in the background count. A cancelled
  // touch neither turns the story nor leaves it paused. Only the last 1000 ms adds to the earlier
  // 1000, giving 2000 of 5000, or 40%.
  await finger.down({ x: 300, y: 300 });
  await page.clock.runFor(2000);
  await finger.up();
  await turnTo(page, 'hidden');
  await page.clock.runFor(20_000);
  await turnTo(page, 'visible');
  await finger.down({ x: 300, y: 300 });
  await finger.cancel();
  await page.clock.runFor(1000);
  await expect.poll(() => percents(page)).toEqual([100, 40, 0, 0, 0, 0]);

  // Two seconds into a story, a tap on the left restarts it. The next tap comes after only 900 ms
  // and goes back to the previous story instead.
  await page.touchscreen.tap(left.x, left.y);
  await expect.poll(() => percents(page)).toEqual([100, 0, 0, 0, 0, 0]);
  await page.clock.runFor(900);
  await page.touchscreen.tap(left.x, left.y);
  await playing(page, OFFER);

  await page.clock.resume();
  await finger.drag({ x: 200, y: 300 }, { dy: 100 });
  await expect(page).toHaveURL('/home');
  await expect(unseen(page)).toHaveText([BONUSES, ...BUILT_IN]);

  // A built-in story loses its new mark when opened, but no view is reported for it: the list
  // below holds just the two published ones.
  await button(page, BUILT_IN[0]!).click();
  await button(page, 'Закрыть истории').click();
  await expect(unseen(page)).toHaveText([BONUSES, ...BUILT_IN.slice(1)]);
  expect(views).toEqual([ids[OFFER], ids[WINTER]]);

  // The published stories stay seen after the reload, while the built-in one is new again, so its
  // mark lasts only as long as the page.
  await page.reload();
  await expect(unseen(page)).toHaveText([BONUSES, ...BUILT_IN]);
});

test("a story's button opens its screen in the player's place", async ({ page, park }) => {
  const clicks = beacons(page, 'cta');
  const player = button(page, 'Закрыть истории');
  await page.goto('/');
  await story(page, OFFER).click();
  await expect(page.getByText('4 300 ₽ → 3 900 ₽ за неделю')).toBeVisible();
  await button(page, 'Выбрать байк').click();
  await expect(page).toHaveURL('/catalog');
  // Back leads to the home screen and not to the player, because the catalog took the player's
  // place in the history.
  await button(page, 'Назад').click();
  await expect(page).toHaveURL('/home');
  await expect(player).toBeHidden();
  expect(clicks).toEqual([(await park.control('publications'))[OFFER]]);

  await button(page, BONUSES).click();
  await button(page, 'Открыть бонусы').click();
  await expect(page).toHaveURL('/bonuses');
  // getByRole skips elements hidden from accessibility by default; includeHidden finds the tab
  // even if the open screen hides it.
  const tab = page.getByRole('tab', { name: 'Бонусы', includeHidden: true });
  await expect(tab).toHaveAttribute('aria-selected', 'true');
});

test('stories that the park removes leave a running player', async ({ page, park }) => {
  const ids = await park.control('publications');
  const stream = page.waitForResponse('**/me/events');
  await page.goto('/');
  // The removals below must reach a page that is already connected, so wait for its stream first.
  await stream;
  await openWithClockStopped(page, WINTER);
  // This story stands before the one playing. Its bar goes, leaving five, and the current story
  // plays on.
  await park.control('unpublish', { id: ids[OFFER]! });
  await expect(bars(page)).toHaveCount(5);
  await playing(page, WINTER);

  // Removing the story being played closes the whole player, though four others remain.
  await park.control('unpublish', { id: ids[WINTER]! });
  await expect(bars(page)).toHaveCount(0);
  await page.clock.resume();
  await expect(page).toHaveURL('/home');
});

test('a link plays its story, or says why it cannot', async ({ page, park }) => {
  const ids = await park.control('publications');
  // Repeated failures keep the error on screen until the faults are cleared, so the recovery comes
  // from the retry button.
  await park.control('fault', { method: 'GET', path: CONTENT_PATHS.live, kind: 'error', times: 9 });
  await page.goto(`/story?contentId=${ids[WINTER]}`);
  await expect(page.getByText('Не удалось обновить истории')).toBeVisible();
  await park.control('clearFaults');
  await button(page, 'Повторить').click();
  await playing(page, WINTER);
  // Five stories of 5000 ms: enough for this one and the four after it in the row.
  await page.clock.runFor(25_000);
  await expect(page).toHaveURL('/home');

  await park.control('unpublish', { id: ids[WINTER]! });
  await page.goto(`/story?contentId=${ids[WINTER]}`);
  await expect(page.getByText('Публикация больше не показывается')).toBeVisible();
  await button(page, 'Закрыть').click();
  await expect(page).toHaveURL('/home');
});
