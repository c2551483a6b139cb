/*
 * Follows the workshop's regular maintenance and its spare parts through the browser, mostly as a
 * technician who is signed in before each test. Second pages and direct calls bring in a manager
 * or the owner, to see that changes reach others without a reload. Several tests hold or break the
 * answer to a save, so that the user is already on another screen when its outcome arrives.
 */
import type { Page, Route } from '@playwright/test';
import { PARTS_PATHS } from '@tavo/contract/parts';
import { holdAnswers } from '../support/hold-answers';
import { button, sheet } from '../support/locators';
import { expect, test } from '../support/park';
import { callAs, openListening, signedIn } from '../support/sign-in';

const TECHNICIAN = '9130000003';
const MANAGER = '9130000004';
const OWNER = '9130000005';
const START = 'Начать прохождение ТО';

const group = (page: Page, name: string) => page.getByRole('group', { name });

test.beforeEach(({ page, park }) => signedIn(page, park, TECHNICIAN));

test('a maintenance leaves the list, and its remark stays with the bike', async ({
  page,
  otherPage: manager,
  park,
}) => {
  await signedIn(manager, park, MANAGER);
  await Promise.all([page.goto('/workshop'), manager.goto('/workshop')]);
  const overdue = group(manager, 'Громов');
  // Comes before the check that the start button is missing, which would also pass on a page that
  // hasn't loaded yet.
  await expect(overdue).toContainText('ТО просрочено на 2 дн.');
  await expect(button(manager, START)).toHaveCount(0);

  await button(group(page, 'Громов'), START).click();
  await expect(page.getByText('Не отмечено пунктов: 16')).toBeVisible();
  // Kept from the address now, because the unit's own screen is opened with it after the
  // maintenance is saved.
  const unitId = new URL(page.url()).searchParams.get('unitId');
  const pads = group(page, 'Тормозные колодки');
  await button(pads, 'Есть замечание').click();
  await pads.getByPlaceholder('Замечание').fill('стёрты');
  await button(pads, 'Через неделю').click();
  await button(page, 'Остальное в порядке').click();
  // Pressed twice in a row on purpose. The check below allows one match, so two messages standing
  // there at once would fail it.
  await button(page, 'Сохранить ТО').dblclick();
  await expect(page.getByText('ТО отмечено, итог — в истории байка')).toBeVisible();
  // The manager's page isn't touched in between; the row has to leave by itself.
  await expect(overdue).toBeHidden();

  await page.goto(`/staff-unit/${unitId}`);
  // The reminder is a week after the test's present: 11 March, 10:00, plus 7 days gives 18 March,
  // 10:00.
  await expect(
    page.getByText(
      'ТО пройдено. Давление в шинах: подкачано. На будущее: Тормозные колодки — стёрты (напомнить 18 марта, 10:00). Остальное в порядке.',
    ),
  ).toBeVisible();
  await button(page, 'Записать ремонт').click();
  await sheet(page).getByRole('textbox').fill('Подтянул тросы');
  await button(sheet(page), 'Сохранить').click();
  await expect(sheet(page)).toBeHidden();
  await expect(page.getByText('Подтянул тросы')).toBeVisible();
  await button(page, 'Пометки байка').click();
  await expect(page.getByRole('article', { name: 'стёрты' })).toContainText('18 марта, 10:00');
});

test('a remark needs a bike, and what was left last time is at hand', async ({ page }) => {
  await page.goto('/workshop');
  await button(group(page, 'Шарипов'), START).click();
  await button(page, 'Остальное в порядке').click();
  await expect(button(page, 'Сохранить ТО')).toBeEnabled();
  // With everything in order the save was allowed even without a bike. A remark has no bike to
  // stay with, so the same form now refuses.
  await button(page, 'Не подкачано').click();
  await expect(page.getByText('У аренды не указан байк.')).toBeVisible();
  await expect(button(page, 'Сохранить ТО')).toBeDisabled();
  await button(page, 'Назад').click();

  await expect(group(page, 'Фомин Глеб')).toContainText(
    'С прошлого ТО: Проверить натяжение тросов',
  );
  await button(group(page, 'Фомин Глеб'), START).click();
  // Closes the remark left from last time, after which the form reports none open.
  await button(page.getByRole('article', { name: 'Задняя покрышка стирается' }), 'сделано').click();
  await expect(page.getByText('Незакрытых замечаний нет')).toBeVisible();
});

test('who has left a maintenance learns that it was not saved', async ({ page }) => {
  await page.goto('/workshop');
  await button(group(page, 'Громов'), START).click();
  await button(page, 'Остальное в порядке').click();
  const answers: Route[] = [];
  // Keeps the request without answering it, so the save hangs until the test decides. `void` drops
  // the number that `push` returns.
  await page.route('**/admin/maintenance/**/done', (route) => void answers.push(route));
  await button(page, 'Сохранить ТО').click();
  // Makes sure the request is really held before the user leaves; otherwise leaving could come
  // before the save.
  await expect.poll(() => answers.length).toBe(1);
  await button(page, 'Назад').click();
  await expect(button(page, 'Сохранить ТО')).toBeHidden();
  // Fails the save once its screen is gone, so the message has to appear wherever the user is now.
  await answers[0]?.abort('connectionreset');
  await expect(page.getByText('Не удалось сохранить ТО')).toBeVisible();
});

