/*
 * Plays one day of the park on four phones at once: a rider's, a technician's, a manager's and the
 * owner's. The steps run in a fixed order and build on each other: the bike number that `issue`
 * returns goes into `repair` and `takeIn`, and the figures of the morning go into `review`. What
 * is done on one phone is mostly checked on another, without a reload, which the count of page
 * loads confirms at the end. `DAY_ADDS` and the lists in `review` sum up the whole day, so a step
 * added or removed above has to be reflected there.
 */
import type { Page } from '@playwright/test';
import { pickTomorrowAtNoon } from '../support/booking';
import { bubble, write } from '../support/chat';
import { stopClock } from '../support/clock';
import { button, radio, sheet, tab, tile } from '../support/locators';
import { anotherPhone, expect, type Park, test as base } from '../support/park';
import { openListening } from '../support/sign-in';

const RIDER = '9130000001';
const NAME = 'Смирнова Ольга';
const TECHNICIAN = '9130000003';
const MANAGER = '9130000004';
const OWNER = '9130000005';
/**
 * Without anchors, since it has to find the number inside a longer text.
 */
const BIKE_NUMBER = /аа\d+/;
/** No seeded bike carries it. */
const PART = 'Подшипник колеса';

/** By how much the day moves the office's figures. */
const DAY_ADDS = {
  'Новые брони': 0,
  'Свободные байки': -1,
  'Байки в мастерской': 1,
  'Клиенты с арендой': 1,
  'Новые за неделю': 1,
  'Записано ремонтов': 2,
  'Касса залогов': 1000,
};
/**
 * Keyed by the label of the tile, so that the evening's figures can be set against the morning's.
 */
type Figures = Record<string, number>;

/**
 * Three more pages beside the standard one, which the rider gets.
 */
const test = base.extend<Record<'technician' | 'manager' | 'owner', Page>>({
  technician: anotherPhone,
  manager: anotherPhone,
  owner: anotherPhone,
});

test.use({ actionTimeout: 15_000 });

/** Screens that were opened earlier stay mounted, out of sight. */
const text = (page: Page, words: string | RegExp) =>
  page.getByText(words).and(page.locator(':visible:not([aria-hidden=true] *)'));
const card = (page: Page) => page.getByRole('article', { name: NAME });
const openTab = (page: Page, name: string) => tab(page, name).click();
/**
 * Both storages are merged into one object, so a key left behind in either of them is noticed. If
 * both hold the same key, the value of the session wins.
 */
const stored = (page: Page) => page.evaluate(() => ({ ...localStorage, ...sessionStorage }));
const back = (page: Page) => button(page, 'Назад').click();

test('one day in the park', async ({ page: rider, technician, manager, owner, park }) => {
  // Four minutes for the whole day, while a single action may wait 15 seconds.
  test.setTimeout(240_000);
  const phones = [rider, technician, manager, owner];
  const loads: string[] = [];
  const refusals: string[] = [];
  // The listeners are attached before any page is opened, or the first load and the first refusals
  // would be missed.
  for (const phone of phones) {
    phone.on('load', () => loads.push(phone.url()));
    phone.on('response', (answer) => {
      // Only the path is kept, without host and query, so that a refusal reads like "404 /api/me"
      // and can be compared exactly.
      if (answer.status() >= 400)
        refusals.push(`${answer.status()} ${new URL(answer.url()).pathname}`);
    });
  }
  // The staff's pages are open before the rider does anything, as her actions have to reach them
  // while they watch.
  await Promise.all([
    rider.goto('/'),
    openListening(technician, park, TECHNICIAN, '/'),
    openListening(manager, park, MANAGER, '/'),
    openListening(owner, park, OWNER, '/'),
  ]);
  // Must come before the registration, which already adds one to the new clients of the week.
  const figures = await morningFigures(manager);

  await test.step('the rider registers', () => register(rider, park));
  await test.step('a story leads her to a booking', () => bookFromStory(rider));
  await test.step('she asks, and the manager answers', () => talk(rider, manager));
  // `test.step` passes on what its callback returns, here the number of the issued bike.
  const bike = await test.step('the manager takes and issues', () => issue(rider, manager));
  await test.step('she sees her rent, bell and wallet', () => lookAround(rider));
  await test.step('she calls, and the technician comes', () => rescue(rider, technician));
  await test.step('a booked repair', () => repair(rider, technician, bike));
  await test.step('the bike comes back damaged', () => takeIn(technician, bike));
  await test.step('the fine is paid', () => settleFine(rider, manager));
  await test.step('the owner finds all of it', () => review(owner, figures));
  await test.step("she signs in on the owner's phone", () => handOver(owner, park));

  // A phone that reloaded, or moved to another address by a full navigation, would add a further
  // entry.
  expect(loads, 'each phone starts once').toHaveLength(phones.length);
  expect(refusals, 'only a newcomer is told that she has no profile').toEqual(['404 /api/me']);
});

