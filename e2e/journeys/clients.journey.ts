/*
 * Walks staff through the client list, the client card, the blacklist and deletion in a real
 * browser. The tests begin with `page` signed in as a manager, and a second page, where there is
 * one, plays the rider, the owner or a colleague. Calls through `callAs` change the park behind an
 * open page, and the assertions that follow wait for that page to catch up without a reload.
 * Locators are looked up afresh at each use, while `innerText` and `getAttribute` read once, so
 * such reads come after a wait for the content.
 */
import type { Page } from '@playwright/test';
import { BLACKLIST_PATHS } from '@tavo/contract/blacklist';
import { CHAT_PATHS } from '@tavo/contract/chat';
import { ME_PATHS } from '@tavo/contract/me';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { CURRENT_OFFER_EDITION, CURRENT_PDN_EDITION } from '@tavo/domain/consents';
import { DAY_MS } from '@tavo/domain/park-time';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { stopClock } from '../support/clock';
import { holdAnswers } from '../support/hold-answers';
import { button, sheet } from '../support/locators';
import { expect, type Park, test, WEDNESDAY_MORNING } from '../support/park';
import { callAs, openListening, signedIn } from '../support/sign-in';

const TECHNICIAN = '9130000003';
const MANAGER = '9130000004';
const OWNER = '9130000005';
const NEWCOMER = '9130001001';
const NAME = 'Белкина Ольга';
const ORLOV = 'Орлов Максим Игоревич';

// Runs before the body of each test here, so a test that needs `page` in another role signs in
// again over this one.
test.beforeEach(({ page, park }) => signedIn(page, park, MANAGER));

const search = (page: Page) => page.getByPlaceholder('Имя, телефон или номер байка');
/**
 * A client row is told from other buttons by a mobile number followed by a middle dot, as in "+7
 * 913 000-10-01 · ". The "Показать ещё · осталось" button has the dot but no number, so it is not
 * counted.
 */
const rows = (page: Page) => page.getByRole('button').filter({ hasText: /\+7 9\d\d .* · / });

/**
 * Signs a new rider up through the API with both consents at their current editions. The name has
 * no patronymic, which leaves the renaming test something to add. Await it before looking the
 * rider up by phone.
 */
function register(park: Park, phone = NEWCOMER) {
  const consents = { pdn: CURRENT_PDN_EDITION, offer: CURRENT_OFFER_EDITION };
  return callAs(park, phone, ME_PATHS.register, { name: NAME, consents });
}

/**
 * Searches as the owner, whatever role the page has, and takes the first hit. The phone must
 * belong to a registered rider, because an empty list makes `items[0].riderId` throw.
 */
async function riderIdOf(park: Park, phone: string): Promise<string> {
  const { items } = await callAs(park, OWNER, `${ADMIN_PATHS.clients}?q=${phone}`);
  return items[0].riderId;
}

/** Two blocks of a card load by themselves, and move whatever stands below them when they come. */
async function cardStands(page: Page) {
  await expect(page.getByText(/^Пуши: /)).toBeVisible();
  await expect(button(page, 'Пригласить по номеру')).toBeVisible();
}

