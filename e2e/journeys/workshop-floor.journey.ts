/*
 * Follows bikes through the workshop, from intake to repair, cosmetics and release, and checks
 * what the technician, the manager and the rider see of it. The park is set up by control calls,
 * then two pages or a page and direct calls act on the same unit, so a step on one side has to
 * show on the other. The clock is moved by hand for due payments and reminders. The remaining
 * tests guard drafts, repair logs and a unit's state against lost events, failed loads and late
 * answers.
 */
import type { Page } from '@playwright/test';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { WORKSHOP_PATHS } from '@tavo/contract/workshop';
import { pickTomorrowAtNoon } from '../support/booking';
import { holdAnswers } from '../support/hold-answers';
import { button } from '../support/locators';
import { expect, type Park, test, travel, WEDNESDAY_MORNING } from '../support/park';
import { callAs, signedIn } from '../support/sign-in';

const RIDER = '9130001001';
const NAME = 'Смирнова Ольга';
const TECHNICIAN = '9130000003';
const MANAGER = '9130000004';
const HOUR = 3_600_000;

// Creates the rider without signing anyone in, so a test chooses who uses its pages.
test.beforeEach(({ park }) => park.control('newRider', { phone: RIDER, name: NAME }));

/** The rider's bike and two batteries; `name` is a title as the lists show it. */
async function rentOut(park: Park) {
  const units = await park.control('rentOut', { phone: RIDER, batteries: [30, 45] });
  // The bike comes first and the batteries follow in the order asked for, so the gap skips the
  // first battery and takes the second.
  const [bike, , battery] = units.map((unit) => ({
    ...unit,
    name: unit.title.replace('аренда ', ''),
  }));
  // Fails here with a clear reason, and not later in some locator. It also narrows the types,
  // which is why `id` is set again in the result.
  if (!bike?.id || !battery) throw new Error('the rent lacks a unit');
  return { bike: { ...bike, id: bike.id }, battery };
}

async function openInFleet(page: Page, name: string) {
  await page.getByPlaceholder(/^Номер единицы/).fill(name);
  await button(page, name).click();
}

