// One call fails while the rest of the screen works: sheets, blocks, next pages and silent loads.
import type { Page } from '@playwright/test';
import { LOOK_PATHS } from '@tavo/contract/look';
import { ORDER_PATHS } from '@tavo/contract/orders';
import { SOS_PATHS } from '@tavo/contract/sos';
import { CONTENT_PATHS } from '@tavo/contract/content';
import { TICKET_PATHS } from '@tavo/contract/tickets';
import { WAITLIST_PATHS } from '@tavo/contract/waitlist';
import { nskMoment } from '@tavo/domain/park-time';
import { U5_BOOKING } from '@tavo/local-park/test-booking';
import { ru } from '@/i18n';
import { CODE_OF_3D } from '../support/frames';
import { type Outage, outage } from '../support/outage';
import {
  emptyLines,
  expectAtRest,
  FAULTS,
  LOADING,
  pressRetry,
  reopen,
  shown,
} from '../support/outage-sweep';
import { expect, type Park, test } from '../support/park';
import { PHONES, seededPath } from '../support/seeds';
import { callAs, signedIn } from '../support/sign-in';

/**
 * Each phone is a string of digits, and the sign-in block relies on that: it spreads RIDER into
 * single characters, so that press clicks the keypad one digit at a time.
 */
const { rider: RIDER, technician: TECHNICIAN, manager: MANAGER, owner: OWNER } = PHONES;
const KNOWN_NEWCOMER = '9130000008';
const FINED_RIDER = '9130000009';

/**
 * Belongs to no rider until book creates one, so a block that signs in with it must also have book
 * as its given.
 */
const BOOKED = '9130001001';

/**
 * The rider has to exist before an order can be placed in their name, hence the order of the two
 * calls. Both go to the park directly and not through the page.
 */
async function book(park: Park) {
  await park.control('newRider', { phone: BOOKED, name: 'Смирнова Ольга' });
  await callAs(park, BOOKED, ORDER_PATHS.mine, U5_BOOKING);
}

/**
 * A string has to equal the whole text or label, while a pattern may match a part of it. So
 * '11:00' does not match '11:00 — занято', and the two can stand for the states before and after a
 * load.
 */
type Words = string | RegExp;
/**
 * Takes the whole visit, though most steps use one or two of its fields, so that any step can be
 * joined with others or stand in any block. The result is awaited and then dropped.
 */
type Step = (visit: { page: Page; park: Park; server: Outage; path: string }) => Promise<unknown>;

/**
 * One entry makes one test. What a failure must show is chosen in the order standing, failure, the
 * fault's own text. With standing set, the test also demands that the fault's text is absent, so a
 * block that reports its failure must leave standing out.
 */
interface Block {
  /** Who looks, null for nobody; and at which route. */
  at: [phone: string | null, route: string | ((park: Park) => Promise<string>)];
  /** Matches path and query. */
  call: RegExp;
  /** What the seeds lack. */
  given?: (park: Park) => Promise<unknown>;
  /**
   * Runs right after the page is opened. Normally the first fault is already set by then, so these
   * steps may press just what works without the failing call.
   */
  open?: Step;
  /** The call repeats one that has worked: the outage starts once `open` is done. */
  isRefresh?: boolean;
  /** What changes in the park during the outage. */
  meanwhile?: (park: Park) => Promise<unknown>;
  /** What makes it load again. */
  again: Step;
  /** What a failure shows, in place of the fault's general text. */
  failure?: Words;
  /** The load fails in silence, and this stays on the screen. */
  standing?: Words;
  /** A text or a label that only the call's answer brings. */
  loaded: Words;
}

/**
 * Makes one step out of several and hands the same visit to each. The result is a Step again, so
 * groups can be nested, as press inside findClient is.
 */
const steps =
  (...all: Step[]): Step =>
  async (visit) => {
    // One at a time, since a step often needs what the step before it brought to the screen.
    for (const step of all) await step(visit);
  };

/**
 * Finds a thing by its text, its label or its image description, whichever it has. Several
 * elements may match, so callers take the first or count them. Hidden matches are left out,
 * otherwise a screen kept in the background could pass for the one in view.
 */
const named = (page: Page, name: Words) =>
  page
    .getByText(name, { exact: true })
    .or(page.getByLabel(name, { exact: true }))
    .or(page.getByAltText(name, { exact: true }))
    .filter({ visible: true });