/**
 * Types on the app's own keypad, one button per digit. It serves both the registration and the
 * later sign-in on the owner's phone, always with the rider's number.
 */
async function enterByCode(page: Page, park: Park) {
  for (const digit of RIDER) await button(page, digit).click();
  await button(page, 'Получить код по СМС').click();
  // The code can be fetched only once it has been requested, and its digits must be pressed on the
  // new screen, not on the one for the phone number.
  await expect(page.getByRole('heading', { name: 'Код из СМС' })).toBeVisible();
  const code = await park.control('lastCode', { phone: RIDER });
  // If there is no code, nothing is typed, and the caller's next wait fails.
  for (const digit of code ?? '') await button(page, digit).click();
}

async function register(rider: Page, park: Park) {
  // This sheet is answered first, as it stands in front of the button for registering.
  await button(sheet(rider), 'Не сейчас').click();
  await button(rider, 'Зарегистрироваться').click();
  await enterByCode(rider, park);
  await rider.getByLabel('ФИО, как в паспорте').fill(NAME);
  await rider.getByLabel('Электронная почта').fill('olga@example.ru');
  await rider.getByRole('checkbox', { name: /^Принимаю условия/ }).click();
  await rider.getByRole('checkbox', { name: /^Согласен/ }).click();
  await button(rider, 'Начать пользоваться').click();
  await expect(text(rider, 'Ваш будущий байк')).toBeVisible();
}

async function bookFromStory(rider: Page) {
  // Matched by its beginning only: the name ends in "новое" until the story is seen, and the same
  // locator has to find it before and after.
  const story = button(rider, /^U3 pro по цене зимы/);
  await expect(story).toHaveAccessibleName(/новое$/);
  // Or a slow machine would play on to the next story before the press.
  await stopClock(rider);
  await story.click();
  await expect(text(rider, '4 300 ₽ → 3 900 ₽ за неделю')).toBeVisible();
  await button(rider, 'Выбрать байк').last().click();
  // Time stands still only for the story. The steps of the booking need a running clock again.
  await rider.clock.resume();
  await pickTomorrowAtNoon(rider);
  await button(rider, 'Забронировать').click();
  await button(rider, 'Подтвердить бронь').click();
  await button(rider, 'Готово').click();
  await expect(button(rider, /^ВАША БРОНЬ: /)).toBeVisible();
  await expect(story).not.toHaveAccessibleName(/новое$/);
}

async function talk(rider: Page, manager: Page) {
  await button(rider, 'Чат с парком').click();
  await write(rider, 'Можно забрать сегодня?');
  // The manager finds the conversation by its last message, which ends the button's name.
  await button(manager, /Можно забрать сегодня\?$/).click();
  await write(manager, 'Да, приходите');
  await expect(bubble(rider, /^Да, приходите/)).toBeVisible();
  // "Прочитано" on the manager's side shows that the news of the rider's reading has travelled
  // back.
  await expect(bubble(manager, /^Да, приходите, .*Прочитано/)).toBeVisible();
  // Both leave the chat, because the next step works with the screens beneath it.
  await Promise.all([back(rider), back(manager)]);
}

