/*
 * Plays the rider, the manager and other staff against each other in the park's chats, often on
 * two pages at once. Messages are typed through the page when the sending matters, and put in by
 * park.control when a long or sudden history is needed. What a page reports back is gathered from
 * its requests by chatCalls and receiptsOf, which see nothing sent before they were called. Lost
 * connections and slow answers are staged with routes and held answers. Those must be in place
 * before the step they disturb, and be lifted before recovery is checked.
 */
import { readFileSync } from 'node:fs';
import type { Page, Route } from '@playwright/test';
import type { ChatReceiptRequest } from '@tavo/contract/schemas/chat';
import { bubble, composer, scrollTo, sendPhoto, write } from '../support/chat';
import { holdAnswers } from '../support/hold-answers';
import { button } from '../support/locators';
import { expect, test } from '../support/park';
import { openListening } from '../support/sign-in';

const ORLOV = '9130000002';
/** Has not written yet. */
const LEBEDEVA = '9130000013';
const GROMOV = '9130000012';
const TECHNICIAN = '9130000003';
const MANAGER = '9130000004';
const OWNER = '9130000005';

/**
 * The full stop matters: without it, a search for entry 1 would also match 12 or 120. As an
 * example, numbered(76, 45) gives entries 76 to 120.
 */
const numbered = (from: number, count: number) =>
  Array.from({ length: count }, (_, index) => `Запись ${from + index}.`);

/**
 * Matches the start of the button's name, since more text, such as the last message, follows the
 * rider's name.
 */
const threadOf = (page: Page, name: string) =>
  page.getByRole('button', { name: new RegExp(`^${name} `) });

/** What the page asks of the park's chats from now on. */
function chatCalls(page: Page) {
  // The returned list keeps growing as requests go out, so a test can look at it later.
  const calls: string[] = [];
  page.on('request', (request) => {
    const [, path] = /\/api\/(?:me\/chat|admin\/chats)(.*)/.exec(request.url()) ?? [];
    // Compared with undefined because an empty rest is a match too: that is the chat's own
    // address, to which a message is posted.
    if (path === undefined) return;
    const isGet = request.method() === 'GET';
    if (path.endsWith('/unread')) calls.push('count');
    else if (path.endsWith('/read')) calls.push('mark');
    else if (path.endsWith('/receipts')) calls.push('receipts');
    else calls.push(isGet ? 'load' : 'send');
  });
  return calls;
}

/**
 * Gathers the message ids that the page reports as read or delivered. It listens to requests, not
 * answers, so it shows what the page claimed, and an id reported twice counts once.
 */
function receiptsOf(page: Page) {
  const told = { read: new Set<string>(), delivered: new Set<string>() };
  page.on('request', (request) => {
    if (!request.url().endsWith('/receipts')) return;
    const { messageIds, state } = request.postDataJSON() as ChatReceiptRequest;
    for (const id of messageIds) told[state].add(id);
  });
  return told;
}

test('a question reaches the inbox, the answer calls the rider back, and then all is still', async ({
  page: rider,
  otherPage: manager,
  park,
}) => {
  await openListening(manager, park, MANAGER, '/orders');
  await manager.getByRole('button', { name: 'Чаты, новых: 3' }).click();
  await openListening(rider, park, LEBEDEVA, '/rent');
  await rider.getByRole('button', { name: 'Чат с парком', exact: true }).click();
  await expect(rider.getByText('Напишите нам — менеджер ответит здесь')).toBeVisible();
  await write(rider, 'Где взять шлем?');
  await expect(bubble(rider, /Где взять шлем\?, .*Отправлено/)).toBeVisible();
  await rider.getByRole('button', { name: 'Назад' }).click();
  // The rider leaves the chat, so that the answer has to call him back through a banner.
  await rider.getByRole('tab', { name: 'Кошелёк' }).click();

  // Three riders had threads before; the first message of this one adds a fourth.
  await expect(manager.getByRole('radio', { name: 'Клиенты · 4' })).toBeVisible();
  await expect(threadOf(manager, 'Лебедева')).toContainText('Где взять шлем?');
  await threadOf(manager, 'Лебедева').click();
  await expect(manager.getByText('+7 913 000-00-13')).toBeVisible();
  await write(manager, 'На стойке у входа');

  await rider.getByRole('button', { name: 'Ответ менеджера: На стойке у входа' }).click();
  await expect(rider.getByText('Парк ТАВО · менеджер')).toBeVisible();
  await expect(bubble(manager, /На стойке у входа, .*Прочитано/)).toBeVisible();
  await expect(bubble(rider, /Где взять шлем\?, .*Прочитано/)).toBeVisible();

  // Each side answers an event with a read request: that must come to an end.
  let lastRequest = Date.now();
  for (const side of [rider, manager]) side.on('request', () => (lastRequest = Date.now()));
  // Passes only after more than a second without a request from either page. Two sides that kept
  // answering each other's receipts would push the time forward again and again.
  await expect.poll(() => Date.now() - lastRequest).toBeGreaterThan(1000);
});

