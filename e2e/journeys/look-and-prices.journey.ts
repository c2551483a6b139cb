/*
 * Changes pictures, prices and links on the staff's screens and checks what riders then see. Every
 * test starts with the manager signed in on `page` and a newcomer known to the park; the rider's
 * side runs on `otherPage`. Several tests hold an answer back with `holdAnswers` or collect what
 * was sent with `postedTo`; both are set up before the press that they are about. Results are read
 * in up to three places: on the staff's screen, in the park's own record, and on the rider's
 * screen.
 */
import { FINANCE_PATHS } from '@tavo/contract/finance';
import { LOOK_PATHS } from '@tavo/contract/look';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { pickTomorrowAtNoon } from '../support/booking';
import { pickPicture } from '../support/gallery';
import { holdAnswers } from '../support/hold-answers';
import { button } from '../support/locators';
import { expect, test } from '../support/park';
import { postedTo } from '../support/requests';
import { callAs, openListening, signedIn } from '../support/sign-in';

const MANAGER = '9130000004';
const U5_RIDER = '9130000002';
const NEWCOMER = '9130001001';
const EARLIER = '9130001002';

// Signing in opens no screen of the staff's yet: the tests go to theirs themselves, after they
// have set up what they listen for.
test.beforeEach(async ({ page, park }) => {
  await park.control('newRider', { phone: NEWCOMER, name: 'Смирнова Ольга' });
  await signedIn(page, park, MANAGER);
});

test('a cutout that arrives during another save undoes nothing, and stays transparent', async ({
  page,
  otherPage: rider,
  park,
}) => {
  await page.goto('/more');
  await button(page, 'Картинки').click();
  await page.getByRole('radio', { name: 'Выбор байка' }).click();
  const card = page.getByLabel('ZEVOVO U5 45ah');
  const uploads: string[] = [];
  // Counted when a request has finished, not when it starts, so a held upload adds nothing until
  // its answer is let go.
  page.on(
    'requestfinished',
    (request) => request.url().endsWith('/admin/media') && uploads.push(request.url()),
  );
  // Upload and save are held apart to force the order: the switch is pressed during the upload,
  // the upload then ends while the switch's save is still unanswered, and that save is answered
  // last. An answer that put back an older state would lose the picture or the switch.
  const releaseUpload = await holdAnswers(page, '**/admin/media');
  const releaseSave = await holdAnswers(page, `**${LOOK_PATHS.bike}`);
  await pickPicture(button(card, 'Выберите файл'));
  await expect(card.getByText('Загружаем фото…')).toBeVisible();
  await button(card, 'Скрыть встроенное фото').click();
  await releaseUpload();
  // One picked picture makes two uploads here, and both have to be through before the save is let
  // go.
  await expect.poll(() => uploads.length).toBe(2);
  await releaseSave();
  await expect(card).toContainText('Своих фото: 1 из 6');
  const { mediaIds, hideBuiltIn } = (await callAs(park, MANAGER, LOOK_PATHS.admin)).pickerBikes[
    'u5-45'
  ];
  // Together with the single picture counted above, this shows that neither of the two saves has
  // overwritten the other.
  expect(hideBuiltIn).toBe(true);

  await signedIn(rider, park, NEWCOMER);
  await rider.goto('/catalog?modelId=u5');
  const photo = rider.locator(`img[src$="${mediaIds[0]}"]`).first();
  await expect(photo).toBeInViewport();
  // Draws the picture onto 9 × 9 pixels and reads the alpha, the fourth byte of a pixel, at (0, 0)
  // and at (4, 4): the corner and the middle. 0 and 255 mean a clear corner and a solid middle; a
  // picture that had lost its transparency on the way would give 255 in the corner too.
  const alphas = await photo.evaluate(async (image: HTMLImageElement) => {
    await image.decode();
    const context = new OffscreenCanvas(9, 9).getContext('2d')!;
    context.drawImage(image, 0, 0, 9, 9);
    return [0, 4].map((at) => context.getImageData(at, at, 1, 1).data[3]);
  });
  expect(alphas).toEqual([0, 255]);
});

test("the 3D switch and a photo of the park's own change the bike on a rider's home", async ({
  page,
  otherPage: rider,
  park,
}) => {
  // The rider's home is open before anything is changed and isn't loaded again, so each change
  // below has to reach it live.
  await openListening(rider, park, U5_RIDER, '/home');
  // Whether it is there, not what it draws: that is slow here.
  await rider.route('**/bike-u5-q*.bin*', (route) => route.abort());
  const turning = rider.getByTestId('bike-3d');
  await page.goto('/staff-look');
  await page.getByRole('radio', { name: '3D включён' }).click();
  await expect(page.getByText('3D включён у всех')).toBeVisible();
  await expect(turning).toBeVisible();

  const card = page.getByLabel('ZEVOVO U5 45ah');
  await pickPicture(button(card, 'Выберите файл'));
  await expect(card).toContainText('Заменить фото');
  const { mediaId } = (await callAs(park, MANAGER, LOOK_PATHS.admin)).homeBikes['u5-45'];
  // The park's own photo takes the place of the 3D bike even though 3D is still on, and the bike
  // is back once the photo is removed.
  await expect(rider.locator(`img[src$="${mediaId}"]`)).toBeVisible();
  await expect(turning).toBeHidden();

  await button(card, 'Убрать своё фото').click();
  // The screen saves one thing at a time.
  await expect(button(card, 'Убрать своё фото')).toBeHidden();
  await expect(turning).toBeVisible();
  await page.getByRole('radio', { name: '3D выключен' }).click();
  await expect(page.getByText(/^3D выключен везде/)).toBeVisible();
  await expect(turning).toBeHidden();

  // A toast that takes another's place comes into sight as well.
  await page.getByRole('radio', { name: '3D включён' }).click();
  // The opacity is read from the parent of the text.
  const toast = page.getByText('3D включён у всех').locator('..');
  await expect(toast).toHaveCSS('opacity', '1');
});