async function issue(rider: Page, manager: Page) {
  // The rider opens the tab before the manager acts, so the changes of status have to arrive on a
  // screen already in view.
  await openTab(rider, 'Бронь');
  await button(card(manager), 'Взял в работу').click();
  await expect(text(rider, 'в работе у менеджера')).toBeVisible();
  // A booking that was taken leaves the list of new ones, so the card has to be looked for under
  // the other filter.
  await radio(manager, 'В работе').click();
  await button(card(manager), 'Байк выдан').click();
  await button(manager, 'Да, выдан').click();
  await expect(text(rider, 'Осталось 7 дн.')).toBeVisible();
  // The workshop's form below now asks about the park's bike, not about one of her own.
  await expect(
    rider.getByRole('checkbox', { name: 'Записываю свой электровелосипед' }),
  ).toBeVisible();
  // The text was found by the same pattern, so the match below cannot be missing. From a text such
  // as "U5 · аа12" only "аа12" is returned.
  const line = await text(rider, BIKE_NUMBER).innerText();
  return BIKE_NUMBER.exec(line)![0];
}

async function lookAround(rider: Page) {
  await openTab(rider, 'Главная');
  await expect(rider.getByLabel('7 дней до конца аренды')).toBeVisible();
  await button(rider, /^Уведомления: /).click();
  await expect(button(rider, 'Заявка в работе')).toBeVisible();
  await button(sheet(rider), 'Закрыть').last().click();
  await openTab(rider, 'Кошелёк');
  // The rent runs from the day of the issue: 11 March plus 7 days is 18 March.
  await expect(text(rider, '11 мар — 18 мар')).toBeVisible();
}

async function rescue(rider: Page, technician: Page) {
  // Permission and position have to be set before the call, which sends the coordinates along.
  await rider.context().grantPermissions(['geolocation']);
  await rider.context().setGeolocation({ latitude: 55.030204, longitude: 82.92043, accuracy: 12 });
  await button(rider, 'Экстренный вызов').click();
  await rider.getByRole('checkbox', { name: 'Да, мне нужна помощь' }).click();
  await button(rider, 'Вызвать').click();
  await expect(text(rider, 'Ждём, пока вызов примут')).toBeVisible();

  // A call is found by its content: a `div` with both the rider's name and the "Решено" button.
  // Every `div` around it matches as well, and the last in document order is the innermost.
  // "Решено" serves as the mark because it is there from the first press to the last.
  const call = technician
    .locator('div')
    .filter({ has: technician.getByRole('heading', { name: NAME }) })
    .filter({ has: button(technician, 'Решено') })
    .last();
  // Six decimals are shown, so 82.92043 appears as 82.920430.
  await expect(call).toContainText('55.030204, 82.920430');
  await button(call, 'Принять').click();
  await button(call, 'Едем').click();
  await expect(text(rider, 'К вам едут')).toBeVisible();
  // The third change of status after "Принять" and "Едем". `review` expects exactly three such
  // entries in the journal.
  await button(call, 'Решено').click();
  await button(technician, 'Да, решено').click();
  await expect(text(rider, 'Вызов закрыт')).toBeVisible();
  await button(rider, 'Закрыть').click();
}

async function repair(rider: Page, technician: Page, bike: string) {
  await openTab(rider, 'Бронь');
  await button(rider, 'Что случилось?').click();
  await rider.getByRole('checkbox', { name: 'Тормоза' }).click();
  await button(rider, 'Готово').click();
  // The label depends on the park's clock standing at Wednesday, 11 March.
  await button(rider, 'Сегодня, среда, 11 марта').click();
  await button(rider, '10:45').click();
  await button(rider, 'Записаться').click();

  await openTab(technician, 'Мастерская');
  await button(card(technician), 'Взять в работу').click();
  await radio(technician, 'В работе').click();
  await button(card(technician), 'Начать ремонт').click();
  await button(sheet(technician), '30 мин').click();
  await expect(text(rider, 'Техник начал ремонт')).toBeVisible();

  await openTab(technician, 'Детали');
  // The button's name goes on after the part's name, so only its beginning is matched.
  await button(technician, new RegExp(`^${PART}`)).click();
  await button(technician, 'Поставить на байк').click();
  await technician.getByLabel('Сколько штук').fill('1');
  await technician.getByLabel('Какой байк').fill(bike);
  await button(sheet(technician), new RegExp(bike)).click();
  await button(technician, 'Записать').click();
  // As the part was on no bike before, the 1 can come only from the entry just made.
  await expect(button(technician, new RegExp(`${bike} · стоит 1 шт`))).toBeVisible();
  await back(technician);

  await openTab(technician, 'Мастерская');
  await button(card(technician), 'Ремонт завершён').click();
  // Two separate texts are filled in: a note on the work, and the wording meant for the client.
  await technician.getByPlaceholder(/^Что сделали\?/).fill('Диск повело');
  await technician.getByLabel('Что сделали — для клиента').fill('Заменили подшипник');
  await button(sheet(technician), 'Ремонт завершён').click();
  await expect(button(rider, /^11 мар · Тормоза · приём состоялся/)).toBeVisible();
  // Leaves the rider on her wallet, where `settleFine` expects the debt to appear without opening
  // a tab.
  await openTab(rider, 'Кошелёк');
}

