/*
 * Drives the staff's broadcast form, the lists of sent, scheduled and cancelled broadcasts, the
 * reply templates and the quiet hours through the browser. A manager is signed in before the
 * tests; a rider or the owner joins on a second page or by direct calls to the park. A broadcast
 * is made in two steps, write and then send, and between them a test chooses the audience, the
 * time or the repeats. Slow, lost and refused answers come from intercepted requests, and hours
 * pass by travel.
 */
import type { Page } from '@playwright/test';
import { BROADCAST_PATHS } from '@tavo/contract/broadcasts';
import { HOUR_MS } from '@tavo/domain/park-time';
import { holdAnswers } from '../support/hold-answers';
import { button, radio } from '../support/locators';
import { expect, test, travel, WEDNESDAY_MORNING } from '../support/park';
import { callAs, signedIn } from '../support/sign-in';

const MANAGER = '9130000004';
const OWNER = '9130000005';
/** Has not consented to advertising. */
const LEBEDEVA = '9130000013';
const TITLE = 'Метель вечером';

test.beforeEach(({ page, park }) => signedIn(page, park, MANAGER));

/**
 * Loads the form afresh and fills it in as a service message, but does not send it, so that the
 * caller can still change audience and time.
 */
async function write(page: Page) {
  await page.goto('/staff-broadcasts');
  await page.getByLabel('Заголовок').fill(TITLE);
  await page.getByLabel('Текст уведомления').fill('Заканчивайте смену пораньше');
  await radio(page, 'Служебное').click();
}

/**
 * The confirmation is double-clicked on purpose: an impatient second click must not make a second
 * broadcast, which the tests that count rows would notice.
 */
async function send(page: Page) {
  await button(page, 'Отправить').click();
  await button(page.getByRole('dialog'), 'Отправить').dblclick();
}

test('a message reaches the chosen riders once, and its row counts who read it', async ({
  page,
  otherPage: rider,
  park,
}) => {
  await signedIn(rider, park, LEBEDEVA);
  // The rider's page is open before the sending and is not reloaded later, so the new notification
  // has to reach it by itself.
  await rider.goto('/rent');
  await expect(button(rider, 'Уведомления')).toBeVisible();

  await write(page);
  await radio(page, 'Выбрать клиентов').click();
  const search = page.getByLabel('Имя или номер клиента');
  await search.fill('щщщ');
  await expect(page.getByText('Никого не нашлось')).toBeVisible();
  // With the next answer held back, the empty-result text must go as soon as the query changes,
  // not when the new result arrives. The hold has to be in place before the field is filled.
  const release = await holdAnswers(page, '**/admin/clients?*');
  await search.fill('орлов макс');
  await expect(page.getByText('Никого не нашлось')).toBeHidden();
  await release();
  await button(page, 'Орлов Максим Игоревич').click();
  await search.fill(LEBEDEVA);
  await button(page, 'Лебедева Ирина Сергеевна').click();
  // One of the two chosen riders has not consented to advertising, so the count falls from 2 to 1,
  // and returns to 2 for a service message.
  await radio(page, 'Реклама, акция').click();
  await expect(page.getByText('Получат: 1 ·')).toBeVisible();
  await radio(page, 'Служебное').click();
  await expect(page.getByText('Получат: 2 ·')).toBeVisible();

  await send(page);
  await expect(page.getByText('Отправлено: 2 получателя.')).toBeVisible();
  await expect(page.getByLabel('Заголовок')).toHaveValue('');
  await expect(page.getByText('Получат:')).toBeHidden();

  await button(rider, 'Уведомления: 1 новое').click();
  // The wait starts before the click, or a quick answer could be missed. The manager's row is
  // opened after that answer, when the park already counts one reader of two.
  const read = rider.waitForResponse((answer) => /notifications\/.*read/.test(answer.url()));
  await rider.getByText(TITLE).click();
  await read;
  await button(page, TITLE).click();
  await expect(page.getByText('Доставлено: 2 · прочитали: 1')).toBeVisible();
});

