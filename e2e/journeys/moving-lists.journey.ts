/*
 * Checks that a press on a moving list reaches what the user meant, or nothing. The usual course:
 * `aimAt` finds where a button stands, the page's clock is stopped, someone else changes the list
 * through `callAs`, and `press` hits the old spot whatever is there by then. Then the clock is run
 * on by hand, and the test looks at what was sent or opened. The clock has to be stopped before
 * the news is made: the hold on new content lasts 1.2 s, and it could run out while the test is
 * still waiting for the park.
 */
import type { Locator, Page } from '@playwright/test';
import { CHAT_PATHS } from '@tavo/contract/chat';
import { LOOK_PATHS } from '@tavo/contract/look';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { SOS_PATHS } from '@tavo/contract/sos';
import { REFERRAL_INVITE_PATHS } from '@tavo/contract/staff-metrics';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { TICKET_PATHS } from '@tavo/contract/tickets';
import { WORKSHOP_PATHS } from '@tavo/contract/workshop';
import { LOOK_STORY_IDS } from '@tavo/domain/look';
import { nskMoment } from '@tavo/domain/park-time';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { stopClock } from '../support/clock';
import { holdAnswers } from '../support/hold-answers';
import { button, radio, sheet, tab } from '../support/locators';
import { expect, test } from '../support/park';
import { postedTo } from '../support/requests';
import { callAs, openListening } from '../support/sign-in';

const TECHNICIAN = '9130000003';
const MANAGER = '9130000004';
const OWNER = '9130000005';

interface Rider {
  phone: string;
  name: string;
}

const OLGA = { phone: '9130001001', name: 'Смирнова Ольга' };
const PYOTR = { phone: '9130001002', name: 'Громов Пётр' };
const IGOR = { phone: '9130001003', name: 'Белов Игорь' };

/** What has just come, moved or changed takes no press for so long. */
const HOLD_MS = 1200;
/** Longer than that, and the newest needs to come into view. */
const A_WHILE = 2000;
/** A screen that comes back takes no press before, and has got the news by then. */
const JUST_BACK = 400;

/**
 * Finds a card by the rider's name, wherever it has moved to, in contrast to a spot that was
 * measured earlier.
 */
const card = (page: Page, { name }: Rider) => page.getByRole('article', { name });

/** Where a finger that goes for the button will land, whatever stands there by then. */
async function aimAt(target: Locator) {
  // Brings it into view, and waits until it stands still and takes presses.
  await target.click({ trial: true });
  // Measured last, since the trial click may have scrolled the page. The result is a fixed spot
  // that doesn't follow the button.
  return middleOf(target);
}

/**
 * Neither scrolls nor waits, so it can also tell where something stands right after it was pushed
 * aside. An element that isn't shown has no box, and the error stops the test before it presses
 * some other place.
 */
async function middleOf(target: Locator) {
  const box = await target.boundingBox();
  if (!box) throw new Error('nothing to aim at');
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
}

/**
 * A bare click at a spot: unlike a locator's click it doesn't check what is there or wait for it
 * to take presses.
 */
const press = (page: Page, { x, y }: { x: number; y: number }) => page.mouse.click(x, y);

test.beforeEach(async ({ park }) => {
  for (const rider of [OLGA, PYOTR, IGOR]) await park.control('newRider', rider);
});