/**
 * Each name is looked up when its turn comes, and the click waits for it to appear. A list can
 * therefore name a button that exists only after the click before it, and the same name may come
 * twice.
 */
const press = (...names: Words[]) =>
  steps(
    ...names.map(
      (name): Step =>
        ({ page }) =>
          named(page, name).first().click(),
    ),
  );

/**
 * Adds to what the field holds instead of replacing it. That makes it usable as a way to load
 * again: after '913' a further '0' asks for '9130', and each '!' makes the title differ from the
 * last one asked about.
 */
const type =
  (label: string, text: string): Step =>
  ({ page }) =>
    page.getByLabel(label, { exact: true }).pressSequentially(text);

/**
 * A pause between steps: it waits until the thing is in view, so that the next step does not run
 * on the screen before.
 */
const see =
  (name: Words): Step =>
  ({ page }) =>
    expect(named(page, name).first()).toBeVisible();

/**
 * Waits for the dialog to be gone and not just for the key press. Otherwise a step that opens the
 * sheet again could act while the old one is still there.
 */
const closeSheet: Step = async ({ page }) => {
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
};

/**
 * The usual values of again. A block takes the one that its part of the screen reacts to, since
 * the sweep uses it after each fault and once more when the server is well.
 */
const retry: Step = ({ page }) => pressRetry(page);
const stream: Step = ({ server }) => server.openStream();
/**
 * Touches nothing on the page, so it suits the blocks that ask again by themselves.
 */
const wait: Step = ({ server }) => server.waitLong();
const revisit: Step = ({ page, path }) => reopen(page, path);
/**
 * Starts the app afresh at its current address, unlike revisit, which is given the path of the
 * visit.
 */
const restart: Step = ({ page }) => page.reload();
/**
 * Goes to the booking tab and back. It waits for a text of that tab in between, because two quick
 * presses might return before the first tab was really left.
 */
const returnToTab = (name: string): Step =>
  steps(press('Бронь'), see(ru.workshop.label), press(name));

/**
 * Bound at the start only, so a count after the word does not matter.
 */
const BELL = /^Уведомления/;
/**
 * Kept apart from the search, because the block of the pushes closes the sheet and opens it again
 * from a list that is already filtered.
 */
const openClient = press('Орлов Максим Игоревич');
const findClient = steps(({ page }) => page.getByRole('textbox').fill('Орлов Максим'), openClient);
/**
 * Takes the first unit with at least one repair, so that its log has a line to show: 'ремонтов:
 * 12' matches by its first digit, 'ремонтов: 0' does not.
 */
const openUnit: Step = ({ page }) =>
  page
    .getByRole('button')
    .filter({ hasText: /ремонтов: [1-9]/ })
    .first()
    .click();
/**
 * Fills in the draft whose reach is then counted. The block loads again by typing one more
 * character into the title, so the title has to be written here first.
 */
const writeBroadcast = steps(
  type('Заголовок', 'Метель'),
  type('Текст уведомления', 'Вечером'),
  press('Служебное'),
);

/**
 * The button comes after the checkbox, and the last line waits until the screen says that the call
 * is made. The outage must begin after that, as the block is about refreshing a call for help that
 * already stands.
 */
const callForHelp: Step = async ({ page }) => {
  await page.getByRole('checkbox', { name: 'Да, мне нужна помощь' }).click();
  await named(page, 'Вызвать').first().click();
  await expect(named(page, 'Ждём, пока вызов примут')).toBeVisible();
};

/**
 * Serves both as the key to the publication's id and as the text that proves the story has loaded.
 */
const WINTER = 'Как беречь заряд зимой';
/**
 * The id is known only once the park runs, so it is looked up by title. That is why this route is
 * a function and not a string.
 */
const winterStory = async (park: Park) =>
  `/story?contentId=${(await park.control('publications'))[WINTER]}`;

/**
 * The key goes into the test's title. Each pattern must be narrow enough to leave the way to the
 * block open: '^/me/orders.*cursor' fails the next page while the first one loads,
 * '^/admin/waitlist/.' spares the list itself, and a closing '$' leaves out calls with a query.
 * The text in loaded must come from nothing else on the screen, as it is required to be absent
 * during each fault.
 */