test('a slow count of an earlier audience does not replace the newer one', async ({ page }) => {
  // A placeholder until the promise is made: its executor runs at once, so release is the real
  // resolve before a request can wait on it.
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  await page.route(`**${BROADCAST_PATHS.preview}`, async (route) => {
    if (route.request().postDataJSON().audience === 'all') await released;
    await route.continue();
  });
  // Set up before write, because the form asks for its first count while it is being filled in.
  const asked = page.waitForRequest(`**${BROADCAST_PATHS.preview}`);
  await write(page);
  const slow = await asked;
  await radio(page, 'Не подтверждены').click();
  const count = page.getByText('Получат:');
  // Read while the count for the whole audience is still held, so this text can come only from the
  // newer choice.
  const newer = await count.innerText();

  release();
  const { recipients } = await (await slow.response())?.json();
  // The two counts must differ, or the last check would pass even if the old one had taken over.
  // The space after the number keeps 1 from matching the start of 12.
  expect(newer).not.toContain(`Получат: ${recipients} `);
  // Gives the late answer a second of page time to do its harm before the text is compared.
  await page.clock.runFor(1000);
  await expect(count).toHaveText(newer);
});

test('a series goes out by the clock until it is stopped', async ({ page, park, context }) => {
  await write(page);
  await button(page, '3 раза').click();
  await button(page, 'Каждый час').click();
  await send(page);
  // Finds rows that state both a number of recipients and their place in the series, on the day
  // the test starts.
  const gone = page.getByText(/получател.* · повтор \d из 3/).filter({ hasText: '11.03' });
  await expect(gone).toHaveCount(1);

  // An hour and a half in, the sendings at 0 and 1 hour have gone and the one due at 2 hours has
  // not, which is why stopping cancels exactly one.
  await travel(park, context, WEDNESDAY_MORNING + 1.5 * HOUR_MS);
  await expect(gone).toHaveCount(2);
  await button(page, TITLE).first().click();
  await button(page, 'Остановить повторы').click();
  await expect(page.getByText('Отменено повторов: 1')).toBeVisible();

  // Three hours in, the third sending would have been due, so a count still at two shows that the
  // stop held.
  await travel(park, context, WEDNESDAY_MORNING + 3 * HOUR_MS);
  await button(page, 'Ушли').click();
  await expect(gone).toHaveCount(2);
});

test('a sending whose answer is lost counts as sent once the list has it', async ({ page }) => {
  await write(page);
  // The list is on screen before the sending, so its first load cannot be what brings the new row.
  await expect(button(page, 'Сезон открыт')).toBeVisible();
  await page.route(`**${BROADCAST_PATHS.list}`, async (route) => {
    if (route.request().method() !== 'POST') return route.continue();
    // The request really is carried out by the park; the page alone is told of a failure.
    await route.fetch();
    return route.fulfill({ status: 502 });
  });
  // A later one: no event of the stream tells of it.
  await radio(page, 'Через час').click();
  await send(page);
  await expect(button(page, TITLE)).toHaveCount(1);
  await expect(page.getByLabel('Заголовок')).toHaveValue('');
});

test('a broadcast that a colleague has cancelled is offered no longer', async ({ page, park }) => {
  await page.goto('/staff-broadcasts');
  await button(page, 'Ждут времени').click();
  const planned = button(page, 'Сезон открыт');
  // The row is opened before the colleague cancels, so the page still offers an action that the
  // park will refuse.
  await planned.click();
  const [{ id }] = (await callAs(park, OWNER, `${BROADCAST_PATHS.list}?state=scheduled`)).items;
  await callAs(park, OWNER, BROADCAST_PATHS.cancel(id), {});
  await button(page, 'Отменить рассылку').click();
  await button(page.getByRole('dialog'), 'Отменить рассылку').click();
  await expect(page.getByText('Рассылка уже отменена')).toBeVisible();
  await expect(planned).toBeHidden();
});