test('a press reaches the booking that was read, or none', async ({ page, park }) => {
  const book = ({ phone }: Rider) => callAs(park, phone, ORDER_PATHS.mine, U5_BOOKING);
  const { id } = await book(OLGA);
  // Collects the steps that this page sends for Olga's booking. It has to stay empty to the end,
  // through all of the presses below.
  const stepsOfOlga = postedTo(page, ORDER_PATHS.status(id));
  await page.setViewportSize({ width: 412, height: 1300 });
  await openListening(page, park, MANAGER, '/orders');

  // At the very top a new booking is shown where another one was being read.
  const take = await aimAt(button(card(page, OLGA), 'Взял в работу'));
  await stopClock(page);
  await book(PYOTR);
  // Counted rather than looked for in view: the card has to be in the list, wherever it stands.
  await expect(card(page, PYOTR)).toHaveCount(1);
  await press(page, take);
  // 2 000 ms, past the hold of 1 200: by now the new booking has to have come into view.
  await page.clock.runFor(A_WHILE);
  await expect(button(card(page, PYOTR), 'Взял в работу')).toBeInViewport();

  // One's own step brings the next booking under the finger.
  const next = await aimAt(button(card(page, PYOTR), 'Взял в работу'));
  await press(page, next);
  await expect(card(page, PYOTR)).toHaveCount(0);
  // Pressed again at once, as in a double tap. Olga's booking may be under the finger now, and has
  // to stay new.
  await press(page, next);
  await page.clock.runFor(A_WHILE);
  await expect(card(page, OLGA)).toContainText('новая');
  expect(stepsOfOlga).toEqual([]);

  // Read further down, a card stays where it is.
  await page.clock.resume();
  // A lower window, so that the list has to be scrolled to reach the button.
  await page.setViewportSize({ width: 412, height: 700 });
  const cancel = await aimAt(button(card(page, OLGA), 'Отменить'));
  await book(PYOTR);
  await expect(card(page, PYOTR)).toHaveCount(1);
  await press(page, cancel);
  // The press did count this time, and the question names Olga, not the one who came in above her.
  await expect(sheet(page, 'Причина отмены')).toContainText(OLGA.name);
});

test('Enter on a booking that has just left takes no other', async ({ page, park }) => {
  const book = async (phone: string) =>
    (await callAs(park, phone, ORDER_PATHS.mine, U5_BOOKING)).id as string;
  // Those below come into view as it leaves, and need views.
  for (const last of [1, 2, 3, 4]) {
    // Gives 9130002001 to 9130002004, apart from the phones that are registered before each test.
    const phone = `913000200${last}`;
    await park.control('newRider', { phone, name: `Иванов Иван ${last}` });
    await book(phone);
  }
  const id = await book(OLGA.phone);
  await openListening(page, park, MANAGER, '/orders');
  // Focus stays with the keyboard user when the card goes; this asks where Enter then lands.
  await button(card(page, OLGA), 'Взял в работу').focus();
  const sent: string[] = [];
  page.on('request', (request) => request.method() === 'POST' && sent.push(request.url()));
  await callAs(park, OWNER, ORDER_PATHS.status(id), { status: 'in_progress' });
  await expect(card(page, OLGA)).toHaveCount(0);
  await page.keyboard.press('Enter');
  // The clock isn't stopped in this test, so this is a real wait, long enough for a request to
  // show up.
  await page.waitForTimeout(A_WHILE);
  expect(sent).toEqual([]);
});

test('the booking after the only one takes no press that was meant for that', async ({
  page,
  park,
}) => {
  // Whatever is new in the park from the start is taken in hand first, so that Olga's booking is
  // the only one on the list.
  const seeded = await callAs(park, MANAGER, `${ORDER_PATHS.staff}?status=new`);
  for (const { id } of seeded.items) {
    await callAs(park, MANAGER, ORDER_PATHS.status(id), { status: 'in_progress' });
  }
  await callAs(park, OLGA.phone, ORDER_PATHS.mine, U5_BOOKING);
  await page.setViewportSize({ width: 412, height: 1300 });
  await openListening(page, park, MANAGER, '/orders');
  const take = await aimAt(button(card(page, OLGA), 'Взял в работу'));
  await stopClock(page);
  await press(page, take);
  await expect(card(page, OLGA)).toHaveCount(0);
  // The load that follows the step has ended too.
  await page.waitForTimeout(500);
  await callAs(park, PYOTR.phone, ORDER_PATHS.mine, U5_BOOKING);
  await expect(card(page, PYOTR)).toHaveCount(1);
  // The same spot as before, though the list was empty in between: the next booking counts as news
  // even when it stands alone.
  await press(page, take);
  await page.clock.runFor(A_WHILE);
  await expect(card(page, PYOTR)).toContainText('новая');
});

test('while the list hangs after a step, only that booking waits', async ({ page, park }) => {
  for (const { phone } of [OLGA, PYOTR]) await callAs(park, phone, ORDER_PATHS.mine, U5_BOOKING);
  await openListening(page, park, MANAGER, '/orders');
  await expect(card(page, OLGA)).toHaveCount(1);
  const take = await aimAt(button(card(page, OLGA), 'Взял в работу'));
  // Held only after both cards are shown, so it is the load after the step that hangs, not the
  // first one.
  const release = await holdAnswers(page, `**${ORDER_PATHS.staff}?*`);
  // Or the load would run out of time.
  await stopClock(page);
  await press(page, take);
  await expect(page.getByText('Бронь в работе')).toHaveCount(1);
  await expect(button(card(page, OLGA), 'Взял в работу')).toBeDisabled();
  // Olga's button waits for the list, but Pyotr's has to be free again while the answer is still
  // held.
  await expect(button(card(page, PYOTR), 'Взял в работу')).toBeEnabled({ timeout: 5000 });
  await release();
});