const BLOCKS: Record<string, Block> = {
  'the wait for a call that signs in': {
    at: [null, '/'],
    call: /^\/(auth\/call-in\/check|catalog\/look)/,
    open: steps(press('Не сейчас', 'Войти', ...RIDER, 'Войти звонком'), see(/^Ждём звонок/), wait),
    again: wait,
    standing: /^Ждём звонок/,
    // The call arrives while the checks still fail, so the wallet can open only when a later check
    // gets its answer.
    meanwhile: (park) => park.control('callArrives', { phone: RIDER }),
    loaded: 'Кошелёк',
  },
  'a linked story': {
    at: [RIDER, winterStory],
    call: /^\/content\?/,
    again: retry,
    failure: ru.stories2212.loadFailed,
    loaded: WINTER,
  },
  'the notifications': {
    at: [RIDER, '/home'],
    call: /^\/me\/notifications/,
    open: press(BELL),
    again: retry,
    loaded: 'Показать ещё',
  },
  'earlier notifications': {
    at: [RIDER, '/home'],
    call: /^\/me\/notifications.*cursor/,
    open: press(BELL, 'Показать ещё'),
    again: press('Показать ещё'),
    loaded: /^2\d января/,
  },
  "a booked rider's bookings": {
    at: [BOOKED, '/rent'],
    given: book,
    call: /^\/me\/orders/,
    again: retry,
    loaded: 'Перенести дату',
  },
  'the bookings on home': {
    at: [BOOKED, '/home'],
    given: book,
    call: /^\/me\/orders/,
    again: wait,
    loaded: /^Выбрать/,
  },
  'what another bike needs': {
    at: [RIDER, '/home'],
    call: /^\/me\/orders/,
    again: wait,
    loaded: ru.moreBike.hint,
  },
  "a notification's booking": {
    at: [RIDER, `/rent?focusOrder={${ORDER_PATHS.mine}}`],
    // The booking has to be there before the route is turned into a path, because the route points
    // at an entry of the rider's own orders.
    given: (park) => callAs(park, RIDER, ORDER_PATHS.mine, U5_BOOKING),
    call: /^\/me\/orders/,
    again: retry,
    loaded: 'Бронь отправлена',
  },
  "a notification's visit": {
    at: [RIDER, `/service?focusTicket={${TICKET_PATHS.mine}}`],
    call: /^\/me\/tickets/,
    again: retry,
    loaded: 'Вы отменили запись',
  },
  'earlier bookings': {
    at: [RIDER, '/rent'],
    call: /^\/me\/orders.*cursor/,
    open: press(ru.orderTimeline.history, ru.orderTimeline.more),
    again: press(ru.orderTimeline.more),
    failure: ru.orders226.failed,
    loaded: /ноя 2025/,
  },
  "the workshop's free times": {
    at: [RIDER, '/service'],
    call: /^\/me\/booking\/busy/,
    again: retry,
    loaded: 'Что случилось?',
  },
  "the refresh of the workshop's free times": {
    at: [RIDER, '/service'],
    call: /^\/me\/booking\/busy/,
    isRefresh: true,
    open: press('Четверг, 12 марта'),
    again: wait,
    standing: '11:00',
    loaded: '11:00 — занято',
    // Another rider takes the time that is on the screen: 11 * 60 is 660 minutes after midnight,
    // so 11:00 on that Thursday. Until a refresh succeeds the page goes on showing plain '11:00'.
    meanwhile: (park) =>
      callAs(park, '9130000011', TICKET_PATHS.mine, {
        reasons: ['Тормоза'],
        text: '',
        slotAt: nskMoment('2026-03-12', 11 * 60),
      }),
  },
  'the state of a call for help': {
    at: [RIDER, '/sos'],
    call: /^\/me\/sos./,
    isRefresh: true,
    open: callForHelp,
    again: wait,
    standing: 'Ждём, пока вызов примут',
    loaded: /^Вызов принят/,
    // The id is not known beforehand, so the manager asks for the calls that are still new and
    // accepts the first in the list.
    meanwhile: async (park) => {
      const { items } = await callAs(park, MANAGER, `${SOS_PATHS.staff}?status=new`);
      await callAs(park, MANAGER, SOS_PATHS.status(items[0].id), { status: 'accepted' });
    },
  },
  "a rider's fines": {
    at: [FINED_RIDER, '/wallet'],
    call: /^\/me\/fines/,
    again: stream,
    standing: 'Способ оплаты',
    loaded: ru.staffBatchWorkshop.riderFineTitle,
  },
  "a rider's waitlist": {
    at: [RIDER, '/catalog?modelId=u2'],
    // Puts the rider on the list, so the two states differ: while the call fails the screen offers
    // to join, and its answer turns that into the offer to cancel.
    given: (park) =>
      callAs(park, RIDER, WAITLIST_PATHS.mine, { modelId: 'u2', acknowledged: true }),
    call: /^\/me\/waitlist/,
    again: stream,
    standing: ru.waitlist.join,
    loaded: ru.waitlist.cancel,
  },
  "the chat's dot": {
    at: [RIDER, '/wallet'],
    call: /^\/me\/chat\/unread/,
    again: stream,
    standing: 'Способ оплаты',
    loaded: 'Чат с парком, есть новые сообщения',
  },
  "a chat's photo": {
    at: [RIDER, '/chat'],
    call: /\/photo/,
    again: press(ru.chatView.loadAgain),
    failure: ru.chatView.loadAgain,
    loaded: ru.chatView.photo,
  },
  'the bonuses': {
    at: [RIDER, '/bonuses'],
    // Gives one offer a text that the app cannot have of its own. Seeing it proves that the look
    // has arrived, while the bonuses screen stands without it.
    given: (park) =>
      callAs(park, OWNER, LOOK_PATHS.story, {
        id: 'offer-week4',
        story: { title: 'Неделя', text: 'Своими словами', mediaId: null, thumbId: null },
      }),
    call: /^\/catalog\/look/,
    again: returnToTab('Бонусы'),
    standing: ru.bonuses.more,
    loaded: 'Своими словами',
  },
  "the profile's club card": {
    at: [RIDER, '/profile'],
    call: /^\/me\/club-card/,
    again: returnToTab('Профиль'),
    standing: ru.clubCard.internalHint,
    loaded: ru.clubCard.publicHint,
  },
  "the support desk's presence": {
    at: [RIDER, '/profile'],
    call: /^\/support\/me/,
    again: returnToTab('Профиль'),
    standing: ru.support226.entry,
    loaded: 'онлайн',
  },
  "the registration's greeting": {
    at: [KNOWN_NEWCOMER, '/register'],
    call: /^\/me\/crm-profile/,
    again: restart,
    standing: ru.intro.title,
    loaded: ru.intro.titleBack,
  },

  "a tile's clients": {
    at: [MANAGER, '/more'],
    call: /^\/admin\/metrics\/list/,
    open: press(/^Новые за неделю: /),
    again: retry,
    loaded: /^в приложении с/,
  },
  "a tile's bikes": {
    at: [MANAGER, '/more'],
    call: /^\/admin\/fleet/,
    open: press(/^Свободные байки: /),
    again: retry,
    loaded: /ZEVOVO/,
  },
  'the branches': {
    at: [OWNER, '/more'],
    call: /^\/admin\/points/,
    again: stream,
    standing: 'Байки в аренде',
    loaded: /^Филиал: /,
  },
  "the deposits' tile": {
    at: [MANAGER, '/more'],
    call: /^\/admin\/deposits/,
    again: stream,
    failure: 'CRM не отвечает',
    loaded: /^Касса залогов: .*₽/,
  },
  "the staff's bell": {
    at: [MANAGER, '/orders'],
    call: /^\/admin\/feed/,
    again: stream,
    standing: 'Константинопольский',
    loaded: /^Уведомления: новых/,
  },
  "the staff's unread chats": {
    at: [MANAGER, '/orders'],
    call: /\/unread$/,
    again: stream,
    standing: 'Константинопольский',
    loaded: /^Чаты, новых/,
  },
  'the overdue rents': {
    at: [MANAGER, '/staff-feed?overdue=rent'],
    call: /^\/admin\/feed\/overdue/,
    again: retry,
    loaded: 'Просрочено 2 дня',
  },
  "the feed's next page": {
    at: [MANAGER, '/staff-feed'],
    call: /^\/admin\/feed\?.*cursor/,
    open: press(ru.push208.feedMore),
    again: press(ru.push208.feedMore),
    loaded: 'Морозов Азиз Алексеевич',
  },
  'who waits for a model': {
    at: [MANAGER, '/orders'],
    call: /^\/admin\/waitlist\/./,
    open: press('Ожидание моделей', ru.staffWaitlist.expand),
    again: press(ru.staffWaitlist.retryClients),
    failure: ru.staffWaitlist.retryClients,
    loaded: ru.staffWaitlist.openCard,
  },
  'more of those who wait': {
    at: [MANAGER, '/orders'],
    call: /^\/admin\/waitlist\/.*cursor/,
    open: press('Ожидание моделей', ru.staffWaitlist.expand, 'Показать ещё'),
    again: press('Показать ещё'),
    failure: ru.staffWaitlist.moreFailed,
    loaded: 'Абдуллаев Азиз Юрьевич',
  },
  "a tile's repairs": {
    at: [OWNER, '/more'],
    call: /^\/admin\/metrics\/repairs/,
    open: press(/^Записано ремонтов: /),
    again: retry,
    loaded: /колодки/,
  },
  "a client's sheet": {
    at: [MANAGER, '/clients'],
    call: /^\/admin\/riders\/[^/]+$/,
    open: findClient,
    again: retry,
    loaded: 'Личный номер',
  },
  "a client's friends": {
    at: [MANAGER, '/clients'],
    call: /^\/admin\/riders\/.*referrals$/,
    open: findClient,
    again: stream,
    loaded: /^Привёл друзей: /,
  },
  "a client's invitations": {
    at: [MANAGER, '/clients'],
    call: /invites$/,
    open: findClient,
    again: stream,
    standing: 'Привёл друзей',
    loaded: ru.staffBatchRiders.invitesTitle,
  },
  "a client's friends in the CRM": {
    at: [MANAGER, '/clients'],
    call: /^\/admin\/crm\/.*referrals$/,
    open: findClient,
    again: stream,
    standing: 'Номер в CRM',
    loaded: /^Привёл друзей \(/,
  },
  "a client's pushes": {
    at: [MANAGER, '/clients'],
    call: /\/push$/,
    open: findClient,
    again: steps(closeSheet, openClient),
    failure: ru.push226.staffLoadFailed,
    loaded: /^Пуши: (?!не загрузилось)/,
  },

  'the tickets': {
    at: [MANAGER, '/workshop'],
    call: /^\/admin\/tickets/,
    again: stream,
    loaded: /Сдувает колёса/,
  },
  'the times to move a visit to': {
    at: [MANAGER, '/staff-ticket/[id]'],
    call: /^\/admin\/booking\/busy/,
    open: press('Подтвердить запись', '1 ч', 'Перенести'),
    again: steps(closeSheet, press('Перенести')),
    loaded: ru.tickets.rescheduleHint,
  },
  'the reminders': {
    at: [TECHNICIAN, '/workshop'],
    call: /^\/admin\/workshop\/reminders/,
    again: stream,
    standing: 'открытых пометок: 2',
    loaded: ru.staffBatchWorkshop.remindersTitle,
  },
  "the staff's fines": {
    at: [MANAGER, '/workshop'],
    call: /^\/admin\/workshop\/fines/,
    again: stream,
    loaded: /^Итого: /,
  },
  'the bikes due for maintenance': {
    at: [TECHNICIAN, '/workshop'],
    call: /^\/admin\/maintenance/,
    again: stream,
    loaded: 'Начать прохождение ТО',
  },
  "the log in a unit's sheet": {
    at: [TECHNICIAN, '/workshop?dir=fleet'],
    call: /\/repairs$/,
    open: openUnit,
    again: stream,
    loaded: / · техник$/,
  },
  "a unit's state": {
    at: [TECHNICIAN, '/staff-unit/[id]'],
    call: /^\/admin\/units(\?|$)/,
    again: stream,
    standing: ru.staff.repairsTitle,
    loaded: /Отправить в ремонт|Вернуть из мастерской/,
  },
  'the bikes to take in': {
    at: [TECHNICIAN, '/workshop'],
    call: /^\/admin\/units(\?|$)/,
    open: press('Принять байк'),
    again: press(ru.staffBatchWorkshop.intakeCancel, 'Принять байк'),
    loaded: /найдите по номеру$/,
  },
  'who had the bike that is taken in': {
    at: [TECHNICIAN, '/workshop'],
    call: /\/intake\/suggest/,
    open: press('Принять байк', /аа031/),
    again: press(/аа031/),
    loaded: /^Кто сдал/,
  },
  'the bikes for a part': {
    at: [TECHNICIAN, '/staff-part/[id]'],
    call: /^\/admin\/units/,
    open: press('Поставить на байк'),
    again: steps(closeSheet, press('Поставить на байк')),
    loaded: /аа031/,
  },

  "a publication's figures": {
    at: [OWNER, `/staff-content-edit?id={${CONTENT_PATHS.staff}}`],
    call: /\/stats$/,
    again: revisit,
    standing: 'Сохранить',
    loaded: /^Просмотров: /,
  },
  "a broadcast's figures": {
    at: [OWNER, '/staff-broadcasts'],
    call: /\/stats$/,
    open: press(/^Проверьте тормоза/),
    again: press(/^Проверьте тормоза/, /^Проверьте тормоза/),
    loaded: /^Доставлено: /,
  },
  "a broadcast's reach": {
    at: [OWNER, '/staff-broadcasts'],
    call: /\/preview$/,
    open: writeBroadcast,
    again: type('Заголовок', '!'),
    loaded: /^Получат: /,
  },
  "a broadcast's riders": {
    at: [OWNER, '/staff-broadcasts'],
    call: /^\/admin\/clients/,
    open: steps(press('Выбрать клиентов'), type('Имя или номер клиента', '913')),
    again: type('Имя или номер клиента', '0'),
    loaded: 'Лебедева Ирина Сергеевна',
  },
};

// Without the park's look 3D is on, and drawing it in software would slow every leap of the clock.
test.beforeEach(({ page }) => page.route(CODE_OF_3D, (route) => route.abort()));

for (const [name, block] of Object.entries(BLOCKS)) {
  const { at, call, given, open, isRefresh, meanwhile, again, failure, standing, loaded } = block;
  const [phone, route] = at;

  // A block with standing text is called borne, the others told: 'an outage of the bonuses is
  // borne, and passes'.
  test(`an outage of ${name} is ${standing ? 'borne' : 'told'}, and passes`, async ({
    page,
    park,
  }) => {
    await given?.(park);
    // A function has already built its full path; a string still needs its placeholders filled
    // from the park, on behalf of the phone or of nobody.
    const path =
      typeof route === 'string' ? await seededPath(park, phone ?? '', route) : await route(park);
    // The patterns carry no g flag and must stay so: with it, test() would remember its last
    // position and miss every other call.
    const server = await outage(page, (made) => call.test(made));
    const visit = { page, park, server, path };
    const enter = async () => {
      await page.goto(path);
      await open?.(visit);
    };
    if (phone !== null) await signedIn(page, park, phone);
    // A refresh needs a first load that worked, so the page is opened and its answers awaited
    // before any fault is set.
    if (isRefresh) await enter().then(server.answersArrive);

    // Collects what the screen called empty during the faults, to be compared with what it says
    // once the server is well.
    const saidEmpty = new Set<string>();
    // The faults follow each other on the same page, so each one also checks that the screen can
    // go from one failure to the next.
    for (const [fault, text] of FAULTS) {
      await test.step(fault, async () => {
        await server.set(fault);
        // The first fault meets a fresh page, the later ones a page that has already failed. A
        // refresh has its page open from the start and loads again even for the first.
        await (fault === FAULTS[0][0] && !isRefresh ? enter() : again(visit));
        // Most checks below look for something absent and would pass at once if the call had not
        // been made yet.
        await server.isMet();
        await server.answersArrive();
        // The server is handed over for the fault 'no answer' alone; for the others there is null.
        await expectAtRest(
          page,
          standing ?? failure ?? text,
          fault === 'no answer' ? server : null,
        );
        await expect(shown(page, LOADING)).toHaveCount(0);
        // Shows that the text does depend on this call. Without this check, finding it after the
        // outage would prove nothing.
        await expect(named(page, loaded)).toHaveCount(0);
        // A load that fails in silence must not show the fault's message next to the content that
        // stays.
        if (standing) await expect(shown(page, text)).toHaveCount(0);
        for (const line of await emptyLines(page)) saidEmpty.add(line);
      });
    }

    // Changed while the last fault is still set, so the page can learn of it only from the load
    // that follows. The outage is bound to the page, and these calls do not go through it.
    await meanwhile?.(park);
    await server.set(null);
    await again(visit);
    await expect(named(page, loaded).first()).toBeVisible();
    // A block with a failure text of its own is checked for that text, any other for the network
    // message.
    await expect(shown(page, failure ?? ru.errors.network)).toHaveCount(0);
    // Other blocks of the screen may well be empty; then they still are.
    await expect.poll(() => emptyLines(page)).toEqual(expect.arrayContaining([...saidEmpty]));
  });
}
