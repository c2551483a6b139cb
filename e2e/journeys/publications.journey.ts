/*
 * Playwright journeys through the staff's content screens, checked by what a rider's home then
 * shows. A manager's page makes a change by hand, and where clients are concerned a second page,
 * opened beforehand as a rider, has to follow without a reload. Both pages share the `park`
 * fixture, through which a test also acts behind the screens: `callAs` sends a request as another
 * person, and `park.control` reads or changes the park's state. Steps within a test build on one
 * another, since titles typed early are what later locators look for.
 */
import type { Page } from '@playwright/test';
import { CONTENT_PATHS } from '@tavo/contract/content';
import { NOTIFICATION_PATHS } from '@tavo/contract/notifications';
import type { Notification } from '@tavo/contract/schemas/notifications';
import { pickPicture } from '../support/gallery';
import { holdAnswers } from '../support/hold-answers';
import { button } from '../support/locators';
import { expect, test } from '../support/park';
import { callAs, openListening, signedIn } from '../support/sign-in';

const RIDER = '9130000002';
const MANAGER = '9130000004';
const OWNER = '9130000005';
const WINTER = 'Как беречь заряд зимой';

/**
 * A string matches any part of the accessible name, in any letter case. A pattern such as
 * `/^Открытие/` ties the match to the start of a label that goes on.
 */
const field = (page: Page, name: string | RegExp) => page.getByRole('textbox', { name });
/**
 * The `^` leaves out the staff's rows, whose names carry a prefix such as `Акция: `. The title
 * goes into the pattern unescaped, so pass none with characters like `?` or `(`.
 */
const story = (page: Page, title: string) =>
  page.getByRole('button', { name: new RegExp(`^${title}`) });
const homeCard = (page: Page) => page.getByLabel('На главной у клиентов');

/**
 * The first press is looked for inside the home card, the confirmation in the whole page. It
 * removes whatever the card shows at that moment, so callers wait for the expected title first.
 */
async function removeFromHome(page: Page) {
  await button(homeCard(page), 'Удалить').click();
  await button(page, 'Да, удалить').click();
}

test('an offer reaches the rider, leaves and comes back, with one notification', async ({
  page,
  otherPage: rider,
  park,
}) => {
  const title = 'Неделя дешевле';
  await openListening(rider, park, RIDER, '/home');
  await openListening(page, park, MANAGER, '/staff-content');
  await button(page, 'Новая публикация').click();
  await page.getByRole('radio', { name: 'Акция' }).click();
  await pickPicture(button(page, 'Выберите файл'));
  await field(page, 'Заголовок').fill(title);
  await field(page, 'Цена была').fill('4300');
  await field(page, 'Цена стала').fill('3900');
  await page.getByRole('checkbox', { name: 'Уведомить клиентов' }).click();
  await button(page, 'Опубликовать').click();
  await expect(page).toHaveURL('/staff-content');

  await story(rider, title).click();
  await expect(rider.getByText('4 300 ₽ → 3 900 ₽ за неделю')).toBeVisible();
  // The wait starts before the press, or a quick answer could be missed. It is awaited before
  // leaving, so that the press is counted by the time the manager opens the offer and reads one
  // view and one press.
  const tapped = rider.waitForResponse('**/cta');
  await button(rider, 'Выбрать байк').click();
  await tapped;
  await button(rider, 'Назад').click();
  await button(page, `Акция: ${title}`).click();
  await expect(page.getByText('Просмотров: 1 · нажатий: 1')).toBeVisible();

  await button(page, 'Снять с показа').click();
  await button(page, 'Снять').click();
  // Seeing another story first proves that the rider's list is drawn. `toBeHidden` alone would
  // also pass on an empty screen.
  await expect(story(rider, WINTER)).toBeVisible();
  await expect(story(rider, title)).toBeHidden();
  await button(page, 'Сняты').click();
  // The list may hold several removed items, hence `first()`. The same name is used without it
  // below, where Playwright's strict mode demands a single match.
  await button(page, 'Вернуть в показ').first().click();
  await page.getByRole('radio', { name: 'До даты' }).click();
  // Choosing an end date without picking a day keeps the button disabled. Once 13 March is picked,
  // the item is shown through that day, up to 23:59.
  await expect(button(page, 'Вернуть в показ')).toBeDisabled();
  await button(page, 'пт, 13 мар').click();
  await button(page, 'Вернуть в показ').click();
  await expect(story(rider, title)).toBeVisible();
  await button(page, 'В показе').click();
  await expect(page.getByText('в показе · до 13 марта, 23:59')).toBeVisible();

  // Read after the offer has been published, taken down and restored. A second notification on its
  // return would make the length 2.
  const { items } = await callAs(park, RIDER, NOTIFICATION_PATHS.feed);
  expect(items.filter((item: Notification) => item.title === title)).toHaveLength(1);
});