test("a press on a bike's remark marks that one, or none", async ({ page, park }) => {
  const notes = WORKSHOP_PATHS.unitNotes('1040');
  const add = (text: string) => callAs(park, TECHNICIAN, notes, { point: 'other', text });
  const remark = (text: string) => page.getByRole('article', { name: text });
  await add('Тормоза не держат');
  const { id } = await add('Помыть');
  await page.setViewportSize({ width: 412, height: 2000 });
  await openListening(page, park, TECHNICIAN, '/staff-unit-notes/1040');
  const done = await aimAt(button(remark('Помыть'), 'сделано'));
  await stopClock(page);
  await callAs(park, TECHNICIAN, WORKSHOP_PATHS.note(id), undefined, 'DELETE');
  await expect(remark('Помыть')).toHaveCount(0);
  await press(page, done);
  await page.clock.runFor(A_WHILE);
  // Still enabled, so the press at the old spot didn't mark this remark. The proper click that
  // follows does, which shows that the button itself works.
  await expect(button(remark('Тормоза не держат'), 'сделано')).toBeEnabled();
  await button(remark('Тормоза не держат'), 'сделано').click();
  await expect(button(remark('Тормоза не держат'), 'сделано')).toBeDisabled();
});

test('a press withdraws the invitation that was read, or none', async ({ page, park }) => {
  const clients = await callAs(park, OWNER, `${ADMIN_PATHS.clients}?q=${OLGA.phone}`);
  const { riderId } = clients.items[0];
  const invite = (phone: string) =>
    callAs(park, OWNER, REFERRAL_INVITE_PATHS.invites(riderId), { phone });
  await invite('9130003001');
  await invite('9130003002');
  await openListening(page, park, MANAGER, '/clients');
  await button(page, new RegExp(OLGA.name)).click();
  // These load by themselves, and move whatever stands below them when they come.
  await expect(page.getByText(/^Пуши: /)).toBeVisible();
  await expect(page.getByText('Заметок пока нет')).toBeVisible();
  // Aimed at after the late parts of the screen have come, so that the owner's step is the only
  // thing that moves the buttons.
  const withdraw = await aimAt(button(page, 'Снять').first());
  await stopClock(page);
  const withdrawn = postedTo(page, REFERRAL_INVITE_PATHS.inviteRemove(riderId));
  // The owner withdraws the invitation ending in 02 past the page, so `withdrawn` doesn't count
  // it. The one ending in 01 is left and may be under the finger now.
  await callAs(park, OWNER, REFERRAL_INVITE_PATHS.inviteRemove(riderId), { phone: '9130003002' });
  await expect(page.getByText('913 000-30-02')).toHaveCount(0);
  await press(page, withdraw);
  await page.clock.runFor(A_WHILE);
  expect(withdrawn).toEqual([]);
  // Without `first()` this click would fail if two buttons were left, so it also checks that one
  // is.
  await button(page, 'Снять').click();
  await expect(button(page, 'Снять')).toHaveCount(0);
});

test('a press shows the hidden story that was read, or none', async ({ page, park }) => {
  const hide = (id: string, hidden: boolean) =>
    callAs(park, OWNER, LOOK_PATHS.storyHidden, { id, hidden });
  // The empty defaults satisfy the types, as an index may give undefined.
  const [first = '', second = ''] = LOOK_STORY_IDS;
  await hide(first, true);
  await hide(second, true);
  await openListening(page, park, MANAGER, '/staff-content');
  const restore = await aimAt(button(page, 'Вернуть').first());
  await stopClock(page);
  const shown = postedTo(page, LOOK_PATHS.storyHidden);
  // The story that was hidden first is shown again elsewhere, and one button is left. If it has
  // moved under the finger, the press mustn't restore the second story.
  await hide(first, false);
  await expect(button(page, 'Вернуть')).toHaveCount(1);
  await press(page, restore);
  await page.clock.runFor(A_WHILE);
  expect(shown).toEqual([]);
});