async function takeIn(technician: Page, bike: string) {
  await button(technician, 'Принять байк').click();
  await technician.getByPlaceholder('Номер байка').fill(bike);
  await button(technician, new RegExp(`${bike}$`)).click();
  // "0001" are the last four digits of the rider's number, so the bike is shown to be in her hands
  // before it is taken in.
  await expect(text(technician, `${NAME} · …0001`)).toBeVisible();
  // The buttons and fields are looked for inside this one group, so that the mark and the fine
  // belong to the lights.
  const lights = technician.getByRole('group', { name: 'Свет и сигналы' });
  await button(lights, 'Пометка').click();
  await lights.getByLabel('Что не так').fill('Разбита фара');
  await button(lights, 'на оплату').click();
  await lights.getByLabel('Сумма, ₽').fill('1500');
  await button(technician, 'Принять байк').click();
  await expect(text(technician, 'Байк принят, клиенту выставлен штраф 1 500 ₽')).toBeVisible();
}

async function settleFine(rider: Page, manager: Page) {
  // `\s` also matches the non-breaking space that may separate the thousands. The locator is
  // evaluated anew at each use, so it can first prove the debt visible and later gone.
  const owed = text(rider, /К оплате: 1\s500/);
  await expect(owed).toBeVisible();
  await expect(text(rider, /^После осмотра байка ZEVOVO/)).toBeVisible();
  await expect(text(rider, 'Разбита фара')).toBeVisible();
  await openTab(manager, 'Мастерская');
  // The rider's repair can have a card here too, so the fine is picked out by its note.
  const fine = card(manager).filter({ hasText: 'Разбита фара' });
  // The first press only asks for confirmation, the second one settles the fine.
  await button(fine, 'Оплатил').click();
  await button(fine, 'Да, оплатил').click();
  await expect(fine).toContainText('оплачено 11 марта');
  await expect(owed).toBeHidden();
}

async function readFigures(page: Page): Promise<Figures> {
  const figures: Figures = {};
  for (const label of Object.keys(DAY_ADDS)) {
    // Waits for a digit after the colon, because a tile without its figure yet would be read as 0.
    await expect(tile(page, label)).toHaveAccessibleName(/: \d/);
    const name = (await tile(page, label).getAttribute('aria-label')) ?? '';
    // Everything but digits is removed, so "Касса залогов: 12 000 ₽" gives 12000. This works as
    // long as neither a label nor its unit contains a digit and no figure is negative.
    figures[label] = Number(name.replace(/\D/g, ''));
  }
  return figures;
}

/** On the manager's phone: the owner's must get its figures only in the evening. */
async function morningFigures(manager: Page) {
  await openTab(manager, 'Ещё');
  const figures = await readFigures(manager);
  // Puts the manager back on the orders, where `issue` looks for the rider's card.
  await openTab(manager, 'Брони');
  return figures;
}