test('a large photo arrives 1920 wide, opens and saves', async ({
  page: rider,
  otherPage: manager,
  park,
}) => {
  await openListening(rider, park, LEBEDEVA, '/chat');
  await sendPhoto(rider, 4000, 3000);
  await expect(bubble(rider, /^Фотография из переписки, /)).toBeVisible({ timeout: 20_000 });

  await openListening(manager, park, MANAGER, '/staff-chats');
  await expect(threadOf(manager, 'Лебедева')).toContainText('Фото');
  await threadOf(manager, 'Лебедева').click();
  await manager.getByRole('img', { name: 'Фотография из переписки' }).click();
  const opened = manager.getByRole('dialog').getByRole('img', { name: 'Фотография из переписки' });
  // 4000 by 3000 is scaled by 0.48 to 1920 by 1440, so the proportions are kept.
  await expect(opened).toHaveJSProperty('naturalWidth', 1920);
  await expect(opened).toHaveJSProperty('naturalHeight', 1440);
  await expect(bubble(rider, /^Фотография из переписки, .*Прочитано/)).toBeVisible();

  const saving = manager.waitForEvent('download');
  await manager.getByRole('button', { name: 'Сохранить фотографию' }).click();
  const saved = await saving;
  expect(saved.suggestedFilename()).toMatch(/^tavo-photo-\d{13}\.jpg$/);
  // Encoded the same way as the picture on screen, so the comparison is byte for byte: the saved
  // file is exactly what was shown.
  const bytes = readFileSync(await saved.path(), 'base64');
  await expect(opened).toHaveAttribute('src', `data:image/jpeg;base64,${bytes}`);
});

test('an edit shows on both sides, also far up, and the draft outlasts it', async ({
  page: rider,
  otherPage: manager,
  park,
}) => {
  await park.control('chatMessages', { phone: LEBEDEVA, texts: ['Буду в два'] });
  // Sixty later messages bury the rider's own one well beyond the newest page of 30, so both sides
  // have to scroll up to it.
  await park.control('chatMessages', { phone: LEBEDEVA, from: MANAGER, texts: numbered(1, 60) });
  await openListening(manager, park, MANAGER, '/staff-chats');
  await threadOf(manager, 'Лебедева').click();
  await scrollTo(manager, 'older', bubble(manager, 'Буду в два'));
  await openListening(rider, park, LEBEDEVA, '/chat');
  await composer(rider).fill('Черновик');
  // The pattern has no query, so the sending fails while loads with a limit go through. This
  // leaves a draft and an error on screen before the edit begins.
  await rider.route('**/api/me/chat', (route) => route.abort());
  await button(rider, 'Отправить').click();
  const failure = rider.getByText('Нет связи с сервером. Проверьте интернет', { exact: true });
  await expect(failure).toBeVisible();
  await rider.unrouteAll();
  await scrollTo(rider, 'older', bubble(rider, 'Буду в два'));

  await bubble(rider, 'Буду в два').click();
  await rider.getByRole('button', { name: 'Редактировать' }).click();
  await expect(failure).toBeHidden();
  await rider.getByRole('textbox', { name: 'Изменение сообщения' }).fill('Буду в три');
  // With the newest page held back, the edited text must appear where the reader stands, without
  // waiting for that load.
  const release = await holdAnswers(rider, '**/me/chat?limit=30');
  await rider.getByRole('button', { name: 'Сохранить' }).click();
  await expect(bubble(rider, /Буду в три.*изменено/)).toBeInViewport();
  await expect(bubble(manager, /Буду в три.*изменено/)).toBeInViewport();
  await expect(composer(rider)).toHaveValue('Черновик');
  // The chat is still loading.
  await composer(rider).fill('Черновик дальше');
  await expect(composer(rider)).toHaveValue('Черновик дальше');
  await release();

  await bubble(manager, 'Буду в три').click();
  // The menu must be seen open first; otherwise the missing edit button would prove nothing. The
  // manager may copy the rider's message but not change it.
  await expect(manager.getByRole('button', { name: 'Скопировать текст' })).toBeVisible();
  await expect(manager.getByRole('button', { name: 'Редактировать' })).toBeHidden();
});