test('after a long card has left, the next one is read from its name', async ({ page, park }) => {
  for (const { phone } of [OLGA, PYOTR]) await callAs(park, phone, ORDER_PATHS.mine, U5_BOOKING);
  await page.setViewportSize({ width: 360, height: 740 });
  await openListening(page, park, MANAGER, '/orders');

  await button(card(page, PYOTR), 'Взял в работу').click();
  await expect(card(page, PYOTR)).toHaveCount(0);
  // It isn't enough that the next card is in view: its name has to be, or the user would see
  // buttons without knowing whose they are.
  await expect(card(page, OLGA).getByText(OLGA.name)).toBeInViewport();
});

test('a press reaches the call for help that was read, or none', async ({ page, park }) => {
  const call = ({ phone }: Rider) => callAs(park, phone, SOS_PATHS.mine, { geoStatus: 'denied' });
  const question = page.getByRole('dialog');
  const { id } = await call(OLGA);
  const stepsOfOlga = postedTo(page, SOS_PATHS.status(id));
  await openListening(page, park, MANAGER, '/sos-calls');

  const resolve = await aimAt(button(card(page, OLGA), 'Решено'));
  await stopClock(page);
  await call(PYOTR);
  await expect(card(page, PYOTR)).toHaveCount(1);
  await press(page, resolve);
  await page.clock.runFor(A_WHILE);
  // «Решено» asks before it acts, as the end of this test shows. No question means that the press
  // wasn't taken, not even for Olga.
  await expect(question).toHaveCount(0);

  // A call that was just accepted leaves its place to no other, and offers its next step in time.
  const accept = await aimAt(button(card(page, PYOTR), 'Принять'));
  await press(page, accept);
  await expect(button(card(page, PYOTR), 'Едем')).toHaveCount(1);
  // The same finger, twice. Right after «Принять» the press does nothing, and 1 200 ms later the
  // call is still just accepted; the press after that takes it to «едем к клиенту».
  await press(page, accept);
  await page.clock.runFor(HOLD_MS);
  await expect(card(page, PYOTR)).toContainText('принят');
  await press(page, accept);
  await expect(card(page, PYOTR)).toContainText('едем к клиенту');
  await page.clock.runFor(HOLD_MS);
  expect(stepsOfOlga).toEqual([]);

  await button(card(page, OLGA), 'Решено').click();
  await page.clock.runFor(A_WHILE);
  await expect(question).toContainText(OLGA.name);
});

/**
 * 11 × 60 minutes from midnight, so the visit is for 11:00.
 */
const VISIT = { reasons: ['Тормоза'], text: '', slotAt: nskMoment('2026-03-12', 11 * 60) };

/** What a record offers, the colleague's step, and what would come of a press that it overtakes. */
const STEPS = [
  {
    record: 'a call for help',
    create: [SOS_PATHS.mine, { geoStatus: 'denied' }],
    screen: '/staff-sos',
    offer: 'Принять',
    // A function, as the id is known once the record exists. `as const` makes the result a pair,
    // which can be spread into the arguments of `callAs`.
    step: (id: string) => [SOS_PATHS.status(id), { status: 'accepted' }] as const,
    next: 'Едем',
  },
  {
    record: 'a booking',
    create: [ORDER_PATHS.mine, U5_BOOKING],
    screen: '/staff-order',
    offer: 'Взял в работу',
    step: (id: string) => [ORDER_PATHS.status(id), { status: 'in_progress' }] as const,
    next: 'Байк выдан',
  },
  {
    record: 'a visit',
    create: [TICKET_PATHS.mine, VISIT],
    screen: '/staff-ticket',
    offer: 'Принять',
    step: (id: string) => [TICKET_PATHS.accept(id), {}] as const,
    next: 'Ответить',
  },
] as const;

for (const { record, create, screen, offer, step, next } of STEPS) {
  test(`a press for a step of ${record} that a colleague has just taken starts no other`, async ({
    page,
    park,
  }) => {
    const [list, body] = create;
    const { id } = await callAs(park, OLGA.phone, list, body);
    await openListening(page, park, MANAGER, `${screen}/${id}`);
    const place = await aimAt(button(page, offer));
    await stopClock(page);
    const sent: string[] = [];
    // Counts every POST of the page, whatever its address. It starts after the screen has opened,
    // so what the opening itself sends is left out.
    page.on('request', (request) => request.method() === 'POST' && sent.push(request.url()));

    // The colleague's step changes the button in place: the finger that went for `offer` finds
    // `next` there.
    await callAs(park, OWNER, ...step(id));
    await expect(button(page, offer)).toHaveCount(0);
    await press(page, place);
    await page.clock.runFor(HOLD_MS);
    expect(sent).toEqual([]);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    // A trial click waits until the button takes presses but doesn't press. It shows that the next
    // step is merely held back for a time and not lost.
    await button(page, next).click({ trial: true });
  });
}