test('a banner is published without a photo, and removed from its row', async ({
  page,
  otherPage: rider,
  park,
}) => {
  const banner = rider.getByText('Откроемся в понедельник');
  await openListening(rider, park, RIDER, '/home');
  await openListening(page, park, MANAGER, '/staff-content');
  await button(page, 'Новая публикация').click();
  await page.getByRole('radio', { name: 'Баннер' }).click();
  await field(page, 'Заголовок').fill('Пункт закрыт');
  // A title alone is not enough for a banner, and the text below completes it. No picture is
  // picked anywhere in this test.
  await expect(button(page, 'Опубликовать')).toBeDisabled();
  await field(page, 'Текст').fill('Откроемся в понедельник');
  await button(page, 'Опубликовать').click();
  await expect(banner).toBeVisible();

  // `..` steps up to the parent element, so the question and its confirmation are both looked for
  // within this one row. The row is found through its own button, so it counts as hidden once that
  // button is gone.
  const row = button(page, 'Баннер: Пункт закрыт').locator('..');
  await button(row, 'Удалить').click();
  await button(row, 'Да, удалить').click();
  await expect(row).toBeHidden();
  await expect(banner).toBeHidden();
  // Another text of the home is still there, so the banner is missing from a drawn screen and not
  // from a blank one.
  await expect(rider.getByText('Байки готовы к выдаче')).toBeVisible();
});