test('a search asks once, and a filter lists as many as it counts', async ({ page, park }) => {
  await page.goto('/clients');
  await expect(page.getByText(/^Данные CRM на 11 марта/)).toBeVisible();
  await button(page, 'Фильтр клиентов, Все').click();
  // Waits until seven options carry a number above zero, since the label below is read once and
  // would not be retried.
  await expect(page.getByRole('radio', { name: /, [1-9]\d*$/ })).toHaveCount(7);
  const overdue = page.getByRole('radio', { name: 'Просрочка' });
  // Strips everything but digits, so "Просрочка, 4" gives 4. A missing label gives NaN, which no
  // row count can match.
  const count = Number((await overdue.getAttribute('aria-label'))?.replace(/\D/g, ''));
  await overdue.click();
  await expect(rows(page)).toHaveCount(count);
  // With the total checked above, an equal number of marked rows means that no other client
  // slipped through the filter.
  await expect(rows(page).filter({ hasText: 'просрочка' })).toHaveCount(count);

  await button(page, 'Фильтр клиентов, Просрочка').click();
  await page.getByRole('radio', { name: /^Все/ }).click();
  const more = button(page, /^Показать ещё/);
  const { counts } = await callAs(park, OWNER, ADMIN_PATHS.clients);
  // The first page holds 40 clients: with `counts.all` at 100 the button must say that 60 remain.
  await expect(more).toHaveText(`Показать ещё · осталось ${counts.all - 40}`);
  await expect(page.getByRole('radiogroup')).toBeHidden();

  // Filled by the listener below, which is attached after the list has loaded, so the array
  // collects the searches and not the opening request. A request without `q` would show up as
  // null.
  const asked: (string | null)[] = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith(ADMIN_PATHS.clients)) asked.push(searchParams.get('q'));
  });
  // A busy machine must not pass for a pause in the typing.
  await stopClock(page);
  await search(page).pressSequentially('орл');
  // The pause that sets off the search can pass only now, after all three letters are in. One
  // request for "орл" is expected, with none for "о" or "ор".
  await page.clock.resume();
  await expect(rows(page)).toHaveCount(1);
  await expect(button(page, ORLOV)).toContainText(/ZEVOVO U5 .* · до 16 мар/);
  // This check does not retry, so it stands after the single row has appeared, when the search has
  // been answered.
  expect(asked).toEqual(['орл']);

  // The fault has to be in place before the field changes, because the new text is what sends the
  // next request.
  await park.control('fault', { method: 'GET', path: ADMIN_PATHS.clients, kind: 'error' });
  await search(page).fill('орло');
  await expect(page.getByRole('alert')).toHaveText(/^Не удалось загрузить\. /);
  // The row found for "орл" must go too, or it would pass for an answer to "орло".
  await expect(rows(page)).toHaveCount(0);
});

test("a client's card never shows the one before", async ({ page }) => {
  await page.goto('/clients');
  // The locator is resolved at each use, so it reads the first card now and the second card later.
  const heading = sheet(page).getByRole('heading').first();
  await rows(page).first().click();
  await cardStands(page);
  const before = await heading.innerText();
  await page.keyboard.press('Escape');
  // Without this wait the visibility check after the next click could be met by the first sheet on
  // its way out.
  await expect(sheet(page)).toBeHidden();

  // Holding the answers keeps the second card in its loading state, where leftovers of the first
  // would show. With quick answers the check could run too late to see them.
  const release = await holdAnswers(page, '**/admin/riders/*');
  await rows(page).nth(1).click();
  await expect(sheet(page)).toBeVisible();
  await expect(sheet(page)).not.toContainText(before);
  await release();
  await cardStands(page);
  await expect(heading).not.toHaveText(before);
});

