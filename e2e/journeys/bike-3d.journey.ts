/*
 * Checks the 3D emblem on the welcome screen and the 3D bike in the catalog: when they replace the
 * flat picture, when they stop drawing, and when the picture must stay. The park's switch for 3D
 * is turned on before each test, and one test turns it off again. Most of the checks run on a
 * stopped clock, so time passes only as far as a test moves it, and screenshots can be compared
 * byte for byte.
 */
import type { Page } from '@playwright/test';
import { stopClock } from '../support/clock';
import { fingerOn } from '../support/finger';
import { turnTo } from '../support/foreground';
import { CODE_OF_3D, frameByFrame, inkEdges, watchDrawing } from '../support/frames';
import { holdAnswers } from '../support/hold-answers';
import { button } from '../support/locators';
import { expect, type Park, test } from '../support/park';
import { signedIn } from '../support/sign-in';

const RIDER = '9130000002';
const MESH = '**/bike-u5-q*.bin*';
/**
 * A point in the 360 by 640 window, given in pixels; a different window size would need a
 * different point.
 */
const ON_THE_BIKE = { x: 260, y: 230 };

const viewer = (page: Page) => page.getByTestId('bike-3d');
const still = (page: Page) => viewer(page).locator('img');
const emblem = (page: Page) => page.getByTestId('emblem-3d');
const flatLogo = (page: Page) => page.getByRole('img', { name: 'ТАВО' });

// Few pixels, and time for the software that draws them.
test.use({ viewport: { width: 360, height: 640 }, trace: 'off' });
// Triples the time limit of the tests here.
test.slow();
test.beforeEach(({ park }) => park.control('show3d', { on: true }));

async function switchTo3d(page: Page, park: Park) {
  await signedIn(page, park, RIDER);
  // The wait for the event stream begins together with the navigation, or its response could pass
  // unnoticed. Later changes made by the park are to reach the page through it.
  await Promise.all([page.waitForResponse('**/me/events'), page.goto('/catalog?modelId=u5')]);
  await expect(page.getByText('3D', { exact: true })).toHaveCount(1);
  // Stopped before the switch to 3D, so that a test controls the time from the first frame on.
  await stopClock(page);
  await button(page, '3D').click();
  await expect(page.getByText('Крутите пальцем')).toBeVisible();
}

const bikeAppears = (page: Page) => frameByFrame(page, () => still(page).isHidden());

test('the emblem keeps nobody waiting, and takes the place of the logo', async ({ page, park }) => {
  const isDrawing = await watchDrawing(page);
  // The code of the emblem is asked for but not answered, and the way to the sign-in and back has
  // to work meanwhile.
  const release = await holdAnswers(page, CODE_OF_3D);
  await page.addInitScript(() => localStorage.setItem('tavo.geoAskedOnce', '1'));
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await Promise.all([page.waitForRequest(CODE_OF_3D), page.goto('/')]);
  await button(page, 'Войти').click();
  await button(page, '← Назад').click();
  // Measured while the code is still held, so these are the edges of the flat logo. The emblem
  // must later lie within 4 pixels of them on each side.
  const logoEdges = await inkEdges(emblem(page));
  async function emblemIsInPlace() {
    await expect(emblem(page).locator('canvas')).toBeVisible({ timeout: 60_000 });
    await expect(flatLogo(page)).toBeHidden({ timeout: 60_000 });
    const edges = await inkEdges(emblem(page));
    edges.forEach((edge, i) => expect(Math.abs(edge - logoEdges[i]!)).toBeLessThan(4));
  }
  await release();
  await emblemIsInPlace();

  await stopClock(page);
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await expect.poll(isDrawing).toBe(true);
  await button(page, 'Войти').click();
  // Once the keypad has come up, the emblem behind it must no longer draw.
  await frameByFrame(page, () => button(page, '9').isVisible());
  expect(await isDrawing()).toBe(false);

  await page.emulateMedia({ reducedMotion: 'reduce' });
  // The calls and answers of the sign-in need a running clock again.
  await page.clock.resume();
  for (const digit of RIDER) await button(page, digit).click();
  await button(page, 'Войти звонком').click();
  await expect(page).toHaveURL(/\/call/);
  await park.control('callArrives', { phone: RIDER });
  await page.waitForResponse('**/me/events');
  // Ends the session while the rider is signed in: the emblem must come back, again at the edges
  // of the first logo.
  await park.control('revoke', { phone: RIDER });
  await park.control('event', { phone: RIDER, name: 'order.updated' });
  await emblemIsInPlace();
});

test('with 3D off the logo stays flat, and its code is not fetched', async ({ page, park }) => {
  await park.control('show3d', { on: false });
  const fetched: string[] = [];
  // Listens before the page opens, so that requests of the start are counted too.
  page.on('request', (request) => fetched.push(request.url()));
  await page.goto('/');
  // The question comes well after the screen has faded in.
  await button(page, 'Не сейчас').click();
  await expect(flatLogo(page)).toBeVisible();
  expect(fetched.filter((url) => url.includes('late-code'))).toEqual([]);
});