test('an item that somebody else removed turns its editor into the restore view', async ({
  page,
  park,
}) => {
  const id = (await park.control('publications'))[WINTER]!;
  await signedIn(page, park, MANAGER);
  // Its news would take the question away before the press.
  await page.route('**/admin/events', (route) => route.abort());
  // Opened after the route above is in place, so the page's first attempt to listen for events is
  // already aborted.
  await page.goto(`/staff-content-edit?id=${id}`);
  await button(page, 'Снять с показа').click();
  // The owner removes the item between the manager's question and the answer to it, so the next
  // press meets an item that is already down.
  await callAs(park, OWNER, CONTENT_PATHS.remove(id), {});
  await button(page, 'Снять').click();
  await expect(page.getByText('Публикация уже снята — экран обновлён')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
  await button(page, 'Вернуть в показ').click();
  await expect(page.getByText('Публикация снова в показе')).toBeVisible();
});

test('a save that ends after the user has left closes no other screen', async ({ page, park }) => {
  await signedIn(page, park, MANAGER);
  await page.goto('/staff-content');
  await button(page, `История: ${WINTER}`).click();
  await field(page, 'Заголовок').fill('Заряд зимой');
  // Set up once the editor is open and filled in. The save then leaves the page, but its answer
  // waits until `release` is called.
  const release = await holdAnswers(page, '**/admin/content/*');
  const sent = page.waitForRequest((request) => request.method() === 'PATCH');
  await button(page, 'Сохранить').click();
  // `toEqual` on the body proves that the changed title is sent alone, without the fields that
  // were left as they were.
  expect((await sent).postDataJSON()).toEqual({ title: 'Заряд зимой' });
  await button(page, 'Назад').click();
  await expect(page).toHaveURL('/staff-content');
  // The answer arrives while the list is showing. If the end of a save closed the current screen,
  // the list and its renamed row would not be there for the press below.
  await release();
  await expect(page.getByText('Сохранено — клиенты увидят')).toBeVisible();
  await button(page, 'История: Заряд зимой').click();
  await expect(field(page, 'Заголовок')).toHaveValue('Заряд зимой');
});

test('the removal question closes when another story takes the place', async ({ page, park }) => {
  await openListening(page, park, MANAGER, '/staff-content');
  await button(homeCard(page), 'Удалить').click();
  await expect(button(page, 'Да, удалить')).toBeVisible();
  // The new story takes the card while the question is open. A question that stayed would now
  // stand over a different story than the one it was asked about.
  const id = await park.control('publish', { title: 'Свежая', photo: 'side' });
  await expect(homeCard(page)).toContainText('Свежая');
  await expect(button(page, 'Да, удалить')).toBeHidden();
  await park.control('unpublish', { id });
  await expect(homeCard(page)).toContainText('U3 pro по цене зимы');
  // Checked again after the second swap: the question must not come back when the fresh story
  // leaves the card.
  await expect(button(page, 'Да, удалить')).toBeHidden();
});

test('a built-in story is reworded, hidden, brought back and reset', async ({
  page,
  otherPage: rider,
  park,
}) => {
  const [shipped, reworded] = ['Приведи друга 1000', 'Зови своих'];
  await openListening(rider, park, RIDER, '/home');
  await openListening(page, park, MANAGER, '/staff-content');
  await story(page, shipped).click();
  await button(homeCard(page), 'Изменить').click();
  await field(page, 'Заголовок').fill(reworded);
  await button(page, 'Сохранить').click();
  await expect(story(rider, reworded)).toBeVisible();

  // The card must already carry the new title, as `removeFromHome` acts on whatever is in it.
  await expect(homeCard(page)).toContainText(reworded);
  await removeFromHome(page);
  await expect(story(rider, reworded)).toBeHidden();
  await button(page, 'Вернуть').click();
  await expect(story(rider, reworded)).toBeVisible();

  await story(page, reworded).click();
  await button(homeCard(page), 'Изменить').click();
  await button(page, 'Вернуть как было').click();
  await expect(story(rider, shipped)).toBeVisible();
});

test.describe('from New York', () => {
  // The opening time belongs to the park, not to the browser. In June, 10:00 in Novosibirsk
  // (UTC+7) is 23:00 of the day before in New York (UTC-4), so a conversion to local time would
  // show up in the checks below.
  test.use({ timezoneId: 'America/New_York' });

  test('news of a move go from draft through preview to the rider', async ({
    page,
    otherPage: rider,
    park,
  }) => {
    const title = 'Новость о переезде';
    const refused: string[] = [];
    // Collects the address of every answer with status 400 or above on the manager's page. It is
    // attached before the page opens, and the list has to be empty at the end.
    page.on('response', (answer) => answer.status() >= 400 && refused.push(answer.url()));
    await openListening(rider, park, RIDER, '/home');
    await openListening(page, park, MANAGER, '/staff-content');
    await button(page, title).click();
    await field(page, /^Открытие/).fill('2026-06-01 10:00');
    await pickPicture(button(page, 'Выбрать фото'));
    await expect(page.locator('img[src^="data:image/jpeg"]')).toBeVisible();
    await button(page, 'Сохранить').click();
    await expect(page.getByText('Черновик сохранён')).toBeVisible();

    await button(page, 'Черновики').click();
    await button(page, `История: ${title}`).click();
    await expect(field(page, /^Открытие/)).toHaveValue('2026-06-01 10:00');
    await button(page, 'Предпросмотр').click();
    // The preview opens with the address still blank and says so, whereas switching the show on
    // below blocks saving until the gaps are filled.
    await expect(page.getByText('Адрес пока не заполнен')).toBeVisible();
    await button(page.getByRole('dialog'), 'Закрыть').first().click();
    await page.getByRole('checkbox', { name: 'Включить показ' }).click();
    await expect(button(page, 'Сохранить')).toBeDisabled();
    await field(page, 'Новый адрес').fill('улица Фрунзе, 80');
    await field(page, 'Часы работы').fill('С 10 до 20');
    await button(page, 'Сохранить').click();

    // Nothing is pressed on the rider's page: the dialog has to open there by itself.
    const news = rider.getByRole('dialog', { name: title });
    await expect(news.getByText('2026-06-01 10:00 (НСК)')).toBeVisible();
    await expect(news.locator('img[src^="data:image/jpeg"]')).toBeVisible();

    // The manager's page shows a dialog too, which is closed before the list beneath is checked.
    await button(page.getByRole('dialog'), 'Закрыть').first().click();
    await expect(page).toHaveURL('/staff-content');
    await expect(homeCard(page).locator('img[src^="data:image/jpeg"]')).toBeVisible();
    expect(refused).toEqual([]);
  });
});