test('nothing is lost while the stream is down, and only what was seen counts as read', async ({
  page,
  park,
}) => {
  const writeMany = (texts: string[]) =>
    park.control('chatMessages', { phone: LEBEDEVA, from: MANAGER, texts });
  // The ids come back in the order of the texts, so the first belongs to entry 1 and, further
  // down, the last to entry 120.
  const [oldest] = await writeMany(numbered(1, 75));
  const told = receiptsOf(page);
  await openListening(page, park, LEBEDEVA, '/chat');
  await scrollTo(page, 'older', bubble(page, 'Запись 1.'));
  await expect.poll(() => told.read.has(oldest!)).toBe(true);

  // New streams are blocked before the open ones are cut, so that the page cannot reconnect while
  // the 45 messages are written. Moving the clock on then brings the next attempt without a real
  // wait.
  await page.route('**/me/events', (route) => route.abort());
  await park.control('cutStreams');
  const missed = await writeMany(numbered(76, 45));
  await page.unroute('**/me/events');
  await page.clock.fastForward(5000);
  // The view still stands at the oldest entry, so the missed messages count as delivered but, even
  // after another second, not as read.
  await expect.poll(() => missed.every((id) => told.delivered.has(id))).toBe(true);
  await page.clock.runFor(1000);
  expect(missed.filter((id) => told.read.has(id))).toEqual([]);

  await scrollTo(page, 'older', bubble(page, 'Запись 1.'));
  const met = new Set<string>();
  // Texts are gathered on the way down, so the entries need not be on the page all at once.
  // Equality with 1 to 120 rules out a gap between the old pages and the messages missed.
  await scrollTo(page, 'newer', bubble(page, 'Запись 120.'), async () => {
    for (const text of await page.getByText(/^Запись/).allTextContents()) met.add(text);
  });
  expect(met).toEqual(new Set(numbered(1, 120)));
  await expect.poll(() => told.read.has(missed.at(-1)!)).toBe(true);
});

test('a message many screens tall counts as read too', async ({ page, park }) => {
  // At 250 lines the message never fits on the screen whole, so being read cannot depend on seeing
  // all of it at once.
  const texts = ['Строка\n'.repeat(250).trim()];
  const [tall] = await park.control('chatMessages', { phone: LEBEDEVA, from: MANAGER, texts });
  const told = receiptsOf(page);
  await openListening(page, park, LEBEDEVA, '/chat');
  await expect.poll(() => [...told.read]).toEqual([tall]);
});

test("the banner leads from one rider's thread to another's, and nothing goes along", async ({
  page,
  park,
}) => {
  await openListening(page, park, MANAGER, '/staff-chats');
  await expect(page.getByRole('radio', { name: 'Клиенты · 3' })).toBeVisible();
  const told = receiptsOf(page);
  await threadOf(page, 'Громов').click();
  await expect.poll(() => told.read.size).toBe(1);
  const ofFirst = bubble(page, 'Задерживаюсь с возвратом');
  await expect(ofFirst).toBeVisible();
  await composer(page).fill('Хорошо, ждём');

  // Keeps the second thread loading, so that anything left over from the first, its messages or
  // its draft, would be visible now.
  const release = await holdAnswers(page, '**/admin/chats/*?limit=30');
  await park.control('chatMessages', { phone: ORLOV, texts: ['Уже еду'] });
  await page.getByRole('button', { name: 'Максим О.: Уже еду' }).click();
  await expect(page.getByRole('progressbar')).toBeVisible();
  await expect(ofFirst).toBeHidden();
  await expect(composer(page)).toHaveValue('');
  await release();
  await expect(bubble(page, /^Уже еду/)).toBeVisible();

  // Still open, though the screen beneath has closed the same conversation.
  const marked = page.waitForResponse((answer) => answer.url().endsWith('/read'));
  await park.control('chatMessages', { phone: ORLOV, texts: ['Я у входа'] });
  await marked;

  await page.getByRole('button', { name: 'Назад' }).click();
  await expect(ofFirst).toBeVisible();
  await expect(bubble(page, /^Уже еду/)).toBeHidden();
  // The draft belongs to its thread: absent from the other one, it is back with the first.
  await expect(composer(page)).toHaveValue('Хорошо, ждём');
});