test.describe('in New York', () => {
  test.use({ timezoneId: 'America/New_York' });

  test("a typed time is the park's, and a cancelled broadcast stays home", async ({
    page,
    park,
    context,
  }) => {
    await write(page);
    await radio(page, 'Своё время').click();
    await page.getByRole('textbox', { name: 'Своё время' }).fill('12.03 10:00');
    await send(page);
    // Ten in the morning at the park on 12.03 is 23:00 on 11.03 in New York, eleven hours behind:
    // the entry is read by the park's clock, the confirmation is shown by the device's.
    await expect(page.getByText('Рассылка уйдёт 11.03 23:00.')).toBeVisible();

    await button(page, TITLE).click();
    await button(page, 'Отменить рассылку').click();
    await button(page.getByRole('dialog'), 'Отменить рассылку').click();
    await expect(page.getByText('Рассылка отменена')).toBeVisible();
    await travel(park, context, WEDNESDAY_MORNING + 25 * HOUR_MS);
    await button(page, 'Отменены').click();
    // The other broadcast has to vanish first: that shows the list has switched to the cancelled
    // ones before the row is looked for there.
    await expect(button(page, 'Сезон открыт')).toBeHidden();
    await expect(button(page, TITLE)).toBeVisible();
  });
});

test('a template is added, changed and deleted', async ({ page }) => {
  await page.goto('/staff-templates');
  const names = page.getByLabel('Имя (надпись на кнопке)');
  const texts = page.getByLabel('Текст ответа');
  await expect(names).toHaveCount(4);
  await names.first().fill('Опаздываем');
  await texts.first().fill('Мастер задерживается');
  await button(page, 'Добавить шаблон').click();
  // The new template stands right after the entry form, whose own fields are first and are empty
  // again. The form counts among the names too, so 4 becomes 5 here and 4 again after the
  // deletion.
  await expect(names.nth(1)).toHaveValue('Опаздываем');
  await expect(names.first()).toHaveValue('');

  const save = button(page, 'Сохранить').first();
  const refusal = { error: 'invalid', fields: [{ field: 'text', code: 'invalid' }] };
  await page.route(
    '**/admin/templates/*',
    (route) => route.fulfill({ status: 400, json: refusal }),
    { times: 1 },
  );
  await texts.nth(1).fill('Мастер задерживается на час');
  await save.click();
  await expect(page.getByText('Проверьте поле: text')).toBeVisible();
  await save.click();
  // Busy has to end first, so that a button disabled during the saving is not taken for one with
  // nothing left to save.
  await expect(save).not.toHaveAttribute('aria-busy', 'true');
  await expect(save).toBeDisabled();
  await page.reload();
  await expect(texts.nth(1)).toHaveValue('Мастер задерживается на час');

  await button(page, 'Удалить').first().click();
  await expect(names).toHaveCount(4);
});

test("only the owner sets a technician's quiet hours", async ({ page, otherPage: owner, park }) => {
  await page.goto('/staff-push-settings');
  // The manager from the common setup is turned away from the settings and lands on another page.
  await expect(page).toHaveURL(/\/more$/);

  await signedIn(owner, park, OWNER);
  await owner.goto('/staff-push-settings');
  const switchOf = (name: string) => owner.getByRole('switch', { name });
  // One switch is turned on and the other off, so that both directions are seen to survive the
  // reload.
  await switchOf('Ильин Павел').click();
  await expect(switchOf('Ильин Павел')).toBeChecked();
  await switchOf('Захаров Тимур').click();
  await expect(switchOf('Захаров Тимур')).not.toBeChecked();
  await owner.reload();
  await expect(switchOf('Ильин Павел')).toBeChecked();
  await expect(switchOf('Захаров Тимур')).not.toBeChecked();
});
