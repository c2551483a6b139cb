/*
 * Takes the main screens of each role through every fault in turn and then lets them recover. The
 * SCREENS table is turned into one test per entry: the user signs in while the server is well, the
 * screen is opened under the first fault, and for each later fault it is made to load again by the
 * means the entry names. Unlike a block's outage, this one fails all calls except those that let
 * the user in, so nothing on the screen may claim to be empty. After the last fault nothing more
 * is pressed: the screen has to come back by itself.
 */
import type { Page } from '@playwright/test';
import { AUTH_PATHS } from '@tavo/contract/auth';
import { CONTENT_PATHS } from '@tavo/contract/content';
import { ME_PATHS } from '@tavo/contract/me';
import { ADMIN_PATHS } from '@tavo/contract/staff';
import { ru } from '@/i18n';
import { CODE_OF_3D } from '../support/frames';
import { outage } from '../support/outage';
import {
  emptyLines,
  expectAtRest,
  FAULTS,
  LOADING,
  pressRetry,
  reopen,
  shown,
} from '../support/outage-sweep';
import { expect, test } from '../support/park';
import { PHONES, seededPath } from '../support/seeds';
import { signedIn } from '../support/sign-in';

/**
 * Follows the keys of PHONES, so a role added there must get its list in SCREENS before this
 * compiles.
 */
type Role = keyof typeof PHONES;

/** What makes a screen load again: its button, the stream's return, one more letter, a new visit. */
type Means = 'retry' | 'stream' | 'search' | 'reopen';

interface Particulars {
  /** In place of the fault's general text. */
  failure?: string;
  /** What is pressed to get to the list. */
  behind?: string;
  /** The call that lets the user in fails too. */
  gate?: string;
  /** Its title is the record's name, and "Загрузка…" for as long as there is none. */
  hasLoadingTitle?: boolean;
}

/**
 * The third item must be a text that comes from the server, since it has to be absent under each
 * fault and visible afterwards. For 'search' it is also what gets typed, so it must be a string
 * there.
 */
type Screen = [route: string, means: Means, loaded: string | RegExp, particulars?: Particulars];

/**
 * A route may come more than once if behind or gate tells the entries apart, because both go into
 * the test's title and two tests of a file cannot share one. '/wallet' is there with its gate
 * failing and again with the gate open.
 */
const SCREENS: Record<Role, Screen[]> = {
  rider: [
    ['/', 'retry', 'Ваш байк', { gate: AUTH_PATHS.refresh, failure: ru.errors.network }],
    ['/wallet', 'retry', 'Способ оплаты', { gate: ME_PATHS.me }],
    ['/profile-settings/documents', 'retry', 'Условия аренды', { gate: ME_PATHS.me }],
    ['/home', 'retry', 'Как беречь заряд зимой', { failure: 'Не удалось обновить истории' }],
    ['/rent', 'retry', 'Что случилось?'],
    ['/service', 'retry', 'Что случилось?'],
    ['/wallet', 'retry', 'Платежей: 1'],
    ['/catalog', 'retry', 'В наличии'],
    ['/chat', 'retry', 'Буду завтра к 15:00'],
    ['/support', 'retry', 'Как войти в приложение?'],
    ['/support-chat', 'retry', 'Какой у вас телефон?'],
    ['/devices', 'retry', 'Этот вход'],
    ['/profile-settings/privacy', 'retry', 'Настроить публичную карту'],
  ],
  technician: [
    ['/workshop', 'stream', 'открытых пометок: 2'],
    ['/workshop', 'stream', 'аа031', { behind: 'Инвентарь' }],
    ['/sos-calls', 'stream', 'Иванов Артём'],
    ['/more', 'stream', /сегодня|недел/i],
    ['/staff-workshop-list', 'stream', 'открытых пометок: 2'],
    ['/staff-unit-notes/[id]', 'retry', 'Записей пока нет'],
    ['/staff-intake/[id]', 'retry', 'Кто сдал'],
    ['/staff-ticket/[id]', 'retry', 'Сдувает колёса'],
    ['/staff-sos/[id]', 'retry', 'Иванов Артём'],
    ['/staff-rider/[id]', 'stream', 'Громов Денис', { hasLoadingTitle: true }],
    ['/parts', 'stream', /колодки/i],
    ['/staff-part/[id]', 'stream', /\d шт/],
    ['/staff-unit/[id]', 'stream', ru.parts224.unitEmpty],
    [
      `/staff-maintenance/[riderId]?unitId={${ADMIN_PATHS.units}}`,
      'retry',
      ru.checklist222.noOpenNotes,
    ],
    ['/staff-workshop-list?kind=releasedToday', 'stream', /^выпущен /],
    ['/staff-workshop-hours', 'reopen', 'Обычная неделя'],
    ['/staff-team/[room]', 'retry', 'Кто примет?'],
  ],
  manager: [
    ['/clients', 'retry', 'Рахимова Елена', { gate: ADMIN_PATHS.me }],
    ['/orders', 'stream', 'Константинопольский', { failure: 'Не удалось загрузить брони' }],
    [
      '/orders',
      'retry',
      'ZEVOVO',
      { behind: 'Ожидание моделей', failure: 'Не удалось загрузить ожидания' },
    ],
    ['/clients', 'search', 'Рахимова Елена'],
    ['/staff-order/[id]', 'retry', 'Константинопольский'],
    ['/staff-client/[id]', 'retry', 'Личный номер'],
    ['/staff-crm/[crmId]', 'retry', 'Номер в CRM'],
    ['/staff-chats', 'reopen', 'Громов Денис'],
    ['/staff-chats', 'reopen', 'Место на стеллаже', { behind: 'Команда' }],
    ['/staff-chat/[id]', 'retry', 'Задерживаюсь с возвратом'],
    ['/staff-parts', 'stream', /колодки/i],
    ['/staff-blacklist', 'reopen', 'Не вернул байк'],
    ['/staff-feed', 'retry', 'Новая бронь'],
  ],
  owner: [
    ['/more', 'stream', 'Байки в аренде'],
    ['/staff-deposits', 'stream', 'Не внесено'],
    ['/staff-content', 'stream', 'Как беречь заряд зимой'],
    [`/staff-content-edit?id={${CONTENT_PATHS.staff}}`, 'retry', 'Сохранить'],
    ['/staff-content-edit?story=offer-friend', 'reopen', 'Сохранить'],
    ['/staff-look', 'reopen', 'ZEVOVO'],
    ['/staff-socials', 'reopen', 'Сохранить'],
    ['/staff-prices', 'reopen', 'ZEVOVO'],
    ['/staff-broadcasts', 'reopen', 'Проверьте тормоза'],
    ['/staff-templates', 'reopen', 'Удалить'],
    ['/staff-push-settings', 'retry', 'Ильин Павел'],
    ['/staff-support', 'reopen', 'Как отменить осмотр'],
    ['/staff-support/[id]', 'retry', 'Как отменить осмотр'],
    ['/support-faq-edit', 'reopen', 'Как войти в приложение?'],
  ],
};