test('a draft waits in its chat, wherever a link or Back leads meanwhile', async ({
  page,
  park,
}) => {
  await openListening(page, park, MANAGER, '/staff-chats');
  await threadOf(page, 'Громов').click();
  await composer(page).fill('Хорошо, ждём');
  await button(page, 'Карточка').click();
  await button(page, 'Написать').click();
  await expect(composer(page)).toHaveValue('Хорошо, ждём');
  await page.goBack();
  await threadOf(page, 'Громов').click();
  await expect(composer(page)).toHaveValue('Хорошо, ждём');

  // The answer is held while the manager goes to another thread. When it comes, it must clear the
  // draft of the thread it was sent from, and the message must stand there once.
  const release = await holdAnswers(page, '**/admin/chats/*');
  await button(page, 'Отправить').click();
  await page.goBack();
  await threadOf(page, 'Орлов').click();
  await expect(composer(page)).toHaveValue('');
  await release();
  await page.goBack();
  await threadOf(page, 'Громов').click();
  await expect(bubble(page, /^Хорошо, ждём/)).toHaveCount(1);
  await expect(composer(page)).toHaveValue('');
});

test('one message costs a device six calls at most', async ({
  page: rider,
  otherPage: manager,
  park,
}) => {
  await openListening(manager, park, MANAGER, '/staff-chats');
  await threadOf(manager, 'Громов').click();
  await openListening(rider, park, GROMOV, '/chat');
  // What opening costs is over.
  await rider.waitForTimeout(3000);

  // Both directions are measured, since the rider's page and the staff's make calls of their own.
  for (const [writer, reader] of [
    [rider, manager],
    [manager, rider],
  ] as const) {
    // Fresh lists for this round. The listeners of the round before stay attached, but they fill
    // only their own lists.
    const [written, read] = [chatCalls(writer), chatCalls(reader)];
    await write(writer, 'Буду в два');
    await expect(bubble(writer, /Буду в два, .*Прочитано/).first()).toBeVisible();
    // Whatever comes back as an event does so by now.
    await writer.waitForTimeout(3000);
    // Cutting off the first six leaves an empty list when the limit holds, and otherwise names the
    // surplus calls in the failure.
    for (const calls of [written, read]) expect(calls.slice(6)).toEqual([]);
    // Without this, a reader that reported nothing would pass as a cheap one.
    expect(read).toContain('mark');
  }
});

test('what has arrived without an answer goes from the field, and can be sent again', async ({
  page,
  park,
}) => {
  await openListening(page, park, LEBEDEVA, '/chat');
  const cutOff = (route: Route) => route.abort('connectionreset');
  await page.route('**/api/me/chat', async (route) => {
    if (route.request().method() === 'GET') return route.fallback();
    // The park receives the message, but the page gets a broken connection in place of the answer.
    await route.fetch();
    // Cuts the other calls as well, or the page could find its message in the chat before the
    // error is checked. A route added later is asked first.
    await page.route('**/api/**', cutOff);
    await cutOff(route);
  });
  await composer(page).fill('Да');
  await button(page, 'Отправить').click();
  const failure = page.getByText('Нет связи с сервером. Проверьте интернет', { exact: true });
  await expect(failure).toBeVisible();
  await expect(composer(page)).toHaveValue('Да');

  // Once the connection is back, the message turns up in the chat, which must clear both the field
  // and the error.
  await page.unrouteAll();
  await expect(bubble(page, /^Да, /)).toBeVisible();
  await expect(composer(page)).toHaveValue('');
  await expect(failure).toBeHidden();

  await park.control('chatMessages', { phone: LEBEDEVA, from: MANAGER, texts: ['Точно?'] });
  await expect(bubble(page, /^Точно/)).toBeVisible();
  // The same short text again is a new message, not the one that had already arrived, hence two
  // bubbles.
  await write(page, 'Да');
  await expect(bubble(page, /^Да, /)).toHaveCount(2);

  // The photo is taken in by the park too, and again only the answer is lost, so no failure may be
  // left on screen.
  await page.route('**/me/chat/photo', async (route) => {
    await route.fetch();
    await cutOff(route);
  });
  await sendPhoto(page, 40, 30);
  await expect(bubble(page, /^Фотография из переписки, /)).toBeVisible();
  await expect(button(page, 'Отправить фото')).toBeEnabled();
  await expect(page.getByText(/^Не удалось отправить фотографию/)).toBeHidden();
});