test('a newcomer appears, is confirmed and renamed', async ({ page, otherPage: rider, park }) => {
  await page.goto('/clients');
  await expect(rows(page).first()).toBeVisible();
  // The list is already open, so the new row has to arrive without a reload.
  await register(park);
  await expect(button(page, NAME)).toContainText('не подтверждён');
  // Only a confirmed rider may extend a rent.
  const rent = { rentStartedAt: WEDNESDAY_MORNING, rentEndsAt: WEDNESDAY_MORNING + 7 * DAY_MS };
  // Gives the newcomer a bike and a rent of seven days from Wednesday morning. It is set before
  // the rider opens the rent screen, so that there is a rent to extend.
  await park.control('profile', { phone: NEWCOMER, set: { bikeId: 'u5-45', ...rent } });
  await signedIn(rider, park, NEWCOMER);
  await rider.goto('/rent');
  const extend = button(rider, /^Продлить и оплатить/);
  await extend.click();
  await expect(rider.getByText(/^Продление откроется после подтверждения/)).toBeVisible();

  await button(page, NAME).click();
  await cardStands(page);
  // Starts listening before the click and is awaited after it, since the rider's page may ask for
  // its profile at once. `finished` then waits for the whole body, so the next press on the extend
  // button meets the confirmed state.
  const heard = rider.waitForResponse(`**/api${ME_PATHS.me}`);
  await button(page, 'Подтвердить аккаунт').click();
  await (await heard).finished();
  await extend.click();
  await expect(sheet(rider)).toBeVisible();
  await button(page, 'Снять подтверждение').click();
  await expect(sheet(page)).toContainText('Клиент снова увидит');
  // The question repeats the name of the button that opened it, so the last match is the one that
  // confirms.
  await button(page, 'Снять подтверждение').last().click();
  await expect(button(page, 'Подтвердить аккаунт')).toBeEnabled();

  await button(page, 'Изменить ФИО').click();
  const name = page.getByRole('textbox', { name: 'Изменить ФИО' });
  const problem = sheet(page).getByText(/^Напишите фамилию, имя и отчество/);
  // A single word is refused, and the message has to go as soon as the text changes, before
  // another save.
  await name.fill('Ольга');
  await button(page, 'Сохранить ФИО').click();
  await expect(problem).toBeVisible();
  // Lower case and a double space are deliberate: the saved heading must read "Белкина Ольга
  // Петровна".
  await name.fill('белкина  ольга петровна');
  await expect(problem).toBeHidden();
  await button(page, 'Сохранить ФИО').click();
  await expect(page.getByRole('heading', { name: 'Белкина Ольга Петровна' })).toBeVisible();
  await expect(sheet(page)).toContainText('Изменил ФИО клиента · Менеджер');
  await button(sheet(page), 'Закрыть').click();
  // The row behind the closed sheet must carry the new name as well.
  await expect(button(page, 'Белкина Ольга Петровна')).toBeVisible();
});

test('a manager changes only their own notes, the owner all', async ({
  page,
  otherPage: owner,
  park,
}) => {
  await signedIn(owner, park, OWNER);
  const card = `/staff-client/${await riderIdOf(park, '9130000002')}`;
  // Both pages show the same card, so a change made on one can be awaited on the other.
  await Promise.all([page.goto(card), owner.goto(card)]);
  await Promise.all([page, owner].map(cardStands));
  const note = (on: Page, text: string) => on.getByRole('article').filter({ hasText: text });

  await page.getByPlaceholder(/^Добавить заметку/).fill(' Просил шлем ');
  await button(page, 'Сохранить').click();
  await expect(note(page, 'Просил шлем')).toContainText('· вы');
  await expect(page.getByPlaceholder(/^Добавить заметку/)).toHaveValue('');
  await expect(note(page, '· владелец')).toBeVisible();
  // A count of zero would also hold if the note were absent, which is why its visibility is
  // checked first.
  await expect(note(page, '· владелец').getByRole('button')).toHaveCount(0);

  await button(note(owner, 'Просил шлем'), 'Изменить').click();
  await owner.getByRole('textbox', { name: 'Изменить' }).fill('Шлем выдан');
  // Looks inside the notes, because the form for a new note has a button with the same name.
  await button(owner.getByRole('article'), 'Сохранить').click();
  // The owner's edit keeps the manager as the author: the note still says "вы" and gains the mark
  // of a change.
  await expect(note(page, 'Шлем выдан')).toContainText('· вы · изменено');

  await button(note(page, 'Шлем выдан'), 'Удалить').click();
  await button(page, 'Да, удалить').click();
  await expect(note(owner, 'Шлем выдан')).toBeHidden();
});