test('two calls that come one after the other both come into view', async ({ page, park }) => {
  const call = ({ phone }: Rider) => callAs(park, phone, SOS_PATHS.mine, { geoStatus: 'denied' });
  await openListening(page, park, MANAGER, '/sos-calls');
  await expect(page.getByRole('article').first()).toBeVisible();
  await stopClock(page);
  for (const rider of [OLGA, PYOTR]) {
    await call(rider);
    await expect(card(page, rider)).toHaveCount(1);
    // 200 ms are far less than `A_WHILE`, so the second call comes while the first is still on its
    // way into view.
    await page.clock.runFor(200);
  }
  await page.clock.runFor(A_WHILE);
  for (const rider of [OLGA, PYOTR]) {
    await expect(card(page, rider).getByText(rider.name).first()).toBeInViewport();
  }
});

test('after a look at the caller the finger finds his call again', async ({ page, park }) => {
  const call = ({ phone }: Rider) => callAs(park, phone, SOS_PATHS.mine, { geoStatus: 'denied' });
  for (const rider of [OLGA, IGOR]) await call(rider);
  await page.setViewportSize({ width: 412, height: 700 });
  await openListening(page, park, MANAGER, '/sos-calls');
  const accept = await aimAt(button(card(page, OLGA), 'Принять'));
  await button(card(page, OLGA), 'Карточка').click();
  await expect(page).toHaveURL(/staff-client/);

  // Set up before the call, or the answer could be missed. It proves that the page learned of the
  // new call while the list was behind another screen.
  const news = page.waitForResponse(`**${SOS_PATHS.staff}*`);
  await call(PYOTR);
  await news;
  await stopClock(page);
  await page.goBack();
  await expect(button(card(page, OLGA), 'Принять')).toBeInViewport();
  await page.clock.runFor(JUST_BACK);
  // Measured before the detour. The press has to work after 400 ms, and on Olga's call, although
  // Pyotr's has come in meanwhile.
  await press(page, accept);
  await expect(card(page, OLGA)).toContainText('принят');
});

test('after a look at a client far down the list stands where it stood', async ({ page, park }) => {
  await openListening(page, park, MANAGER, '/clients');
  const client = button(page, 'Алексеев Роман Борисович');
  // The wheel scrolls what is under the mouse, so the mouse is put over the list first.
  await page.mouse.move(200, 400);
  // Scrolls on in steps of 600 until the client is in view. The short timeout keeps a round
  // without him from using up the time.
  await expect(async () => {
    await page.mouse.wheel(0, 600);
    await expect(client).toBeInViewport({ timeout: 500 });
  }).toPass();
  const place = await aimAt(client);
  await press(page, place);
  await expect(page).toHaveURL(/staff-crm/);
  await page.goBack();
  await page.waitForTimeout(JUST_BACK);
  // Exact to the pixel: the same row has to stand under the finger again.
  expect(await middleOf(client)).toEqual(place);
});

test('a press after a sheet has closed reaches no booking that came behind it', async ({
  page,
  park,
}) => {
  const book = ({ phone }: Rider) => callAs(park, phone, ORDER_PATHS.mine, U5_BOOKING);
  await book(OLGA);
  await page.setViewportSize({ width: 412, height: 1300 });
  await openListening(page, park, MANAGER, '/orders');
  const take = await aimAt(button(card(page, OLGA), 'Взял в работу'));
  await button(card(page, OLGA), 'Отменить').click();
  const reasons = sheet(page, 'Причина отмены');
  // Waits until the sheet has stopped moving before the clock is stopped; halfway in, it would
  // stay there.
  await reasons.click({ trial: true });

  await stopClock(page);
  const news = page.waitForResponse(`**${ORDER_PATHS.staff}*`);
  await book(PYOTR);
  // The booking arrives behind the open sheet, and `A_WHILE` then passes for it. Having been there
  // for long doesn't help it, since nobody could see it.
  await news;
  await page.clock.runFor(A_WHILE);
  // Beside the sheet.
  await page.mouse.click(206, 20);
  // Small steps, so that the press comes within 50 ms of the sheet's leaving, when the list has
  // just been uncovered.
  while ((await button(page, 'Закрыть').count()) > 0) await page.clock.runFor(50);
  await press(page, take);
  await page.clock.runFor(A_WHILE);
  await expect(card(page, PYOTR)).toContainText('новая');
  await expect(button(card(page, PYOTR), 'Взял в работу')).toBeEnabled();
});