test('who has left a chat learns that his message or photo was not sent', async ({
  page,
  park,
}) => {
  await openListening(page, park, LEBEDEVA, '/rent');
  const openChat = () => button(page, 'Чат с парком').click();
  const held: Route[] = [];
  // The pattern ends at the address, so loads with a query pass. Sendings are kept unanswered
  // until the test decides how they end.
  await page.route(/me\/chat(\/photo)?$/, (route) =>
    route.request().method() === 'POST' ? void held.push(route) : route.fallback(),
  );
  // Makes the failure arrive after the rider has left: it waits for the held request, closes the
  // chat and only then breaks the connection. Taking the request off the list readies it for the
  // next sending.
  async function leaveAndFail() {
    await expect.poll(() => held.length).toBe(1);
    await button(page, 'Назад').click();
    await expect(composer(page)).toBeHidden();
    await held.pop()?.abort('connectionreset');
  }

  await openChat();
  await composer(page).fill('Буду в два');
  await button(page, 'Отправить').click();
  await leaveAndFail();
  await expect(page.getByText('Сообщение не отправилось')).toBeVisible();

  await openChat();
  // On return, the unsent text and the reason for the failure are still there.
  await expect(composer(page)).toHaveValue('Буду в два');
  await expect(page.getByText('Нет связи с сервером. Проверьте интернет')).toBeVisible();
  await sendPhoto(page, 40, 30);
  await leaveAndFail();
  await expect(page.getByText(/^Не удалось отправить фотографию/)).toBeVisible();
});

test('an older page that fails says so, and is asked for with growing pauses', async ({
  page,
  park,
}) => {
  await park.control('chatMessages', { phone: LEBEDEVA, from: MANAGER, texts: numbered(1, 75) });
  await openListening(page, park, LEBEDEVA, '/chat');
  let asked = 0;
  // Only requests with a cursor fail, so the newest page loads and the older ones do not.
  await page.route(/me\/chat\?.*cursor/, (route) => {
    asked += 1;
    return route.fulfill({ status: 503, json: { error: 'unavailable' } });
  });
  const failure = page.getByText(/^Не удалось загрузить переписку/);
  await scrollTo(page, 'older', failure);
  // Of 75 entries the newest 30 are 46 to 75, so 46 is the topmost one the rider can have.
  await expect(bubble(page, 'Запись 46.')).toBeInViewport();
  // Requests made while scrolling are left out. Over the next eight seconds a retry at a steady
  // one-second pace would come to about eight, far above the three allowed.
  asked = 0;
  await page.waitForTimeout(8000);
  expect(asked).toBeLessThanOrEqual(3);

  await page.unrouteAll();
  await button(page, 'Повторить').click();
  await scrollTo(page, 'older', bubble(page, 'Запись 1.'));
  await expect(failure).toBeHidden();
});

test('staff talk in the common room and in their own, which the owner is refused', async ({
  page: technician,
  otherPage: manager,
  park,
}) => {
  await openListening(manager, park, MANAGER, '/staff-team');
  await expect(manager.getByRole('radio', { name: 'Команда' })).toBeChecked();
  await openListening(technician, park, TECHNICIAN, '/staff-team/team');
  await write(technician, 'Батареи приехали');
  // The manager is on the list of rooms, not in the common one, so the message shows as a banner
  // that names the room and the sender's role.
  await manager.getByRole('button', { name: 'Общий чат: Техник: Батареи приехали' }).click();
  await expect(bubble(manager, /^Батареи приехали/)).toBeVisible();
  // The same label may also stand on a hidden screen, so only visible ones are considered.
  await expect(manager.getByText('Техник · 00-03').filter({ visible: true }).first()).toBeVisible();

  await manager.getByRole('button', { name: 'Назад' }).click();
  await manager.getByRole('button', { name: 'Техник · 00-03', exact: true }).click();
  await write(manager, 'Зайди ко мне');
  await technician.getByRole('button', { name: 'Менеджер · 00-04: Зайди ко мне' }).click();
  await write(technician, 'Иду');
  await expect(bubble(manager, /^Иду/)).toBeVisible();

  // The address is kept before the owner signs in on this very page. He must be refused by the
  // park, and nothing of the talk shown here a moment ago may remain.
  const directRoom = new URL(technician.url()).pathname;
  await openListening(technician, park, OWNER, directRoom);
  await expect(technician.getByText(/^Не удалось загрузить переписку\. /)).toBeVisible();
  await expect(technician.getByText('Зайди ко мне')).toBeHidden();
});