test('a friend invited by number is linked, and the discount stays marked', async ({
  page,
  park,
}) => {
  await page.goto(`/staff-client/${await riderIdOf(park, '9130000002')}`);
  await cardStands(page);
  await button(page, 'Пригласить по номеру').click();
  // The number is typed with a leading 8 and brackets, yet the waiting line shows +7 913
  // 000-10-01. It is the newcomer's own number in another form.
  await page.getByLabel('Номер нового человека').fill('8 (913) 000-10-01');
  await button(page, 'Пригласить').click();
  const waiting = page.getByText(/^\+7 913 000-10-01 · с/);
  await expect(waiting).toBeVisible();

  // No code is passed at registration, so the phone number alone must tie the newcomer to the
  // invitation.
  await register(park);
  await expect(page.getByText('Привёл друзей: 3')).toBeVisible();
  await expect(waiting).toBeHidden();

  await page.goto(`/staff-client/${await riderIdOf(park, NEWCOMER)}`);
  await expect(page.getByText(/^Пришёл по коду/)).toContainText(ORLOV);
  await button(page, 'Скидку 500 ₽ дали').click();
  await expect(page.getByText('Отметку потом не снять. Отметить?')).toBeVisible();
  // Pressing the button only asks: until the answer the discount must still read as not given.
  await expect(page.getByText('Скидка 500 ₽ на первую оплату: ещё нет')).toBeVisible();
  await button(page, 'Отметить').click();
  await expect(page.getByText(/^Скидка 500\s₽ на первую оплату: отмечено 11 марта/)).toBeVisible();
  await expect(button(page, 'Скидку 500 ₽ дали')).toBeHidden();
});

test("a client is linked by a friend's code, and brings a friend to the desk", async ({
  page,
  park,
}) => {
  const inviter = await callAs(park, '9130000002', ME_PATHS.me);
  await page.goto(`/staff-client/${await riderIdOf(park, '9130000013')}`);
  // This form is filled in and then left for the friend's code, to be picked up again further
  // down.
  await button(page, 'Завести клиента').click();
  await page.getByLabel('Фамилия и имя').fill(NAME);
  await page.getByLabel('Номер телефона').fill(NEWCOMER);

  await button(page, 'Код друга').click();
  await page.getByPlaceholder(/^6 знаков/).fill(inviter.riderCode);
  await button(page, 'Привязать').click();
  await expect(page.getByText(/^Пришёл по коду/)).toContainText(ORLOV);
  await expect(button(page, 'Код друга')).toBeHidden();

  // The other form has kept what was typed.
  await button(page, 'Завести клиента').click();
  // The button waits for the signature box alone, as the name and number are not typed again.
  await expect(button(page, 'Завести карточку')).toBeDisabled();
  await page.getByRole('checkbox', { name: /^Клиент подписал/ }).click();
  await button(page, 'Завести карточку').click();
  await expect(page.getByText(`${NAME} · бонус не начислен`)).toBeVisible();
});

test('a deleted rider is thrown out and stays outside while on the blacklist', async ({
  page,
  otherPage: rider,
  park,
}) => {
  await register(park);
  await signedIn(rider, park, NEWCOMER);
  // An init script runs before the page's own scripts, so it has to be added ahead of `goto` for
  // the first load to find the key.
  await rider.addInitScript(() => localStorage.setItem('tavo.geoAskedOnce', '1'));
  await Promise.all([page.goto('/clients'), rider.goto('/rent')]);
  // Makes sure the rider is inside before the deletion, so that the sign-in button later proves
  // they were put out.
  await expect(rider.getByRole('tab').first()).toBeVisible();

  await button(page, NAME).click();
  await cardStands(page);
  await button(page, 'Удалить клиента').click();
  // The blacklist checkbox is left as it stands, and the message below shows that the number goes
  // on the list by default.
  await button(page, 'Удалить насовсем').click();
  await expect(page.getByText('Клиент удалён, номер в чёрном списке')).toBeVisible();
  await expect(sheet(page)).toBeHidden();
  await expect(button(page, NAME)).toBeHidden();

  await page.goto('/staff-blacklist');
  // Saved before the rider tries to return, because the refusal they see must end with this
  // number, rewritten from 8 to +7.
  await page.getByLabel('Номер для связи').fill('8 383 211-22-33');
  await button(page, 'Сохранить номер').click();
  await expect(page.getByLabel('Номер для связи')).toHaveValue('+7 383 211-22-33');

  await button(rider, 'Войти').click();
  // The number goes in through on-screen keys, one press for each of its ten digits. It stays
  // there for the second attempt after the entry is removed.
  for (const digit of NEWCOMER) await button(rider, digit).click();
  await button(rider, 'Получить код по СМС').click();
  await expect(rider.getByRole('alert')).toHaveText(/^Вы в чёрном списке.*\+7 383 211-22-33$/);

  const entry = page.getByRole('article', { name: '+7 913 000-10-01' });
  // Adding the same number twice must leave the list alone and keep the typed text in the field.
  await page.getByLabel('Номер телефона').fill(NEWCOMER);
  await button(page, 'Добавить номер').click();
  await expect(page.getByText('Этот номер уже в списке')).toBeVisible();
  await expect(page.getByLabel('Номер телефона')).toHaveValue(NEWCOMER);
  await button(entry, 'Убрать из списка').click();
  await button(entry, 'Да, убрать').click();
  await expect(entry).toBeHidden();
  await button(rider, 'Получить код по СМС').click();
  await expect(rider.getByRole('heading', { name: 'Код из СМС' })).toBeVisible();
});