test('a finger turns the bike, and leaves carousel and form their own drags', async ({
  page,
  park,
}) => {
  const finger = await fingerOn(page);
  const title = page.getByRole('heading', { name: 'ZEVOVO U5', exact: true });
  const release = await holdAnswers(page, MESH);
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await Promise.all([page.waitForRequest(MESH), switchTo3d(page, park)]);
  // Two seconds with the mesh held back: the still must not give way before there is something to
  // draw.
  await page.clock.runFor(2000);
  await expect(still(page)).toBeVisible();
  await release();
  await bikeAppears(page);
  // With reduced motion the bike rests, so two shots a second apart are equal. That makes any
  // later difference the work of the finger.
  const resting = await viewer(page).screenshot();
  await page.clock.fastForward(1000);
  expect(resting.equals(await viewer(page).screenshot())).toBe(true);

  const place = (await title.boundingBox())!;
  // The same sideways drag could move the carousel; the title's unchanged place shows that the
  // bike took it.
  await finger.drag(ON_THE_BIKE, { dx: -200, steps: 2 });
  await page.clock.fastForward(500);
  expect(resting.equals(await viewer(page).screenshot())).toBe(false);
  expect(await title.boundingBox()).toEqual(place);

  // This one starts 80 pixels below the top of the title, off the bike, and so belongs to the
  // carousel.
  await finger.drag({ x: 280, y: place.y + 80 }, { dx: -220 });
  await frameByFrame(page, () => viewer(page).isHidden());

  const fetched: string[] = [];
  page.on('request', (request) => fetched.push(request.url()));
  // Sent straight to the element, without the checks and scrolling of a real click. Coming back
  // must not fetch scripts, meshes or pictures a second time.
  await page.getByText('3D', { exact: true }).dispatchEvent('click');
  await viewer(page).waitFor();
  await bikeAppears(page);
  expect(fetched.filter((url) => /\.(js|bin|png)/.test(url))).toEqual([]);

  // An upward drag on the bike is left to the page: of its 100 pixels, more than 50 must arrive as
  // scrolling.
  await finger.drag(ON_THE_BIKE, { dy: -100 });
  await expect.poll(async () => (await title.boundingBox())!.y).toBeLessThan(place.y - 50);

  await park.control('show3d', { on: false });
  await expect(viewer(page)).toBeHidden();
  await expect(page.getByText('Крутите пальцем')).toBeHidden();
});

test('the bike sleeps after a minute and in the background, and wakes where it was', async ({
  page,
  park,
}) => {
  const isDrawing = await watchDrawing(page);
  const finger = await fingerOn(page);
  await switchTo3d(page, park);
  await bikeAppears(page);
  expect(await isDrawing()).toBe(true);

  // One second past the minute after which drawing stops.
  await page.clock.fastForward(61_000);
  await expect.poll(isDrawing).toBe(false);
  const asleep = await viewer(page).screenshot();
  await finger.down(ON_THE_BIKE);
  await expect.poll(isDrawing).toBe(true);
  // Drawing again, yet with the same picture: waking must not make the bike jump. It changes only
  // when the finger is up and time goes on.
  expect(asleep.equals(await viewer(page).screenshot())).toBe(true);
  await finger.up();
  await page.clock.fastForward(100);
  expect(asleep.equals(await viewer(page).screenshot())).toBe(false);

  await turnTo(page, 'hidden');
  await expect(still(page)).toBeVisible();
  await turnTo(page, 'visible');
  await bikeAppears(page);

  // Takes the graphics context away, as a system short of graphics memory may do. Asking for
  // 'webgl2' again returns the context that the canvas already has.
  await viewer(page)
    .locator('canvas')
    .evaluate((canvas: HTMLCanvasElement) =>
      canvas.getContext('webgl2')!.getExtension('WEBGL_lose_context')!.loseContext(),
    );
  await expect(still(page)).toBeVisible();
});

test('with a mesh cut short, or without its code, the bike stays a still', async ({
  page,
  park,
}) => {
  async function staysStill() {
    await page.clock.runFor(1000);
    await expect(still(page)).toBeVisible();
    await expect(viewer(page).locator('canvas')).toHaveCount(0);
  }
  // Fails once only, so that the second switch to 3D gets the code and goes on to the mesh.
  await page.route(CODE_OF_3D, (route) => route.abort(), { times: 1 });
  await page.route(MESH, async (route) => {
    // A real answer cut in half: of 1000 bytes the first 500 arrive, with a status that reports
    // success.
    const whole = await (await route.fetch()).body();
    await route.fulfill({ body: whole.subarray(0, whole.length / 2) });
  });
  await Promise.all([page.waitForRequest(CODE_OF_3D), switchTo3d(page, park)]);
  await staysStill();

  await button(page, 'Фото').click();
  await Promise.all([page.waitForResponse(MESH), button(page, '3D').click()]);
  await staysStill();
});