async function review(owner: Page, morning: Figures) {
  await openTab(owner, 'Ещё');
  const evening = Object.entries(await readFigures(owner));
  const added = evening.map(([label, figure]) => [label, figure - morning[label]!]);
  // Every figure has to match exactly. The 0 for new bookings is a check as well: the day's
  // booking came in, but was taken and issued by the evening.
  expect(Object.fromEntries(added)).toEqual(DAY_ADDS);

  await button(owner, 'Весь журнал').click();
  // The newest entry comes first, and both number and order must fit: 7 single entries, 3 for the
  // call and 2 for the booking make 12. The pattern admits only entries made on 11 March between
  // 10:00 and 11:00, so the day must end within that hour of the park's clock.
  await expect(button(sheet(owner), /11\.03 10:.*подробности события$/)).toHaveText([
    /^Отметил оплату штрафа.*менеджер$/,
    /^Принял байк.*техник$/,
    /^Завершил ремонт.*техник$/,
    /^Записал движение детали.*техник$/,
    /^Начал ремонт.*техник$/,
    /^Подтвердил запись.*техник$/,
    /^Принял заявку.*техник$/,
    ...Array<RegExp>(3).fill(/^Сменил статус SOS.*техник$/),
    ...Array<RegExp>(2).fill(/^Сменил статус брони.*менеджер$/),
  ]);
  await button(sheet(owner), 'Закрыть').last().click();

  await button(owner, /^Уведомления: /).click();
  // Five notices in all, again with the newest first. The filter by name leaves out those about
  // other clients.
  await expect(owner.getByRole('button').filter({ hasText: NAME })).toHaveText([
    /^Новая заявка в мастерскую.*Тормоза/,
    /^Вызов SOS/,
    /^Сообщение.*Можно забрать сегодня/,
    /^Новая бронь/,
    /^Новый клиент/,
  ]);
  await back(owner);
}

async function handOver(phone: Page, park: Park) {
  await button(phone, /^Филиал: /).click();
  await button(sheet(phone), /^Филиал Север/).click();
  await radio(phone, 'Светлая').click();
  // The key is given as an array because a plain string with a dot would be read as a path into a
  // nested object. The poll waits until the choice is really stored before the owner signs out.
  await expect.poll(() => stored(phone)).toHaveProperty(['tavo.theme'], 'light');
  const { 'tavo.branch': branch } = await stored(phone);

  await button(phone, 'Выйти').click();
  await button(sheet(phone), 'Не сейчас').click();
  // `toEqual` allows no further keys: besides the settings of the phone itself, nothing of the
  // owner's session may remain.
  await expect
    .poll(() => stored(phone))
    .toEqual({
      'tavo.branch': branch,
      'tavo.theme': 'light',
      'tavo.geoAskedOnce': '1',
      'tavo.parkPhone': expect.any(String),
    });

  // Recorded only from here on, since the owner's own screens had every reason to call these
  // paths.
  const staffCalls: string[] = [];
  phone.on('request', (request) => {
    if (request.url().includes('/api/admin')) staffCalls.push(request.url());
  });
  await button(phone, 'Войти').click();
  await enterByCode(phone, park);
  await expect(phone.getByLabel('7 дней до конца аренды')).toBeVisible();
  for (const [tab, landmark] of [
    ['Бронь', /^11 мар · Тормоза/],
    ['Бонусы', /друга/],
    ['Кошелёк', '11 мар — 18 мар'],
    ['Профиль', NAME],
  ] as const) {
    // `tab` here is the name from the list and hides the imported helper inside the loop.
    // `openTab` still uses the helper.
    await openTab(phone, tab);
    await expect(text(phone, landmark).first()).toBeVisible();
  }
  await button(phone, /^Уведомления: /).click();
  await expect(button(phone, 'Вас отправили на оплату')).toBeVisible();
  await button(sheet(phone), 'Закрыть').last().click();
  await button(phone, 'Чат с парком').click();
  await expect(bubble(phone, /^Да, приходите/)).toBeVisible();

  // The whole page, with every screen that is still mounted.
  await expect(phone.locator('body')).not.toContainText(/владелец|панель|00-05|Сводка/i);
  // The branch and the theme belong to the phone, so they must survive the change of user.
  expect(await stored(phone)).toMatchObject({ 'tavo.branch': branch, 'tavo.theme': 'light' });
  expect(staffCalls).toEqual([]);
}