test('a number that a colleague took off the blacklist leaves it here too', async ({
  page,
  park,
}) => {
  await page.goto('/staff-blacklist');
  const entry = page.getByRole('article', { name: '+7 913 000-00-10' });
  await button(entry, 'Убрать из списка').click();
  // The owner's removal falls between the question and the answer, so the confirmation meets an
  // entry that is already gone.
  await callAs(park, OWNER, BLACKLIST_PATHS.remove, { phone: '9130000010' });
  await button(entry, 'Да, убрать').click();
  await expect(page.getByText('Этого номера уже нет в списке')).toBeVisible();
  await expect(entry).toBeHidden();
});

test("a deleted client leaves a colleague's card, talk, inbox and bell", async ({
  page: card,
  otherPage: talk,
  park,
}) => {
  await register(park);
  const id = await riderIdOf(park, NEWCOMER);
  // The message is sent before the chats open, so there is a talk under the newcomer's name to
  // enter.
  await callAs(park, NEWCOMER, CHAT_PATHS.mine, { text: 'Где вы?' });
  await openListening(card, park, MANAGER, `/staff-client/${id}`);
  await cardStands(card);
  await openListening(talk, park, MANAGER, '/staff-chats');
  await talk.getByRole('button', { name: NAME }).click();
  const field = talk.getByRole('textbox', { name: 'Сообщение' });
  // Leaves an unfinished message in the field, so the deletion arrives while the colleague is
  // typing.
  await field.fill('На');

  await callAs(park, OWNER, BLACKLIST_PATHS.deleteRider(id, false), undefined, 'DELETE');
  await expect(card.getByText(/^Не найдено/)).toBeVisible();
  await expect(button(card, 'Написать')).toBeHidden();
  await expect(talk.getByText(/Не найдено/)).toBeVisible();
  await expect(field).toBeHidden();
  await button(talk, 'Назад').click();
  await expect(talk.getByRole('radio', { name: 'Клиенты · 3' })).toBeVisible();
  await expect(talk.getByText('Где вы?')).toBeHidden();
});