test('a bike is taken in, repaired and released, and its fine is settled', async ({
  page: technician,
  otherPage: manager,
  park,
}) => {
  const { bike, battery } = await rentOut(park);
  await signedIn(technician, park, TECHNICIAN);
  await signedIn(manager, park, MANAGER);
  await Promise.all([technician.goto('/workshop'), manager.goto('/workshop')]);
  // Noted before the intake: 4 units in repair. The bike and one battery come on top, which makes
  // the 6 expected further down.
  await expect(button(manager, /^4 ремонт:/)).toBeVisible();

  await button(technician, 'Принять байк').click();
  await technician.getByPlaceholder('Номер байка').fill(bike.name);
  // Waits for the hint to go, which shows that the search has taken the number, before a result is
  // pressed.
  await expect(technician.getByText(/найдите по номеру$/)).toBeHidden();
  await button(technician, bike.name).click();
  // The rent is recognised from the bike; the digits are the last four of the rider's phone.
  await expect(technician.getByText(`${NAME} · …1001`)).toBeVisible();

  const lights = technician.getByRole('group', { name: 'Свет и сигналы' });
  await button(lights, 'Пометка').click();
  // A mark without a description blocks the intake. The form must scroll to the message on
  // repeated tries too, and `attempt` names the failing one in the report.
  for (const attempt of ['first', 'second', 'third']) {
    await button(technician, 'Принять байк').click();
    await expect(lights.getByText('Опишите, что не так'), attempt).toBeInViewport();
  }
  await lights.getByLabel('Что не так').fill('Разбита фара');
  await button(lights, 'на оплату').click();
  await lights.getByLabel('Сумма, ₽').fill('1500');
  const batteries = technician.getByRole('group', { name: 'АКБ' });
  await button(batteries, 'Пометка').click();
  await batteries.getByLabel('Что не так').fill('Не держит заряд');
  // Names which of the two rented batteries is at fault, so the intake sends one of them to the
  // workshop.
  await button(batteries, battery.title).click();
  await technician.getByLabel('Заметки').fill('Помыть');
  await button(technician, 'Принять байк').click();
  await expect(
    technician.getByText('Байк принят, клиенту выставлен штраф 1 500 ₽, АКБ в мастерскую: 1'),
  ).toBeVisible();
  await expect(technician.getByText(battery.title)).toBeVisible();

  const fine = manager.getByRole('article', { name: NAME });
  await expect(button(manager, /^6 ремонт:/)).toBeVisible();
  // The manager's page hasn't been reloaded: the fine and the new count have to arrive by
  // themselves.
  await expect(fine).toContainText(/Итого: 1\s500\s₽ждёт решения/);

  await technician.getByText(bike.name).click();
  const note = technician.getByRole('article', { name: 'Разбита фара' });
  await button(note, 'Что сделано').click();
  await note.getByRole('textbox').fill('Поставил новую');
  await button(note, 'Сохранить').click();
  await expect(note).toContainText('Сделано: Поставил новую');
  await expect(technician.getByText('Поставил новую', { exact: true })).toBeVisible();
  await button(note, 'сделано').click();
  // The opposite button being enabled shows that the mark is stored, so the move to the next stage
  // doesn't run into it.
  await expect(button(note, 'не сделано')).toBeEnabled();
  await button(technician, 'В косметику').click();
  await expect(technician.getByText('Этап: косметика')).toBeVisible();
  // In the cosmetics stage the technician gets no release button here, while the manager does
  // below.
  await expect(button(technician, 'Выпустить на линию')).toBeHidden();

  await manager.getByText(bike.name, { exact: true }).click();
  await button(manager, 'Выпустить на линию').click();
  // A note that is still open doesn't forbid the release, but it has to be confirmed.
  await expect(manager.getByText('Открытых пометок: 1. Выпустить всё равно?')).toBeVisible();
  await button(manager, 'Всё равно выпустить').click();
  await expect(manager.getByText('На линии — не в мастерской')).toBeVisible();
  await button(manager, 'Назад').click();
  await button(manager, /^2 выпущено сегодня:/).click();
  await expect(button(manager, new RegExp(`^${bike.title}`))).toContainText(
    /выпущен 11 марта.* · менеджер/,
  );
  await button(manager, 'Назад').click();

  await button(fine, 'Не оплатил').click();
  await button(fine, 'Завтра').click();
  await expect(manager.getByText('Записали: оплатит до 12 марта')).toBeVisible();
  // The clock below is moved for the park and the manager's context; the technician's page has
  // done its part and is closed first.
  await technician.close();

  // 48 hours after 11 March is 13 March. The promise ran until 12 March, so the payment is one day
  // overdue.
  await travel(park, manager.context(), WEDNESDAY_MORNING + 48 * HOUR);
  const reminder = manager.getByText(`Просрочена оплата: ${NAME} 1 500 ₽ · 1 дн.`);
  await expect(fine).toContainText('просрочено на 1 дн. (обещал до 12 марта)');
  await expect(reminder).toBeVisible();
  await button(fine, 'Оплатил').click();
  await button(fine, 'Да, оплатил').click();
  await expect(fine).toContainText('оплачено 13 марта');
  await expect(reminder).toBeHidden();
});

test('the last free U9 cannot be booked while it is in the workshop', async ({
  page,
  otherPage: rider,
  park,
}) => {
  await park.control('showroom', { shown: ['u9'] });
  await signedIn(page, park, MANAGER);
  await signedIn(rider, park, RIDER);
  await page.goto('/workshop?dir=fleet');
  await page.getByPlaceholder(/^Номер единицы/).fill('u9');
  // Several units can match the model, so the filter picks the one that is free; taking that one
  // away leaves the rider nothing to book.
  await button(page, /U9/).filter({ hasText: 'свободен' }).click();
  await button(page, 'Отправить в ремонт').click();
  await expect(page.getByText('Единица в ремонте — в свободные не считается')).toBeVisible();

  const waitlist = button(rider, 'Сообщить о поступлении');
  await rider.goto('/catalog?modelId=u9');
  // Makes sure the rider sees the waiting list now, so that its absence after the release is a
  // real change.
  await expect(waitlist).toBeVisible();

  await button(page, 'Вернуть из мастерской').click();
  await expect(page.getByText('Этап: ремонт', { exact: true })).toBeVisible();
  const id = new URL(page.url()).pathname.split('/').at(-1) ?? '';
  // The technician's step is made by a direct call. The manager's page stays open meanwhile and
  // must offer the release afterwards.
  await callAs(park, TECHNICIAN, WORKSHOP_PATHS.unitMove(id), { move: 'toCosmetic' });
  await button(page, 'Выпустить на линию').click();
  await button(page, 'Да, выпустить').click();
  await expect(page.getByText('Выпущено на линию — снова в наличии')).toBeVisible();

  // The rider's page is loaded anew, as this test is about whether the bike can be booked and not
  // about news reaching an open page.
  await rider.reload();
  await pickTomorrowAtNoon(rider);
  await expect(button(rider, 'Забронировать')).toBeEnabled();
  await expect(waitlist).toBeHidden();
});