test('a fine that leaves lets no press reach what stood below it', async ({ page, park }) => {
  const fine = (status: string) => page.getByRole('article').filter({ hasText: status });
  const paid = button(fine('ждёт решения'), 'Оплатил');
  const question = button(page, 'Да, оплатил');
  const client = button(page.getByRole('article', { name: 'Власов' }), 'Карточка');
  // So tall that all of the workshop is in view: further down a browser keeps the cards in place.
  await page.setViewportSize({ width: 412, height: 5000 });
  const overdue = await callAs(park, MANAGER, `${WORKSHOP_PATHS.fines}?bucket=overdue`);
  await openListening(page, park, MANAGER, '/workshop');
  // Used just to wait until the cards stand still; the spot isn't kept.
  await aimAt(client);
  await stopClock(page);

  // A colleague settles it.
  const decision = { decision: 'paid' };
  await callAs(park, MANAGER, WORKSHOP_PATHS.fineDecision(overdue.items[0].id), decision);
  await expect(fine('просрочено на 3 дн.')).toHaveCount(0);
  // Here the finger aims at where the two buttons stand after the move, not before. They have only
  // just come there, so neither may react: no question opens and the screen stays.
  for (const target of [paid, client]) await press(page, await middleOf(target));
  await page.clock.runFor(A_WHILE);
  await expect(question).toHaveCount(0);
  await expect(page).toHaveURL(/workshop/);
  // The same press again after the hold. It works now, so it was the move that kept the first one
  // back.
  await press(page, await middleOf(paid));
  await expect(question).toBeVisible();
});

test('what comes late above the cards of the workshop lets no press reach another', async ({
  page,
  park,
}) => {
  const paid = button(page.getByRole('article').filter({ hasText: 'ждёт решения' }), 'Оплатил');
  const question = button(page, 'Да, оплатил');
  const late = [WORKSHOP_PATHS.stats, WORKSHOP_PATHS.reminders];
  // Set before the screen opens, so that both parts are missing at first and can be let in one at
  // a time.
  const releases = await Promise.all(late.map((path) => holdAnswers(page, `**${path}`)));
  await page.setViewportSize({ width: 412, height: 3000 });
  await openListening(page, park, MANAGER, '/workshop');
  for (const release of releases) {
    const { y } = await aimAt(paid);
    await stopClock(page);
    await release();
    // Waits until the late part has really pushed the card down. Without that the press could come
    // before the move and be taken rightly.
    await expect.poll(async () => (await middleOf(paid)).y).toBeGreaterThan(y);
    await press(page, await middleOf(paid));
    await page.clock.runFor(A_WHILE);
    await expect(question).toHaveCount(0);
    // The clock has to run again for the next round, which aims anew before it stops it.
    await page.clock.resume();
  }
  await paid.click();
  await expect(question).toBeVisible();
});

test('a message that drops over the screen takes no press that was meant for it', async ({
  page,
  park,
}) => {
  await openListening(page, park, MANAGER, '/orders');
  await expect(page.getByRole('article').first()).toBeVisible();
  await stopClock(page);
  await callAs(park, OLGA.phone, CHAT_PATHS.mine, { text: 'Добрый день!' });
  // The banner shortens the name: «Смирнова Ольга» becomes «Ольга С.».
  const message = button(page, 'Ольга С.: Добрый день!');
  await expect(message).toHaveCount(1);
  // The first press comes after 700 ms, within the hold of 1 200, and does nothing. The second
  // comes after 1 400 and opens the chat.
  await page.clock.runFor(700);
  await press(page, await middleOf(message));
  await page.clock.runFor(700);
  await expect(page).toHaveURL(/orders/);
  await press(page, await middleOf(message));
  await expect(page).toHaveURL(/staff-chat/);
});