test('a maintenance that is saved beneath another screen is told, and not left to be saved again', async ({
  page,
  park,
}) => {
  // Listens to events, since the colleague's message below has to turn up on this page without a
  // reload.
  await openListening(page, park, TECHNICIAN, '/workshop');
  await button(group(page, 'Громов'), START).click();
  await button(page, 'Остальное в порядке').click();
  // The order is the point: the save is held, the message opens another screen over the form, and
  // only then does the answer arrive.
  const release = await holdAnswers(page, '**/admin/maintenance/**/done');
  await button(page, 'Сохранить ТО').click();
  await callAs(park, MANAGER, '/admin/team-chat/team', { text: 'Зайди ко мне' });
  await page.getByRole('button', { name: /Зайди ко мне$/ }).click();
  await expect(page.getByRole('textbox', { name: 'Сообщение' })).toBeVisible();
  await release();
  await expect(page.getByText('ТО отмечено, итог — в истории байка')).toBeVisible();
  await button(page, 'Назад').click();
  // Back on the form, the save that succeeded meanwhile must have left the button disabled, or the
  // same maintenance could be entered twice.
  await expect(button(page, 'Сохранить ТО')).toBeDisabled();
});

test('a new part arrives, goes on a bike and runs low', async ({ page }) => {
  // Records one movement of stock; `fill` is for what a kind needs besides the quantity. The
  // double press would show in the sums below if it counted twice.
  async function record(kind: string, qty: string, fill?: () => Promise<void>) {
    await button(page, kind).click();
    await page.getByLabel('Сколько штук').fill(qty);
    await fill?.();
    await button(page, 'Записать').dblclick();
  }
  await page.goto('/parts');
  await button(page, 'Добавить деталь').click();
  await sheet(page).getByLabel('Название').fill('Трос тормоза');
  await page.getByLabel('Минимальный остаток').fill('4');
  await expect(page.getByLabel('Цена закупки')).toBeHidden();
  await button(page, 'Сохранить').click();
  await expect(page).toHaveURL(/staff-part\//);

  await record('Приход', '5');
  await expect(sheet(page)).toBeHidden();
  await record('Поставить на байк', '1', async () => {
    // Picks one of the offered bikes first and then changes to another, so the part must end up on
    // the last choice.
    await button(sheet(page), /аа\d+/).first().click();
    await expect(button(page, 'Записать')).toBeInViewport();
    await button(page, 'Другой байк').click();
    await page.getByLabel('Какой байк').fill('аа903');
    await button(page, /аа903/).click();
  });
  await expect(sheet(page)).toBeHidden();
  // 5 arrived and 1 went on a bike, which leaves 4. Had the arrival been booked twice, it would be
  // 9.
  await expect(page.getByText(/На складе\s*4 шт\./).last()).toBeVisible();
  // The minimum is 4 as well, so reaching the minimum already counts as low.
  await expect(page.getByText('Мало').last()).toBeVisible();
  // 10 is more than the 4 in stock; the write-off is refused and the sheet stays open until it is
  // cancelled.
  await record('Списать', '10');
  await expect(page.getByText('На складе столько нет')).toBeVisible();
  await button(page, 'Отмена').click();

  await button(page, /аа903 · стоит 1 шт/).click();
  await expect(button(page, 'Трос тормоза · 1 шт.')).toBeVisible();
  await expect(page.getByText('Поставлена деталь: Трос тормоза ×1')).toBeVisible();
});

test('two who edit one part keep both changes, and its kopecks', async ({
  page,
  otherPage: owner,
  park,
}) => {
  await signedIn(owner, park, OWNER);
  // Both open the form before either saves, so each starts from the same old values.
  for (const each of [page, owner]) {
    await each.goto('/staff-parts');
    await button(each, /^Тормозной диск/).click();
    await button(each, 'Изменить').click();
  }
  await sheet(owner).getByLabel('Название').fill('Диск 160 мм');
  await page.getByLabel('Минимальный остаток (').fill('5');
  await button(page, 'Сохранить').click();
  // Waits until the technician's 5 has reached the owner's page behind the open sheet, hence
  // attached and not visible. The owner then saves a new name, which must not bring the old
  // minimum back.
  await expect(owner.getByText(/^Минимальный остаток\s*5 шт\.$/)).toBeAttached();
  await button(owner, 'Сохранить').click();
  await expect(page.getByRole('heading', { name: 'Диск 160 мм' })).toBeVisible();

  const id = new URL(page.url()).pathname.split('/').at(-1) ?? '';
  const { part } = await callAs(park, OWNER, PARTS_PATHS.part(id));
  // 149 950 kopecks are 1499.50 roubles; a form that rounded to whole roubles would lose the 50.
  expect(part).toMatchObject({ name: 'Диск 160 мм', minQty: 5, priceKopecks: 149_950 });
});