test('a rider who waits for a U2 is told of the one that the technician releases', async ({
  page: technician,
  otherPage: rider,
  park,
}) => {
  await signedIn(rider, park, RIDER);
  await rider.goto('/catalog?modelId=u2');
  await button(rider, 'Сообщить о поступлении').click();
  const sheet = rider.getByRole('dialog', { name: /^Ожидать .*U2$/ });
  await sheet.getByRole('checkbox').click();
  await button(sheet, 'Сообщить о поступлении').click();
  await expect(button(rider, 'Отменить ожидание')).toBeVisible();
  await rider.goto('/home');

  await signedIn(technician, park, TECHNICIAN);
  await technician.goto('/workshop');
  await button(technician, /^ZEVOVO U2 аа\d+ в ремонте/).click();
  await button(technician, 'Выпустить на линию').click();
  // The ending fits either wording of the confirmation, with or without open notes. The button
  // that opened the question can match too, so the last one is taken.
  await button(technician, /выпустить$/i)
    .last()
    .click();
  await expect(technician.getByText('На линии — не в мастерской')).toBeVisible();
  // Moves the park's clock on by an hour before the rider's notice is looked for.
  await park.control('clock', { now: WEDNESDAY_MORNING + HOUR });

  await button(rider, 'Уведомления: 1 новое').click();
  await button(rider, /^ZEVOVO U2 снова в парке/).click();
  await expect(rider).toHaveURL(/\/catalog\?modelId=u2$/);
  await pickTomorrowAtNoon(rider);
  await expect(button(rider, 'Забронировать')).toBeEnabled();
  // Once the bike has come, the wait is over, and the rider has nothing left to cancel.
  await expect(button(rider, 'Отменить ожидание')).toBeHidden();
});

test("a unit's sheet records a repair, and shows no other unit's log", async ({ page, park }) => {
  const { bike } = await rentOut(park);
  await signedIn(page, park, TECHNICIAN);
  await page.goto('/workshop?dir=fleet');
  await openInFleet(page, bike.name);
  const sheet = page.getByRole('dialog');
  await button(sheet, 'Записать ремонт').click();
  await sheet.getByRole('textbox').fill('Сменил камеру');
  // Cancelling closes the field but keeps the draft, so opening it again must show the same text.
  await button(sheet, 'Отмена').click();
  await button(sheet, 'Записать ремонт').click();
  await expect(sheet.getByRole('textbox')).toHaveValue('Сменил камеру');
  await button(sheet, 'Сохранить').click();
  await expect(sheet).toContainText(/ремонтов: 1.*техникСменил камеру/);
  await button(sheet, 'Закрыть').click();

  // Makes the repair logs fail from here on, after the first one has loaded. The next unit
  // therefore has nothing of its own to show, which would reveal a log left over from the unit
  // before.
  await page.route(`**/api${ADMIN_PATHS.units}/*/repairs`, (route) =>
    route.fulfill({ status: 500 }),
  );
  await openInFleet(page, 'аа903');
  // Waits for the error first, as the absence of the old text proves little while the sheet is
  // still loading.
  await expect(sheet.getByRole('alert')).toBeVisible();
  await expect(sheet).not.toContainText('Сменил камеру');

  await button(sheet, 'Отправить в ремонт').click();
  await expect(page.getByText('Клиент по аренде не определён — приёмка без клиента')).toBeVisible();
  // The button in the sheet leads to the intake, which has a button of the same name. The sheet
  // must be gone before the next press, or the locator could match both.
  await expect(sheet).toBeHidden();
  await button(page, 'Отправить в ремонт').click();
  await expect(page.getByText('Байк в ремонте, отметки сохранены')).toBeVisible();
  await expect(button(page, 'аа903')).toContainText(/^аа903ремонт/);
});