test.describe('a deletion that ends late', () => {
  // Presses delete on the open card but keeps the request waiting, and returns a function that
  // lets it go and waits for the message. What a test does between the two happens during the
  // deletion.
  async function startDeletion(page: Page, id: string) {
    let release = () => {};
    // The promise runs its callback at once, so `release` is already the real resolver by the next
    // line.
    const released = new Promise<void>((resolve) => (release = resolve));
    // Set before the clicks so that the request cannot get past. The path is built with `false`,
    // and the click on the checkbox below has to agree with it.
    await page.route(`**/api${BLACKLIST_PATHS.deleteRider(id, false)}`, async (route) => {
      await released;
      await route.fallback();
    });
    await cardStands(page);
    await button(page, 'Удалить клиента').click();
    await page.getByRole('checkbox', { name: 'Добавить номер в чёрный список' }).click();
    await button(page, 'Удалить насовсем').click();
    return async () => {
      release();
      // The exact match tells this message from the longer one that also mentions the blacklist.
      await expect(page.getByText('Клиент удалён', { exact: true })).toBeVisible();
    };
  }

  test("leaves the next client's card open", async ({ page, park }) => {
    await register(park);
    await page.goto('/clients');
    await button(page, NAME).click();
    const finish = await startDeletion(page, await riderIdOf(park, NEWCOMER));
    await button(sheet(page), 'Закрыть').click();
    await button(page, 'Лебедева Ирина Сергеевна').click();
    await expect(sheet(page)).toContainText('Лебедева');

    await finish();
    // A late ending that closed whatever sheet is on top would take this card away. The field must
    // open with Лебедева's name.
    await button(page, 'Изменить ФИО').click();
    await expect(page.getByRole('textbox', { name: 'Изменить ФИО' })).toHaveValue(/^Лебедева/);
  });

  test('leaves the screen on top alone, and closes the card after it', async ({ page, park }) => {
    await register(park);
    // The booking gives the card an order row, which the test opens over the card.
    await callAs(park, NEWCOMER, ORDER_PATHS.mine, U5_BOOKING);
    const id = await riderIdOf(park, NEWCOMER);
    await page.goto(`/staff-client/${id}`);
    const finish = await startDeletion(page, id);
    await button(page, /· ZEVOVO U5 ·/).click();
    await expect(page).toHaveURL(/\/staff-order\//);

    await finish();
    await expect(page).toHaveURL(/\/staff-order\//);
    await button(page, 'Назад').last().click();
    // Going back must skip the deleted client's card and leave the staff screens altogether.
    await expect(page).not.toHaveURL(/\/staff-/);
  });
});

for (const theme of ['dark', 'light']) {
  test(`a client without the app has a code to scan, in the ${theme} look`, async ({ page }) => {
    // The theme is passed as an argument, because the function runs in the browser and cannot see
    // the loop variable.
    await page.addInitScript((mode) => localStorage.setItem('tavo.theme', mode), theme);
    await page.goto('/clients');
    await search(page).fill('+7 913 000-00-08');
    await button(page, 'Сергеева Анна Павловна').click();
    await expect(page).toHaveURL(/\/staff-crm\/\d+$/);
    await expect(page.getByText('не ставил')).toBeVisible();

    const code = page.getByRole('img', { name: /^QR-код приглашения TK/ });
    // The expected colours are the same in both runs: a dark code on white, with a white parent
    // around it, whatever the theme.
    await expect(code.locator('path')).toHaveCSS('fill', 'rgb(5, 37, 44)');
    await expect(code.locator('rect')).toHaveCSS('fill', 'rgb(255, 255, 255)');
    await expect(code.locator('..')).toHaveCSS('background-color', 'rgb(255, 255, 255)');
    await button(page, 'Закрыть').click();
    await expect(search(page)).toHaveValue('+7 913 000-00-08');
  });
}

test('a technician gets the short card, and no blacklist', async ({ page, park }) => {
  // Replaces the manager's sign-in made before the test.
  await signedIn(page, park, TECHNICIAN);
  await page.goto(`/staff-rider/${await riderIdOf(park, '9130000011')}`);
  await expect(page.getByRole('heading', { name: 'Каримов Тимур Рустамович' })).toBeVisible();
  await expect(page.getByText('ТО: пройдено 9 мар · техник')).toBeVisible();
  await button(page, 'Написать').click();
  await expect(page).toHaveURL(/\/staff-chat\//);

  // The technician is sent elsewhere from both addresses: from the blacklist to `/more`, and from
  // the client list to `/workshop`.
  await page.goto('/staff-blacklist');
  await expect(page).toHaveURL(/\/more$/);
  await page.goto('/clients');
  await expect(page).toHaveURL(/\/workshop/);
});