/** The lower part of these comes after the rest; a call that it makes after the leap would hang on. */
const BELOW_THE_FOLD: Record<string, string> = {
  '/rent': ru.workshop.label,
  '/workshop': 'Инвентарь',
  '/more': 'Вы вошли как',
};

/**
 * Kept working unless an entry names one as its gate, as otherwise the failure would be that of
 * entering the app and not of the screen.
 */
const GATES: string[] = [AUTH_PATHS.refresh, ME_PATHS.me, ADMIN_PATHS.me];

// Without the park's look 3D is on, and drawing it in software would slow every leap of the clock.
test.beforeEach(({ page }) => page.route(CODE_OF_3D, (route) => route.abort()));

for (const [role, screens] of Object.entries(SCREENS) as [Role, Screen[]][]) {
  for (const [route, means, loaded, { failure, behind, gate, hasLoadingTitle } = {}] of screens) {
    // Leaves out what an entry lacks: '/workshop' stays as it is, and with behind it becomes
    // '/workshop Инвентарь'.
    const name = [route, behind, gate && `without ${gate}`].filter(Boolean).join(' ');

    test(`the ${role}'s ${name} tells of an outage, and recovers`, async ({ page, park }) => {
      const path = await seededPath(park, PHONES[role], route);
      // Without a gate the first comparison is false, so everything but the three entry calls
      // fails. With one, that call fails too while the other two still work. Whole strings are
      // compared, so an entry call with a query would not count as one.
      const server = await outage(page, (call) => call === gate || !GATES.includes(call));
      // Takes the last match, as the text may occur more than once. Does nothing for a screen that
      // shows its list at once.
      const enter = async () => behind && (await shown(page, behind).last().click());
      // Just the chosen function is ever called. The stream's is passed without its server object,
      // so it must work without 'this'.
      const loadAgain = {
        retry: () => pressRetry(page),
        stream: server.openStream,
        search: () => typeNextLetter(page, String(loaded)),
        // A new visit starts at the screen's first view, so what hides the list has to be pressed
        // again. The other means stay on the page.
        reopen: () => reopen(page, path).then(enter),
      }[means];
      // Waits for the lowest part before pressing anything. The lookup is by the route as written
      // in the table, so a route with a query needs a key of its own.
      async function open() {
        await page.goto(path);
        const lowest = BELOW_THE_FOLD[route];
        if (lowest) await expect(shown(page, lowest).first()).toBeVisible();
        await enter();
      }
      await signedIn(page, park, PHONES[role]);

      for (const [fault, text] of FAULTS) {
        await test.step(fault, async () => {
          await server.set(fault);
          // The fault is already set, so even the very first load of the screen fails.
          await (fault === FAULTS[0][0] ? open() : loadAgain());
          await server.isMet();
          await expectAtRest(page, failure ?? text, fault === 'no answer' ? server : null);
          // A title that stands in for the missing record goes on saying that it loads, so exactly
          // one such text is expected there and none elsewhere.
          await expect(shown(page, LOADING)).toHaveCount(hasLoadingTitle ? 1 : 0);
          await expect(shown(page, loaded)).toHaveCount(0);
          // A list that could not be loaded must not be passed off as one with nothing in it.
          expect(await emptyLines(page)).toEqual([]);
          // Comes after the checks, so that under 'no answer' the screen is judged while it is
          // still waiting.
          await server.answersArrive();
        });
      }

      await server.set(null);
      // Each round lets the server wait long and then looks for one second, for up to a minute in
      // all. A screen may need several rounds, as its own next attempt can be some way off.
      await expect(async () => {
        await server.waitLong();
        await expect(shown(page, loaded).first()).toBeVisible({ timeout: 1000 });
      }).toPass({ timeout: 60_000 });
      await expect(shown(page, failure ?? ru.errors.network)).toHaveCount(0);
    });
  }
}

/**
 * Fills in one letter more than the field holds, so each use makes a new search: from empty to
 * 'Р', then 'Ра'. Once the whole text is in, the value no longer changes and nothing new would be
 * asked.
 */
async function typeNextLetter(page: Page, wanted: string) {
  const field = page.getByRole('textbox');
  await field.fill(wanted.slice(0, (await field.inputValue()).length + 1));
}