test("a bike sent to repair from its own screen reads so there, also without the park's events", async ({
  page,
  park,
}) => {
  const { items } = await callAs(park, TECHNICIAN, ADMIN_PATHS.units);
  const { id, title } = items.find((unit: { title: string }) => unit.title.includes('903'));
  // Set before the page opens. Without events the unit's screen can't wait to be told and has to
  // show the repair after its own save.
  await page.route('**/admin/events', (route) => route.abort());
  await signedIn(page, park, TECHNICIAN);
  await page.goto(`/staff-unit/${id}?title=${encodeURIComponent(title)}`);
  await button(page, 'Отправить в ремонт').click();
  await expect(page.getByText('Клиент по аренде не определён — приёмка без клиента')).toBeVisible();
  // The first press opened the intake and this one confirms it.
  await button(page, 'Отправить в ремонт').click();
  await expect(page.getByText('Байк в ремонте, отметки сохранены')).toBeVisible();
  await expect(button(page, 'Вернуть из мастерской')).toBeVisible();
});

test('a reminder counts from the press, and a draft lasts until the sign-out', async ({
  page,
  park,
}) => {
  const { bike } = await rentOut(park);
  // Puts the bike into the workshop directly, so that it is on the technician's list without going
  // through an intake.
  await callAs(park, MANAGER, ADMIN_PATHS.unitRepairState(bike.id), { inRepair: true });
  await signedIn(page, park, TECHNICIAN);
  await page.addInitScript(() => localStorage.setItem('tavo.geoAskedOnce', '1'));
  await page.goto('/workshop');
  const openNotes = () => page.getByText(bike.name).click();
  const field = page.getByLabel('Что сделать или что заметили');
  await openNotes();
  await field.fill('Проверить тормоза');

  // The page has been open since 10:00 and it is now 12:00. One hour from the press is 13:00;
  // counted from the opening it would be 11:00.
  await travel(park, page.context(), WEDNESDAY_MORNING + 2 * HOUR);
  await button(page, 'Через 1 ч').click();
  await button(page, 'Назад').click();
  await openNotes();
  // Leaving the unit and coming back must keep the text and the chosen time, though neither has
  // been saved.
  await expect(field).toHaveValue('Проверить тормоза');
  await expect(button(page, '11 марта, 13:00')).toBeVisible();

  const release = await holdAnswers(page, `**/api${WORKSHOP_PATHS.unitNotes(bike.id)}`);
  await button(page, 'Добавить пометку').click();
  // Typed while the first note is still on its way. The answer may clear what was sent, but not
  // this newer text.
  await field.fill('И свет');
  await release();
  await expect(page.getByRole('article')).toContainText('напомнить 11 марта, 13:00');
  await expect(field).toHaveValue('И свет');

  // Signs in again without a reload, which would lose the draft anyway.
  await park.control('revoke', { phone: TECHNICIAN });
  await button(page, 'Войти').click();
  // The number is entered on the page's own keypad, one button for each digit; the code below goes
  // the same way.
  for (const digit of TECHNICIAN) await button(page, digit).click();
  await button(page, 'Получить код по СМС').click();
  await expect(page.getByRole('heading', { name: 'Код из СМС' })).toBeVisible();
  const code = await park.control('lastCode', { phone: TECHNICIAN });
  for (const digit of code ?? '') await button(page, digit).click();
  await page.getByLabel('Пароль').fill('park-2026');
  await page.getByLabel('Пароль').press('Enter');
  await page.getByRole('tab', { name: 'Мастерская' }).click();
  await openNotes();
  // The unsaved second note was still in the field before the sign-out. Signing in again without a
  // reload must not bring it back, even for the same person.
  await expect(field).toHaveValue('');
});