test('a new price is for new bookings, and a line switched on is on offer', async ({
  page,
  otherPage: rider,
  park,
}) => {
  await park.control('newRider', { phone: EARLIER, name: 'Петрова Анна' });
  await callAs(park, EARLIER, ORDER_PATHS.mine, U5_BOOKING);
  // Kept to be compared at the end: after the price has changed, the earlier order has to be the
  // same in every field.
  const earlierOrders = await callAs(park, EARLIER, ORDER_PATHS.mine);
  // Collects from before the first press, so the exact comparison below also proves that the price
  // with kopecks was never sent.
  const saves = postedTo(page, FINANCE_PATHS.prices);
  await page.goto('/staff-prices');
  const week = page.getByLabel('ZEVOVO U5 45ah, Неделя');
  await week.fill('5200,5');
  await button(page, 'Сохранить').click();
  await expect(page.getByText('Только целые рубли, без копеек')).toBeInViewport();

  await week.fill('5200');
  const release = await holdAnswers(page, `**${FINANCE_PATHS.prices}`);
  await button(page, 'Сохранить').click();
  const month = page.getByLabel('ZEVOVO U5 45ah, Месяц');
  // Typed while the save of the week is still unanswered. The answer mustn't wipe the field, and
  // the month mustn't slip into what was sent.
  await month.fill('17900');
  await release();
  await expect(page.getByText('по прайсу 4 800 ₽')).toBeVisible();
  await expect(month).toHaveValue('17900');
  // 5 200 ₽ go out as 520 000 kopecks, under the one key that was changed.
  expect(saves).toEqual([{ prices: { 'rent:u5-45:week': 520_000 } }]);

  const u9 = page.getByRole('switch', { name: 'ZEVOVO U9 52ah' });
  // No `times` is given, and the fault is met once: the first press fails and puts the switch
  // back, the second goes through.
  await park.control('fault', { method: 'PATCH', path: '/admin/prices/lines/u9', kind: 'error' });
  await u9.click();
  await expect(page.getByRole('alert')).toBeInViewport();
  await expect(u9).not.toBeChecked();
  await u9.click();
  await expect(u9).toBeChecked();

  await signedIn(rider, park, NEWCOMER);
  await rider.goto('/catalog?modelId=u5');
  await pickTomorrowAtNoon(rider);
  // The parent is read because label and sum are separate texts within it. `\s` also fits a
  // non-breaking space.
  await expect(rider.getByText('Итого при получении').locator('..')).toHaveText(/6\s700\s₽/);
  await rider.goto('/catalog?modelId=u9');
  await expect(rider.getByText('Новинка')).toBeInViewport();
  expect(await callAs(park, EARLIER, ORDER_PATHS.mine)).toEqual(earlierOrders);
});

test("one wrong link blocks the save; a short one reaches the rider's profile whole", async ({
  page,
  otherPage: rider,
  park,
}) => {
  await openListening(rider, park, NEWCOMER, '/profile');
  const saves = postedTo(page, LOOK_PATHS.social);
  await page.goto('/staff-socials');
  await page.getByLabel('Telegram').fill('t.me/tavo_city');
  await page.getByLabel('Instagram').fill('example.com/tavo');
  await button(page, 'Сохранить').click();
  await expect(page.getByText(/^Нужна ссылка на/)).toHaveText(/Instagram/);
  await expect(page.getByText(/^Нужна ссылка на/)).toBeInViewport();
  // The link for Telegram was fine, yet it wasn't sent either: the form is saved whole or not at
  // all.
  expect(saves).toEqual([]);

  // Waits for an answer that already holds the new link; an earlier load of the same address
  // doesn't count. It is set up before the save, or the reload could be over by then.
  const reloaded = rider.waitForResponse(
    async (answer) =>
      answer.url().endsWith(LOOK_PATHS.public) && (await answer.text()).includes('tavo_city'),
  );
  await button(page, 'Стереть').first().click();
  await button(page, 'Сохранить').click();
  await expect(page).toHaveURL('/more');
  await reloaded;
  // Routed on the context because the link opens in a popup, which a route on the rider's page
  // wouldn't cover. The empty answer keeps the test off the network.
  await rider.context().route('https://t.me/**', (route) => route.fulfill({ body: '' }));
  const opened = rider.waitForEvent('popup');
  await rider.getByLabel('Telegram').click();
  await expect(await opened).toHaveURL('https://t.me/tavo_city');
});