test('the first rows of a list or of a filter take a press at once', async ({ page, park }) => {
  await callAs(park, OLGA.phone, SOS_PATHS.mine, { geoStatus: 'denied' });
  await openListening(page, park, MANAGER, '/orders');
  await expect(page.getByRole('article').first()).toBeVisible();
  // With the clock stopped no hold can run out, so the trial clicks below succeed only if the rows
  // take presses from the start.
  await stopClock(page);
  await radio(page, 'В работе').click();
  await button(page.getByRole('article').first(), 'Отменить').click({ trial: true });
  await tab(page, 'SOS').click();
  await button(card(page, OLGA), 'Принять').click({ trial: true });
  await radio(page, 'Решённые').click();
  await button(page.getByRole('article').first(), 'Карточка').click({ trial: true });
});

const NEWS = [
  ['/orders', ORDER_PATHS.mine, U5_BOOKING],
  ['/sos-calls', SOS_PATHS.mine, { geoStatus: 'denied' }],
  ['/staff-chats', CHAT_PATHS.mine, { text: 'Добрый день!' }],
] as const;

/** Filters in view, half of them, and none. */
const SCROLLED = [0, 90, 700];

for (const [list, path, body] of NEWS) {
  test(`wherever ${list} is scrolled to, news put no other control under the finger`, async ({
    page,
    park,
  }) => {
    const riders = Array.from({ length: 5 }, (_, index) => ({
      phone: `913000200${index}`,
      name: `Иванов Иван ${index}`,
    }));
    const tell = async (rider: Rider) => {
      await park.control('newRider', rider);
      await callAs(park, rider.phone, path, body);
    };
    // Riders 3 and 4 are on the list before it opens. The first three are kept back, one for each
    // distance in `SCROLLED`.
    for (const rider of riders.slice(SCROLLED.length)) await tell(rider);
    await page.setViewportSize({ width: 412, height: 700 });
    await openListening(page, park, MANAGER, list);
    await expect(page.getByText(riders.at(-1)!.name).first()).toBeVisible();

    for (const [index, distance] of SCROLLED.entries()) {
      await page.mouse.move(200, 400);
      // The wheel moves on from where the list stands: apart from what the list does itself, the
      // distances add up to 0, 90 and 790.
      await page.mouse.wheel(0, distance);
      await page.waitForTimeout(A_WHILE);
      await stopClock(page);
      const before = await controlsUnderFinger(page);
      // If there were no control at any point, the comparison below would have nothing to find and
      // would pass for nothing.
      expect(before.some(({ name }) => name !== null)).toBe(true);
      await tell(riders[index]!);
      await expect(page.getByText(riders[index]!.name)).not.toHaveCount(0);
      // Looks at once and again after 1 000 ms, both within the hold of 1 200.
      for (const pause of [0, 1000]) {
        await page.clock.runFor(pause);
        const now = await controlsUnderFinger(page);
        // The points come in the same order each time, so the index pairs them up. For a filter
        // any change counts, even its going away. Elsewhere a control may give way to nothing, but
        // not to another one.
        const others = now.filter(({ name, isFilter }, point) =>
          isFilter || before[point]!.isFilter
            ? name !== before[point]!.name
            : name !== null && name !== before[point]!.name,
        );
        expect(others).toEqual([]);
      }
      await page.clock.resume();
    }
  });
}

/** What a press would reach, at points all over the screen. */
const controlsUnderFinger = (page: Page) =>
  page.evaluate(() => {
    // 50 rows of three points, 150 in all, with y from 0 to 588 in a window 700 high.
    const points = Array.from({ length: 50 }, (_, row) => [70, 206, 342].map((x) => [x, row * 12]));
    return points.flat().map(([x = 0, y = 0]) => {
      // A new message is also told by a banner over the screen.
      const beneath = document.elementsFromPoint(x, y).find((one) => !one.closest('[aria-live]'));
      // `elementsFromPoint` leaves out what has `pointer-events: none`, so a control that is held
      // back in that way counts as none.
      const control = beneath?.closest('[role=button], [role=radio]');
      const card = control?.closest('[role=article]')?.ariaLabel ?? '';
      // The card's name goes in front, since the buttons of different cards read the same. A count
      // at the end is cut off, so that «Новые · 3» and «Новые · 4» are one filter.
      return {
        at: `${x} ${y}`,
        name: control
          ? `${card} ${control.ariaLabel ?? control.textContent}`.replace(/ · \d+$/, '')
          : null,
        isFilter: control?.role === 'radio',
      };
    });
  });
